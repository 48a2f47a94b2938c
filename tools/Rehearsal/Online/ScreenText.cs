using Engine;

/// <summary>Reads what stands on the screen.</summary>
public static class ScreenText
{
    /// <summary>Each word by its place; with all widgets the names of pictures, too.</summary>
    public static Dictionary<string, string> Read<T>(App app) where T : Widget
    {
        var (words, numbers) = (new Dictionary<string, string>(), new Dictionary<string, int>());
        foreach (var widget in app.Scenes.ScreenRoot.AllBelow<T>().Where(static widget => widget.ActiveInTree)
            .OrderByDescending(static widget => MathF.Round(widget.ScreenPosition.Y))
            .ThenBy(static widget => MathF.Round(widget.ScreenPosition.X)))
        {
            if (((widget as Label)?.Text ?? (widget as Image)?.SpriteName) is not { } shown)
                continue;
            var path = PathOf(widget);
            var number = numbers[path] = numbers.GetValueOrDefault(path) + 1; // rows have one name, and any order
            words.Add($"{path} {number}", shown);
        }
        return words;
    }

    /// <summary>The names of a thing and of all that it stands in, below the screen itself.</summary>
    public static string PathOf(SceneObject thing) =>
        thing.Parent is { Parent.Parent: not null } parent ? $"{PathOf(parent)}/{thing.Name}" : thing.Name;
}
