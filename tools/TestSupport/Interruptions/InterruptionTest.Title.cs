using Swingvale;
using SwingvaleGame;
using Tamrik;

public sealed partial class InterruptionTest
{
    [SetupStep]
    void AtTerms()
    {
        App.Scenes.Load("Title");
        Await<EULAPopupUI>("house rules");
    }

    [SetupStep]
    void AtAccountChoice()
    {
        App.Scenes.Load("Title");
        Await<LoginPopupUI>("accounts");
    }

    [SetupStep]
    void AtNameInput()
    {
        App.Scenes.Load("Title");
        Await<NicknamePopupUI>("name");
    }

    /// <summary>Requests that the title screen sends for a returning player.</summary>
    public enum TitleRequest { Version, Login, Player, Shop, Quests }

    [SetupStep]
    void WhileTitleLoads(TitleRequest question)
    {
        EnterLobby();
        DelayFirstResponse(request => question switch
        {
            TitleRequest.Version => request is HandshakeReq,
            TitleRequest.Login => request is AuthReq,
            TitleRequest.Player => request is UserDataLoadReq,
            TitleRequest.Shop => request is ShopProductListGetReq,
            _ => request is QuestUpdateInfoReq,
        }, Player.OpenTitleScreen);
        Player.Run(Moment);
    }
}
