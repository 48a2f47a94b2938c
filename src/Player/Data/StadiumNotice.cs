/// <summary>Ballparks that have opened and that the lobby has still to announce.</summary>
public sealed class StadiumNotice
{
    readonly SeenItems opened = new("openstaduim", nameof(StadiumNotice), "openedStadiums");

    /// <summary>All that were open when the game last looked.</summary>
    readonly SeenItems known = new("knownparks", nameof(StadiumNotice), "knownStadiums");

    public void AddOpenStadiums(IEnumerable<int> ids) => opened.Add(ids);

    public IReadOnlySet<int> GetOpenStadium() => opened.Ids ?? new HashSet<int>();

    public void Reset() => opened.Forget();

    /// <summary>
    /// Finds what has opened without a word: the player had left that duel, or lost the line to it. Nothing is new on a computer
    /// that sees them for the first time.
    /// </summary>
    public void Compare(IEnumerable<Swingvale.StadiumData> parks)
    {
        var open = parks.Select(static park => park.StadiumId).ToArray();
        if (known.Ids is { } before && open.Except(before).ToArray() is { Length: > 0 } news)
            AddOpenStadiums(news);
        known.Add(open);
    }
}
