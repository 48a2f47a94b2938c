using Engine;
using Swingvale;

/// <summary>A player's statistics, with short values in two columns and long values below.</summary>
public sealed class PlayerStatisticsPanel : Component
{
    public const float Top = -34;

    const int FiguresInColumn = 3;

    /// <summary>Distance between two lines, on the player's own profile and on other players' profiles.</summary>
    const float OwnStep = 52, OthersStep = 62;

    /// <summary>The note that the player hasn't played a match yet, shown instead of the statistics.</summary>
    public required SceneObject FirstMatch { get; init; }
    public required Grid[] Columns { get; init; }
    public required Grid Below { get; init; }

    /// <summary>The longest home run, highlighted above the other statistics.</summary>
    public required Widget LongestHit { get; init; }

    public required Label BattleModeTotalGame { get; init; }
    public required Label BattleModeWin { get; init; }
    public required Label BattleModeWinRate { get; init; }
    public required Label BattleModeContinueWin { get; init; }
    public required Label LeagueBest { get; init; }
    public required Label HitDistance { get; init; }
    public required Label ContinueCombo { get; init; }
    public required Label ContinueCritical { get; init; }
    public required Label BattleRoyalVictoryCount { get; init; }
    public required Label AchieveNum { get; init; }

    /// <summary>The number of achievements, which is only shown on the player's own profile.</summary>
    public required Widget My { get; init; }

    public void Show(ProfileInfo data, bool isOwn)
    {
        BattleModeTotalGame.Show(data.BattleGameCount);
        BattleModeWin.Show(data.BattleWinCount);
        BattleModeWinRate.Text = $"{GetWinRate(data.BattleWinCount, data.BattleGameCount)}%";
        BattleModeContinueWin.Show(data.BattleContinueWinCount);
        LeagueBest.Text = BestLeague(data);
        HitDistance.Text = DistanceFormatter.FormatHit(data.BestHitDistance);
        ContinueCombo.Show(data.BestCombo);
        ContinueCritical.Show(data.BestContinueCritical);
        BattleRoyalVictoryCount.Show(data.BattleRoyaleVictoryCount);
        My.SetActive(isOwn);
        AchieveNum.Text = User.AchievementSum;
        ApplyLayout(isOwn ? OwnStep : OthersStep);
        var isNew = data is { BattleGameCount: 0, BattleRoyaleVictoryCount: 0, BestHitDistance: 0 };
        FirstMatch.SetActive(isNew);
        foreach (var part in (ReadOnlySpan<SceneObject>)[.. Columns.Select(static lines => lines.Owner), Below.Owner, LongestHit])
            part.SetActive(!isNew);
    }

    void ApplyLayout(float step)
    {
        Shade(HitDistance);
        Below.Owner.LocalPosition = Below.Owner.LocalPosition with { Y = Top - FiguresInColumn * step };
        foreach (var lines in (ReadOnlySpan<Grid>)[.. Columns, Below])
        {
            lines.CellHeight = step;
            lines.Arrange();
            foreach (var line in lines.Owner.Children)
            {
                var seam = line.Find("Seam")!;
                seam.LocalPosition = new(0, step / 2, 0);
                seam.SetActive(lines == Below || line != lines.Owner.Children[0]);
                Shade((Label)line.Find("Value")!);
            }
        }

        // Shows zeros and missing values in a paler colour.
        static void Shade(Label value) =>
            value.Style = value.Style with { Color = value.Text is ['-' or '0', ..] ? Palette.StoneShade : Palette.Ink };
    }

    /// <summary>Returns the share of matches won in percent, rounded down.</summary>
    public static int GetWinRate(int wins, int games) => games == 0 ? 0 : (int)((long)wins * 100 / games);

    static string BestLeague(ProfileInfo data) =>
        data.LeagueBestRank > 0 && Tables.LeagueGradeTable.Get(data.LeagueBestGrade) is { } league
            ? $"{TextOf(league.LeagueNameId)} · {Common.GetRankingStr(data.LeagueBestRank)}"
            : "-";
}
