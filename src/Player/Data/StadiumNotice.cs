/// <summary>Ballparks that have opened and that the lobby has still to announce.</summary>
public sealed class StadiumNotice
{
    readonly SeenItems opened = new("openstaduim", nameof(StadiumNotice), "openedStadiums");

    public void AddOpenStadiums(IEnumerable<int> ids) => opened.Add(ids);

    public IReadOnlySet<int> GetOpenStadium() => opened.Ids ?? new HashSet<int>();

    public void Reset() => opened.Forget();
}
