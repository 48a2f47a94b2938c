using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleBattle;

/// <summary>The result: who has won, and what it has brought.</summary>
public partial class LobbyBattlePopupUI
{
    const float OpenTime = 0.4f, SlideTime = 0.45f, TitleTime = 0.25f, TileTime = 0.25f, CountTime = 0.6f;
    const float OwnStarsSize = 0.82f, RivalStarsSize = 0.42f;

    /// <summary>How much higher all stands where no stars need the room above.</summary>
    const float WithoutStars = 36;

    static readonly Vector2 ownStars = new(0, 360);

    /// <summary>
    /// A rival's stars stand over the rival's own plate, in a window of any shape, so that nobody takes them for the player's.
    /// </summary>
    static readonly Vector2 rivalStars = new(-108, KitVersus.PlateY + 130);

    /// <summary>Stars of the winner.</summary>
    int earnedStarCount;

    void OpenResult(GameResultA result)
    {
        Owner.Get<PopupBase>()?.ShowsGain = true; // whoever was away for the rest of the match learns how it ended
        var (my, opponent) = (Match.MyInfo.UserSlimData!, Match.OpponentInfo.UserSlimData!);
        var boxesBefore = User.RewardBoxes.Count;
        var (myStreak, opponentStreak) = (my.CurrentBattleContinueWinCount, opponent.CurrentBattleContinueWinCount);
        User.SetDuelResult(result);
        if (User.ProfileData.BattleGameCount == 1)
            Global.Instance.RequestKeyCount("BattleEnded");
        foreach (var park in result.OpenedStadiums ?? [])
            Global.Instance.ReportEvent("ParkOpened", park);
        my.CurrentBattleContinueWinCount = User.ProfileData.CurrentBattleContinueWinCount;
        opponent.CurrentBattleContinueWinCount = Match.Draw ? opponentStreak : Match.Win ? 0 : opponentStreak + 1;
        my.Trophy = User.Trophy;
        opponent.Trophy = result.OpponentTotalTrophy;

        isMatching = true;
        BtnBack.Hide();
        Search.End();
        VS.Owner.Hide();
        Pot.Owner.Hide();
        StadiumTexture.Owner.Hide();
        My.Show(my, myStreak);
        Opp.Show(opponent, opponentStreak);
        My.GoldObject.Hide();
        Opp.GoldObject.Hide();
        My.Plate.Trophies.Show(my.Trophy - result.EarnedTrophy);
        Opp.Plate.Trophies.Show(opponent.Trophy - result.OpponentEarnedTrophy);
        ShowTrophyMax(Match.Win && result.EarnedTrophy == 0);
        Result.Owner.LocalPosition = new(0, Match.Win ? 0 : WithoutStars, 0);
        EmoticonBtn.Owner.LocalPosition += Result.Owner.LocalPosition; // stays beside the way out
        EmoticonBtn.InitBtn(My.Batter.Style);
        EmoticonBtn.Send = Client.SendEmoticon;
        earnedStarCount = Match.Win ? result.WinBoxStarCount : Park.StarsFor(Match.OpponentInfo.Score);
        StartRoutine(WinAni(result, hasBox: User.RewardBoxes.Count > boxesBefore));
    }

