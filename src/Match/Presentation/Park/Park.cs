using Engine;

/// <summary>The ballpark that stands in the scene.</summary>
public sealed class Park : Component
{
    public required ParkDescription Description { get; init; }

    public required ParkLife Life { get; init; }

    public required BoardShow Board { get; init; }

    /// <summary>Those who watch from the stands that come into close view.</summary>
    public required StandCrowd[] Crowds { get; init; }

    public required WallFans Fans { get; init; }

    /// <summary>Where things to strike hang from balloons, no others fly.</summary>
    public void HideBalloons()
    {
        foreach (var part in Owner.Children.Where(static part => part.Name.StartsWith("Balloon", StringComparison.Ordinal)))
            part.Hide();
    }
}
