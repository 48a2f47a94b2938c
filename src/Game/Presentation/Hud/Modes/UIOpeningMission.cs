using System.Numerics;
using Engine;

/// <summary>Announces a new player's mission: first its name, then what to do, which the player confirms.</summary>
public sealed class UIOpeningMission : InGameMember
{
    const float ShowTime = 1.3f;

    /// <summary>Of the card: a name needs less room than a task with its button.</summary>
    const float NameHeight = 170, TaskHeight = 300;

    public required Widget Card { get; init; }
    public required Widget Back { get; init; }
    public required Image NumSprite { get; init; }
    public required Label MissionTextLabel { get; init; }
    public required Button OkBtn { get; init; }

    /// <param name="number">0 for the name, 1 for the task.</param>
    public void UIStart(int number, Action end)
    {
        if (Match.SelectOpeningmission is not { } mission)
        {
            end();
            return;
        }
        App.Scenes.Get<UIInGame>()?.Calls.Clear(); // "play ball" would look out above the card
        NumSprite.SpriteName = $"mission_num{mission.OpmissionType}";
        MissionTextLabel.Show((SysMessageType)(number == 0 ? mission.NameId : mission.InfoId));
        MissionTextLabel.Style = number == 0 ? Style.HeadInk : Style.Message;
        MissionTextLabel.LocalPosition = new Vector3(0, number == 0 ? -4 : 30, 0);
        Back.Height = number == 0 ? NameHeight : TaskHeight;
        NumSprite.LocalPosition = new Vector3(0, Back.Height / 2, 0);
        OkBtn.SetActive(number > 0);
        Card.Appear(0.3f);
        if (number == 0)
        {
            After(ShowTime, end);
            return;
        }
        OkBtn.Clicked = () =>
        {
            OkBtn.Clicked = null;
            Card.Vanish();
            end();
        };
    }
}
