using Engine;

/// <summary>Ways to bat, as stored in the player's settings.</summary>
public enum OperationType { TouchDrag = 0, VirtualStick = 1, Gyro = 2 }

/// <summary>The player's own settings, as far as play asks for them.</summary>
public static class PlaySettings
{
    static IPreferenceStore Store => App.Current.Surroundings.Preferences;

    public static OperationType Operation => (OperationType)Store.GetInt("OperationType");

    public static bool Vibration => !Store.GetText("Vibration").Equals("false", StringComparison.OrdinalIgnoreCase);

    public static bool IsPlainGraphics => Store.GetInt("Graphics") >= (int)GraphicsOption.Low;
}
