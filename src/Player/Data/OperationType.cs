/// <summary>Ways to bat.</summary>
public enum OperationType
{
    /// <summary>Press, drag to aim, let go to swing.</summary>
    TouchDrag = 0,

    /// <summary>One side of the screen aims, the other swings.</summary>
    VirtualStick = 1,

    /// <summary>Movement alone aims, a tap swings.</summary>
    Gyro = 2,
}
