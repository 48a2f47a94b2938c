using Engine;
using Swingvale;

/// <summary>After the match: on to the next round, home, or to the prize.</summary>
public partial class TournamentMatchingPopupUI
{
    const float OpenTime = 1, CheerTime = 0.5f, SlideTime = 0.45f, ShareDelay = 1.3f, ShareTime = 0.5f, ExitTime = 2;

    const float AskAgainTime = 3;

    /// <summary>Seconds to read the result.</summary>
    const int BackTime = 2;

    /// <summary>The cup over the word, and large where no rival stands.</summary>
    const float CupY = 272, CupSize = 350, SharedY = 336, SharedSize = 232;

    const float LoneCupY = 4, LoneCupSize = 470;

    public const float LoneCupX = 550, LoneStageY = -182;

    /// <summary>The prize is on its way to the plates, or the player to the next round: nothing can be pressed twice.</summary>
    bool isLeaving;

    Reconnection Reconnection => field ??= new() { Lost = UIManager.Instance.Disconnect, GaveUp = static _ => TellOfLoss() };

    /// <summary>Nobody was left to play the final against: the cup is won without it.</summary>
    public void SetWonFinal()
    {
        Match.OpponentInfo.UserSlimData = null;
        (Match.Win, Match.Draw) = (true, false);
        Client.TournamentStep = TournamentStep.Final;
        SetResult();
    }

    /// <summary>After a match, or for a final that had none.</summary>
    public void SetResult()
    {
        SetBasic();
        foreach (var thing in new SceneObject[] { Head, VS.Owner, Prize })
            thing.Hide();
        Result.Clear();
        Result.MakeRoom(Room);
        Owner.Get<PopupBase>()?.ShowsGain = HasPrize; // a film can still double it, however long the player is away
        StartRoutine(WinAni());
    }

    /// <summary>What the end of a match means for the cup.</summary>
    public static (SysMessageType Text, object[] Values) ExplainOf(bool isWon, bool isDraw, TournamentStep step) =>
        step switch
        {
            TournamentStep.Final when isWon && Client.HasNextRound => (SysMessageType.Tournament_NextRoundOpen, []),
            TournamentStep.Final when isWon => (SysMessageType.Tournament_info_Win, []),
            TournamentStep.Final when isDraw => (SysMessageType.Tournament_info_Draw, []),
            TournamentStep.Final => (SysMessageType.Tournament_info_2ndPlace, [$"{Match.SelectBaseballStadium?.EntranceFee:n0}"]),
            _ when isWon => (SysMessageType.Tournament_info_PlayerEnter, [TextOf(CupFace.RoundOf(step + 1))]),
            _ when isDraw => (SysMessageType.Tournament_info_DefeatToDraw, [TextOf(CupFace.RoundOf(step))]),
            _ => (SysMessageType.Tournament_info_Defeat, []),
        };

    /// <summary>Second place brings no gold: it looks like the rounds before it, and is something to be proud of.</summary>
    static bool HasPrize => IsFinal && (Match.Win || Match.Draw);

    static bool IsCupWon => IsFinal && Match.Win && !Client.HasNextRound;

    /// <summary>The prize is theirs, and the cup still ahead.</summary>
    static bool IsFirstRoundWon => IsFinal && Match.Win && Client.HasNextRound;

    static bool IsAlone => Match.OpponentInfo.UserSlimData is null;

    static CupResultRoom Room =>
        IsCupWon ? IsAlone ? CupResultRoom.BesideCup : CupResultRoom.BelowCup
        : IsFirstRoundWon ? CupResultRoom.BelowRoundsWithPrize
        : HasPrize ? CupResultRoom.BelowSharedCup
        : CupResultRoom.BelowRounds;

