using System.Numerics;
using Engine;
using Swingvale;

/// <summary>The screen at the end of a league season. It shows the player's rank, their new league and the reward box.</summary>
public sealed class LeagueEndPopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/LeagueEndPopupUI";

    const int Medals = 3;
    const float MoveDelay = 0.4f, MoveTime = 0.5f;

    public required SeasonEndScreen Screen { get; init; }
    public required LeagueEmblemRow League { get; init; }
    public required Label LeagueName { get; init; }

    public required Label RemainTime { get; init; }

    public static void Open(LeagueData data, Action seen) =>
        UIManager.Instance.Create<LeagueEndPopupUI>(UIPanelName.Popup, Path, withBack: false)!.Setting(data, seen);

    /// <param name="data">The data about the player's league. It must contain the current and the previous league.</param>
    /// <param name="seen">Called when the player has closed the screen.</param>
    public void Setting(LeagueData data, Action seen)
    {
        var (before, now) = (data.BeforeLeagueInfo!, data.CurrentLeagueInfo!);
        var steps = now.Grade - before.Grade;
        // Whether to celebrate one of the best three ranks without a promotion, for example in the highest league.
        var isTop = steps == 0 && before.Rank is > 0 and <= Medals;
        League.Setting(before.Grade, steps, MoveDelay, MoveTime);
        if (steps > 0)
        {
            Screen.Show(
                SysMessageType.Ranking_PromotionTitle, isGood: true, "Lobby_Victory", SysMessageType.Ranking_Promotion_Info);
        }
        else if (steps < 0)
        {
            Screen.Show(
                SysMessageType.Ranking_DemotionLine, isGood: false, "Lobby_Defeat", SysMessageType.Ranking_Demolition_Info);
        }
        else
        {
            Screen.Show(
                SysMessageType.Ranking_SeasonOver, isTop, isTop ? "Lobby_Victory" : "Lobby_Idle",
                SysMessageType.Ranking_Stay_Info);
            if (isTop)
                Screen.Title.Show(SysMessageType.Challenge_Place, Common.GetRankingStr(before.Rank));
        }

        var league = Tables.LeagueGradeTable.Get(now.Grade);
        if (league is not null)
            LeagueName.Show((SysMessageType)league.LeagueNameId);
        Screen.ShowTime(RemainTime, data.CurrentLeagueRemainTime);
        var box = Tables.RewardBasicTable.Get((RewardBoxType)data.RewardBoxType, LeagueTextsAndPictures.BoxCondition);
        var tiles = Screen.Tiles;
        ShowPlace(tiles[0], before.Rank);
        if (box is not null)
            ShowBox(tiles[1], box);
        var hasBonus = league is { BonusCard: > 0 };
        if (hasBonus)
            ShowBonus(tiles[2], league!);
        Screen.ShowTiles(
            MoveDelay + MoveTime,
            isTop ? null : tiles[0],
            box is null ? null : tiles[1], hasBonus ? tiles[2] : null);
        Screen.Closed = seen;
        if (data.Rewards is not { } rewards)
            return;
        Screen.Ok.Caption.Show(SysMessageType.Common_Open);
        var container = BoxOrCardPack.Box((RewardBoxType)data.RewardBoxType, LeagueTextsAndPictures.BoxCondition);
        Screen.Closed = () =>
        {
            seen();
            RewardRevealScreen.Open(User.RestoreSurplus(rewards), container);
        };
    }

    static void ShowPlace(StatisticTile tile, int rank)
    {
        tile.Picture.SpriteName = "q_trophy";
        tile.Picture.Size = new Vector2(92);
        tile.Value.Text = Common.GetRankingStr(rank);
        tile.CaptionLabel.Show(SysMessageType.Ranking_YourPlace);
    }

    static void ShowBox(StatisticTile tile, SwingvaleTable.RewardBasic box)
    {
        tile.Picture.SetPicture(box.Picture);
        tile.Picture.Size = new Vector2(114);
        tile.Value.Show(1);
        tile.CaptionLabel.Show((SysMessageType)box.BoxNameId);
    }

    static void ShowBonus(StatisticTile tile, SwingvaleTable.LeagueGrade league)
    {
        tile.Picture.SpriteName = "menu_cards";
        tile.Picture.Size = new Vector2(84);
        tile.Value.Text = $"+{league.CardBonusPercent}%";
        tile.CaptionLabel.Show(SysMessageType.Ranking_LeagueBonus);
    }
}

