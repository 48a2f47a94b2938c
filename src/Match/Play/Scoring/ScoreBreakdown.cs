/// <summary>Shows how the points for a ball are made up, line by line.</summary>
static class ScoreBreakdown
{
    /// <summary>
    /// Lines appear in the order of the calls: distance, swing rating, objects, home run or combo,
    /// then the two extras. Skill points are left to ShowSkills, which needs the final total.
    /// </summary>
    public static void Show(
        IMatchHud display, in BallPoints parts, HitSpot spot, int homeruns,
        IEnumerable<HittableObjectType> objects, HitScoreTable points)
    {
        display.SetScoreText(SysMessageType.Ingame_Distance, parts.Distance);
        // Without home run points, the distance stays the only line, and even objects in the list
        // are not shown from here.
        if (parts.Homerun == 0)
            return;
        if (TextOf(spot) is { } swing)
            display.SetScoreText(swing, parts.Spot);
        ShowObjects(display, objects, points);
        // From the second home run on, one combo line replaces the home run line and passes the
        // points first, then the count.
        if (homeruns > 1)
            display.SetScoreText(SysMessageType.Ingame_Combo, parts.Homerun, homeruns);
        else
            display.SetScoreText(SysMessageType.Ingame_Homerun, parts.Homerun);
        if (parts.PredictedHR > 0)
            display.SetScoreText(SysMessageType.Ingame_PredictedHR, parts.PredictedHR);
        if (parts.CyclingHR > 0)
            display.SetScoreText(SysMessageType.Ingame_CyclingHR, parts.CyclingHR);
    }

    /// <summary>Shows the points earned through skills, except those that other lines already contain.</summary>
    /// <param name="total">The total points for the ball.</param>
    public static void ShowSkills(IMatchHud display, in BallPoints parts, int total)
    {
        // HitBonus is taken out of the sum, so it counts as skill points here. With a total of
        // 1300, a Sum of 1000 and a HitBonus of 100, the line shows 1300 - 900 = 400.
        var bySkills = total - (parts.Sum - parts.HitBonus);
        if (bySkills > 0)
            display.SetScoreText(SysMessageType.Ingame_BySkills, bySkills);
    }

    public static void ShowObjects(IMatchHud display, IEnumerable<HittableObjectType> objects, HitScoreTable points)
    {
        // A type that occurs twice in the list gets two lines, since nothing is merged.
        foreach (var type in objects)
        {
            if (TextOf(type) is { } text)
                display.SetScoreText(text, points.GetObjectPoints(type));
        }
    }

    /// <summary>
    /// Null means that the rating gets no line, so Show skips its points as well.
    /// </summary>
    static SysMessageType? TextOf(HitSpot spot) => spot switch
    {
        HitSpot.CRITICAL => SysMessageType.Ingame_Critical,
        HitSpot.PERFECT => SysMessageType.Ingame_Perfect,
        HitSpot.GREAT => SysMessageType.Ingame_Great,
        HitSpot.GOOD => SysMessageType.Ingame_Good,
        _ => null,
    };

    static SysMessageType? TextOf(HittableObjectType type) => type switch
    {
        HittableObjectType.Scoreboard => SysMessageType.Ingame_BoardHit,
        HittableObjectType.ScoreObj500 or HittableObjectType.ScoreObj800 or HittableObjectType.ScoreObj1000 =>
            SysMessageType.Ingame_Bullseye,
        HittableObjectType.Pole => SysMessageType.Ingame_PoleHit,
        HittableObjectType.Symbol => SysMessageType.Ingame_SymbolHit,
        HittableObjectType.FixedItem => SysMessageType.Ingame_FixedItemOBJHit,
        HittableObjectType.RandomBox => SysMessageType.Challenge_RandomchestHit,
        HittableObjectType.Clock => SysMessageType.Challenge_ClockHit,
        _ => null,
    };
}