    void ShowCup()
    {
        var picture = CupFace.PictureOf(Client.SelectType);
        Result.Stage.SetActive(IsAlone);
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
            Ground.Light(isWon, !isWon);
            Ground.MoveSeam(IsAlone ? SeamPlace.Alone : isWon ? SeamPlace.Won : SeamPlace.Lost, SlideTime);
        }
        if (isDraw)
        {
            My.StandAsEqual(SlideTime, isOut: !IsFinal);
            Opp.StandAsEqual(SlideTime, isOut: !IsFinal);
        }
        else
        {
            My.StandAs(isWon, SlideTime);
            Opp.StandAs(!isWon, SlideTime);
        }
        if (HasPrize && (IsAlone || !IsFirstRoundWon))
            ShowCup();
        if (IsFinal && isWon)
            Result.Confetti.Play();
        var (text, values) = ExplainOf(isWon, isDraw, Client.TournamentStep);
        Result.ShowTitle(
            IsCupWon ? text // it says it all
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
            Result.Rounds.ShowFirstOfTwo(Client.SelectType);
        else if (!HasPrize || IsAlone)
            Result.Rounds.Show(Client.TournamentStep, isWon);
        if (!HasPrize)
            Result.ShowRecords(Match);
        if (!isWon && !HasPrize)
            Result.ShowPlace(Client.SelectType, Client.TournamentStep);
        else if (!IsFinal)
            Result.ShowPrizeToWin(Client.SelectType, Client.WinningPrize);
        var goesOn = isWon && !IsFinal;
        if (goesOn)
            Result.BtnNext.Appear();
        for (var left = BackTime; left > 0; left--)
        {
            Result.NextIn.Show(left);
            yield return Wait.Seconds(1);
        }

        if (goesOn)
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
            TellOfLoss(); // the servers book the prize all the same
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
        StopAllRoutines();
        if (Client.TournamentResult)
        {
            SetWonFinal();
            return;
        }
        isLeaving = true;
        LobbyAgenda.Instance.NextPopups.Add(new(TournamentMatch.Path, Back: false)); // it also mends a lost connection
        MatchReturn.Leave(LobbyPage.TournamentSelect);
    }

    static void TellOfLoss()
    {
        UIManager.Instance.Disconnect(false);
        UIManager.Instance.Tell(SysMessageType.Network_FailGameLobby, static () => MatchReturn.Leave(LobbyPage.Home));
    }

    void OnClickExit()
    {
        if (IsFinal)
            LeaveWithPrize();
        else
            MatchReturn.Leave(LobbyPage.Home);
    }

    void OnClickCF()
    {
        if (isLeaving)
            return;
        if (Client.GetDisconnect())
        {
            TellOfLoss(); // nobody would pay for the film
            return;
        }
        Result.BtnCF.Hide(); // it works once
        VideoUI.Play(wasSeen =>
        {
            if (IsDestroyed)
                return;
            if (wasSeen)
                StartRoutine(AskForDouble());
            else
                Result.BtnCF.Appear();
        });
    }

    /// <summary>
    /// Servers that can't save it say nothing, and the line may have broken since the film began. However often they are asked,
    /// they pay once.
    /// </summary>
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
        Reconnection.Answered();
        if (isAccepted)
            StartRoutine(AskForDouble());
        else
            TellOfLoss();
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
        StartRoutine(ExitCoroutine());
    }

    /// <summary>The prize goes to those who have won it.</summary>
    IEnumerator<Wait> ExitCoroutine()
    {
        Result.BtnExit.Hide();
        Result.BtnCF.Hide();
        if (Client.MyWinPrize > 0)
            Share(My, Client.MyWinPrize);
        var others = Match.Win ? 0 : Match.Draw ? Client.WinningPrize / 2 : Client.WinningPrize; // no film changes it
        if (others > 0 && Opp.Plate.Owner.ActiveSelf)
            Share(Opp, others);
        yield return Wait.Seconds(ExitTime);
        if (IsInGame)
        {
            MatchReturn.Leave(LobbyPage.Home);
            yield break;
        }
        Client.Disconnect();
        LobbyController.Current?.ChangePage(LobbyPage.StadiumSelect);
        Owner.Destroy();
    }

    void Share(VersusSide player, long gold)
    {
        player.ShowGold(0);
        Coins.Fly(Result.Gold, player.GoldObject, static () => AudioManager.Instance.PlaySFX(SFXType.Effect_GameMatch_Gold));
        NumberCounter.Begin(player.EntryGold, 0, gold, ShareTime, delay: ShareDelay);
    }
}
