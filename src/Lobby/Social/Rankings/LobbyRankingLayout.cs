using Engine;

/// <summary>The layout of the ranking page: the player's rank on the left, and the list with its tabs on the right.</summary>
static class LobbyRankingLayout
{
    const float ListX = 367, LeftX = -416;

    [Template(LobbyRankingUI.Path)]
    static SceneObject Build()
    {
        var page = new Panel("LobbyRankingUI", depth: 10);
        var standing = Standing(page);
        var foot = Foot(page);
        LobbyRankingUI? ranking = null;
        NationRankUI? nations = null;
        var board = new RankingPageWidgets(
            standing, foot, page.RankingList("List", ListX, -23, 550, members: country => nations!.ShowMembers(country)));
        var (bar, tabs) = page.RankTabs("Tabs", ListX, 252, 782,
            SysMessageType.Ranking_League, SysMessageType.Ranking_World, SysMessageType.Ranking_Nations,
            SysMessageType.Ranking_Friends);
        tabs[^1].Picture.SpriteName = "sign_friends";
        tabs[^1].Picture.Size = new(42);
        tabs[2].Picture.Size = new(44, 30);
        tabs[2].Frame.SpriteName = "national_flag_frame";

        var pages = Array.ConvertAll(tabs, tab => page.Group(tab.Button.Name + "Page"));
        foreach (var hidden in pages)
            hidden.Hide();
        pages[0].Attach(new LobbyLeagueUI { PageWidgets = board, Tab = tabs[0] });
        pages[1].Attach(new GlobalRankingUI { PageWidgets = board, Tab = tabs[1] });
        nations = pages[2].Attach(
            new NationRankUI { PageWidgets = board, Tab = tabs[2], SetNationFlag = () => ranking!.SetNationFlag() });
        pages[3].Attach(new LobbyFriendRankUI
        {
            PageWidgets = board,
            Tab = tabs[3],
            Companions = [Companion(pages[3], "First", -385, -124), Companion(pages[3], "Second", -218, -150)],
            Invitation = pages[3].FriendInvitation("Invite", LeftX, -120),
        });
        ranking = page.Attach(new LobbyRankingUI { TabBar = bar, RankingTab = tabs, Pages = pages });
        return page;
    }

    static BatterModelView Companion(Widget page, string name, float x, float y)
    {
        var batter = page.Batter(name);
        batter.IsEmptyHanded = true;
        batter.MoveTo(x, y, 0.47f);
        return batter;
    }

    static OwnRankPanel Standing(Panel page)
    {
        page.Sprite("Stage", "stage_tangerine", -566, -136, 360, 94);
        var batter = page.Batter("Batter");
        batter.MoveTo(-566, -150, 0.53f);
        var group = page.Group("Standing", -236, 60, 340, 400);
        return group.Attach(new OwnRankPanel
        {
            Batter = batter,
            Emblem = group.Sprite("Emblem", ""),
            Title = group.Label(
                "Title", 0, 0, 336,
                Style.Outlined(27) with
                {
                    MultilineScale = 0.74f,
                    MinScale = 0.6f,
                    MinSingleLineScale = 0.74f,
                    LineHeight = 1.6f,
                },
                lines: 2),
            RankLabel = group.Label("Place", 0, -46, 296, Style.Celebration with { MinScale = 0.5f }),
            NoteLabel = group.Tag("Note", 0, -134, 320, tilt: 3),
        });
    }

    static SeasonCountdownPanel Foot(Panel page)
    {
        var foot = page.Frame("Foot", LeftX, -244, 700, 108, "night", hasSeam: false);
        foot.Sprite("Clock", "sign_clock", -316, 18, 24, 24);
        foot.Label("Head", -296, 18, 290, Style.Bold(16, Palette.Stone), SysMessageType.Ranking_EndsIn, TextAlign.Left);
        var second = foot.Button("Second", 150, 2, ButtonLook.Plain, width: 362);
        return foot.Attach(new SeasonCountdownPanel
        {
            Time = foot.Label("Time", -328, -15, 320, Style.Bold(28, Palette.Sun), "", TextAlign.Left),
            ActionButton = second,
            Medal = second.Content.Sprite("Medal", "", -144, 2, 42, 50),
            RankLabel = second.Content.Label("Place", -136, 2, 70, Style.Bold(23, Palette.Ink) with { MinScale = 0.7f }),
        });
    }
}
