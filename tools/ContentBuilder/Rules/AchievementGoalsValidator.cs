using Swingvale;
using SwingvaleTable;

/// <summary>Checks that every goal can be reached in some ballpark, gets harder with each level and pays gold or gems.</summary>
sealed class AchievementGoalsValidator : IContentValidator
{
    public void Check(GameTablesAndTexts content)
    {
        var tables = content.Tables;
        var there = tables.BaseballStadiumTable.Container.Where(IsOfMatches)
            .SelectMany(park => GoalsIn(tables, park)).ToHashSet();
        var counted = new HashSet<AchievementType>();
        foreach (var levels in tables.AchievementTable.Container.Values.OfType<Achievement>().GroupBy(
            static level => level.AchievementBasicId))
        {
            var type = (AchievementType)levels.First().AchievementType;
            if (!counted.Add(type))
            {
                content.Report(levels.First(), $"{type} can only be used by one goal: add another AchievementType in "
                    + "src/Shared/Records, and count it with AddAchievCount.");
            }
            if (IsOfParks(type) && !there.Contains(type))
            {
                content.Report(levels.First(), $"No pitcher, toy or landmark of any park allows {type}: add one to a park in "
                    + "content/tables/BaseballStadium.json, or remove the goal.");
            }
            if (levels.FirstOrDefault(static level => !IsMoney((Reward_Type)level.RewardType)) is { } unpaid)
                content.Report(unpaid, "Goals can't give cards: set RewardType to Gold or Jewel.");
            foreach (var (before, level) in levels.Zip(levels.Skip(1)))
            {
                if (level.AchievementCondition <= before.AchievementCondition)
                    content.Report(level, "This level requires no more than the previous one: increase AchievementCondition.");
            }
        }
    }

    static bool IsMoney(Reward_Type reward) => reward is Reward_Type.Gold or Reward_Type.Jewel;

    /// <summary>Returns whether a ballpark is enabled and belongs to a mode that counts towards goals.</summary>
    static bool IsOfMatches(BaseballStadium park) => park.Enable && (StadiumType)park.StadiumType
        is StadiumType.Pvp or StadiumType.Tournament or StadiumType.BattleRoyale or StadiumType.ChallengeMode;

    /// <summary>Returns whether a goal needs something that only some ballparks have.</summary>
    static bool IsOfParks(AchievementType type) =>
        type is AchievementType.InkGlueHomerun
            or (>= AchievementType.SymbolDestroyBellTowerPark and <= AchievementType.SymbolDestroyCanyonIsland)
        || Enum.GetValues<PitchingBallType>().Any(pitch => pitch.Achievement == type);

    static IEnumerable<AchievementType?> GoalsIn(TableManager tables, BaseballStadium park)
    {
        yield return park.LandmarkGoal;
        int[] pitchers = [park.PitcherId1, park.PitcherId2, park.PitcherId3, park.PitcherId4, park.PitcherId5];
        foreach (var ball in pitchers.SelectMany(pitcher => tables.PitcherBasicTable.Item(pitcher)?.GetBallIds() ?? []))
            yield return GoalOf(ball);
        foreach (var sent in park.GetOpponentSkillIds().Select(skill => OpponentSkill.Of(tables, skill)).OfType<OpponentSkill>())
        {
            if (sent.Ball is { } specialBall)
                yield return GoalOf(specialBall.PitchingBallId);
            if (sent.Has(SkillEFBatterType.SEbatter_de_Ink) || sent.Has(SkillEFBatterType.SEbatter_de_Glue))
                yield return AchievementType.InkGlueHomerun;
            if (sent.Has(SkillEFBatterType.SEbatter_de_Ice))
                yield return AchievementType.IceSteelBallHomerun;
        }

        AchievementType? GoalOf(int ball) =>
            ((PitchingBallType?)tables.PitchingBallTable.Item(ball)?.PitchingBallType)?.Achievement;
    }
}
