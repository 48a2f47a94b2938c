using Swingvale;
using SwingvaleTable;

public class CardLevelCalculatorTests
{
    const int Card = 500;

    readonly TableManager tables = TablesWith(
        new CardMaxLevel { Id = 1, GradeType = (int)GradeType.Normal, MaxLevel = 10 },
        Level(1, 0, 0), Level(2, 2, 100), Level(3, 4, 200), Level(4, 8, 400));

    [Theory]
    [InlineData(1, 10, 3, 4, 300)]
    [InlineData(1, 1, 1, 1, 0)]
    [InlineData(1, 14, 4, 0, 700)]
    [InlineData(3, 20, 4, 12, 400)]
    public void NumberOfDuplicateCards_DeterminesTheReachableLevel(
        int level, int count, int newLevel, int remaining, long gold) =>
        Assert.Equal(
            new(newLevel, remaining, gold), CardLevelCalculator.GetReachableLevel(
                tables, CardType.Equipment, Card, new(level, count)));

    [Theory]
    [InlineData(1, 2, 100, Result.OK, 2, 0, 100)]
    [InlineData(1, 1, 100, Result.CardLevelUpInsufficientCount, 1, 1, 0)]
    [InlineData(1, 2, 99, Result.CardLevelUpInsufficientGold, 1, 2, 0)]
    [InlineData(4, 99, 9999, Result.CardLevelUpFailed, 4, 99, 0)]
    public void CardUpgrade_CostsDuplicateCardsAndGold(
        int level, int count, long gold, Result result, int newLevel, int remaining, long price)
    {
        Assert.Equal(
            result, CardLevelCalculator.LevelUp(tables, CardType.Equipment, Card, new(level, count), gold, out var after));
        Assert.Equal(new CardLevel(newLevel, remaining, price), after);
    }

    [Fact]
    public void MaximumCardLevel_DependsOnTheCardsRarity()
    {
        var low = TablesWith(
            new CardMaxLevel { Id = 1, GradeType = (int)GradeType.Normal, MaxLevel = 2 },
            Level(1, 0, 0), Level(2, 2, 100), Level(3, 4, 200));

        Assert.Equal(14, CardLevelCalculator.GetCardsToMaxLevel(tables, CardType.Equipment, Card, level: 1));
        Assert.Equal(2, CardLevelCalculator.GetCardsToMaxLevel(low, CardType.Equipment, Card, level: 1));
        Assert.Equal(
            Result.CardLevelUpFailed, CardLevelCalculator.LevelUp(low, CardType.Equipment, Card, new(2, 99), 9999, out _));
    }

    [Theory]
    [InlineData(3600, 60)]
    [InlineData(1800, 30)]
    [InlineData(1, 1)]
    [InlineData(0, 0)]
    public void PriceToOpenABoxEarly_DependsOnRemainingTime(int secondsLeft, int gems) => Assert.Equal(
        gems,
        BoxOpeningPriceCalculator.GetOpenPrice(
            new RewardBasic { BoxCoolTime = 3600, BoxOpenCash = 60 }, TimeSpan.FromSeconds(secondsLeft)));

    [Fact]
    public void Equipment_AddsAbilitiesAndSkillsToTheBatter()
    {
        var game = TestTables.All;
        var batter = game.BatterBasicTable.Container.Values.First(card => card.BatterSkill01Id > 0);
        var withoutGear = BatterAbilityCalculator.GetAbilities(game, batter.BatterBasicId, 1, []);
        var bat = game.EquipmentTable.Container.Values.First(gear => gear.EquipAbilityPower > 0 && gear.SkillId > 0);
        Equipment?[] equipped = [null, bat];

        var withGear = BatterAbilityCalculator.GetAbilities(game, batter.BatterBasicId, 1, equipped);
        Assert.Equal(withoutGear.Power + bat.EquipAbilityPower, withGear.Power);
        var skillCard = game.SkillTable.Container.Values.First();
        var skills = BatterAbilityCalculator.GetSkills(game, batter.BatterBasicId, 1, equipped, [null, skillCard]);
        Assert.Equal(skillCard, skills[0]);
        Assert.Equal(batter.BatterSkill01Id, skills[1].SkillBasicId);
        Assert.Equal(bat.SkillId, skills[^1].SkillId);
    }

    static TableManager TablesWith(CardMaxLevel max, params Equipment[] levels)
    {
        var tables = new TableManager();
        tables.CardMaxLevelTable.Load(TestTableFiles.Of(row => row.Id, max));
        tables.EquipmentTable.Load(TestTableFiles.Of(row => row.EquipId, levels));
        tables.EquipmentBasicTable.Load(TestTableFiles.Of(
            row => row.EquipBasicId,
            new EquipmentBasic { EquipBasicId = Card, GradeType = max.GradeType, EquipResource = "Bat", Enable = true }));
        return tables;
    }

    static Equipment Level(int level, int cards, int gold) => new()
    {
        EquipId = Card + level,
        EquipBasicId = Card,
        EquipCardLevelUpInfo = level,
        EquipUpgradeCard = cards,
        EquipUpgradeGold = gold,
    };
}
