using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleTournament;

/// <summary>The screen with the bracket of a cup. Each of the player's matches starts here.</summary>
public sealed class TournamentMatch : Component, IMatchmakingScreen, IPopupWithOwnMusic
{
    public const string Path = "UI/Prefabs/LobbyUI/TournamentMatch";

    const int CountFrom = 3;
    const float SlideDelay = 0.3f, SlideTime = 0.6f;
    Coroutine? waiting;
    SceneObject? leaveQuestion;
    bool isStarting;
    bool wasConnected;
    bool isReturning;

    /// <summary>Whether the player wins the current round without a match, because there is no opponent.</summary>
    bool isAlone;

    public required TournamentCard[] TournamentCards { get; init; }

    public required CupBracketLines Lines { get; init; }

    public required Image Cup { get; init; }
    public required CupNameRibbon Ribbon { get; init; }
    public required Label WinningPrize { get; init; }
    public required BatterModelView MyBatter { get; init; }
    public required BatterModelView NextBatter { get; init; }

    /// <summary>The picture of the cup, shown in the opponent's place if there is no opponent.</summary>
    public required Image WaitingCup { get; init; }

    public required VersusEmblem Emblem { get; init; }

    public required Label OwnNameLabel { get; init; }

    public required Label OpponentNameLabel { get; init; }

    public required Label State { get; init; }
    public required Button BackBtn { get; init; }

    static TournamentClient Client => MatchServerConnections.Instance.TournamentClient;

    MatchReconnection Reconnection => field ??= new()
    {
        ShowReconnecting = isLost =>
        {
            isReturning = isLost;
            if (!isStarting)
                ShowState();
        },
        GaveUp = _ => NetworkFailGameLobby(),
    };

    public void SetTournamentCard()
    {
        var bracket = new CupBracketState(Client.Users, Match.MyInfo.PlayerId);
        if (bracket.LocalPlayer is { } own)
            Client.TournamentStep = own.TournamentStep;
        foreach (var card in TournamentCards)
            card.Setting(bracket, Client.TournamentStep);
        Lines.Show(bracket, Client.TournamentStep);
        var hasRival = !TournamentCards.Any(static card => card.Round == Client.TournamentStep && card.HasNoOpponent);
        if (hasRival == isAlone)
            ShowOpponentPlace(hasRival);
        ShowOpponentName();
        ShowState();
    }

    public void NetworkFailGameLobby()
    {
        if (isStarting)
            return;
        isStarting = true;
        Release();
        UIManager.Instance.ShowMessage(SysMessageType.Network_FailGameLobby, () =>
        {
            Leave();
            Global.Instance.NetworkErrGoLobby();
        });
    }

    protected override void OnCreated()
    {
        Cup.SetPicture(CupWidgetExtensions.GetPicture(Client.SelectType));
        WaitingCup.SetPicture(CupWidgetExtensions.GetPicture(Client.SelectType));
        Ribbon.Show(Client.SelectType);
        WinningPrize.Show(Client.WinningPrize);
        MyBatter.HasBatOnLeft = NextBatter.HasBatOnLeft = true;
        MyBatter.Show(User.GetCurrentBatterCard());
        MyBatter.IsMirrored = true;
        OwnNameLabel.Text = User.NickName;
        ShowOpponentPlace(hasRival: true);
        SetTournamentCard();
        BackBtn.Clicked = AskToLeave;
        if (Client.TournamentStep == TournamentStep.Quarter)
        {
            BackBtn.Hide();
            waiting = After(Tables.GameModifier.GetFloat(GMType.Tournament_RoomWaitTime), () => BackBtn.Appear());
        }
        Client.TournamentChangeCallback = SetTournamentCard;
        Client.BattleStartCallback = () => StartCoroutine(BattleStart());
        Client.ReturnCallback = OnReturn;
        if (Client.TournamentStep > TournamentStep.Quarter)
            StartCoroutine(AnimateAdvance());
        if (!Client.TournamentResult)
            Client.SendBattleReady();
        AudioManager.Instance.PlayBGM("Sound/BGM/BGM_HomerunTournament");
    }

    protected override void OnStarted() => Owner.Get<PopupBase>()?.SetBackKeyAction(PopupBase.BackKeyAction.None);

    protected override void OnFrame()
    {
        if (isStarting || isReturning)
            return;
        if (Client.TournamentResult)
        {
            ShowWonFinal();
            return;
        }
        wasConnected |= Client.State == G.Network.TcpState.Connected;
        if (!Client.GetDisconnect())
            return;
        if (Client.IsPlaceKept)
            Reconnection.Begin(this, Client);
        else if (wasConnected)
            NetworkFailGameLobby();
    }

    protected override void OnDestroyed() => Release();

    void OnReturn(bool isAccepted)
    {
        Reconnection.HandleResponse();
        if (isAccepted)
            Client.SendBattleReady();
        else
            NetworkFailGameLobby();
    }

