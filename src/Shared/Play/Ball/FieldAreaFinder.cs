/// <summary>Divides the field into three parts for home runs: left, centre and right field.</summary>
public static class FieldAreaFinder
{
    /// <summary>
    /// Returns the part of the field that a home run went to. Directions slightly outside of the foul lines are valid, too,
    /// because a ball that is hit in front of the plate can still be fair.
    /// </summary>
    /// <param name="direction">The direction in degrees. 90 is straight to centre field.</param>
    public static PredictedHomerunArea GetArea(float direction) => direction switch
    {
        < 75 => PredictedHomerunArea.Right,
        < 105 => PredictedHomerunArea.Center,
        _ => PredictedHomerunArea.Left,
    };

    /// <summary>Returns the directions of the left and right edge of a part of the field, in degrees.</summary>
    public static (float From, float To) GetDirections(PredictedHomerunArea area) => area switch
    {
        PredictedHomerunArea.Left => (135, 105),
        PredictedHomerunArea.Center => (105, 75),
        _ => (75, 45),
    };
}
