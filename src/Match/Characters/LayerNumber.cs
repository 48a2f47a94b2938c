/// <summary>The layers of a match. Cameras use them to select what they render.</summary>
public static class LayerNumber
{
    public const int Default = 0;
    public const int Background = 1;

    /// <summary>Returns the layer for the figures of the opponent in a seat.</summary>
    public static int Opponent(int seat) => 2 + seat;

    public static int OpponentBall(int seat) => 5 + seat;

    public const int MyBall = 8;
    public const int MainCameraEffect = 9;

    public const int MenuFigures = 10;
}
