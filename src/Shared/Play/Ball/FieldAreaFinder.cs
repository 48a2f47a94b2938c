/// <summary>The three parts of the field for home runs: left, centre and right.</summary>
public static class FieldAreaFinder
{
    /// <summary>
    /// Returns the part of the field that a home run went to. Directions slightly outside the foul lines are valid, too. A ball
    /// that is hit in front of the plate can start in such a direction and still pass inside the foul pole.
    /// </summary>
    /// <param name="direction">The direction in degrees. 90 is straight to centre field.</param>
    public static PredictedHomerunArea GetArea(float direction) => direction switch
    {
        < 75 => PredictedHomerunArea.Right,
        < 105 => PredictedHomerunArea.Center,
        _ => PredictedHomerunArea.Left,
    };

    /// <summary>Returns the directions of a part's left and right edge, in degrees.</summary>
    public static (float From, float To) GetDirections(PredictedHomerunArea area) => area switch
    {
        PredictedHomerunArea.Left => (135, 105),
        PredictedHomerunArea.Center => (105, 75),
        _ => (75, 45),
    };
}
