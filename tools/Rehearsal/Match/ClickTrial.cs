/// <summary>
/// The same intentions with clicks of different lengths: the moment of a swing is the moment at which the player wants it,
/// however long the button stays down.
/// </summary>
public static class ClickTrial
{
    /// <summary>Somebody who has played for a while.</summary>
    static readonly BattingHand hand = new(0.06f, 0.06f);

    /// <returns>How many of a hundred swings sent a ball into the field.</returns>
    public static float GoodSwings(float click, int pitches, int seed = 1)
    {
        using var match = new Rehearsal(GameMode.PVP, seed);
        SaveData.Instance.GameOperation = OperationType.TouchDrag;
        match.Server!.LastTurn = pitches;
        match.Controller.ControlStart();
        var batter = new MouseBatter(match.Controller, hand, new(seed)) { Click = click };
        var good = 0;
        BallData? last = null;
        match.Play(() => match.Server.Pitches >= pitches && batter.Swings >= pitches, pitches * 15, () =>
        {
            batter.Act();
            var batted = match.Controller.Batted;
            if (batted is not null && batted != last && match.Controller.Swing.Spot <= HitSpot.GOOD)
                good++;
            last = batted;
        });
        return 100f * good / pitches;
    }
}