    /// <summary>Shows a silhouette in the opponent's place, or the cup if the player has no opponent in this round.</summary>
    void ShowOpponentPlace(bool hasRival)
    {
        const float side = TournamentMatchLayout.SemiX, ground = TournamentMatchLayout.Ground;
        isAlone = !hasRival;
        MyBatter.MoveTo(-side, ground, TournamentMatchLayout.BatterSize);
        WaitingCup.SetActive(!hasRival);
        Emblem.Owner.SetActive(hasRival);
        if (!hasRival)
        {
            NextBatter.Clear();
            return;
        }
        Emblem.PlayVsAni();
        NextBatter.ShowUnknown();
        NextBatter.MoveTo(side, ground, TournamentMatchLayout.BatterSize);
    }

    /// <summary>Shows the opponent's name, which may be known before their batter.</summary>
    void ShowOpponentName()
    {
        var match = Array.Find(TournamentCards, static card => card.Round == Client.TournamentStep && card.OwnRow is not null);
        OpponentNameLabel.Text = match?.OpponentRow?.UserName.Text ?? "";
        OpponentNameLabel.Parent!.SetActive(OpponentNameLabel.Text.Length > 0);
    }

    void ShowState()
    {
        if (isReturning)
        {
            State.Show(SysMessageType.Network_Reconnecting);
        }
        else if (isAlone && Client.TournamentStep < TournamentStep.Final)
        {
            State.Show(
                SysMessageType.Tournament_info_PlayerEnter, TextOf(CupWidgetExtensions.GetRoundName(Client.TournamentStep + 1)));
        }
        else
        {
            State.Show(SysMessageType.Ingame_Wait);
        }
    }

    /// <summary>Leaves the cup. Asks for confirmation after the first match, because leaving then counts as a defeat.</summary>
    void AskToLeave()
    {
        if (Client.TournamentStep == TournamentStep.Quarter)
        {
            Leave();
            return;
        }
        leaveQuestion = UIManager.Instance.CreateDefaultPopup(
            TextOf(SysMessageType.Tournament_LeaveQuestion),
            DefaultPopupUI.ButtonType.YesNo, Leave);
    }

    void Leave()
    {
        Release();
        MatchInProgress.Clear();
        isStarting = true; // keeps OnFrame from reporting the closed connection as an error
        Client.Disconnect();
        Global.Instance.ReloadAfterMatch(); // the player's gold may have changed on the server
        Owner.Destroy();
    }

    static void Release()
    {
        Client.TournamentChangeCallback = Client.BattleStartCallback = null;
        Client.ReturnCallback = null;
    }

    /// <summary>Slides the player's row from the match that the player has won to the next match.</summary>
    IEnumerator<Wait> AnimateAdvance()
    {
        if (OwnRowAt(Client.TournamentStep - 1) is not { } last || OwnRowAt(Client.TournamentStep) is not { } next)
            yield break;
        var home = next.LocalPosition;
        var start = home + PlaceOf(last) - PlaceOf(next);
        next.LocalPosition = start;
        yield return Wait.Until(static () => ScreenFadeManager.Instance.IsFadeEnd);
        yield return Wait.Seconds(SlideDelay);
        AudioManager.Instance.PlaySFX(MenuSounds.CardsSlide);
        next.Animate(SlideTime, share => next.LocalPosition = new(
            float.Lerp(start.X, home.X, share), float.Lerp(start.Y, home.Y, Math.Clamp((share * 2) - 0.5f, 0, 1)), 0))
            .With(Ease.QuadOut).OnDone(() => next.Pop(1.1f));

        static Vector3 PlaceOf(Widget row) => row.Parent!.LocalPosition + row.LocalPosition;
    }

    Widget? OwnRowAt(TournamentStep round) =>
        TournamentCards.Where(card => card.Round == round).Select(static card => card.OwnRow?.Row).FirstOrDefault(
            static row => row is not null);

    IEnumerator<Wait> BattleStart()
    {
        isStarting = true;
        CloseLeaveQuestion();
        waiting?.Stop();
        BackBtn.Hide();
        NextBatter.Show(Match.OpponentInfo.UserSlimData?.BatterCard);
        OpponentNameLabel.Text = Match.OpponentInfo.NickName;
        OpponentNameLabel.Parent!.Show();
        Emblem.PlayVsMatchAni();
        while (!ScreenFadeManager.Instance.IsFadeEnd)
            yield return Wait.Frame;
        var cards = Array.FindAll(TournamentCards, static card => card.Round == Client.TournamentStep);
        State.Show(SysMessageType.Ingame_PlayBall);
        for (var count = CountFrom; count >= 0; count--)
        {
            foreach (var card in cards)
                card.Count(count);
            yield return Wait.Seconds(1);
        }
        Release();
        OpenMatch().SetMatching();
    }

    /// <summary>Opens the result after the player has won the final without playing, because no opponent was left.</summary>
    void ShowWonFinal()
    {
        if (!ScreenFadeManager.Instance.IsFadeEnd)
            return;
        CloseLeaveQuestion();
        OpenMatch().SetWonFinal();
        Owner.Destroy();
    }

    /// <summary>Closes the question whether to leave the cup, because the bracket is about to close.</summary>
    void CloseLeaveQuestion()
    {
        if (leaveQuestion.Alive())
            leaveQuestion.Destroy();
    }

    static TournamentMatchingPopupUI OpenMatch() =>
        UIManager.Instance.Create<TournamentMatchingPopupUI>(UIPanelName.Popup, TournamentMatchingPopupUI.Path, withBack: false)!;
}
