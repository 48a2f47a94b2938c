using Engine;
using Swingvale;

/// <summary>The panel for a mission, with the task and the number of successes.</summary>
public sealed class TopGaugeOpening : TopGaugeBase
{
    public required UIUserInfo UiUserInfo { get; init; }
    public required Label IngameNo { get; init; }
    public required Label IngameTitle { get; init; }
    public required Gauge Count { get; init; }
    public required Button Back { get; init; }

    public override void Init()
    {
        base.Init();
        UiUserInfo.SetUserInfo(Match.MyInfo);
        Back.Clicked = OnClickBack;
        Back.Hide();
        SetScore();
        if (Match.SelectOpeningmission is not { } mission)
            return;
        IngameNo.Show((SysMessageType)mission.MessagesIngameNo);
        IngameTitle.Show((SysMessageType)mission.MessagesIngameTitle);
        CyclingDirectionUI?.Owner.SetActive(Match.MissionGoal == OpeningMissionType.Cycling);
    }

    public override void SetScore()
    {
        Count.Set(Match.OpeningCount, Match.SelectOpeningmission?.SuccessCount ?? 0, animated: Match.OpeningCount > 0);
        if (Match.OpeningCount > 0)
            ((Widget)Count.Owner).Pop();
    }

    public override void GameStart() => Back.Show();

    public override void GameEnd() => Back.Hide();

    /// <summary>
    /// Pauses the game and asks whether the player wants to quit. If not, a pitch that the player hasn't swung at is replaced by
    /// a new one, because the player has had time to look at it.
    /// </summary>
    void OnClickBack()
    {
        App.Time.Scale = 0;
        var popup = UIManager.Instance.CreateDefaultPopup(
            "", TextOf(SysMessageType.OpeningMission_Quit),
            DefaultPopupUI.ButtonType.YesNo,
            MissionEndHandler.GoToMissions, null, () =>
            {
                App.Time.Scale = 1;
                InGame.RestartTurn();
            });
        popup.Get<DefaultPopupUI>()!.DisableClose();
    }
}
