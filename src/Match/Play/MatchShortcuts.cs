/// <summary>
/// Global access to the current match. It is imported statically, like the other short names in <see cref="GlobalShortcuts"/>.
/// </summary>
public static class MatchShortcuts
{
    public static InGameManager Match => InGameManager.Instance;
}
