using SwingvaleTable;

public class SkillTests
{
    static readonly BatterStats batter = new() { Level = 5 };

    readonly InGameRandom random = new(seed: 11);

    [Fact]
    public void PassiveSkills_ActivateAtTheRightTimeAndProbability()
    {
        var skills = new BatterSkills(
        [
            Passive(SkillEFBatterType.SEbatter_bf_BigBat, PassiveSkillTiming.TurnStart, ratio: 1, value: 0.2f, effect: 1),
            Passive(SkillEFBatterType.SEbatter_bf_MonsterBat, PassiveSkillTiming.TurnStart, ratio: 0, value: 5, effect: 2),
            Passive(SkillEFBatterType.SEbatter_bf_PHRCharger, PassiveSkillTiming.TurnStart, ratio: 1, value: 2.9f, effect: 12),
            Passive(SkillEFBatterType.SEbatter_bf_Berserk, PassiveSkillTiming.Behind, ratio: 1, value: 0.5f, effect: 10),
            Passive(SkillEFBatterType.SEbatter_bf_HitPointUP, PassiveSkillTiming.GameStart, ratio: 1, value: 30, effect: 42),
            Passive(SkillEFBatterType.SEbatter_bf_LCRHRPointUP, PassiveSkillTiming.GameStart, ratio: 1, value: 40, target: 3),
        ]);
        Assert.Equal(30, skills.Bonus.HitPointUP);
        Assert.True(skills.IsMonsterBat);

        skills.TurnStart(isBehind: false, random);
        var turn = skills.Turn;
        Assert.Equal((0.2f, 0f, 2, 1f), (turn.BigBatBuff, turn.MonsterBat, turn.PHRPointAdd, turn.BerserkerPointUP));
        Assert.Equal([1, 12], skills.EffectEnumIds);

        skills.TurnStart(isBehind: true, random);
        Assert.Equal((0.2f, 1.5f), (skills.Turn.BigBatBuff, skills.Turn.BerserkerPointUP));
        Assert.Equal([1, 12, 10], skills.EffectEnumIds);
    }

    [Fact]
    public void OpponentsSkill_LastsOneTurnAndCanBeWeakenedByOwnSkills()
    {
        var skills = new BatterSkills(
            [Passive(SkillEFBatterType.SEbatter_de_Glue, PassiveSkillTiming.Launch, ratio: 1, value: 0, restoredSpeed: 0.1f)]);
        var basic = new SkillBasic
        {
            SkillGraphicEffectEnumId = 8,
            VelocityUpRatioCritical = 0.3f,
            VelocityUpRatioPerfect = 0.1f,
            DfSkillConstant = 1,
        };
        skills.TurnStart(false, random, new OpponentSkill(
            new() { EffectValue1 = 0.5f, SkillHballVelocityRatio = 0.8f }, basic, [Effect(SkillEFBatterType.SEbatter_de_Glue)]));

        Assert.Equal(0.5f, skills.Turn.Glue);
        var debuff = skills.Debuff!.Value;
        Assert.Equal(1, debuff.GetSpeedFactor(HitSpot.CRITICAL));
        Assert.True(debuff.GetSpeedFactor(HitSpot.PERFECT) > debuff.GetSpeedFactor(HitSpot.GOOD));

        skills.TurnStart(false, random);
        Assert.Equal(1, skills.Turn.Glue);
        Assert.Null(skills.Debuff);
    }

    [Fact]
    public void BattingSkill_AppliesOnlyToItsPitchTypeOrHitDirection()
    {
        var shown = new List<int>();
        var skills = new BatterSkills(
        [
            Passive(SkillEFBatterType.SEbatter_bf_PullingHit, PassiveSkillTiming.Launch, ratio: 1, value: 3, effect: 40),
            Passive(
                SkillEFBatterType.SEbatter_bf_HotZone, PassiveSkillTiming.TurnStart, ratio: 1, value: 2, target: 5, effect: 40),
            Passive(SkillEFBatterType.SEbatter_bf_KillerBall, PassiveSkillTiming.TurnStart, ratio: 1, value: 4, target: 4,
                effect: 40),
        ])
        {
            ShowEffect = shown.Add,
        };
        skills.TurnStart(false, random);

        Assert.Equal((3f, 0f), (skills.PullingHit(105, random), skills.PullingHit(104, random)));
        Assert.Equal(0, skills.PushingHit(60, random));
        Assert.Equal((2f, 0f), (skills.UseHotZone(5), skills.UseHotZone(4)));
        Assert.Equal(4, skills.UseKillerBall(PitchingBallType.BallType_S_CurveBall));
        Assert.Equal([40, 40, 40], shown);
        Assert.Empty(skills.EffectEnumIds);

        var perLevel = TestTables.Tuning.GetFloat(GMType.Killerball_ConstantNormal);
        Assert.Equal(3 * perLevel, skills.KillBallDistance(PitchingBallType.BallType_S_CurveBall, batter, TestTables.Tuning));
        Assert.Equal(0, skills.KillBallDistance(PitchingBallType.BallType_S_Slider, batter, TestTables.Tuning));
    }

    static Passive Passive(
        SkillEFBatterType type, PassiveSkillTiming timing, float ratio, float value,
        int target = 0, int effect = 0, float restoredSpeed = 0) =>
        new(
            new() { OperationRatio = ratio, EffectValue1 = value, SkillHballVelocityRatio = restoredSpeed },
            new() { ApplyTiming = (int)timing, SkillGraphicEffectEnumId = effect },
            [Effect(type, target)]);

    static SkillEffect Effect(SkillEFBatterType type, int target = 0) =>
        new() { SkillEffectEmumId = (int)type, SeparationId = target };
}
