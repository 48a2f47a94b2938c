using Engine;

/// <summary>Announces a new player's mission: first its name, then what to do, which the player confirms.</summary>
public sealed class UIOpeningMission : InGameMember
{
    const float ShowTime = 1.3f;

    /// <summary>It stands beside the plate, between the strike zone and the skills: pitcher and batter stay in sight.</summary>
    public const float Width = 430;

    /// <summary>A name needs less room than a task with its button.</summary>
    const float NameHeight = 96, TaskHeight = 236, TaskY = 54;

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
        MissionTextLabel.Style = number == 0 ? Style.HeadInk with { Size = 28 } : Style.Message with { LineHeight = 1.35f };
        MissionTextLabel.LocalPosition = MissionTextLabel.LocalPosition with { Y = number == 0 ? 0 : TaskY };
        Back.Height = number == 0 ? NameHeight : TaskHeight;
        NumSprite.LocalPosition = NumSprite.LocalPosition with { Y = Back.Height / 2 }; // at the corner: the text has the middle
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
