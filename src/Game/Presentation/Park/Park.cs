using Engine;

/// <summary>The ballpark that stands in the scene.</summary>
public sealed class Park : Component
{
    public required ParkDescription Description { get; init; }

    public required ParkLife Life { get; init; }

    public required BoardShow Board { get; init; }

    /// <summary>Those who watch from the stands that come into close view.</summary>
    public required StandCrowd[] Crowds { get; init; }
}
