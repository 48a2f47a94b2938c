using Engine;

/// <summary>The lobby: one page for now, from which duels are played.</summary>
public sealed class LobbyController : ControllerBase, ILobbyPages
{
    LobbyHomeUI? home;

    public void ChangePage(LobbyPage page)
    {
        Global.Instance.LobbyPage = LobbyPage.Home;
        home?.Refresh();
    }

    public static void PlayLobbyBGM() => AudioManager.Instance.PlayBGM("Sound/BGM/BGM_CommonMain");

    public override void ControlStart()
    {
        home = UIManager.Instance.Create<LobbyHomeUI>(UIPanelName.Default, "UI/Prefabs/LobbyUI/LobbyHomeUI");
        PlayLobbyBGM();
        ChangePage(Global.Instance.LobbyPage);
    }

    public override void FadeInCallback() => home?.ShowGains();

    protected override void GoBack()
    {
        var texts = TableManager.Instance.SysMessageTable;
        UIManager.Instance.CreateDefaultPopup(
            texts.GetText(SysMessageType.Common_End), texts.GetText(SysMessageType.Common_EndInfo), DefaultPopupUI.ButtonType.YesNo, Global.Instance.AppQuit);
    }
}
