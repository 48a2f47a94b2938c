using Engine;
using Native;

/// <summary>Saves and restores the size and state of the window. At the first start, the size depends on the screen.</summary>
static class WindowSettings
{
    const string Width = "WindowWidth", Height = "WindowHeight", FullScreen = "FullScreen", Maximised = "Maximised";

    public static WindowOptions Load(IPreferenceStore store, WindowOptions defaults) => defaults with
    {
        Width = store.GetInt(Width, defaults.Width),
        Height = store.GetInt(Height, defaults.Height),
        IsFittedToScreen = !store.Has(Width),
        IsFullScreen = store.GetInt(FullScreen) != 0,
        IsMaximised = store.GetInt(Maximised) != 0,
    };

    /// <summary>
    /// Saves whether the window fills the screen. Called on every change, because a logoff may end the game too early for
    /// <see cref="Save"/>.
    /// </summary>
    public static void SaveFullScreen(IPreferenceStore store, bool isOn) => store.Set(FullScreen, isOn ? 1 : 0);

    public static void Save(IPreferenceStore store, NativePlatform platform)
    {
        SaveFullScreen(store, platform.IsFullScreen);
        if (platform.IsFullScreen)
            return;
        store.Set(Maximised, platform.IsMaximised ? 1 : 0);
        if (platform.IsMaximised)
            return;
        var size = platform.SizeOnDesktop;
        store.Set(Width, (int)MathF.Round(size.X));
        store.Set(Height, (int)MathF.Round(size.Y));
    }
}
