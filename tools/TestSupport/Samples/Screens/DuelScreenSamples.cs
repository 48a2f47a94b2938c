using Swingvale;
using SwingvaleBattle;

static class DuelScreenSamples
{
    [SampleScreen("Duel/matchmaking", Duration = 2)]
    static void Search() => Open().Setting(null);

    [SampleScreen("Duel/matchmaking, box slots full", Duration = 2)]
    static void SearchWithoutRoom()
    {
        RewardBoxScreenSamples.Fill(stars: 7, boxesLeft: 2);
        User.AddRewardBox(new() { RewardBasicId = 501, SlotIndex = 3 });
        Search();
    }

    [SampleScreen("Duel/opponent found", Duration = 5)]
    static void Versus()
    {
        var screen = Open();
        screen.Setting(null);
        screen.ShowOpponent();
    }

    [SampleScreen("Duel/won", Duration = 5)]
    static void Won() => Finish(3_460, 1_240, isWon: true, new()
    {
        WinningBonusPrize = 172,
        WinBoxStarCount = 2,
        EarnedTrophy = 26,
        OpponentEarnedTrophy = -12,
        RewardBox = new() { RewardBasicId = 501, SlotIndex = 3 },
    });

    [SampleScreen("Duel/won, box slots full", Duration = 5)]
    static void Full()
    {
        RewardBoxScreenSamples.Fill(stars: 7, boxesLeft: 2);
        User.AddRewardBox(new() { RewardBasicId = 501, SlotIndex = 3 });
        Finish(3_460, 1_240, isWon: true, new() { WinBoxStarCount = 3, EarnedTrophy = 26, OpponentEarnedTrophy = -12 });
    }

    [SampleScreen("Duel/lost", Duration = 5)]
    static void Lost()
    {
        Finish(3_120, 9_880, isWon: false, new() { EarnedTrophy = -12, OpponentEarnedTrophy = 26 });
        Match.CountHit(metres: 71);
    }

    [SampleScreen("Duel/drawn, opponent has left", Duration = 5)]
    static void Tied()
    {
        var screen = Finish(1_240, 1_240, isWon: false, new(), isDraw: true, SampleUserData.LongestName);
        screen.Leave(2);
    }

    [SampleScreen("Duel/drawn, opponent disconnected", Duration = 5)]
    static void CutOff()
    {
        Finish(4_900, 4_900, isWon: false, new(), isDraw: true, SampleUserData.LongestName);
        (Match.OpponentExist, Match.IsOpponentDisconnected) = (false, true);
    }

    static LobbyBattlePopupUI Open(string rival = "Rocco")
    {
        SampleUserData.TakeOffHat();
        Match.Begin(GameMode.PVP);
        Match.MyInfo.PlayerId = 1;
        Match.SelectBaseballStadiumId = User.Stadiums[^1].StadiumId;
        Match.SetPlayers(CupScreenSamples.Player(1, "Pippa", 0), [CupScreenSamples.Player(2, rival, 4)]);
        Match.OpponentInfo.UserSlimData!.CurrentBattleContinueWinCount = 4;
        return UIManager.Instance.Create<LobbyBattlePopupUI>(UIPanelName.Popup, LobbyBattlePopupUI.Path, withBack: false)!;
    }

    static LobbyBattlePopupUI Finish(
        int own, int rivals, bool isWon, GameResultA result, bool isDraw = false, string rival = "Rocco")
    {
        var screen = Open(rival);
        (Match.Win, Match.Draw) = (isWon, isDraw);
        (Match.MyInfo.Score, Match.OpponentInfo.Score) = (own, rivals);
        CupScreenSamples.Bat();
        result.OpponentTotalTrophy = 2_340 + result.OpponentEarnedTrophy;
        (result.Stadiums, result.TotalFreeGold) = (User.Stadiums, User.Gold);
        User.Stadiums[^1].Trophy += result.EarnedTrophy;
        screen.Setting(result);
        return screen;
    }
}
