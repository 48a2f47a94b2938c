/// <summary>The three parts of the field that home runs go to.</summary>
public static class FieldAreas
{
    /// <summary>
    /// Where a home run went. A ball that was met before the plate can leave a little outside the lines' directions and still
    /// pass inside the pole.
    /// </summary>
    /// <param name="direction">Degrees: 90 is straight to centre field.</param>
    public static PredictedHomerunArea Of(float direction) => direction switch
    {
        < 75 => PredictedHomerunArea.Right,
        < 105 => PredictedHomerunArea.Center,
        _ => PredictedHomerunArea.Left,
    };

    /// <summary>Where a part begins and ends, from left to right.</summary>
    public static (float From, float To) DirectionsOf(PredictedHomerunArea area) => area switch
    {
        PredictedHomerunArea.Left => (135, 105),
        PredictedHomerunArea.Center => (105, 75),
        _ => (75, 45),
    };
}
