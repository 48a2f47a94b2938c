using System.Numerics;
using Engine;

sealed class ClickAction(MonkeySession session) : RandomAction(session)
{
    public override int Weight => 600;

    public override string Do()
    {
        if (InputSimulator.Choose() is not { } thing)
        {
            Player.Run(5);
            return "wait";
        }
        var name = ScreenTextReader.GetPath(thing);
        InputSimulator.Click(thing.ScreenPosition, Random.Next(1, 6));
        return $"press {name}";
    }
}

/// <summary>Double-clicks, as many players do by habit. The second click may hit a widget that has just appeared.</summary>
sealed class DoubleClickAction(MonkeySession session) : RandomAction(session)
{
    const float LongestGap = 0.4f;

    public override int Weight => 90;

    public override string Do()
    {
        if (InputSimulator.Choose() is not { } thing)
            return "find nothing to press";
        var (name, place) = (ScreenTextReader.GetPath(thing), thing.ScreenPosition);
        var box = new Vector2(thing.Width, thing.Height) * 0.4f;
        place += box * new Vector2(Random.NextSingle() * 2 - 1, Random.NextSingle() * 2 - 1);
        var gap = Random.NextSingle() * LongestGap;
        InputSimulator.Click(place);
        Player.Run(gap);
        InputSimulator.Click(place);
        return $"press {name} twice, {gap:0.00} s apart, at {place:0}";
    }
}

/// <summary>Presses the screen with two fingers in the same frame.</summary>
sealed class TwoFingerPressAction(MonkeySession session) : RandomAction(session)
{
    public override int Weight => 20;

    public override string Do()
    {
        if (InputSimulator.Choose() is not { } one || InputSimulator.Choose() is not { } other)
            return "find nothing to press";
        var names = $"{ScreenTextReader.GetPath(one)} and {ScreenTextReader.GetPath(other)}";
        var (first, second) = (one.ScreenPosition, other.ScreenPosition);
        var input = Player.App.Input;
        input.Report(1, TouchPhase.Began, first);
        input.Report(2, TouchPhase.Began, second);
        Player.Run(TestGame.Frame * Random.Next(1, 6));
        input.Report(1, TouchPhase.Ended, first);
        input.Report(2, TouchPhase.Ended, second);
        Player.Run(TestGame.Frame);
        return $"press {names} together";
    }
}
