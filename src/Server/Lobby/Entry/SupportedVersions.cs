namespace Server;

/// <summary>The versions of the game that the servers accept.</summary>
/// <param name="Newest">The latest version, as four numbers. Players with an older one are notified of the update.</param>
/// <param name="Oldest">The oldest version that can log in. Players with an older one must update first.</param>
/// <param name="News">The changes in the latest version, with lines separated by "|".</param>
public sealed record SupportedVersions(ushort[] Newest, ushort[] Oldest, LocalizedText News)
{
    public bool Accepts(ushort[] client) => client.AsSpan().SequenceCompareTo(Oldest) >= 0;

    /// <summary>Returns the newest version, or the client's own if that is newer, so that no update is offered.</summary>
    public ushort[] NewestFor(ushort[] client) => client.AsSpan().SequenceCompareTo(Newest) > 0 ? client : Newest;
}
