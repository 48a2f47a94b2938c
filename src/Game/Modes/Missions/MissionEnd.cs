using SwingvaleGame;
using Tamrik;

/// <summary>How a first mission is left: won, which the servers must hear, or given up.</summary>
static class MissionEnd
{
    /// <summary>Nobody loses a mission because an answer got lost: the player may ask again as often as he likes.</summary>
    public static void Report()
    {
        var mission = InGameManager.Instance.SelectOpeningmission!;
        SwingvaleWebClient.Instance.Request(
            new OpeningMissionClearReq { Id = mission.OpmissionType },
            _ =>
            {
                UserData.Instance.ClearOpeningMission();
                GoToMissions();
            },
            AskAgain);
    }

    public static void GoToMissions()
    {
        Global.Instance.LobbyPage = LobbyPage.OpeningMission;
        ControllerManager.Instance.ChangeState(GameState.Lobby);
    }

    static void AskAgain()
    {
        UIManager.Instance.ClearPopup(); // the network's own message says less
        var popup = UIManager.Instance.CreateDefaultPopup(
            TableManager.Instance.SysMessageTable.GetText(SysMessageType.Network_ReceiveMethodDelay), DefaultPopupUI.ButtonType.YesNo,
            Report, () => ControllerManager.Instance.ChangeState(GameState.Title));
        popup.Get<PopupBase>()!.SetBackKeyAction(PopupBase.BackKeyAction.None);
        popup.Get<DefaultPopupUI>()!.DisableClose();
    }
}
