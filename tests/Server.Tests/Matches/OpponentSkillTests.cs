using Server;
using Swingvale;
using SwingvaleBattle;

/// <summary>Tests skills that players use against each other.</summary>
public sealed class OpponentSkillTests : IDisposable
{
    readonly DuelFixture fixture = new();

    public void Dispose() => fixture.Dispose();

    [Fact]
    public void SkillUsedAgainstABot_LastsForOnePitch()
    {
        var player = fixture.Join(7);
        fixture.Begin(player);
        var skillObject = player.Last<GameStartAll>()!.SkillObjects!.Single(static item => item.Type == SkillObjectType.Fixed);
        fixture.Await<PitchingStartA>(player);
        player.Send(new SkillObjectCrashQ { ObjectId = skillObject.ObjectId });
        fixture.Await<SkillObjectCrashA>(player);
        player.Clear();

        var opponentSkill = OpponentSkill.Of(GameFiles.Tables, skillObject.SkillId)!;
        Assert.Equal(skillObject.SkillId, fixture.Await<TurnStartA>(player).SkillId);
        var pitch = fixture.Await<PitchingStartA>(player);
        Assert.Equal(opponentSkill.Ball!.Value.PitchingBallId, pitch.BallType);
        Assert.Contains(opponentSkill.Basic.SkillGraphicEffectEnumId, pitch.EffectEnumIds!);
        Assert.Equal(0, fixture.Await<TurnStartA>(player).SkillId);
        Assert.NotEqual(opponentSkill.Ball.Value.PitchingBallId, fixture.Await<PitchingStartA>(player).BallType);
    }

    /// <summary>Only one skill can act on a pitch, so the second skill acts on the next pitch.</summary>
    [Fact]
    public void SkillsUsedTogetherAgainstAnOpponent_ActOnSuccessivePitches()
    {
        var (striker, victim) = (fixture.Join(7), fixture.Join(8));
        fixture.Begin(striker, victim);
        var skillObjects = striker.Last<GameStartAll>()!.SkillObjects!;
        foreach (var skillObject in skillObjects)
            striker.Send(new SkillObjectCrashQ { ObjectId = skillObject.ObjectId });
        fixture.AdvanceTime(1);
        var skillIds = new List<int>();
        for (var turn = 0; turn <= skillObjects.Count; turn++)
        {
            victim.Clear();
            victim.Send(new TurnStartQ());
            skillIds.Add(fixture.Await<TurnStartA>(victim).SkillId);
            fixture.Bat(victim, 0, turn);
        }
        Assert.Equal([.. skillObjects.Select(static skillObject => skillObject.SkillId), 0], skillIds);
    }
}
