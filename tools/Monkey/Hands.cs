using System.Numerics;
using Engine;

/// <summary>What a player can do with mouse and keys.</summary>
/// <param name="pressed">How often each thing was pressed in their life.</param>
sealed class Hands(OnlinePlayer game, Random chance, Dictionary<string, int> pressed)
{
    static readonly string[] words =
        ["Pip", "WWWWWWWWWWWW", "", " ", "José", "ホームラン", "홈런", "全壘打", "a<b>&\"'", "👍🏽", "[FF0000]", "%s{0}"];

    /// <summary>Everything that would react to a click in its middle.</summary>
    public static Touchable[] InReach(App app) =>
    [
        .. app.Scenes.ScreenRoot.AllBelow<Touchable>().Where(touch => touch.Owner.ActiveInTree && !touch.IsDestroyed
            && app.Pointers.Under(((Widget)touch.Owner).ScreenPosition) == touch.Owner),
    ];

    public static string NameOf(SceneObject thing)
    {
        var names = new Stack<string>();
        for (var at = thing; at is { Parent.Parent: not null }; at = at.Parent)
            names.Push(at.Name);
        return string.Join('/', names);
    }

    /// <returns>What was done.</returns>
    public string DoSomething() => chance.Next(100) switch
    {
        < 72 => Press(),
        < 80 => PressBack(),
        < 88 => Drag(),
        < 92 => Turn(),
        < 96 => Type(),
        _ => Wait(),
    };

    string Press()
    {
        var things = InReach(game.App);
        if (things.Length == 0)
            return Wait();
        var thing = Choose(things);
        var name = NameOf(thing);
        pressed[name] = pressed.GetValueOrDefault(name) + 1;
        var place = ((Widget)thing).ScreenPosition;
        var times = chance.Next(12) == 0 ? 2 : 1; // impatient ones click twice
        for (var i = 0; i < times; i++)
        {
            game.App.Input.Report(1, TouchPhase.Began, place);
            game.Run(TestGame.Frame * chance.Next(1, 6));
            game.App.Input.Report(1, TouchPhase.Ended, place);
            game.Run(TestGame.Frame);
        }
        return times == 1 ? $"press {name}" : $"press {name} twice";
    }

    /// <summary>What is new is the most tempting, and whatever leads to play.</summary>
    SceneObject Choose(Touchable[] things)
    {
        var charms = Array.ConvertAll(things, thing =>
            (thing.Owner.Name is "Play" or "Modes" ? 4f : 1f) / (1 + pressed.GetValueOrDefault(NameOf(thing.Owner))));
        var left = chance.NextSingle() * charms.Sum();
        var choice = 0;
        while (choice < things.Length - 1 && (left -= charms[choice]) > 0)
            choice++;
        return things[choice].Owner;
    }

    string PressBack()
    {
        game.App.Input.ReportKey(Key.Escape, down: true);
        game.Run(TestGame.Frame);
        game.App.Input.ReportKey(Key.Escape, down: false);
        return "back";
    }

    string Drag()
    {
        var (from, to) = (Somewhere(), Somewhere());
        game.App.Input.Report(1, TouchPhase.Began, from);
        for (var share = 0f; share < 1; share += 0.1f)
        {
            game.App.Input.Report(1, TouchPhase.Moved, Vector2.Lerp(from, to, share));
            game.Run(TestGame.Frame);
        }
        game.App.Input.Report(1, TouchPhase.Ended, to);
        return $"drag {from:0} to {to:0}";
    }

    string Turn()
    {
        game.App.Input.ReportPointer(Somewhere());
        ((HeadlessPlatform)game.App.Platform).Wheel = chance.Next(2) == 0 ? -3 : 3;
        return "turn the wheel";
    }

    string Type()
    {
        var word = words[chance.Next(words.Length)];
        ((HeadlessPlatform)game.App.Platform).Typed = word;
        game.Run(TestGame.Frame);
        if (chance.Next(2) == 0)
        {
            game.App.Input.ReportKey(Key.Enter, down: true);
            game.Run(TestGame.Frame);
            game.App.Input.ReportKey(Key.Enter, down: false);
        }
        return $"type \"{word}\"";
    }

    string Wait()
    {
        game.Run(5);
        return "wait";
    }

    Vector2 Somewhere() => new(chance.Next(-800, 800), chance.Next(-450, 450));
}
