/// <summary>Tracks newly opened ballparks that the lobby hasn't announced yet.</summary>
public sealed class StadiumNotice
{
    readonly SeenItemStore opened = new("openstaduim", nameof(StadiumNotice), "openedStadiums");

    /// <summary>The ballparks that were open at the last check.</summary>
    readonly SeenItemStore known = new("knownparks", nameof(StadiumNotice), "knownStadiums");

    public void AddOpenStadiums(IEnumerable<int> ids) => opened.Add(ids);

    public IReadOnlySet<int> GetOpenStadium() => opened.Ids ?? new HashSet<int>();

    public void Reset() => opened.Clear();

    /// <summary>Finds ballparks that were unlocked since the last check. The first check only stores the open ones.</summary>
    public void FindNewStadiums(IEnumerable<Swingvale.StadiumData> parks)
    {
        var open = parks.Select(static park => park.StadiumId).ToArray();
        if (known.Ids is { } before && open.Except(before).ToArray() is { Length: > 0 } added)
            AddOpenStadiums(added);
        known.Add(open);
    }
}
