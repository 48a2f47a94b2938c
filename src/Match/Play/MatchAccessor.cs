/// <summary>Global access to the current match, imported statically like <see cref="GlobalAccessors"/>.</summary>
public static class MatchAccessor
{
    public static InGameManager Match => InGameManager.Instance;
}
