using Engine;

/// <summary>What the coach says now, what it is about, and what the player can do. All else is out of reach.</summary>
public sealed record Lesson(SysMessageType Words)
{
    /// <summary>Framed in gold.</summary>
    public Widget? Thing { get; init; }

    /// <summary>The thing hangs in the park: a ring fits it, and stays clear of the batter beside it.</summary>
    public bool IsRound { get; init; }

    /// <summary>What the player has to drag, and where to: the hand shows it.</summary>
    public (Widget Thing, Widget Goal)? Drag { get; init; }

    /// <summary>Reacts to the player's touches.</summary>
    public SceneObject? Open { get; init; }

    /// <summary>Runs when the player has read the words. Without it they have to do what they say.</summary>
    public Action? Next { get; init; }

    public Action? Skip { get; init; }

    /// <summary>In play: which of the four things to learn this is, from 1.</summary>
    public int Part { get; init; }

    /// <summary>The player has to press the thing itself.</summary>
    public static Lesson Press(SysMessageType words, Widget thing) => new(words) { Thing = thing, Open = thing };
}
