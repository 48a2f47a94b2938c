/// <summary>Measures how many swings are good if clicks have a given duration. The duration shouldn't matter.</summary>
public static class ClickHoldTimeTest
{
    static readonly BattingAccuracy experienced = new(0.06f, 0.06f);

    /// <summary>Returns the percentage of swings that were rated good or better.</summary>
    /// <param name="click">The duration of each click, in seconds.</param>
    public static float GoodSwings(float click, int pitches, int seed = 1)
    {
        using var match = new HeadlessMatch(GameMode.PVP, seed);
        SaveData.Instance.GameOperation = OperationType.TouchDrag;
        match.Server!.LastTurn = pitches;
        match.Controller.ControlStart();
        var batter = new MouseBattingBot(match.Controller, experienced, new(seed)) { ClickTime = click };
        var good = 0;
        BallData? last = null;
        match.Play(() => match.Server.Pitches >= pitches && batter.Swings >= pitches, pitches * 15, () =>
        {
            batter.Act();
            var batted = match.Controller.BattedBall;
            if (batted is not null && batted != last && match.Controller.Swing.Spot <= HitSpot.GOOD)
                good++;
            last = batted;
        });
        return 100f * good / pitches;
    }
}
