using Engine;
using Swingvale;

/// <summary>The part of the cup match screen that shows the result and leads to the next match or the lobby.</summary>
public partial class TournamentMatchingPopupUI
{
    const float OpenTime = 1, CheerTime = 0.5f, SlideTime = 0.45f, ShareDelay = 1.3f, ShareTime = 0.5f, ExitTime = 2;

    const float AskAgainTime = 3;

    /// <summary>Time to read the result before the bracket opens by itself or the exit button appears, in seconds.</summary>
    const int BackTime = 2;

    /// <summary>Vertical position and size of the cup's picture after a victory in the final.</summary>
    const float CupY = 272, CupSize = 350;

    /// <summary>Vertical position and size of the cup's picture after a draw in the final.</summary>
    const float SharedY = 336, SharedSize = 232;

    const float LoneCupY = 4, LoneCupSize = 470;

    public const float LoneCupX = 550, LoneStageY = -182;

    /// <summary>Whether the screen is already closing. Prevents closing it twice.</summary>
    bool isLeaving;

    MatchReconnection Reconnection =>
        field ??= new() { ShowReconnecting = UIManager.Instance.Disconnect, GaveUp = static _ => ShowConnectionLost() };

    /// <summary>Shows that the player has won without playing the final, because no opponent was left.</summary>
    public void SetWonFinal()
    {
        Match.OpponentInfo.UserSlimData = null;
        (Match.Win, Match.Draw) = (true, false);
        Client.TournamentStep = TournamentStep.Final;
        SetResult();
    }

    public void SetResult()
    {
        SetBasic();
        foreach (var part in new SceneObject[] { MatchInfo, VS.Owner, Prize })
            part.Hide();
        Result.Clear();
        Result.ApplyLayout(ResultLayout);
        // If the game must restart after a long pause, this flag delays the restart while the screen shows a prize.
        Owner.Get<PopupBase>()?.HasRewardOrResult = HasPrize;
        StartCoroutine(WinAni());
    }

    /// <summary>Returns the text that explains what the result of a match means for the cup.</summary>
    public static (SysMessageType Text, object[] Values) GetExplanation(bool isWon, bool isDraw, TournamentStep step) =>
        step switch
        {
            TournamentStep.Final when isWon && Client.HasNextRound => (SysMessageType.Tournament_NextRoundOpen, []),
            TournamentStep.Final when isWon => (SysMessageType.Tournament_info_Win, []),
            TournamentStep.Final when isDraw => (SysMessageType.Tournament_info_Draw, []),
            TournamentStep.Final => (SysMessageType.Tournament_info_2ndPlace, [$"{Match.SelectBaseballStadium?.EntranceFee:n0}"]),
            _ when isWon => (SysMessageType.Tournament_info_PlayerEnter, [TextOf(CupWidgetExtensions.GetRoundName(step + 1))]),
            _ when isDraw => (SysMessageType.Tournament_info_DefeatToDraw, [TextOf(CupWidgetExtensions.GetRoundName(step))]),
            _ => (SysMessageType.Tournament_info_Defeat, []),
        };

    /// <summary>Whether the player has won the final or reached a draw in it.</summary>
    static bool HasPrize => IsFinal && (Match.Win || Match.Draw);

    static bool IsCupWon => IsFinal && Match.Win && !Client.HasNextRound;

    /// <summary>Whether the player has won the first of a cup's two rounds, and can now enter the second one.</summary>
    static bool IsFirstRoundWon => IsFinal && Match.Win && Client.HasNextRound;

    static bool IsAlone => Match.OpponentInfo.UserSlimData is null;

    static CupResultLayout ResultLayout =>
        IsCupWon ? IsAlone ? CupResultLayout.BesideCup : CupResultLayout.BelowCup
        : IsFirstRoundWon ? CupResultLayout.BelowRoundsWithPrize
        : HasPrize ? CupResultLayout.BelowSharedCup
        : CupResultLayout.BelowRounds;

    void ShowCup()
    {
        var picture = CupWidgetExtensions.GetPicture(Client.SelectType);
        Result.Pedestal.SetActive(IsAlone);
        if (IsAlone)
            Result.ShowCup(picture, new(LoneCupX, LoneCupY, 0), LoneCupSize);
        else if (IsCupWon)
            Result.ShowCup(picture, new(0, CupY, 0), CupSize);
        else
            Result.ShowCup(picture, new(0, SharedY, 0), SharedSize);
    }

