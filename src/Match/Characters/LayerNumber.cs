/// <summary>The layers of a match. Cameras use them to select what they render.</summary>
public static class LayerNumber
{
    public const int Default = 0;
    public const int Background = 1;

    /// <summary>The figures of another player, by seat.</summary>
    public static int Opponent(int seat) => 2 + seat;

    public static int OpponentBall(int seat) => 5 + seat;

    public const int MyBall = 8;
    public const int MainCameraEffect = 9;

    public const int MenuFigures = 10;
}
