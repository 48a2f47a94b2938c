using Engine;
using Swingvale;
using SwingvaleTournament;

/// <summary>The bracket of a cup. It lives while others play, and leads from here to each of the player's matches.</summary>
public sealed class TournamentMatch : Component, IOwnMusic
{
    public const string Path = FilePathDefines.TournamentMatch;

    const int CountFrom = 3;
    Routine? waiting;
    bool isStarting;
    bool wasConnected;

    public required TournamentCard[] TournamentCards { get; init; }

    /// <summary>Those that the player can go, from his quarterfinal on.</summary>
    public required BracketWays Ways { get; init; }

    public required Image Cup { get; init; }
    public required CupRibbon Ribbon { get; init; }
    public required Label WinningPrize { get; init; }
    public required BatterView MyBatter { get; init; }
    public required BatterView NextBatter { get; init; }
    public required Label State { get; init; }
    public required Button BackBtn { get; init; }

    static TournamentClient Client => Global.Instance.TournamentClient;

    static InGameManager Match => InGameManager.Instance;

    /// <summary>Something has changed: all is drawn anew.</summary>
    public void SetTournamentCard()
    {
        var bracket = new BracketView(Client.Users, Match.MyInfo.PlayerId);
        if (bracket.Own is { } own)
            Client.TournamentStep = own.TournamentStep;
        foreach (var card in TournamentCards)
            card.Setting(bracket, Client.TournamentStep);
        Ways.Show(bracket, Client.TournamentStep);
    }

    protected override void OnCreated()
    {
        Cup.SetPicture(CupFace.PictureOf(Client.SelectType));
        Ribbon.Show(Client.SelectType);
        WinningPrize.Show(Client.WinningPrize);
        State.Show(SysMessageType.Tournament_NextRound);
        MyBatter.Show(UserData.Instance.GetCurrentBatterCard());
        MyBatter.IsMirrored = true;
        NextBatter.ShowUnknown();
        MyBatter.MoveTo(-318, -398, 0.335f);
        NextBatter.MoveTo(318, -398, 0.335f);

        BackBtn.Clicked = Leave;
        if (Client.TournamentStep == TournamentStep.Quarter)
        {
            BackBtn.Hide();
            waiting = After(TableManager.Instance.GameModifier.GetFloat(GMType.Tournament_RoomWaitTime), () => BackBtn.Appear());
        }
        Client.TournamentChangeCallback = SetTournamentCard;
        Client.BattleStartCallback = () => StartRoutine(BattleStart());
        Client.ResultCallback = ShowResult;
        SetTournamentCard();
        Client.SendBattleReady();
        AudioManager.Instance.PlayBGM("Sound/BGM/BGM_HomerunTournament");
    }

    protected override void OnStarted() => Owner.Get<PopupBase>()?.SetBackKeyAction(PopupBase.BackKeyAction.None);

    protected override void OnFrame()
    {
        wasConnected |= Client.State == G.Network.TcpState.Connected;
        if (isStarting || !wasConnected || Client.TournamentResult || !Client.GetDisconnect())
            return;
        isStarting = true; // told once
        UIManager.Instance.Tell(SysMessageType.Network_FailGameLobby, Leave);
    }

    protected override void OnDestroyed() => Release();

    void Leave()
    {
        Release();
        Client.Disconnect();
        Owner.Destroy();
    }

    static void Release() => Client.TournamentChangeCallback = Client.BattleStartCallback = Client.ResultCallback = null;

    IEnumerator<Wait> BattleStart()
    {
        isStarting = true;
        waiting?.Stop();
        BackBtn.Hide();
        NextBatter.Show(Match.OpponentInfo.UserSlimData?.BatterCard);
        while (!ScreenFadeManager.Instance.IsFadeEnd)
            yield return Wait.Frame; // the player comes from a match, and shall see the bracket first
        var cards = Array.FindAll(TournamentCards, static card => card.Round == Client.TournamentStep);
        for (var count = CountFrom; count >= 0; count--)
        {
            State.Show(SysMessageType.Tournament_StartsIn, count);
            foreach (var card in cards)
                card.Count(count);
            yield return Wait.Seconds(1);
        }
        Release();
        OpenMatch().SetMatching();
    }

    /// <summary>Nobody was left to play the final against.</summary>
    void ShowResult()
    {
        (Match.Win, Match.Draw) = (true, false);
        Client.TournamentStep = TournamentStep.Final;
        OpenMatch().SetResult();
        Owner.Destroy();
    }

    static TournamentMatchingPopupUI OpenMatch() =>
        UIManager.Instance.Create<TournamentMatchingPopupUI>(UIPanelName.Popup, TournamentMatchingPopupUI.Path, withBack: false)!;
}
