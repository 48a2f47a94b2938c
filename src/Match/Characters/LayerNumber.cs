/// <summary>Layers of the things in a match, by which cameras choose what they show.</summary>
public static class LayerNumber
{
    public const int Default = 0;
    public const int Background = 1;

    /// <summary>Figures of the other players, by seat.</summary>
    public static int Opponent(int seat) => 2 + seat;

    /// <summary>Their batted balls.</summary>
    public static int OpponentBall(int seat) => 5 + seat;

    public const int MyBall = 8;
    public const int MainCameraEffect = 9;

    /// <summary>Figures that stand on screens.</summary>
    public const int Screens = 10;
}
