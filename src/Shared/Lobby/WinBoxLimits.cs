/// <summary>The box that stars of won duels fill. Game and servers count alike.</summary>
public static class WinBoxLimits
{
    /// <summary>Stars that fill it.</summary>
    public const int Stars = 12;

    /// <summary>Boxes that a player can have in a period.</summary>
    public const int Boxes = 2;
}
