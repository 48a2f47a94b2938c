using Engine;
using Swingvale;
using SwingvaleBattle;

public sealed class DuelBotTests : IDisposable
{
    readonly App app = new(new AppOptions { Random = new Random(3) });
    readonly List<SwingvaleBattle.Protocol> sentMessages = [];

    public void Dispose() => app.Dispose();

    [Theory]
    [InlineData(0.05f, HitSpot.CRITICAL)]
    [InlineData(0.25f, HitSpot.PERFECT)]
    [InlineData(0.35f, HitSpot.GREAT)]
    [InlineData(0.85f, HitSpot.GOOD)]
    [InlineData(0.95f, HitSpot.Miss)]
    public void RandomNumber_DeterminesHowWellBotHits(float draw, HitSpot spot) => Assert.Equal(spot, Make().GetHitSpot(draw));

    [Theory]
    [InlineData(45, 2)]
    [InlineData(74, 2)]
    [InlineData(75, 1)]
    [InlineData(105, 0)]
    [InlineData(134, 0)]
    public void HitAngle_IsConvertedToLeftCentreOrRightField(int angle, int band) =>
        Assert.Equal(band, Bot.GetFieldSection(angle));

    [Fact]
    public void Bot_SendsTurnPitchAndHitMessagesInOrder()
    {
        app.Scenes.Enter(new SceneObject("Bot")).Attach(Make());
        app.Run(60);

        var pitches = sentMessages.OfType<PitchingStartA>().ToArray();
        Assert.Equal([12, 11, 12, 11], pitches.Take(4).Select(pitch => pitch.BallType));
        Assert.Equal([4, 7], pitches.Take(2).Select(pitch => pitch.StrikeZoneId));
        Assert.Equal(
            [typeof(TurnStartA), typeof(PitchingStartA), typeof(HittingStartA)],
            sentMessages.Take(3).Select(message => message.GetType()));
        Assert.All(
            sentMessages.Index().SkipLast(1).Where(step => step.Item is HittingBallDataA),
            hit => Assert.IsType<ScoreResultA>(sentMessages[hit.Index + 1]));
        Assert.Contains(sentMessages.OfType<ScoreResultA>(), score => score.ResultType == (int)EnemyScreenType.CyclingHR);
    }

    [Fact]
    public void Bot_AlwaysMissesSpecialBalls()
    {
        var bot = Make();
        bot.SpecialBallType = 99;
        app.Scenes.Enter(new SceneObject("Bot")).Attach(bot);
        app.Run(20);
        Assert.All(sentMessages.OfType<PitchingStartA>(), pitch => Assert.Equal(99, pitch.BallType));
        Assert.Empty(sentMessages.OfType<HittingBallDataA>());
        Assert.Equal(0, bot.ComboCnt);
    }

    Bot Make() => new()
    {
        PitcherBasic = new() { PitchingBallId1 = 11, PitchingBallId2 = 12 },
        PitchingBalls = [new() { BallType = 2, StrikeZoneId = 4 }, new() { BallType = 5, StrikeZoneId = 7 }],
        Skill = new()
        {
            MinY = 20,
            MaxY = 40,
            Critical = new(0.1f, 60, 900),
            Perfect = new(0.2f, 55, 700),
            Great = new(0.3f, 50, 500),
            Good = new(0.3f, 45, 300),
        },
        Receiver = sentMessages.Add,
    };
}
