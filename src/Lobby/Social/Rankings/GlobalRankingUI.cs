using SwingvaleGame;

/// <summary>The world ranking by trophies. It shows the best players, and players with ranks close to the player's own.</summary>
public sealed class GlobalRankingUI : RankingPageTab
{
    GlobalRankGetRes? data;

    protected override RemainTime Season => Global.Instance.GlobalRankEndRemainTime;

    public override void Request() => AskOnce(new GlobalRankGetReq(), GlobalRankGet);

    protected override void ShowOwnRank()
    {
        var rank = data?.MyRank ?? 0;
        var emblem = Common.GetStringGlobalSymbol(rank);
        var standing = PageWidgets.OwnRankPanel;
        standing.ShowEmblem(emblem);
        standing.Title.Show(SysMessageType.Userprofile_WorldRank);
        standing.ShowRank(rank);
        standing.ShowNote("rival", data is not null && rank < 1 ? SysMessageType.Ranking_NoPlaceYet : SysMessageType.None);
        Tab.ShowPicture(emblem);
        Tab.ShowRank(rank > 0 ? Common.GetRankingStr(rank) : "");
        PageWidgets.SeasonPanel.SetActionButton(SysMessageType.Ranking_Rewards, data is null ? null : OnClickReward);
    }

    void OnClickReward() => GlobalRankingRewardUI.Open(data!.RankRewards ?? [], data.MyRank);

    void GlobalRankGet(GlobalRankGetRes answer)
    {
        data = answer;
        GlobalRankEndPopupUI.UpdateSeasonTime(answer.RemainTime);
        if (answer.MyRank < 1)
        {
            SetEmptyReason(SysMessageType.Ranking_NoRank, GoPlay);
        }
        else
        {
            SetItems(RankingEntryFactory.Join(
                answer.TopRanks, answer.MyRanks, rank => rank.Rank, static (rank, _) => RankingEntryFactory.Of(rank)));
        }
    }
}
