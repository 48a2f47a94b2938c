using Engine;

/// <summary>Reads what stands on the screen.</summary>
public static class ScreenText
{
    /// <summary>
    /// Each word by its place; with all widgets the names of pictures, too. The rows of a list have one name and any order, so
    /// that their words are numbered by the alphabet.
    /// </summary>
    public static Dictionary<string, string> Read<T>(App app) where T : Widget =>
        Read(app.Scenes.ScreenRoot.AllBelow<T>(), PathOf);

    /// <param name="placeOf">Widgets of the same place can have any order.</param>
    internal static Dictionary<string, string> Read<T>(IEnumerable<T> widgets, Func<T, string> placeOf) where T : Widget
    {
        var places =
            from widget in widgets
            where widget.ActiveInTree
            let shown = (widget as Label)?.Text ?? (widget as Image)?.SpriteName
            where shown is not null
            group shown by placeOf(widget);
        return places.SelectMany(static place => place.Order(StringComparer.Ordinal).Index()
            .Select(word => ($"{place.Key} {word.Index + 1}", word.Item))).ToDictionary();
    }

    /// <summary>The names of a thing and of all that it stands in, below the screen itself.</summary>
    public static string PathOf(SceneObject thing) =>
        thing.Parent is { Parent.Parent: not null } parent ? $"{PathOf(parent)}/{thing.Name}" : thing.Name;
}
