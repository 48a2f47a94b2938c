using Engine;

/// <summary>Disables a button for a moment, so that players notice that it has replaced another one.</summary>
sealed class AccidentalClickGuard(Button button) : Component
{
    /// <summary>How long the button stays disabled, in seconds.</summary>
    const double Calm = 3;

    double end;

    public void Begin()
    {
        end = App.Time.RealNow + Calm;
        button.SetUnavailable(true);
    }

    protected override void OnFrame()
    {
        if (App.Time.RealNow < end)
            return;
        button.SetUnavailable(false);
        Destroy();
    }
}

public static class AccidentalClickExtensions
{
    extension(Button button)
    {
        /// <summary>
        /// Disables the button for 3 seconds. Call this when a button that costs something appears in the place of another one,
        /// so that players don't pay by accident with a click that was meant for the old button.
        /// </summary>
        public void PreventAccidentalClick() =>
            (button.Get<AccidentalClickGuard>() ?? button.Attach(new AccidentalClickGuard(button))).Begin();
    }
}
