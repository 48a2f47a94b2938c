using System.Text;
using Engine;

/// <summary>A live object tree at the left edge of the window. Tab shows and hides it, and the arrow keys scroll.</summary>
sealed class ObjectTreeOverlay : Component
{
    const int Lines = 44;
    const float LineHeight = 20;

    readonly Label[] lines = new Label[Lines];
    readonly List<string> texts = [];
    readonly StringBuilder line = new();
    Panel panel = null!;
    int first;

    public static void AddTo(App app)
    {
        var panel = new Panel("Browser tree", depth: 1_000_000);
        panel.AddChild(new Image("Shade", "white", 0, 0, 520, ScreenSpace.Height) { Color = Color.Hex("262650D0") });
        var overlay = new ObjectTreeOverlay { panel = panel };
        var style = new TextStyle(11, Color.White);
        for (var i = 0; i < Lines; i++)
        {
            overlay.lines[i] = panel.AddChild(
                new Label($"Line{i}", style, "", -250, 430 - i * LineHeight) { Pivot = new(0, 0.5f), Align = TextAlign.Left });
        }

        app.Scenes.Enter(new SceneObject("Browser")).Attach(overlay);
        panel.SetParent(app.Scenes.ScreenRoot, keepWorldPlace: false);
        panel.Hide();
    }

    protected override void OnFrame()
    {
        if (App.Input.WasPressed(Key.Tab))
            panel.SetActive(!panel.IsActiveSelf);
        if (!panel.IsActiveSelf)
            return;
        if (App.Input.IsHeld(Key.Down))
            first++;
        if (App.Input.IsHeld(Key.Up))
            first--;
        panel.LocalPosition = new((520 - App.Screen.Width) / 2, 0, 0);
        if (App.Time.Frame % 10 == 0)
            List();
    }

    void List()
    {
        texts.Clear();
        foreach (var root in App.Scenes.Roots)
        {
            if (root != Owner)
                Add(root, 0);
        }

        first = Math.Clamp(first, 0, Math.Max(0, texts.Count - Lines));
        for (var i = 0; i < Lines; i++)
            lines[i].Text = first + i < texts.Count ? texts[first + i] : "";
    }

    void Add(SceneObject thing, int depth)
    {
        if (thing == panel)
            return;
        line.Clear().Append(' ', depth * 3).Append(thing.Name);
        if (thing.GetType() != typeof(SceneObject))
            line.Append(" : ").Append(thing.GetType().Name);
        if (!thing.IsActiveSelf)
            line.Append(" (hidden)");
        foreach (var component in thing.Components)
            line.Append("  ").Append(component.GetType().Name);
        texts.Add(line.ToString());
        foreach (var child in thing.Children)
            Add(child, depth + 1);
    }
}
