using System.Numerics;
using Engine;

/// <summary>Shakes the screen, unless the player has disabled this in the settings.</summary>
public static class ScreenShake
{
    public static bool IsWanted => SaveData.Instance.Vibration;

    public static void Begin()
    {
        if (IsWanted)
            App.Current.Platform.Vibrate();
    }

    public static void Begin(SceneObject screen, Vector3 reach, float seconds)
    {
        if (IsWanted)
            screen.Shake(reach, seconds);
    }
}
