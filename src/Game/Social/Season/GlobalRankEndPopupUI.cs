using System.Numerics;
using Engine;
using SwingvaleGame;

/// <summary>The end of a world season: the place, and the box that waits in the mailbox.</summary>
public sealed class GlobalRankEndPopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/GlobalEndPopupUI";

    const float TileDelay = 0.4f, TileX = -136;

    public required SeasonScreen Screen { get; init; }
    public required Image RankIcon { get; init; }

    /// <summary>Behind the emblem.</summary>
    public required Widget Glow { get; init; }
    public required Label Ranking { get; init; }

    /// <summary>In their place for those who have none yet.</summary>
    public required Postcard Nobody { get; init; }

    /// <summary>Beside the tile: where the box is, or what it takes to get a place.</summary>
    public required Label Words { get; init; }

    /// <summary>As it stands in the lobby's upper corner.</summary>
    public required Widget Mail { get; init; }

    /// <summary>Takes an answer over, and opens this screen when a season has ended.</summary>
    public static void Show(GlobalRankEndCheckRes answer)
    {
        Global.Instance.GlobalRankEndRemainTime.Time = answer.RemainTime;
        var season = SeasonOf(App.Current.Time.UtcNow + answer.RemainTime);
        if (!answer.IsEnded || Global.Instance.SeenWorldSeason == season)
            return;
        LowerTrophies();
        Web.LookAgain(() => // the box has come by mail
        {
            if (LobbyController.Current is null || UIManager.Instance.GetPopupComponent<GlobalRankEndPopupUI>() is not null)
                return;
            var screen = UIManager.Instance.Create<GlobalRankEndPopupUI>(UIPanelName.Popup, Path, withBack: false)!;
            screen.Setting(answer);
            screen.Screen.Left = () => Global.Instance.SeenWorldSeason = season;
        });
    }

    /// <summary>Names a season by the month before its end, even where the computer's clock is wrong by a few hours.</summary>
    static int SeasonOf(DateTimeOffset end) => end.AddDays(-2).Year * 100 + end.AddDays(-2).Month;

    public void Setting(GlobalRankEndCheckRes answer)
    {
        var rank = answer.PreviousGlobalRank;
        RankIcon.SetPicture(Common.GetStringGlobalSymbol(rank));
        Ranking.Text = rank > 0 ? Common.GetRankingStr(rank) : "";
        var box = Tables.RewardBasicTable.Item(answer.RewardBasicId);
        Screen.Show(
            SysMessageType.Ranking_WorldSeasonOver, isGood: box is not null, box is null ? "Lobby_Idle" : "Lobby_Victory");
        var tile = box is null ? null : Screen.Tiles[0];
        Words.SetActive(tile is not null || rank <= 0);
        Mail.SetActive(tile is not null);
        Screen.ShowTiles(TileDelay, tile);
        if (tile is not null)
        {
            LeagueEndPopupUI.ShowBox(tile, box!, answer.RewardCount);
            tile.Owner.LocalPosition = tile.Owner.LocalPosition with { X = TileX };
        }
        else if (rank <= 0)
        {
            ShowWayIn();
        }
    }

    /// <summary>Players without a place yet are told how to get one.</summary>
    void ShowWayIn()
    {
        Screen.FitPanel(254);
        Words.Show(SysMessageType.Ranking_NoRank);
        Words.Width = 560;
        Words.LocalPosition = new Vector3(0, 66, 0);
        Words.Style = Style.HeadInk with { Size = 27 };
        RankIcon.Hide();
        Glow.Hide();
        Nobody.Owner.Show();
    }

    /// <summary>In the endless park everybody begins the new season with its first trophies.</summary>
    static void LowerTrophies()
    {
        var parks = Tables.BaseballStadiumTable;
        var endless = parks.GetUnLimitedPvpStadiumId();
        if (User.Stadiums.Find(park => park.StadiumId == endless) is not { } own || parks.Get(endless) is not { } row
            || own.Trophy <= row.MaxTrophy)
        {
            return;
        }

        User.TrophyAni.Add(row.MaxTrophy - own.Trophy);
        own.Trophy = row.MaxTrophy;
    }
}

static class GlobalRankEndLayout
{
    [Template(GlobalRankEndPopupUI.Path)]
    static SceneObject Build()
    {
        const float middle = SeasonScreenLayout.Middle;
        var screen = new Panel("GlobalEndPopupUI", depth: 10);
        var glow = new Image("Glow", "glow", middle, 196, 560, 560) { Color = Palette.SunLight, Alpha = 0.9f };
        var season = screen.SeasonScreen(-236, addBand: () => screen.AddChild(glow));
        screen.Attach(new GlobalRankEndPopupUI
        {
            Screen = season,
            Glow = glow,
            RankIcon = screen.Sprite("Emblem", "", middle, 204, 222, 190),
            Ranking = screen.Label("Ranking", middle, 48, 640, Style.Cheer),
            Nobody = screen.Postcard("Nobody", middle, 12, "Maple", Postcard.Cup, 240),
            Words = season.Panel.Label(
                "Words", 106, 12, 290, Style.Message with { Size = 24 }, SysMessageType.Common_AcquisitionGuide, lines: 3),
            Mail = Mail(season.Panel),
        });
        return screen;
    }

    static Image Mail(Widget panel)
    {
        var mail = panel.Sprite("Mail", "round_rival", 106, 108, 76, 76);
        mail.Sprite("Sign", "sign_mail", 0, 0, 42, 42);
        return mail;
    }
}
