using Swingvale;
using SwingvaleGame;

/// <summary>The ranking of countries. Selecting a country shows the ranking of its players.</summary>
public sealed class NationRankUI : RankingPageTab
{
    const int Medals = 5;

    NationalRankGetRes? data;

    /// <summary>Whether the list shows the players of another country.</summary>
    bool IsAbroad => !PageWidgets.OwnRankPanel.Owner.IsActiveSelf;

    /// <summary>Updates the flag on the country tab. The best players of a country have a frame around their flag.</summary>
    public required Action SetNationFlag { get; init; }

    protected override RemainTime Season => Global.Instance.GlobalRankEndRemainTime;

    /// <summary>Shows the players of a country in place of the ranking of countries.</summary>
    public void ShowMembers(string country) => this.Ask(
        new NationalUserRankGetReq { Country = country }, answer => SetMembers(answer, country));

    public override void Request() => AskOnce(new NationalRankGetReq(), NationalRankGet);

    protected override void OnShown()
    {
        PageWidgets.OwnRankPanel.Owner.Show();
        base.OnShown();
    }

    protected override void OnHidden()
    {
        PageWidgets.OwnRankPanel.Owner.Show();
        ShowTab();
    }

    protected override void ShowOwnRank()
    {
        var standing = PageWidgets.OwnRankPanel;
        var country = User.Country;
        var rank = OwnRank();
        standing.ShowFlag(country);
        if (country.Length > 0)
            standing.Title.Text = CountriesFlags.GetName(country);
        else
            standing.Title.Show(SysMessageType.Ranking_NoPlaceYet);
        standing.ShowRank(rank);
        var hasOwnRank = rank > 0 && data!.MyRanking > 0;
        standing.ShowNote("rival", hasOwnRank ? SysMessageType.Ranking_You : SysMessageType.None, PlaceInCountry);
        ShowTab();
        ShowLastSeasonButton(data?.PreviousNationRank ?? 0);
    }

    void ShowTab()
    {
        if (IsAbroad)
        {
            Tab.ShowNameOnly();
            return;
        }
        var rank = OwnRank();
        Tab.ShowRank(
            rank > 0 ? Common.GetRankingStr(rank) : "", rank > 0 && data!.MyRanking > 0 ? $"({data.MyRanking:n0})" : "");
    }

    string PlaceInCountry => Common.GetRankingStr(data?.MyRanking ?? 0);

    int OwnRank() => RankOf(User.Country);

    int RankOf(string country) => data is null || country.Length == 0 ? 0
        : (data.TopRanks ?? []).Concat(data.MyRanks ?? []).FirstOrDefault(nation => nation.Country == country)?.Rank ?? 0;

    void ShowLastSeasonButton(int lastRank) => PageWidgets.SeasonPanel.SetActionButton(
        SysMessageType.Ranking_LastSeason, lastRank > 0 ? OnClickPrevious : null,
        lastRank is > 0 and <= Medals ? Common.GetSpriteNameShopNationRanking(lastRank) : "",
        lastRank > Medals ? Common.GetRankingStr(lastRank) : "");

    static void ChooseFlag() => UIManager.Instance.Create(UIPanelName.Popup, FlagChangePopupUI.Path);

    void NationalRankGet(NationalRankGetRes answer)
    {
        data = answer;
        GlobalRankEndPopupUI.UpdateSeasonTime(answer.RemainTime);
        if (OwnRank() == 0)
        {
            if (User.Country.Length == 0)
                SetEmptyReason(SysMessageType.Ranking_NoCountry, ChooseFlag, hasFlags: true);
            else
                SetEmptyReason(SysMessageType.Ranking_NoRank, GoPlay);
        }
        else
        {
            SetItems(
                RankingEntryFactory.Join(
                    answer.TopRanks, answer.MyRanks, nation =>
                        nation.Rank, static (nation, _) => RankingEntryFactory.Of(nation)));
        }
    }

    void SetMembers(NationalUserRankGetRes answer, string country)
    {
        var players = RankingEntryFactory.Join(answer.TopRanks, answer.MyRanks, player => player.Rank, RankingEntryFactory.Of);
        var isOwn = country == User.Country;
        if (isOwn)
            SetNationFlag();
        if (!IsShown)
            return;
        IsListInUse = true;
        PageWidgets.OwnRankPanel.Owner.SetActive(isOwn); // the ranking of another country doesn't contain the player
        ShowTab();
        PageWidgets.List.SetCountry(country, RankOf(country), back: OnShown);
        if (isOwn && !players.Exists(player => player.IsOwn))
            PageWidgets.List.ShowMessage(SysMessageType.Ranking_NoRank);
        else if (players.Count == 0)
            PageWidgets.List.ShowMessage(SysMessageType.Ranking_NoPlayers);
        else
            PageWidgets.List.Show(players, isNew: true);
    }

    void OnClickPrevious() => this.Ask(
        new NationalUserPreviousRankGetReq(),
        answer => NationUserPreviousRankingUI.Open(answer, data!.PreviousNationRank));
}