/// <summary>A row of league emblems that scrolls from the player's old league to the new one.</summary>
public sealed class LeagueEmblemRow : Component
{
    const int Old = 3;
    const float Step = 300, Small = 0.74f, Grown = 1.06f;

    /// <summary>The emblems of seven leagues, with the old league in the middle.</summary>
    public required Image[] LeagueIcon { get; init; }

    /// <param name="steps">Number of leagues by which the player moves up. Negative for a demotion.</param>
    public void Setting(LeagueGrade before, int steps, float delay, float seconds)
    {
        for (var slot = 0; slot < LeagueIcon.Length; slot++)
        {
            // Slots before the first league and after the last league stay empty.
            var league = Tables.LeagueGradeTable.Get(before + (slot - Old));
            LeagueIcon[slot].SetActive(league is not null);
            if (league is not null)
                LeagueIcon[slot].SetPicture(league.EmblemPath);
        }
        Place(0);
        if (steps == 0)
            LeagueIcon[Old].MoveTo(0, 16, 0.15f).With(Ease.QuadOut).AfterDelay(delay).Then().MoveTo(0, 0, 0.2f).With(Ease.QuadIn);
        else
            Owner.Animate(seconds, share => Place(share * steps)).With(Ease.BackOut).AfterDelay(delay);
    }

    /// <param name="moved">Number of leagues that the row has scrolled by.</param>
    void Place(float moved)
    {
        for (var slot = 0; slot < LeagueIcon.Length; slot++)
        {
            var from = slot - Old - moved;
            var near = Math.Clamp(1 - MathF.Abs(from), 0, 1);
            LeagueIcon[slot].LocalPosition = new Vector3(from * Step, 0, 0);
            LeagueIcon[slot].LocalScale = new Vector3(float.Lerp(Small, Grown, near));
            // Fades out the outer emblems, which would otherwise be visible behind the batter.
            LeagueIcon[slot].Alpha = float.Lerp(0.55f * Math.Clamp(2 - MathF.Abs(from), 0, 1), 1, near);
        }
    }
}

static class LeagueEndLayout
{
    [Template(LeagueEndPopupUI.Path)]
    static SceneObject Build()
    {
        var screen = new Panel("LeagueEndPopupUI", depth: 10);
        LeagueEmblemRow? strip = null;
        const float bandY = 183, bandWidth = 4000, bandHeight = 174, seam = bandHeight / 2 - 17;
        var season = screen.SeasonEndScreen(-233, addBand: () =>
        {
            screen.Frame("Band", 0, bandY, bandWidth, bandHeight, "night", hasSeam: false);
            foreach (var side in new[] { 1, -1 })
            {
                screen.AddChild(
                    new StitchedDivider($"Seam{side}", 0, bandY + side * seam, bandWidth) { Color = Palette.Opponent });
            }
            var group = screen.Group("Leagues", SeasonEndScreenLayout.Middle, bandY + 4);
            group.AddChild(new Image("Glow", "glow", 0, 0, 520, 520) { Color = Palette.SunLight, Alpha = 0.9f });
            strip = group.Attach(new LeagueEmblemRow
            {
                LeagueIcon = [.. Enumerable.Range(0, 7).Select(slot => group.Sprite($"League{slot}", "", 0, 0, 224, 192))],
            });
        });
        screen.Attach(new LeagueEndPopupUI
        {
            Screen = season,
            League = strip!,
            LeagueName = screen.Label("League", SeasonEndScreenLayout.Middle, 52, 620, Style.Head),
            RemainTime = screen.Timer("NewSeason", SeasonEndScreenLayout.Middle, -5, maxWidth: 480),
        });
        return screen;
    }
}
