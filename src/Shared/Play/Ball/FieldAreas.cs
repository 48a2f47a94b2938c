/// <summary>The three parts of the field that home runs go to.</summary>
public static class FieldAreas
{
    /// <param name="direction">Degrees: 90 is straight to centre field.</param>
    /// <returns>Null for a direction outside the lines.</returns>
    public static PredictedHomerunArea? Of(float direction) => direction switch
    {
        >= 45 and < 75 => PredictedHomerunArea.Right,
        >= 75 and < 105 => PredictedHomerunArea.Center,
        >= 105 and <= 135 => PredictedHomerunArea.Left,
        _ => null,
    };

    /// <summary>Where a part begins and ends, from left to right.</summary>
    public static (float From, float To) DirectionsOf(PredictedHomerunArea area) => area switch
    {
        PredictedHomerunArea.Left => (135, 105),
        PredictedHomerunArea.Center => (105, 75),
        _ => (75, 45),
    };
}
