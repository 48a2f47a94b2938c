/// <summary>The control schemes for batting.</summary>
public enum OperationType
{
    /// <summary>Drag a finger to aim and lift it to swing, or aim with the mouse pointer and click.</summary>
    TouchDrag = 0,

    /// <summary>Drag on the left side of the screen to aim, and tap on the right side to swing.</summary>
    VirtualStick = 1,

    /// <summary>Move the mouse to aim, and click to swing. Despite the name, no motion sensor is used.</summary>
    Gyro = 2,
}
