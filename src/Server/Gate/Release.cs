namespace Server;

/// <summary>Which versions of the game may come in.</summary>
/// <param name="Newest">Four numbers. Older games are told that there is something new.</param>
/// <param name="Oldest">Games before this one must be renewed first.</param>
/// <param name="News">What the newest one brings; lines are separated by "|".</param>
public sealed record Release(ushort[] Newest, ushort[] Oldest, Wording News)
{
    public bool Takes(ushort[] client) => client.AsSpan().SequenceCompareTo(Oldest) >= 0;
}
