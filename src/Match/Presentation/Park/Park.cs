using Engine;

/// <summary>The loaded ballpark. Gives access to the parts that change during a match.</summary>
public sealed class Park : Component
{
    public required ParkData Description { get; init; }

    public required ParkAnimationClock Clock { get; init; }

    public required HomeRunScoreboardEffect ScoreboardStars { get; init; }

    public required GrandstandSpectators[] StandSpectators { get; init; }

    public required CenterFieldSpectators WallSpectators { get; init; }

    /// <summary>Hides the ballpark's own balloons, because players could take them for targets.</summary>
    public void HideBalloons()
    {
        foreach (var part in Owner.Children.Where(static part => part.Name.StartsWith("Balloon", StringComparison.Ordinal)))
            part.Hide();
    }
}
