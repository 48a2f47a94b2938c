using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleBattle;

/// <summary>The part of the duel screen that shows the result and the rewards.</summary>
public partial class LobbyBattlePopupUI
{
    const float OpenTime = 0.4f, SlideTime = 0.45f, TitleTime = 0.25f, TileTime = 0.25f, CountTime = 0.6f;
    const float OwnStarsSize = 0.82f, RivalStarsSize = 0.42f;

    /// <summary>Distance by which the result moves up without a victory, because there are no stars above the title.</summary>
    const float WithoutStars = 36;

    static readonly Vector2 ownStars = new(0, 360);

    /// <summary>Position of the opponent's stars, close to the opponent's name.</summary>
    static readonly Vector2 rivalStars = new(-108, VersusWidgetExtensions.PlateY + 130);

    int earnedStarCount;

    void OpenResult(GameResultA result)
    {
        // If the game must restart after a long pause, this flag delays the restart while the result is shown.
        Owner.Get<PopupBase>()?.HasRewardOrResult = true;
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
        SearchPanel.End();
        VS.Owner.Hide();
        Prize.Owner.Hide();
        StadiumTexture.Owner.Hide();
        My.Show(my, myStreak);
        Opp.Show(opponent, opponentStreak);
        My.GoldObject.Hide();
        Opp.GoldObject.Hide();
        My.Plate.TrophiesLabel.Show(my.Trophy - result.EarnedTrophy);
        Opp.Plate.TrophiesLabel.Show(opponent.Trophy - result.OpponentEarnedTrophy);
        ShowTrophyMax(Match.Win && result.EarnedTrophy == 0);
        Result.Owner.LocalPosition = new(0, Match.Win ? 0 : WithoutStars, 0);
        EmoticonBtn.Owner.LocalPosition += Result.Owner.LocalPosition; // moves with the exit button, which is part of the result
        EmoticonBtn.InitBtn(My.Batter.Style);
        EmoticonBtn.Send = Client.SendEmoticon;
        earnedStarCount = Match.Win ? result.WinBoxStarCount : Park.GetStars(Match.OpponentInfo.Score);
        StartCoroutine(WinAni(result, hasBox: User.RewardBoxes.Count > boxesBefore));
    }

    IEnumerator<Wait> WinAni(GameResultA result, bool hasBox)
    {
        yield return Wait.Seconds(OpenTime);
        ShowWinner();
        yield return Wait.Seconds(SlideTime);
        Result.ShowTitle(
            Match.Draw ? SysMessageType.Match_Draw : Match.Win ? SysMessageType.Match_YouWin : SysMessageType.Match_GoodTry);
        // A draw with different scores means that a player was disconnected. The scores of such a match are hidden.
        var isCalledOff = Match.IsOpponentDisconnected || (Match.Draw && Match.MyInfo.Score != Match.OpponentInfo.Score);
        Result.Score.Parent!.SetActive(!isCalledOff);
        Result.Score.Text = $"{Match.MyInfo.Score:n0} : {Match.OpponentInfo.Score:n0}";
        if (!Match.OpponentExist)
            Opp.Say(Match.IsOpponentDisconnected ? SysMessageType.Match_RivalCutOff : SysMessageType.Match_MatchPlayerOut);
        if (Match.Win || (!Match.Draw && earnedStarCount > 0))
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
        if (Match is { Draw: true, FairBallCount: 0 })
            Result.HideLastPrize();
        for (var index = 0; index < Result.Prizes.Length; index++)
        {
            ShowPrize(Result.Prizes[index], index, result, hasBox);
            yield return Wait.Seconds(TileTime);
        }
        yield return Wait.Seconds(CountTime);

        Result.ShowNextButton(Match.IsRematch && isMatching, Park.EntranceFee);
        if (!Match.Win && !Match.Draw && User.AffordableLevelUpCount is > 0 and var ready)
        {
            My.Say(SysMessageType.Match_RaiseCards, ready);
            My.SetSpeechAction(() => Exit(LobbyPage.Card));
        }
        else if (HasAllBoxes && (hasBox || !Match.Win))
        {
            My.Say(SysMessageType.Match_NoNextBox);
        }

        Result.BtnExit.Appear();
    }

    /// <summary>Enlarges the winner's side of the screen and darkens the loser's side. A draw changes neither.</summary>
    void ShowWinner()
    {
        AudioManager.Instance.PlaySFX(Match.Win ? "Sound/BGM/BGM_GameWin_crowd" : "Sound/BGM/BGM_GameDefeat_crowd");
        if (Match.Draw)
        {
            My.ShowDrawPose(SlideTime);
            Opp.ShowDrawPose(SlideTime);
            return;
        }
        Background.Light(isOwnLit: Match.Win, isOtherLit: !Match.Win);
        Background.MoveSeam(Match.Win ? VersusDividerPosition.Won : VersusDividerPosition.Lost, SlideTime);
        My.ShowResultPose(Match.Win, SlideTime);
        Opp.ShowResultPose(!Match.Win, SlideTime);
    }

    static void CountTrophies(VersusPlayerPanel player, int earned, int total, bool hasWon)
    {
        NumberCounter.Begin(player.Plate.TrophiesLabel, total - earned, total, CountTime);
        player.Plate.ShowChange(earned, hasWon);
    }

    /// <summary>Shows a reward in a tile, or something else if there is no reward, such as the longest hit.</summary>
    void ShowPrize(PrizeTile tile, int index, GameResultA result, bool hasBox)
    {
        var hasGold = Match.Win || Match.Draw;
        switch (index)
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
                tile.ShowText("q_box", SysMessageType.Match_BoxesFull);
                break;
            default:
                tile.ShowBestStreak(Match);
                break;
        }
    }
}