    IEnumerator<Wait> WinAni()
    {
        yield return Wait.Seconds(OpenTime);
        var (isWon, isDraw) = (Match.Win, Match.Draw);
        AudioManager.Instance.PlaySFX(!isWon ? "Sound/BGM/BGM_GameDefeat_crowd"
            : IsFinal ? "Sound/BGM/BGM_GameWinTournament" : "Sound/BGM/BGM_GameWin_crowd");
        if (!isDraw)
        {
            Background.Light(isWon, !isWon);
            Background.MoveSeam(
                IsAlone ? VersusDividerPosition.Alone
                : isWon ? VersusDividerPosition.Won
                : VersusDividerPosition.Lost,
                SlideTime);
        }
        if (isDraw)
        {
            My.ShowDrawPose(SlideTime, isOut: !IsFinal);
            Opp.ShowDrawPose(SlideTime, isOut: !IsFinal);
        }
        else
        {
            My.ShowResultPose(isWon, SlideTime);
            Opp.ShowResultPose(!isWon, SlideTime);
        }
        if (HasPrize && (IsAlone || !IsFirstRoundWon))
            ShowCup();
        if (IsFinal && isWon)
            Result.Confetti.Play();
        var (text, values) = GetExplanation(isWon, isDraw, Client.TournamentStep);
        Result.ShowTitle(
            IsCupWon ? text
            : IsFirstRoundWon ? SysMessageType.Tournament_info_FirstRoundWon
            : isDraw ? SysMessageType.Match_Draw
            : isWon ? SysMessageType.Match_YouWin
            : SysMessageType.Match_GoodTry);
        yield return Wait.Seconds(CheerTime);
        Result.Panel.Appear();
        if (HasPrize)
            Result.AwaitPrize();
        if (!IsCupWon)
            Result.Explain(text, values);
        if (IsFirstRoundWon)
            Result.RoundProgress.ShowFirstOfTwo(Client.SelectType);
        else if (!HasPrize || IsAlone)
            Result.RoundProgress.Show(Client.TournamentStep, isWon);
        if (!HasPrize)
            Result.ShowRecords(Match);
        if (!isWon && !HasPrize)
            Result.ShowRank(Client.SelectType, Client.TournamentStep);
        else if (!IsFinal)
            Result.ShowPrizeToWin(Client.SelectType, Client.WinningPrize);
        var hasNextMatch = isWon && !IsFinal;
        if (hasNextMatch)
            Result.BtnNext.Appear();
        for (var left = BackTime; left > 0; left--)
        {
            Result.NextMatchTimeLabel.Show(left);
            yield return Wait.Seconds(1);
        }

        if (hasNextMatch)
        {
            GoToBracket();
            yield break;
        }
        if (!IsFinal)
        {
            Result.BtnExit.Appear();
            yield break;
        }
        while (!Client.TournamentResult && !Client.GetDisconnect())
            yield return Wait.Frame;
        if (!Client.TournamentResult)
        {
            ShowConnectionLost();
            yield break;
        }
        if (HasPrize)
            Result.ShowPrize(Client.MyWinPrize, Client.BonusPrize);
        Result.BtnExit.Appear();
    }

    void GoToBracket()
    {
        if (isLeaving)
            return;
        StopAllCoroutines();
        if (Client.TournamentResult)
        {
            SetWonFinal();
            return;
        }
        isLeaving = true;
        // Opens the bracket in the lobby. The bracket also reconnects to the server if the connection was lost.
        LobbyPopupQueue.Instance.NextPopups.Add(new(TournamentMatch.Path, Back: false));
        MatchEndHandler.Leave(LobbyPage.TournamentSelect);
    }

    static void ShowConnectionLost()
    {
        UIManager.Instance.Disconnect(false);
        UIManager.Instance.ShowMessage(SysMessageType.Network_FailGameLobby, static () => MatchEndHandler.Leave(LobbyPage.Home));
    }

    void OnClickExit()
    {
        if (IsFinal)
            LeaveWithPrize();
        else
            MatchEndHandler.Leave(LobbyPage.Home);
    }

    void OnClickCF()
    {
        if (isLeaving)
            return;
        if (Client.GetDisconnect())
        {
            ShowConnectionLost();
            return;
        }
        Result.BtnCF.Hide();
        VideoPlayerUI.Play(wasSeen =>
        {
            if (IsDestroyed)
                return;
            if (wasSeen)
                StartCoroutine(AskForDouble());
            else
                Result.BtnCF.Appear();
        });
    }

    /// <summary>Repeats the request for the doubled prize until the server confirms it. Reconnects if necessary.</summary>
    IEnumerator<Wait> AskForDouble()
    {
        while (!isLeaving && !Client.GetDisconnect())
        {
            Client.SendDoubleRewardQ(LeaveDoubled);
            yield return Wait.Seconds(AskAgainTime);
        }
        if (isLeaving)
            yield break;
        Client.ReturnCallback = OnReturn;
        Reconnection.Begin(this, Client);
    }

    void OnReturn(bool isAccepted)
    {
        Client.ReturnCallback = null;
        Reconnection.HandleResponse();
        if (isAccepted)
            StartCoroutine(AskForDouble());
        else
            ShowConnectionLost();
    }

    void LeaveDoubled()
    {
        Result.Gold.Show(Client.MyWinPrize);
        Result.Gold.Pop(1.6f, 0.25f);
        LeaveWithPrize();
    }

    void LeaveWithPrize()
    {
        if (isLeaving)
            return;
        isLeaving = true;
        UIManager.Instance.Disconnect(false);
        StartCoroutine(ExitCoroutine());
    }

    /// <summary>Shows the prize money moving to the players, and then closes the screen.</summary>
    IEnumerator<Wait> ExitCoroutine()
    {
        Result.BtnExit.Hide();
        Result.BtnCF.Hide();
        if (Client.MyWinPrize > 0)
            Share(My, Client.MyWinPrize);
        // A video doubles only the player's own prize, so the opponent's prize stays the same.
        var opponentPrize = Match.Win ? 0 : Match.Draw ? Client.WinningPrize / 2 : Client.WinningPrize;
        if (opponentPrize > 0 && Opp.Plate.Owner.IsActiveSelf)
            Share(Opp, opponentPrize);
        yield return Wait.Seconds(ExitTime);
        if (IsInGame)
        {
            MatchEndHandler.Leave(LobbyPage.Home);
            yield break;
        }
        Client.Disconnect();
        LobbyController.Current?.ChangePage(LobbyPage.StadiumSelect);
        Owner.Destroy();
    }

    void Share(VersusPlayerPanel player, long gold)
    {
        player.ShowGold(0);
        Coins.Fly(Result.Gold, player.GoldObject, static () => AudioManager.Instance.PlaySFX(SFXType.Effect_GameMatch_Gold));
        NumberCounter.Begin(player.EntryGold, 0, gold, ShareTime, delay: ShareDelay);
    }
}
