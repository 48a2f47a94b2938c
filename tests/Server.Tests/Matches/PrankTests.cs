using Server;
using Swingvale;
using SwingvaleBattle;

/// <summary>What players send each other, where one of them is a rival of the server.</summary>
public sealed class PrankTests : IDisposable
{
    readonly DuelGround ground = new();

    public void Dispose() => ground.Dispose();

    [Fact]
    public void ARivalSuffersForOnePitch()
    {
        var player = ground.Join(7);
        ground.Await<BattleMatch>(player);
        player.Send(new LoadingEndQ());
        ground.Await<LoadingEndAll>(player);
        player.Send(new GameStartQ());
        var toy = ground.Await<GameStartAll>(player).SkillObjects!.Single(static thing => thing.Type == SkillObjectType.Fixed);
        ground.Await<PitchingStartA>(player);
        player.Send(new SkillObjectCrashQ { ObjectId = toy.ObjectId });
        ground.Await<SkillObjectCrashA>(player);
        player.Clear();

        var prank = Prank.Of(GameFiles.Tables, toy.SkillId)!;
        Assert.Equal(toy.SkillId, ground.Await<TurnStartA>(player).SkillId);
        var pitch = ground.Await<PitchingStartA>(player);
        Assert.Equal(prank.Ball!.Value.PitchingBallId, pitch.BallType);
        Assert.Contains(prank.Basic.SkillGraphicEffectEnumId, pitch.EffectEnumIds!);
        Assert.Equal(0, ground.Await<TurnStartA>(player).SkillId);
        Assert.NotEqual(prank.Ball.Value.PitchingBallId, ground.Await<PitchingStartA>(player).BallType);
    }
}
