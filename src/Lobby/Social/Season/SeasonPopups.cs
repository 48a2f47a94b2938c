using SwingvaleGame;

/// <summary>
/// The popups for news from the server about the player's league: the end of a season, or a better rank after a duel.
/// </summary>
public static class SeasonPopups
{
    /// <summary>Stores the data of an answer, and opens a popup if there is something new to show.</summary>
    public static void Show(LeagueRankGetRes answer)
    {
        var data = new LeagueData(answer);
        if (data.CurrentLeagueInfo is not { } league)
            return;
        var known = FileObjectManager.Instance.LoadData<SavedLeagueState>(SavedLeagueState.FileName);
        var seenEnd = known?.SeenEnd ?? default;
        if (!TutorialManager.IsRunning)
        {
            if (data.IsLeagueEnd() && data.BeforeLeagueInfo!.LeagueDate != seenEnd)
            {
                LobbyController.Current?.BottomUI.HideClimb(); // the arrow referred to the old season
                ShowEnd(data);
            }
            else
            {
                // Ranks of different seasons can't be compared.
                ShowClimb(data, known?.Season == league.LeagueDate && known.Rank > 0 ? known.Rank : data.GetMaxRanking());
            }
        }
        LobbyController.Current?.TopUI.SetLeagueIcon();
        Global.Instance.LeagueRemainTime.Time = answer.CurrentLeagueRemainTime;
        var memory = new SavedLeagueState(league.LeagueDate, league.Rank, seenEnd);
        if (memory != known) // most answers change nothing, and writing files is slow
            FileObjectManager.Instance.SaveData(SavedLeagueState.FileName, memory);
    }

    /// <summary>
    /// Shows the result of a season. Reloads the player's data first, because it may not contain the reward yet.
    /// </summary>
    static void ShowEnd(LeagueData data) => Web.ReloadPlayerData(() =>
        LobbyController.Current?.OpenWhenFree<LeagueEndPopupUI>(() => LeagueEndPopupUI.Open(data, seen: () =>
        {
            var files = FileObjectManager.Instance;
            if (files.LoadData<SavedLeagueState>(SavedLeagueState.FileName) is { } memory)
                files.SaveData(SavedLeagueState.FileName, memory with { SeenEnd = data.BeforeLeagueInfo!.LeagueDate });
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
