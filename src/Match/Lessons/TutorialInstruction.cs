using Engine;

/// <summary>A step of the tutorial: the coach's text, the highlight, and the object that the player can touch.</summary>
public sealed record TutorialInstruction(SysMessageType Text)
{
    /// <summary>A short text above <see cref="Text"/>, for example to praise the player.</summary>
    public SysMessageType Heading { get; init; }

    public Widget? Highlighted { get; init; }

    /// <summary>Whether the highlight is a ring instead of a rectangular frame.</summary>
    public bool IsRound { get; init; }

    /// <summary>The widget that the player has to drag, and its target. An animated hand shows the movement.</summary>
    public (Widget Thing, Widget Goal)? Drag { get; init; }

    /// <summary>The object that accepts touches in this step, or null if only the coach's buttons do.</summary>
    public SceneObject? TouchTarget { get; init; }

    /// <summary>Called when the player has read the text. Null if the player must carry out an instruction.</summary>
    public Action? Next { get; init; }

    public Action? Skip { get; init; }

    /// <summary>Whether the step ends after enough time to read the text. A click ends the step earlier.</summary>
    public bool IsTimed { get; init; }

    /// <summary>The number of the exercise in the practice match, from 1 to 4, or 0 for none.</summary>
    public int Exercise { get; init; }

    public string FullText => Heading == SysMessageType.None ? TextOf(Text) : $"{TextOf(Heading)}\n{TextOf(Text)}";

    /// <summary>Creates a step in which the player has to press the highlighted widget.</summary>
    public static TutorialInstruction Press(SysMessageType text, Widget widget) =>
        new(text) { Highlighted = widget, TouchTarget = widget };
}
