using Swingvale;
using SwingvaleGame;

/// <summary>The ranking of the player's league, with the rewards for the best ranks.</summary>
public sealed class LobbyLeagueUI : RankingPageTab
{
    LeagueInfo? league;

    protected override RemainTime Season => Global.Instance.LeagueRemainTime;

    public override void Request() => AskOnce(new LeagueRankGetReq(), LeagueRankGet);

    protected override void ShowOwnRank()
    {
        var standing = PageWidgets.OwnRankPanel;
        PageWidgets.SeasonPanel.SetActionButton(SysMessageType.Ranking_AllLeagues, OnClickLeagueList);
        if (Tables.LeagueGradeTable.Get(league?.Grade ?? User.ProfileData.LeagueGrade) is not { } row)
            return;
        standing.ShowEmblem(row.EmblemPath);
        Tab.ShowPicture(row.EmblemPath);
        standing.Title.Show((SysMessageType)row.LeagueNameId);

        var (rank, players) = (league?.Rank ?? 0, league?.Ranks?.Count ?? 0);
        standing.ShowRank(rank);
        Tab.ShowRank(rank > 0 ? Common.GetRankingStr(rank) : "");
        var lines = new LeagueSeasonRules(row, players);
        if (rank < 1)
            standing.ShowNote("mint", SysMessageType.None);
        else if (league!.Ranks!.Find(static player => player.Suid == User.Suid) is { Gold: 0 })
            standing.ShowNote("mint", SysMessageType.Ranking_DuelGold);
        else if (rank <= lines.LastPromotedRank)
            standing.ShowNote("mint", SysMessageType.Ranking_GoingUp);
        else if (lines.LastSafeRank > 0 && rank > lines.LastSafeRank)
            standing.ShowNote("coral", SysMessageType.Ranking_PlacesToSafety, rank - lines.LastSafeRank);
        else if (lines.LastPromotedRank > 0)
            standing.ShowNote("mint", SysMessageType.Ranking_PlacesToRise, rank - lines.LastPromotedRank);
        else
            standing.ShowNote("mint", SysMessageType.None);
    }

    protected override void OnHidden() => LobbyController.Current?.BottomUI?.HideRankArrows();

    static void OnClickLeagueList() => UIManager.Instance.Create(UIPanelName.Popup, LeagueInfoPopupUI.Path);

    /// <summary>Shows the ranking. After the end of a season, the answer also contains the season's result.</summary>
    void LeagueRankGet(LeagueRankGetRes answer)
    {
        SeasonPopups.Show(answer);
        // Reloads the player's profile if the rank may have changed, because the profile contains the best rank.
        if (answer.CurrentLeagueInfo?.Rank != league?.Rank)
            Web.Request(new ProfileInfoGetReq { Suid = User.Suid });
        league = answer.CurrentLeagueInfo ?? league;
        if (league is { Rank: > 0, Ranks: { } ranks } && Tables.LeagueGradeTable.Get(league.Grade) is { } row)
            SetItems(RankingEntryFactory.OfLeague(ranks, new(row, ranks.Count)));
        else
            SetEmptyReason(SysMessageType.Ranking_NoRank, GoPlay);
    }
}
