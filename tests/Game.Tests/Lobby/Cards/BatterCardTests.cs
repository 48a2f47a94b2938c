/// <summary>Tests the equipment, skills and levels of batter cards.</summary>
public sealed class BatterCardTests : IDisposable
{
    const int Skill = 210001;
    const int OtherSkill = 210002;

    readonly TestPlayer player = new();
    readonly UserBatterCard batter = new(31001, level: 1, count: 0);

    public void Dispose() => player.Dispose();

    [Fact]
    public void EquippingItem_RemovesPreviousItemOfSameType()
    {
        batter.ChangeEquipment(new(35001, 1, 1));
        batter.ChangeEquipment(new(38001, 1, 1));
        batter.ChangeEquipment(new(35002, 1, 1));
        batter.ChangeEquipment(new(99999, 1, 1));
        Assert.Equal([35002, null, null, 38001], batter.EquipmentCards.Select(gear => gear?.EquipBasicId));

        var bat = new UserEquipmentCard(35002, 2, 0);
        batter.EquipUpgrade(bat);
        Assert.Equal(2, batter.EquipmentCards[0]!.EquipCardLevelUpInfo);
        Assert.True(bat.GetUsing(batter));
        Assert.False(new UserEquipmentCard(35001, 2, 0).GetUsing(batter));
    }

    [Fact]
    public void SkillCardPutInAnotherSlot_LeavesItsOldSlot()
    {
        batter.ChangeSkill(0, new(Skill, 1, 1));
        batter.ChangeSkill(1, new(OtherSkill, 1, 1));
        batter.ChangeSkill(2, new(Skill, 1, 1));
        Assert.Equal([null, OtherSkill, Skill, null], batter.SkillCards.Select(skill => skill?.SkillBasicId));

        Assert.Equal(batter.GetSkill(withSkillCards: true).Count - 2, batter.GetSkill(withSkillCards: false).Count);
        Assert.Equal(batter.SkillCards, batter.Clone().SkillCards);
    }

    [Theory]
    [InlineData(1, 0, true)]
    [InlineData(1, 1, false)]
    [InlineData(2, 0, false)]
    public void CardNotYetCollected_IsLocked(int level, int count, bool locked) =>
        Assert.Equal(locked, new UserSkillCard(Skill, level, count).Lock);

    [Fact]
    public void CardLevelUp_NeedsEnoughCopiesAndStopsAtMaxLevel()
    {
        var (first, next) = (batter.GetLevelUpCardNum(), 1);
        batter.Count = first + next;
        Assert.Equal(
            (true, false), (batter.IsLevelUpCard(batter.GetLevelUpGold()), batter.IsLevelUpCard(batter.GetLevelUpGold() - 1)));
        Assert.True(batter.LevelUp());
        Assert.Equal((2, next), (batter.Level, batter.Count));
        Assert.False(batter.LevelUp());
        Assert.False(batter.LevelUp(5, 0));
        Assert.Equal((2, next), (batter.Level, batter.Count));

        (batter.Level, batter.Count) = (batter.GetMaxLevel(), 9999);
        Assert.False(batter.LevelUp());
    }

    [Fact]
    public void Cards_HaveNameAndDescription()
    {
        UserCardData[] cards = [batter, new UserEquipmentCard(35001, 1, 1), new UserSkillCard(Skill, 1, 1)];
        var unknown = GameFiles.Tables.SysMessageTable.GetText(SysMessageType.Common_Unknown);
        foreach (var card in cards)
            Assert.DoesNotContain(unknown, new[] { card.GetName(), card.GetInfo(), card.GetStadium() });
        Assert.Equal("Thu_H_Pippa_L", batter.GetCardResource());
    }
}
