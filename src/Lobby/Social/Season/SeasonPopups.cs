using SwingvaleGame;

/// <summary>The popups for the end of a league season, and for a better rank after a duel.</summary>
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
                // Hides the arrows on the ranking button, because they show a change of rank in the previous season.
                LobbyController.Current?.BottomUI.HideRankArrows();
                ShowEnd(data);
            }
            else
            {
                // Ranks of different seasons can't be compared. The first rank of a season is compared with the last place.
                ShowClimb(data, known?.Season == league.LeagueDate && known.Rank > 0 ? known.Rank : data.GetMaxRanking());
            }
        }
        LobbyController.Current?.TopUI.SetLeagueIcon();
        Global.Instance.LeagueRemainTime.Time = answer.CurrentLeagueRemainTime;
        var state = new SavedLeagueState(league.LeagueDate, league.Rank, seenEnd);
        if (state != known) // most answers change nothing, and writing files is slow
            FileObjectManager.Instance.SaveData(SavedLeagueState.FileName, state);
    }

    /// <summary>Shows the result of a season. Reloads the player's data first, to include the reward.</summary>
    static void ShowEnd(LeagueData data) => Web.ReloadPlayerData(() =>
        LobbyController.Current?.OpenWhenFree<LeagueEndPopupUI>(() => LeagueEndPopupUI.Open(data, seen: () =>
        {
            var files = FileObjectManager.Instance;
            if (files.LoadData<SavedLeagueState>(SavedLeagueState.FileName) is { } state)
                files.SaveData(SavedLeagueState.FileName, state with { SeenEnd = data.BeforeLeagueInfo!.LeagueDate });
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
            bar.HideRankArrows();
        }
        else if (rank != before)
        {
            bar.RankUp.SetActive(rank < before);
            bar.RankDown.SetActive(rank > before);
        }
    }
}
