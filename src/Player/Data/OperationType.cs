/// <summary>The control schemes for batting.</summary>
public enum OperationType
{
    /// <summary>Press and drag to aim, release to swing.</summary>
    TouchDrag = 0,

    /// <summary>Use one side of the screen to aim and the opposite side to swing.</summary>
    VirtualStick = 1,

    /// <summary>Move the mouse to aim, click to swing.</summary>
    Gyro = 2,
}
