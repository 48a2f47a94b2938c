using static SysMessageType;

/// <summary>
/// The coach's texts for one input device. In the exercises, players with a mouse click to start a pitch and click again to
/// swing. With a finger, they press to start a pitch and let go to swing.
/// </summary>
public sealed record ControlInstructions(
    SysMessageType Aim, SysMessageType Call, SysMessageType Swing, SysMessageType CallAside, SysMessageType SwingAside)
{
    public static readonly ControlInstructions Mouse =
        new(Tutorial00_11, Tutorial00_13, Tutorial00_14, Tutorial00_16, Tutorial00_InDuel);
    public static readonly ControlInstructions Finger =
        new(Tutorial00_TouchAim, Tutorial00_TouchCall, Tutorial00_TouchSwing, Tutorial00_TouchBoth, Tutorial00_TouchBoth);
}
