using Engine;

/// <summary>The lobby's page of rankings: the league, the world, the countries and friends.</summary>
public sealed class LobbyRankingUI : LobbyBaseUI, IResumes
{
    public const string Path = "UI/Prefabs/LobbyUI/LobbyRankingUI";

    const int League = 0, World = 1, Nations = 2;

    public required ChoiceBar TabBar { get; init; }
    public required RankTab[] RankingTab { get; init; }

    /// <summary>One for each tab, in their order; the open one is shown.</summary>
    public required SceneObject[] Pages { get; init; }

    /// <summary>A season's end may have brought this, which has changed the rankings, too.</summary>
    public override void ShowAnew() => Pages[TabBar.Selected].Get<RankingTabUI>()!.AskAgain();

    public void SetTab(int tab) => TabBar.Select(tab);

    /// <summary>Hides the open tab and shows it again, which asks the servers again.</summary>
    public void ResetTab()
    {
        Pages[TabBar.Selected].Hide();
        Pages[TabBar.Selected].Show();
    }

    /// <summary>Flag and frame of the player's country.</summary>
    public void SetNationFlag()
    {
        var tab = RankingTab[Nations];
        tab.Picture.SetFlag(User.Country);
        tab.Frame.SetActive(User.ProfileData.IsNationalTeam);
    }

    /// <summary>The game has slept: the servers have told again how long the season lasts.</summary>
    public void OnApplicationResume() => Pages[TabBar.Selected].Get<RankingTabUI>()!.SetRemainTime();

    protected override void OnCreated()
    {
        TabBar.Changed = Open;
        RankingTab[World].ShowPicture(Common.GetStringGlobalSymbol(User.ProfileData.PreviousGlobalRank));
        FollowProfile();
        Web.Renewed += FollowProfile; // also while another page is open
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Web.Renewed -= FollowProfile;
    }

    protected override void OnStarted()
    {
        if (!Array.Exists(Pages, page => page.ActiveSelf))
            Open(TabBar.Selected);
    }

    /// <summary>A season's end may have taken the places on the closed tabs: the new ones come as they open.</summary>
    void FollowProfile()
    {
        SetNationFlag();
        if (Tables.LeagueGradeTable.Get(User.ProfileData.LeagueGrade) is { } league)
            RankingTab[League].ShowPicture(league.EmblemPath);
        for (var tab = 0; tab < Pages.Length; tab++)
        {
            if (!Pages[tab].ActiveInTree)
                RankingTab[tab].ShowPlace("");
        }
    }

    void Open(int tab)
    {
        foreach (var page in Pages)
            page.Hide();
        Pages[tab].Show();
    }
}
