using Engine;

/// <summary>The lobby page with the rankings of the league, the world, countries and friends.</summary>
public sealed class LobbyRankingUI : LobbyBaseUI, IResumeHandler
{
    public const string Path = "UI/Prefabs/LobbyUI/LobbyRankingUI";

    const int League = 0, World = 1, Nations = 2;

    public required RadioButtonGroup TabBar { get; init; }
    public required RankingTabButton[] RankingTab { get; init; }

    /// <summary>The pages of the tabs, in the same order. Only the selected one is visible.</summary>
    public required SceneObject[] Pages { get; init; }

    /// <summary>Requests the ranking of the selected tab again, because a season may have ended.</summary>
    public override void OnPlayerDataChanged() => Pages[TabBar.Selected].Get<RankingPageTab>()!.Request();

    public void SetTab(int tab) => TabBar.Select(tab);

    /// <summary>Requests the ranking of the selected tab again.</summary>
    public void ResetTab()
    {
        Pages[TabBar.Selected].Hide();
        Pages[TabBar.Selected].Show();
    }

    /// <summary>Updates the flag on the country tab. The best players of a country have a frame around their flag.</summary>
    public void SetNationFlag()
    {
        var tab = RankingTab[Nations];
        tab.Picture.SetFlag(User.Country);
        tab.Frame.SetActive(User.ProfileData.IsNationalTeam);
    }

    /// <summary>Updates the remaining time of the season, for example after a pause of the game.</summary>
    public void OnApplicationResume() => Pages[TabBar.Selected].Get<RankingPageTab>()!.SetRemainTime();

    protected override void OnCreated()
    {
        TabBar.Changed = Open;
        RankingTab[World].ShowPicture(Common.GetStringGlobalSymbol(User.ProfileData.PreviousGlobalRank));
        UpdateTabs();
        Web.DataReloaded += UpdateTabs; // updates the tabs even while another lobby page is open
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Web.DataReloaded -= UpdateTabs;
    }

    protected override void OnStarted()
    {
        if (!Array.Exists(Pages, page => page.IsActiveSelf))
            Open(TabBar.Selected);
    }

    /// <summary>Updates the flag and the league's emblem, and removes possibly outdated ranks from closed tabs.</summary>
    void UpdateTabs()
    {
        SetNationFlag();
        if (Tables.LeagueGradeTable.Get(User.ProfileData.LeagueGrade) is { } league)
            RankingTab[League].ShowPicture(league.EmblemPath);
        for (var tab = 0; tab < Pages.Length; tab++)
        {
            if (!Pages[tab].IsActiveInTree)
                RankingTab[tab].ShowRank("");
        }
    }

    void Open(int tab)
    {
        foreach (var page in Pages)
            page.Hide();
        Pages[tab].Show();
    }
}
