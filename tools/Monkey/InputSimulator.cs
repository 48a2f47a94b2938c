using System.Numerics;
using Engine;

/// <summary>Simulates mouse and keyboard, and chooses what to click.</summary>
sealed class InputSimulator(OnlinePlayer game, MonkeyPlayer monkey)
{
    static readonly string[] preferred = ["Play", "Modes"];

    /// <summary>Returns all widgets that react to a click on their centre.</summary>
    public static Touchable[] FindClickable(App app) =>
    [
        .. app.Scenes.ScreenRoot.GetAllInChildren<Touchable>().Where(touch => touch.Owner.IsActiveInTree && !touch.IsDestroyed
            && app.PointerEvents.FindUnder(((Widget)touch.Owner).ScreenPosition) == touch.Owner),
    ];

    /// <summary>Chooses a random widget. Widgets that were seldom pressed or lead to a match are more likely.</summary>
    public Widget? Choose()
    {
        var things = FindClickable(game.App);
        if (things.Length == 0)
            return null;
        var weights = Array.ConvertAll(things, thing => WeightOf(thing.Owner));
        var left = monkey.Random.NextSingle() * weights.Sum();
        var choice = 0;
        while (choice < things.Length - 1 && (left -= weights[choice]) > 0)
            choice++;
        var chosen = (Widget)things[choice].Owner;
        var name = ScreenTextReader.GetPath(chosen);
        monkey.Pressed[name] = monkey.Pressed.GetValueOrDefault(name) + 1;
        return chosen;

        float WeightOf(SceneObject thing) =>
            (preferred.Contains(thing.Name) ? 4f : 1f) / (1 + monkey.Pressed.GetValueOrDefault(ScreenTextReader.GetPath(thing)));
    }

    public void Click(Vector2 place, int frames = 1) => game.Click(place, TestGame.Frame * frames);

    public void PressKey(Key key) => game.PressKey(key);

    public Vector2 GetRandomPosition() => new(monkey.Random.Next(-800, 800), monkey.Random.Next(-450, 450));
}
