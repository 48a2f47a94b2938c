using Engine;
using Swingvale;

/// <summary>What a player has done until today, in two columns.</summary>
public sealed class ProfileRecord : Component
{
    const int Levels = 5;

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

    /// <summary>Only the players themselves see how many goals they have reached.</summary>
    public required Widget My { get; init; }

    public void Show(ProfileInfo data, bool isOwn)
    {
        BattleModeTotalGame.Show(data.BattleGameCount);
        BattleModeWin.Show(data.BattleWinCount);
        BattleModeWinRate.Text = $"{WinRate(data.BattleWinCount, data.BattleGameCount)}%";
        BattleModeContinueWin.Show(data.BattleContinueWinCount);
        LeagueBest.Text = BestLeague(data);
        HitDistance.Show(SysMessageType.Userprofile_Feet, Math.Round(data.BestHitDistance, 1));
        ContinueCombo.Show(data.BestCombo);
        ContinueCritical.Show(data.BestContinueCritical);
        BattleRoyalVictoryCount.Show(data.BattleRoyaleVictoryCount);
        My.SetActive(isOwn);
        AchieveNum.Text = $"{User.Achievements.Sum(StarsOf)}/{Tables.AchievementTable.Container.Count}";
    }

    /// <summary>Whole percent, never rounded up.</summary>
    public static int WinRate(int wins, int games) => games == 0 ? 0 : (int)((long)wins * 100 / games);

    /// <summary>The levels of a goal that are done, whether their reward was taken or not.</summary>
    public static int StarsOf(AchievementData goal)
    {
        var level = Math.Min(goal.Level, Levels);
        var isDone = goal.IsRewarded || goal.Count >= Tables.AchievementTable.Get(goal.Id, level)?.AchievementCondition;
        return isDone ? level : level - 1;
    }

    static string BestLeague(ProfileInfo data) =>
        data.LeagueBestRank > 0 && Tables.LeagueGradeTable.Get(data.LeagueBestGrade) is { } league
            ? $"{TextOf(league.LeagueNameId)}\n{Common.GetRankingStr(data.LeagueBestRank)}"
            : "-";
}
