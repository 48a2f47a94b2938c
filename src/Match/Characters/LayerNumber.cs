/// <summary>The layers that cameras use to select what they render.</summary>
public static class LayerNumber
{
    public const int Default = 0;
    public const int Background = 1;

    /// <summary>Returns the layer for an opponent's figures.</summary>
    public static int Opponent(int seat) => 2 + seat;

    public static int OpponentBall(int seat) => 5 + seat;

    public const int MyBall = 8;
    public const int MainCameraEffect = 9;

    public const int MenuFigures = 10;
}
