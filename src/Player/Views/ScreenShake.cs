using System.Numerics;
using Engine;

/// <summary>All that moves the whole picture does so through here: players can switch it off.</summary>
public static class ScreenShake
{
    public static bool IsWanted => SaveData.Instance.Vibration;

    public static void Begin()
    {
        if (IsWanted)
            App.Current.Platform.Vibrate();
    }

    /// <param name="screen">Fills what the player looks at, as a film does.</param>
    public static void Begin(SceneObject screen, Vector3 reach, float seconds)
    {
        if (IsWanted)
            screen.Shake(reach, seconds);
    }
}
