using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleTournament;

/// <summary>The bracket of a cup. It lives while others play, and leads from here to each of the player's matches.</summary>
public sealed class TournamentMatch : Component, IMatchRoom, IOwnMusic
{
    public const string Path = "UI/Prefabs/LobbyUI/TournamentMatch";

    const int CountFrom = 3;
    const float SlideDelay = 0.3f, SlideTime = 0.6f;
    Routine? waiting;
    SceneObject? question;
    bool isStarting;
    bool wasConnected;
    bool isReturning;

    /// <summary>The player goes on without a match.</summary>
    bool isAlone;

    public required TournamentCard[] TournamentCards { get; init; }

    /// <summary>Those that the player can go, from their quarterfinal on.</summary>
    public required BracketWays Ways { get; init; }

    public required Image Cup { get; init; }
    public required CupRibbon Ribbon { get; init; }
    public required Label WinningPrize { get; init; }
    public required BatterView MyBatter { get; init; }
    public required BatterView NextBatter { get; init; }

    /// <summary>Stands in the rival's place where nobody can come.</summary>
    public required Image WaitingCup { get; init; }

    /// <summary>Between the two: it turns while one is missing.</summary>
    public required VersusEmblem Emblem { get; init; }

    public required Label MyName { get; init; }

    /// <summary>Only when the rival is known.</summary>
    public required Label NextName { get; init; }

    public required Label State { get; init; }
    public required Button BackBtn { get; init; }

    static TournamentClient Client => MatchLines.Instance.TournamentClient;

    Reconnection Reconnection => field ??= new()
    {
        Lost = isLost =>
        {
            isReturning = isLost;
            if (!isStarting)
                ShowState();
        },
        GaveUp = _ => NetworkFailGameLobby(),
    };

    /// <summary>Something has changed: all is redrawn.</summary>
    public void SetTournamentCard()
    {
        var bracket = new BracketView(Client.Users, Match.MyInfo.PlayerId);
        if (bracket.Own is { } own)
            Client.TournamentStep = own.TournamentStep;
        foreach (var card in TournamentCards)
            card.Setting(bracket, Client.TournamentStep);
        Ways.Show(bracket, Client.TournamentStep);
        var hasRival = !TournamentCards.Any(static card => card.Round == Client.TournamentStep && card.HasNoRival);
        if (hasRival == isAlone)
            ShowNext(hasRival);
        NameNext();
        ShowState();
    }

    public void NetworkFailGameLobby()
    {
        if (isStarting)
            return;
        isStarting = true; // told once
        Release();
        UIManager.Instance.Tell(SysMessageType.Network_FailGameLobby, () =>
        {
            Leave();
            Global.Instance.NetworkErrGoLobby();
        });
    }

    protected override void OnCreated()
    {
        Cup.SetPicture(CupFace.PictureOf(Client.SelectType));
        WaitingCup.SetPicture(CupFace.PictureOf(Client.SelectType));
        Ribbon.Show(Client.SelectType);
        WinningPrize.Show(Client.WinningPrize);
        MyBatter.HasBatOnLeft = NextBatter.HasBatOnLeft = true;
        MyBatter.Show(User.GetCurrentBatterCard());
        MyBatter.IsMirrored = true;
        MyName.Text = User.NickName;
        ShowNext(hasRival: true);
        SetTournamentCard();
        BackBtn.Clicked = AskToLeave;
        if (Client.TournamentStep == TournamentStep.Quarter)
        {
            BackBtn.Hide();
            waiting = After(Tables.GameModifier.GetFloat(GMType.Tournament_RoomWaitTime), () => BackBtn.Appear());
        }
        Client.TournamentChangeCallback = SetTournamentCard;
        Client.BattleStartCallback = () => StartRoutine(BattleStart());
        Client.ReturnCallback = OnReturn;
        if (Client.TournamentStep > TournamentStep.Quarter)
            StartRoutine(GoOn());
        if (!Client.TournamentResult) // otherwise there is nobody left to play against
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
        if (Client.HasPlace)
            Reconnection.Begin(this, Client);
        else if (wasConnected)
            NetworkFailGameLobby();
    }

    protected override void OnDestroyed() => Release();

    void OnReturn(bool isAccepted)
    {
        Reconnection.Answered();
        if (isAccepted)
            Client.SendBattleReady();
        else
            NetworkFailGameLobby();
    }

    /// <summary>Beside a player without a rival stands the cup.</summary>
    void ShowNext(bool hasRival)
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

    /// <summary>The bracket may know who comes before their batter is there.</summary>
    void NameNext()
    {
        var match = Array.Find(TournamentCards, static card => card.Round == Client.TournamentStep && card.Own is not null);
        NextName.Text = match?.Rival?.UserName.Text ?? "";
        NextName.Parent!.SetActive(NextName.Text.Length > 0);
    }

    void ShowState()
    {
        if (isReturning)
            State.Show(SysMessageType.Network_Reconnecting);
        else if (isAlone && Client.TournamentStep < TournamentStep.Final)
            State.Show(SysMessageType.Tournament_info_PlayerEnter, TextOf(CupFace.RoundOf(Client.TournamentStep + 1)));
        else
            State.Show(SysMessageType.Ingame_Wait);
    }

    /// <summary>Before the first match it costs nothing.</summary>
    void AskToLeave()
    {
        if (Client.TournamentStep == TournamentStep.Quarter)
        {
            Leave();
            return;
        }
        question = UIManager.Instance.CreateDefaultPopup(
            TextOf(SysMessageType.Tournament_LeaveQuestion),
            DefaultPopupUI.ButtonType.YesNo, Leave);
    }

    void Leave()
    {
        Release();
        MatchInProgress.Forget();
        isStarting = true; // the connection's end is no news
        Client.Disconnect();
        Global.Instance.AwaitBooking(); // the fee comes back before the first match, and to the second of eight
        Owner.Destroy();
    }

    static void Release()
    {
        Client.TournamentChangeCallback = Client.BattleStartCallback = null;
        Client.ReturnCallback = null;
    }

    /// <summary>After a victory the player's own row goes its way to the next match.</summary>
    IEnumerator<Wait> GoOn()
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
        TournamentCards.Where(card => card.Round == round).Select(static card => card.Own?.Row).FirstOrDefault(
            static row => row is not null);

    IEnumerator<Wait> BattleStart()
    {
        isStarting = true;
        EndQuestion();
        waiting?.Stop();
        BackBtn.Hide();
        NextBatter.Show(Match.OpponentInfo.UserSlimData?.BatterCard);
        NextName.Text = Match.OpponentInfo.NickName;
        NextName.Parent!.Show();
        Emblem.PlayVsMatchAni();
        while (!ScreenFadeManager.Instance.IsFadeEnd)
            yield return Wait.Frame; // the player comes from a match, and should see the bracket first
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

    /// <summary>The prize may be there before the bracket, which the player should see first.</summary>
    void ShowWonFinal()
    {
        if (!ScreenFadeManager.Instance.IsFadeEnd)
            return;
        EndQuestion();
        OpenMatch().SetWonFinal();
        Owner.Destroy();
    }

    /// <summary>It is too late to leave.</summary>
    void EndQuestion()
    {
        if (question.Alive())
            question.Destroy();
    }

    static TournamentMatchingPopupUI OpenMatch() =>
        UIManager.Instance.Create<TournamentMatchingPopupUI>(UIPanelName.Popup, TournamentMatchingPopupUI.Path, withBack: false)!;
}
