using Engine;

public static class ScreenTextReader
{
    /// <summary>Returns the texts and picture names of visible widgets. Each key is a widget's path and a number.</summary>
    public static Dictionary<string, string> Read<T>(App app) where T : Widget =>
        Read(app.Scenes.ScreenRoot.GetAllInChildren<T>(), GetPath);

    /// <param name="placeOf">Returns the path under which the text of a widget is listed.</param>
    internal static Dictionary<string, string> Read<T>(IEnumerable<T> widgets, Func<T, string> placeOf) where T : Widget
    {
        var places =
            from widget in widgets
            where widget.IsActiveInTree
            let shown = (widget as Label)?.Text ?? (widget as Image)?.SpriteName
            where shown is not null
            group shown by placeOf(widget);
        return places.SelectMany(static place => place.Order(StringComparer.Ordinal).Index()
            .Select(word => ($"{place.Key} {word.Index + 1}", word.Item))).ToDictionary();
    }

    /// <summary>Returns the names of an object and its parents, starting with the page or popup.</summary>
    public static string GetPath(SceneObject thing) =>
        thing.Parent is { Parent.Parent: not null } parent ? $"{GetPath(parent)}/{thing.Name}" : thing.Name;
}
