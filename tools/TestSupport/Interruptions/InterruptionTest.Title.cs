using Swingvale;
using SwingvaleGame;
using Tamrik;

public sealed partial class InterruptionTest
{
    [Station]
    void AtTerms()
    {
        App.Scenes.Load("Title");
        Await<EULAPopupUI>("house rules");
    }

    [Station]
    void AtAccountChoice()
    {
        App.Scenes.Load("Title");
        Await<LoginPopupUI>("accounts");
    }

    [Station]
    void AtNameInput()
    {
        App.Scenes.Load("Title");
        Await<NicknamePopupUI>("name");
    }

    /// <summary>Requests that the title screen sends for a returning player.</summary>
    public enum TitleQuestion { Version, Login, Player, Shop, Quests }

    [Station]
    void WhileTitleLoads(TitleQuestion question)
    {
        EnterLobby();
        DelayFirstResponse(request => question switch
        {
            TitleQuestion.Version => request is HandshakeReq,
            TitleQuestion.Login => request is AuthReq,
            TitleQuestion.Player => request is UserDataLoadReq,
            TitleQuestion.Shop => request is ShopProductListGetReq,
            _ => request is QuestUpdateInfoReq,
        }, Player.BeginAtTitle);
        Player.Run(Moment);
    }
}
