/// <summary>Global access to the current match, imported statically like <see cref="GlobalSingletons"/>.</summary>
public static class CurrentMatchAccessor
{
    public static InGameManager Match => InGameManager.Instance;
}
