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

public static class AccidentalClickGuardExtensions
{
    extension(Button button)
    {
        /// <summary>Disables the button for 3 seconds, for example when it appears where the player may be clicking.</summary>
        public void PreventAccidentalClick() =>
            (button.Get<AccidentalClickGuard>() ?? button.Attach(new AccidentalClickGuard(button))).Begin();
    }
}
