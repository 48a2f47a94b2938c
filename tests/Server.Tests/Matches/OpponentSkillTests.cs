using Server;
using Swingvale;
using SwingvaleBattle;

/// <summary>Tests skills that players use against each other.</summary>
public sealed class OpponentSkillTests : IDisposable
{
    readonly DuelFixture ground = new();

    public void Dispose() => ground.Dispose();

    [Fact]
    public void OpponentSkill_AffectsBotForOnePitch()
    {
        var player = ground.Join(7);
        ground.Begin(player);
        var toy = player.Last<GameStartAll>()!.SkillObjects!.Single(static thing => thing.Type == SkillObjectType.Fixed);
        ground.Await<PitchingStartA>(player);
        player.Send(new SkillObjectCrashQ { ObjectId = toy.ObjectId });
        ground.Await<SkillObjectCrashA>(player);
        player.Clear();

        var prank = OpponentSkill.Of(GameFiles.Tables, toy.SkillId)!;
        Assert.Equal(toy.SkillId, ground.Await<TurnStartA>(player).SkillId);
        var pitch = ground.Await<PitchingStartA>(player);
        Assert.Equal(prank.Ball!.Value.PitchingBallId, pitch.BallType);
        Assert.Contains(prank.Basic.SkillGraphicEffectEnumId, pitch.EffectEnumIds!);
        Assert.Equal(0, ground.Await<TurnStartA>(player).SkillId);
        Assert.NotEqual(prank.Ball.Value.PitchingBallId, ground.Await<PitchingStartA>(player).BallType);
    }

    /// <summary>The game has already shown both skills.</summary>
    [Fact]
    public void SimultaneousSkills_ActOneAfterTheOther()
    {
        var (striker, victim) = (ground.Join(7), ground.Join(8));
        ground.Begin(striker, victim);
        var toys = striker.Last<GameStartAll>()!.SkillObjects!;
        foreach (var toy in toys)
            striker.Send(new SkillObjectCrashQ { ObjectId = toy.ObjectId });
        ground.AdvanceTime(1);
        var came = new List<int>();
        for (var turn = 0; turn <= toys.Count; turn++)
        {
            victim.Clear();
            victim.Send(new TurnStartQ());
            came.Add(ground.Await<TurnStartA>(victim).SkillId);
            ground.Bat(victim, 0, turn);
        }
        Assert.Equal([.. toys.Select(static toy => toy.SkillId), 0], came);
    }
}
