using Engine;

/// <summary>Marks of the three fields: a home run into each of them completes the round.</summary>
public sealed class CyclingDirectionUI : Component
{
    public static readonly string[] Sprites = ["field_left", "field_centre", "field_right"];

    public required Image[] Dir { get; init; }

    public void ResetMarks()
    {
        for (var area = 0; area < Dir.Length; area++)
            Dir[area].SpriteName = Sprites[area] + "_off";
    }

    public void Set(PredictedHomerunArea area) => Light((int)area, "_on");

    /// <summary>This field is announced: the next home run has to go there.</summary>
    public void Call(PredictedHomerunArea area) => Light((int)area, "_called");

    /// <summary>The announced home run came or was missed.</summary>
    public void EndCall()
    {
        for (var area = 0; area < Dir.Length; area++)
        {
            if (Dir[area].SpriteName.EndsWith("_called", StringComparison.Ordinal))
                Dir[area].SpriteName = Sprites[area] + "_off";
        }
    }

    /// <summary>Shows exactly these fields.</summary>
    public void Set(IReadOnlyList<bool> areas)
    {
        ResetMarks();
        for (var area = 0; area < Math.Min(areas.Count, Dir.Length); area++)
        {
            if (areas[area])
                Light(area, "_on");
        }
    }

    void Light(int area, string state)
    {
        if (area < 0 || area >= Dir.Length)
            return;
        Dir[area].SpriteName = Sprites[area] + state;
        Dir[area].Pop(1.6f, 0.3f);
    }
}
