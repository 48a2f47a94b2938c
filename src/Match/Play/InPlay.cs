/// <summary>
/// Global access to the current match. It is imported statically, like the other short names in <see cref="Here"/>.
/// </summary>
public static class InPlay
{
    public static InGameManager Match => InGameManager.Instance;
}
