using Engine;
using Native;

/// <summary>The window opens as the player left it; the first one suits the screen.</summary>
static class WindowPlace
{
    const string Width = "WindowWidth", Height = "WindowHeight", FullScreen = "FullScreen", Maximised = "Maximised";

    public static WindowOptions Recall(IPreferenceStore store, WindowOptions usual) => usual with
    {
        Width = store.GetInt(Width, usual.Width),
        Height = store.GetInt(Height, usual.Height),
        SuitsScreen = !store.Has(Width),
        IsFullScreen = store.GetInt(FullScreen) != 0,
        IsMaximised = store.GetInt(Maximised) != 0,
    };

    /// <summary>Like all options it holds at once: whoever logs out with the game open ends it from outside.</summary>
    public static void KeepFullScreen(IPreferenceStore store, bool isOn) => store.Set(FullScreen, isOn ? 1 : 0);

    public static void Keep(IPreferenceStore store, NativePlatform platform)
    {
        KeepFullScreen(store, platform.IsFullScreen);
        if (platform.IsFullScreen)
            return; // the size is that of the screen
        store.Set(Maximised, platform.IsMaximised ? 1 : 0);
        if (platform.IsMaximised)
            return; // once it isn't any more, it has its own size again
        var size = platform.SizeOnDesktop;
        store.Set(Width, (int)MathF.Round(size.X));
        store.Set(Height, (int)MathF.Round(size.Y));
    }
}
