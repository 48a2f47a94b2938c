/// <summary>Like <see cref="Here"/>, for all code from the match upwards.</summary>
public static class InPlay
{
    public static InGameManager Match => InGameManager.Instance;
}
