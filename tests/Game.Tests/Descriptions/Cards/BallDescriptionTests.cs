using SwingvaleTable;

/// <summary>Tests that special balls have the effects that the shop describes.</summary>
public sealed class BallDescriptionTests : IDisposable
{
    static readonly TableManager tables = GameFiles.Tables;
    /// <summary>A function that measures each effect, and the allowed difference from the effect's description.</summary>
    static readonly Dictionary<SysMessageType, (Func<BallItem, double> Play, double Precision)> effects = new()
    {
        [SysMessageType.ConsumableBall_InfoSpeed] =
            (static ball => Common.ToMilesPerHour(SpeedOf(ball) - SpeedOf(default)), 0.05),
        [SysMessageType.ConsumableBall_InfoLiner] =
            (static ball => HitSimulator.LineDrives(HitSimulator.Batter, ball)
                - HitSimulator.LineDrives(HitSimulator.Batter, default), 2),
        [SysMessageType.ConsumableBall_InfoAcceleration] =
            (static ball => HitSimulator.GetFlightTime(0) - HitSimulator.GetFlightTime(ball.Acceleration), 0),
    };

    readonly TestPlayer player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void SpecialBalls_HaveTheDescribedEffects()
    {
        var faults = new List<string>();
        var strengths = new SortedDictionary<(int Effect, int Stars), double>();
        foreach (var ball in tables.ConsumableBallBasicTable.Container.Values.Where(static ball => ball.Enable))
        {
            int[] ids = [ball.ConsumableBallStatusId1, ball.ConsumableBallStatusId2, ball.ConsumableBallStatusId3];
            foreach (var status in ids.Select(tables.ConsumableBallStatusTable.Item).OfType<ConsumableBallStatus>())
            {
                var text = BallItemStatus.GetDescription(status);
                if (!effects.TryGetValue((SysMessageType)status.MessageId, out var effect))
                {
                    faults.Add($"{ball.ConsumableBallResource}: \"{text}\" is unknown to this test. "
                        + $"Add a row to {nameof(effects)}.");
                    continue;
                }
                var played = effect.Play(BallItem.Of(tables, ball.ConsumableBallBasicId));
                var hasNumber = TextOf(status.MessageId).Contains("{0}");
                if (hasNumber ? Math.Abs(played - BallItemStatus.GetAmount(status)) > effect.Precision : played <= 0)
                    faults.Add($"{ball.ConsumableBallResource}: \"{text}\" But in a match, it is {played:0.##}.");
                strengths[(status.MessageId, status.ConsumableBallEffectLv)] = played;
            }
        }
        foreach (var ((effect, stars), strength) in strengths)
        {
            if (strengths.TryGetValue((effect, stars - 1), out var less) && strength <= less)
                faults.Add($"{stars} stars of \"{TextOf(effect)}\" have no stronger effect than {stars - 1}.");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    static float SpeedOf(BallItem ball) =>
        HitSimulator.Hit(HitSimulator.Batter, new([]), new(), new InGameRandom(), item: ball).V;
}
