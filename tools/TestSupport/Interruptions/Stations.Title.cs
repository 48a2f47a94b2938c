/*
 * Brings the player to points around the title screen. Three situations load it and wait for a
 * popup; the fourth goes in first, then begins at the title again with one kind of request picked
 * out for AskSlowly.
 */
using Swingvale;
using SwingvaleGame;
using Tamrik;

public sealed partial class InterruptionTest
{
    [Station]
    void AtTheHouseRules()
    {
        App.Scenes.Load("Title");
        Await<EULAPopupUI>("house rules");
    }

    [Station]
    void AtTheChoiceOfAccounts()
    {
        App.Scenes.Load("Title");
        Await<LoginPopupUI>("accounts");
    }

    [Station]
    void AtTheName()
    {
        App.Scenes.Load("Title");
        Await<NicknamePopupUI>("name");
    }

    /// <summary>Requests that the title screen sends for a returning player.</summary>
    public enum TitleQuestion { Version, Login, Player, Shop, Quests }

    [Station]
    void WhileTheTitleAsks(TitleQuestion question)
    {
        GoIn();
        // The predicate matches by request type, so Login picks only AuthReq; the last arm serves
        // Quests.
        AskSlowly(request => question switch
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
