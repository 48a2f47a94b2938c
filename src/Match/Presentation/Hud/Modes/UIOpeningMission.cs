using System.Numerics;
using Engine;

/// <summary>
/// The card that announces a mission. First it shows the mission's icon, name and reward. Then it also shows the task, which the
/// player must confirm.
/// </summary>
public sealed class UIOpeningMission : InGameMember
{
    /// <summary>Width of the card, and distance from the card's centre to the edge of the window.</summary>
    public const float Width = 430, FromEdge = 30 + (Width / 2);

    const float ShowTime = 1.5f, SignTime = 0.45f, TurnPerSecond = 24;

    /// <summary>Position of the card's upper edge, and height of the card without and with the task.</summary>
    const float TopY = 146, NameHeight = 320, TaskHeight = 532;

    /// <summary>Position of the reward on the card, without and with the task above the reward.</summary>
    const float BelowName = -272, BelowTask = -372;

    public required Widget Card { get; init; }
    public required Widget Back { get; init; }

    public required Widget Rays { get; init; }
    public required Image Sign { get; init; }
    public required Image NumSprite { get; init; }
    public required Label NameLabel { get; init; }
    public required Label MissionTextLabel { get; init; }
    public required Widget Prize { get; init; }
    public required Image PrizeType { get; init; }
    public required Label PrizeCountLabel { get; init; }
    public required Button OkBtn { get; init; }

    /// <param name="number">0 to show the mission without its task, 1 to show the task, too.</param>
    public void UIStart(int number, Action end)
    {
        if (Match.SelectOpeningmission is not { } mission)
        {
            end();
            return;
        }
        var isTask = number > 0;
        NumSprite.SpriteName = $"mission_num{mission.OpmissionType}";
        Sign.SpriteName = MissionIcons.GetIcon(mission.OpmissionType);
        NameLabel.Show((SysMessageType)mission.NameId);
        MissionTextLabel.Show((SysMessageType)mission.InfoId);
        PrizeType.SpriteName = MissionIcons.GetRewardIcon(mission);
        PrizeCountLabel.Show(mission.RewardItemCount);
        foreach (var part in (Widget[])[MissionTextLabel, OkBtn])
            part.SetActive(isTask);
        Prize.LocalPosition = Prize.LocalPosition with { Y = isTask ? BelowTask : BelowName };
        Card.LocalPosition = new Vector3(0, TopY, 0);
        Back.Height = isTask ? TaskHeight : NameHeight;
        Back.LocalPosition = new Vector3(0, -Back.Height / 2, 0);
        if (!isTask)
        {
            Card.Appear(0.3f);
            Sign.Pop(2.2f, SignTime);
            After(ShowTime, end);
            return;
        }
        Card.Show();
        Prize.Pop(1.5f, 0.3f);
        OkBtn.Clicked = () =>
        {
            OkBtn.Clicked = null;
            Card.FadeOut();
            end();
        };
    }

    protected override void OnFrame() => Rays.Turn(new(0, 0, TurnPerSecond * App.Time.Delta));
}