    IEnumerator<Wait> WinAni(GameResultA result, bool hasBox)
    {
        yield return Wait.Seconds(OpenTime);
        ShowWinner();
        yield return Wait.Seconds(SlideTime);
        Result.ShowTitle(
            Match.Draw ? SysMessageType.Match_Draw : Match.Win ? SysMessageType.Match_YouWin : SysMessageType.Match_GoodTry);
        // Whoever leaves has lost, also with more points. Only a player who can't help it hasn't, and then no points count.
        var isCalledOff = Match.IsRivalCutOff || (Match.Draw && Match.MyInfo.Score != Match.OpponentInfo.Score);
        Result.Score.Parent!.SetActive(!isCalledOff);
        Result.Score.Text = $"{Match.MyInfo.Score:n0} : {Match.OpponentInfo.Score:n0}";
        if (!Match.OpponentExist)
            Opp.Say(Match.IsRivalCutOff ? SysMessageType.Match_RivalCutOff : SysMessageType.Match_MatchPlayerOut);
        if (Match.Win || (!Match.Draw && earnedStarCount > 0)) // missing stars are a winner's next aim, and no loser's business
        {
            Result.Stars.Owner.SetParent(Match.Win ? Result.Owner : Opp.Owner);
            Result.Stars.MoveTo(Match.Win ? ownStars : rivalStars, Match.Win ? OwnStarsSize : RivalStarsSize);
            Result.Stars.Play(earnedStarCount);
        }
        if (Match.Win)
            Result.Confetti.Play();
        yield return Wait.Seconds(TitleTime);

        Result.Panel.Appear();
        CountTrophies(My, result.EarnedTrophy, User.Trophy, Match.Win);
        CountTrophies(Opp, result.OpponentEarnedTrophy, result.OpponentTotalTrophy, hasWon: !Match.Win && !Match.Draw);
        if (Match is { Draw: true, Hits: 0 })
            Result.LeaveOutLastPrize();
        for (var place = 0; place < Result.Prizes.Length; place++)
        {
            ShowPrize(Result.Prizes[place], place, result, hasBox);
            yield return Wait.Seconds(TileTime);
        }
        yield return Wait.Seconds(CountTime);

        Result.ShowWayOn(Match.IsRematch && isMatching, Park.EntranceFee);
        if (!Match.Win && !Match.Draw && User.AffordableCards is > 0 and var ready)
        {
            My.Say(SysMessageType.Match_RaiseCards, ready);
            My.LetWordsLead(() => Exit(LobbyPage.Card));
        }
        else if (HasAllBoxes && (hasBox || !Match.Win)) // otherwise its tile says so
        {
            My.Say(SysMessageType.Match_NoNextBox);
        }

        Result.BtnExit.Appear();
    }

    /// <summary>The winner's side takes the screen, and the loser's goes dark.</summary>
    void ShowWinner()
    {
        AudioManager.Instance.PlaySFX(Match.Win ? "Sound/BGM/BGM_GameWin_crowd" : "Sound/BGM/BGM_GameDefeat_crowd");
        if (Match.Draw)
        {
            My.StandAsEqual(SlideTime);
            Opp.StandAsEqual(SlideTime);
            return;
        }
        Ground.Light(isOwnLit: Match.Win, isOtherLit: !Match.Win);
        Ground.MoveSeam(Match.Win ? SeamPlace.Won : SeamPlace.Lost, SlideTime);
        My.StandAs(Match.Win, SlideTime);
        Opp.StandAs(!Match.Win, SlideTime);
    }

    static void CountTrophies(VersusSide player, int earned, int total, bool hasWon)
    {
        NumberCounter.Begin(player.Plate.Trophies, total - earned, total, CountTime);
        player.Plate.ShowChange(earned, hasWon);
    }

    /// <summary>A winner sees gold, trophies and a box. A loser sees what they did best.</summary>
    void ShowPrize(PrizeTile tile, int place, GameResultA result, bool hasBox)
    {
        var hasGold = Match.Win || Match.Draw;
        switch (place)
        {
            case 0 when hasGold:
                tile.Show(Common.GetItemResource(ItemKind.Gold, 0), SysMessageType.Common_Gold);
                tile.Count(Match.Win ? Park.WinGold : Park.EntranceFee);
                Coins.Fly(Result.Title, tile.Picture);
                if (result.WinningBonusPrize > 0)
                    tile.ShowExtra(SysMessageType.Match_Bonus, result.WinningBonusPrize.ToString("n0"));
                break;
            case 0:
                tile.ShowLongestHit(Match);
                break;
            case 1:
                tile.Show("q_trophy", SysMessageType.MainLobby_Trophies);
                tile.Count(result.EarnedTrophy);
                break;
            case 2 when hasBox && Tables.RewardBasicTable.Item(User.RewardBoxes[^1].BasicId) is { } box:
                tile.Show(box.Picture, (SysMessageType)box.BoxNameId);
                tile.Count(1, "{0:n0}");
                break;
            case 2 when Match.Win:
                tile.ShowWords("q_box", SysMessageType.Match_BoxesFull);
                break;
            default:
                tile.ShowBestStreak(Match);
                break;
        }
    }
}
