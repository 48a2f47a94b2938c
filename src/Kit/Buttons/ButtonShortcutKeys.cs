using Engine;

/// <summary>Lets players click the buttons of a screen with Enter and Escape.</summary>
public sealed class ButtonShortcutKeys : Component
{
    /// <summary>The buttons that the Enter key clicks. If several are given, the first visible one is used.</summary>
    public required Button[] Enter { get; init; }

    public Button? Escape { get; init; }

    protected override void OnFrame()
    {
        if (App.Input.WasPressed(Key.Enter))
            Click(Array.Find(Enter, static button => button.IsActiveInTree));
        else if (App.Input.WasPressed(Key.Escape))
            Click(Escape);
    }

    /// <summary>Simulates a click with the mouse, so the same protection against accidental clicks applies.</summary>
    void Click(Button? button)
    {
        if (button is not { IsActiveInTree: true } || App.Input.IsHeld(InputState.Mouse))
            return;
        var position = button.ScreenPosition;
        if (App.PointerEvents.FindUnder(position) != button)
            return; // the key doesn't press a button that is covered by another widget
        App.Input.Report(InputState.Mouse, TouchPhase.Began, position);
        App.Input.Report(InputState.Mouse, TouchPhase.Ended, position);
    }
}
