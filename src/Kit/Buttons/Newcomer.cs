using Engine;

/// <summary>Keeps a button grey for a moment, so that a hand on its way to the one before sees what has changed.</summary>
sealed class Newcomer(Button button) : Component
{
    /// <summary>Seconds.</summary>
    const double Calm = 3;

    double end;

    public void Begin()
    {
        end = App.Time.RealNow + Calm;
        button.SetOff(true);
    }

    protected override void OnFrame()
    {
        if (App.Time.RealNow < end)
            return;
        button.SetOff(false);
        Destroy();
    }
}

public static class Newcomers
{
    extension(Button button)
    {
        /// <summary>
        /// For what costs something and has come to stand where another button stood, whoever or whatever has brought it there:
        /// a click that was meant for the other is no wish to pay.
        /// </summary>
        public void TakePlaceOfAnother() => (button.Get<Newcomer>() ?? button.Attach(new Newcomer(button))).Begin();
    }
}
