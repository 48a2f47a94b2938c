using SwingvaleGame;

/// <summary>Tells of what an answer about the league brings: a season's end, or a climb after a duel.</summary>
public static class SeasonPopups
{
    /// <summary>Takes an answer over, wherever it was asked for, and opens what the player has to see.</summary>
    public static void Show(LeagueRankGetRes answer)
    {
        var data = new LeagueData(answer);
        if (data.CurrentLeagueInfo is not { } league)
            return;
        var known = FileObjectManager.Instance.LoadData<LeagueMemory>(LeagueMemory.FileName);
        var seenEnd = known?.SeenEnd ?? default;
        if (!TutorialManager.IsRunning)
        {
            if (data.IsLeagueEnd() && data.BeforeLeagueInfo!.LeagueDate != seenEnd)
            {
                LobbyController.Current?.BottomUI.HideClimb(); // it was one of the old season
                ShowEnd(data);
            }
            else
            {
                // Places of an ended season say nothing about this one.
                ShowClimb(data, known?.Season == league.LeagueDate && known.Rank > 0 ? known.Rank : data.GetMaxRanking());
            }
        }
        LobbyController.Current?.TopUI.SetLeagueIcon();
        Global.Instance.LeagueRemainTime.Time = answer.CurrentLeagueRemainTime;
        var memory = new LeagueMemory(league.LeagueDate, league.Rank, seenEnd);
        if (memory != known) // most answers bring nothing new, and the disk is slow
            FileObjectManager.Instance.SaveData(LeagueMemory.FileName, memory);
    }

    /// <summary>The servers have paid for it just now, or earlier and the answer got lost: purse and cards come again.</summary>
    static void ShowEnd(LeagueData data) => Web.LookAgain(() =>
        LobbyController.Current?.OpenWhenFree<LeagueEndPopupUI>(() => LeagueEndPopupUI.Open(data, seen: () =>
        {
            var files = FileObjectManager.Instance;
            if (files.LoadData<LeagueMemory>(LeagueMemory.FileName) is { } memory)
                files.SaveData(LeagueMemory.FileName, memory with { SeenEnd = data.BeforeLeagueInfo!.LeagueDate });
        })));

    static void ShowClimb(LeagueData data, int before)
    {
        if (LobbyController.Current is not { CurrentPage: not LobbyPage.Ranking } lobby)
            return;
        var rank = data.GetRanking();
        if (rank > 0 && rank < before && Global.Instance.PreviousGameMode == GameMode.PVP
            && ControllerManager.Instance.PrevState != GameState.Title)
        {
            LeagueRankingChangePopupUI.Open(data, before);
        }

        var bar = lobby.BottomUI;
        if (rank < 1 || before < 1)
        {
            bar.HideClimb();
        }
        else if (rank != before)
        {
            bar.RankUp.SetActive(rank < before);
            bar.RankDown.SetActive(rank > before);
        }
    }
}
