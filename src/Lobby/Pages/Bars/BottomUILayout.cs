using Engine;

/// <summary>Builds the navigation bar: five tabs at intervals of 250 units, with home in the middle.</summary>
static class BottomUILayout
{
    const float Step = 250, Height = 102, OpenHeight = 133, OpenWidth = 244;

    /// <summary>Wider than the screen, so that the ends of the bar are never visible.</summary>
    const float Width = UIManager.RESOLUTION_WIDTH + 40;

    [Template(BasicBottomUI.Path)]
    static SceneObject Build()
    {
        var bar = new Panel("BottomUI", depth: 60);
        var edge = bar.AtEdge("Edge", 0, -1);
        edge.Sprite("Back", "bottom_bar", 0, Height / 2, Width, Height).StretchWidth();
        edge.AddChild(new StitchedDivider("Seam", 0, Height - 15, Width, Palette.Opponent)).StretchWidth();
        NavigationTab[] tabs =
        [
            AddTab(edge, LobbyPage.Home, 0, "menu_home"),
            AddTab(edge, LobbyPage.Shop, -2, "menu_shop"),
            AddTab(edge, LobbyPage.Card, -1, "menu_cards"),
            AddTab(edge, LobbyPage.Ranking, 1, "menu_ranking"),
            AddTab(edge, LobbyPage.Achievement, 2, "menu_awards"),
        ];
        var ranking = tabs[(int)LobbyPage.Ranking].Closed.Find("Icon")!;
        bar.Attach(
            new BasicBottomUI
            {
                Tabs = tabs,
                RankUp = Arrow(ranking, "sign_up", Palette.Mint),
                RankDown = Arrow(ranking, "sign_down", Palette.Coral),
            });
        return bar;
    }

    static Image Arrow(SceneObject ranking, string sign, Color color)
    {
        var arrow = ranking.Sprite(sign, sign, 30, 24, 32, 32);
        arrow.Color = color;
        arrow.Hide();
        return arrow;
    }

    static NavigationTab AddTab(Widget bar, LobbyPage page, int column, string picture)
    {
        var title = LobbyPageDefinition.Of(page).Title;
        var button = bar.ClickArea($"{(int)page}", column * Step, Height / 2, Step - 6, Height);
        var closed = button.Group("Closed", 0, 0, Step - 16, Height);
        closed.Attach(new HorizontalStack { Gap = 12 });
        var icon = closed.Sprite("Icon", picture, 0, -4, 76, 76);
        closed.Label("Word", 0, -4, 150, Style.Outlined(24), title);

        var open = button.Group("Open");
        open.Sprite("Face", "bottom_place", 0, (OpenHeight - Height) / 2, OpenWidth, OpenHeight);
        open.Sprite("Icon", picture, 0, 43, 74, 74);
        open.Label("Word", 0, -18, OpenWidth - 40, Style.Head, title);
        open.Hide();
        var notice = icon.Badge("Notice", 30, 26);
        notice.Parent!.Hide();
        return button.Attach(new NavigationTab { Button = button, Closed = closed, Open = open, Notice = notice });
    }
}
