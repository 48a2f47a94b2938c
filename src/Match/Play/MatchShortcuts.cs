/// <summary>Global access to the current match, imported statically like <see cref="GlobalShortcuts"/>.</summary>
public static class MatchShortcuts
{
    public static InGameManager Match => InGameManager.Instance;
}
