using Engine;

/// <summary>The ballpark that stands in the scene.</summary>
public sealed class Park : Component
{
    public required ParkDescription Description { get; init; }
}
