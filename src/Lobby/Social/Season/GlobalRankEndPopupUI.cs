using System.Numerics;
using Engine;
using SwingvaleGame;

/// <summary>The screen after a season of the world ranking, with the player's rank and the reward, which comes by mail.</summary>
public sealed class GlobalRankEndPopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/GlobalEndPopupUI";

    const float TileDelay = 0.4f;

    public required SeasonEndScreen Screen { get; init; }
    public required Image RankIcon { get; init; }
    public required Label Ranking { get; init; }

    /// <summary>The remaining time of the new season, shown to players without a rank.</summary>
    public required Label NewSeasonLabel { get; init; }

    /// <summary>Examples of rewards, shown to players without a rank.</summary>
    public required Widget Prizes { get; init; }
    public required Label PrizeHintLabel { get; init; }

    /// <summary>Updates the remaining time of the season, unless the season has ended.</summary>
    public static void UpdateSeasonTime(TimeSpan left)
    {
        var clock = Global.Instance.GlobalRankEndRemainTime;
        if (!clock.IsOver)
            clock.Time = left;
    }

    /// <summary>Stores the season's remaining time, and shows the result of the last season if it is new.</summary>
    public static void Show(GlobalRankEndCheckRes answer)
    {
        Global.Instance.GlobalRankEndRemainTime.Time = answer.RemainTime;
        var season = SeasonOf(answer.RemainTime);
        if (!answer.IsEnded || Global.Instance.SeenWorldSeason == season)
            return;
        LowerTrophies();
        // Reloads the player's data, because the server has sent the reward box to the mailbox.
        Web.ReloadPlayerData(() => LobbyController.Current?.OpenWhenFree<GlobalRankEndPopupUI>(() =>
        {
            var screen = UIManager.Instance.Create<GlobalRankEndPopupUI>(UIPanelName.Popup, Path, withBack: false)!;
            screen.Setting(answer, Global.Instance.GlobalRankEndRemainTime);
            screen.Screen.Closed = () => Global.Instance.SeenWorldSeason = season;
        }));
    }

    /// <summary>
    /// Returns a number for the season that ends after the given time, such as 202701 for January 2027. Uses the date that the
    /// server has sent with the player's league, if there is one, because the computer's clock may be wrong.
    /// </summary>
    static int SeasonOf(TimeSpan left)
    {
        var week = FileObjectManager.Instance.LoadData<SavedLeagueState>(SavedLeagueState.FileName)?.Season
            ?? App.Current.Time.UtcNow.UtcDateTime;
        var month = (week + left).AddDays(-10);
        return month.Year * 100 + month.Month;
    }

    /// <param name="left">The remaining time of the new season.</param>
    public void Setting(GlobalRankEndCheckRes answer, RemainTime left)
    {
        var rank = answer.PreviousGlobalRank;
        RankIcon.SetPicture(Common.GetStringGlobalSymbol(rank));
        var box = Tables.RewardBasicTable.Item(answer.RewardBasicId);
        Screen.Show(
            SysMessageType.Ranking_WorldSeasonOver, isGood: box is not null, box is null ? "Lobby_Idle" : "Lobby_Victory");
        var (first, second) = (Screen.Tiles[0], Screen.Tiles[1]);
        foreach (var part in (ReadOnlySpan<SceneObject>)[NewSeasonLabel.Parent!, Prizes, PrizeHintLabel])
            part.SetActive(rank <= 0);
        if (rank <= 0)
        {
            Ranking.Show(SysMessageType.Ranking_NoPlace);
            Ranking.Style = Style.Head;
            Ranking.LocalPosition = Ranking.LocalPosition with { Y = GlobalRankEndPopupLayout.BelowEmblem };
            Screen.ShowTime(NewSeasonLabel, left);
            Screen.ShowTiles(TileDelay);
            Screen.FitPanel(GlobalRankEndPopupLayout.HintHeight);
            Screen.SetButtonAction(
                SysMessageType.Common_Play, static () => LobbyController.Current?.ChangePage(LobbyPage.StadiumSelect));
            return;
        }

        Ranking.Text = Common.GetRankingStr(rank);
        if (box is null)
        {
            Screen.ShowTiles(TileDelay);
            return;
        }

        first.ShowItem(box.Picture, $"{TextOf((SysMessageType)box.BoxNameId)} ×{answer.RewardCount}");
        second.ShowText("round_rival", 84, SysMessageType.Common_AcquisitionGuide);
        second.Picture.Sprite("Mail", "sign_mail", 0, 0, 50, 50);
        Screen.ShowTiles(TileDelay, first, second);
    }

    /// <summary>Removes trophies above the most advanced ballpark's limit, as the server does when a season starts.</summary>
    static void LowerTrophies()
    {
        var parks = Tables.BaseballStadiumTable;
        var lastPark = parks.GetUnLimitedPvpStadiumId();
        if (User.Stadiums.Find(park => park.StadiumId == lastPark) is not { } own || parks.Get(lastPark) is not { } row
            || own.Trophy <= row.MaxTrophy)
        {
            return;
        }

        User.TrophyAni.Add(row.MaxTrophy - own.Trophy);
        own.Trophy = row.MaxTrophy;
    }
}

static class GlobalRankEndPopupLayout
{
    /// <summary>Vertical position of the text and height of the panel below it, for players without a rank.</summary>
    public const float BelowEmblem = 50, HintHeight = 384;

    [Template(GlobalRankEndPopupUI.Path)]
    static SceneObject Build()
    {
        const float middle = SeasonEndScreenLayout.Middle;
        var screen = new Panel("GlobalEndPopupUI", depth: 10);
        var season = screen.SeasonEndScreen(-227, addBand: () => screen.AddChild(
            new Image("Glow", "glow", middle, 199, 700, 700) { Color = Palette.SunLight, Alpha = 0.9f }));
        var emblem = screen.Sprite("Emblem", "", middle, 217, 300, 257);
        var prizes = season.Panel.Group("Prizes", 0, 84);
        Prize("Rare", 136, 128);
        Prize("Unique", -136, 128);
        Prize("Epic", 0, 158);
        screen.Attach(new GlobalRankEndPopupUI
        {
            Screen = season,
            RankIcon = emblem,
            Ranking = screen.Label("Ranking", middle, 41, 640, Style.Celebration),
            Prizes = prizes,
            NewSeasonLabel = screen.Timer("NewSeason", middle, -24, maxWidth: 480),
            PrizeHintLabel = season.Panel.Label(
                "Way", 0, -35, 420, Style.Bold(24, Palette.Ink), SysMessageType.Ranking_BoxesToWin, lines: 2),
        });
        return screen;

        void Prize(string box, float x, float size) =>
            prizes.Sprite(box, "", x, 0, size, size).Attach(new LazyLoadedPicture("Texture/Box/Thu_Box_" + box));
    }
}
