using Engine;

sealed class AccidentalClickGuard(Button button) : Component
{
    const double DisabledSeconds = 3;

    double end;

    public void Begin()
    {
        end = App.Time.RealNow + DisabledSeconds;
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
        /// <summary>Disables a button that has just appeared for 3 seconds, to prevent accidental clicks.</summary>
        public void PreventAccidentalClick() =>
            (button.Get<AccidentalClickGuard>() ?? button.Attach(new AccidentalClickGuard(button))).Begin();
    }
}
