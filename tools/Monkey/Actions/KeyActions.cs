using Engine;

sealed class PressBackKeyAction(MonkeySession session) : RandomAction(session)
{
    public override int Weight => 70;

    public override string Do()
    {
        InputSimulator.PressKey(Key.Escape);
        return "back";
    }
}

/// <summary>Holds a key down, so that the game receives it repeatedly.</summary>
sealed class HoldKeyAction(MonkeySession session) : RandomAction(session)
{
    const float BeforeRepeats = 0.5f, BetweenRepeats = 1 / 30f;

    static readonly Key[] keys = Enum.GetValues<Key>();

    public override int Weight => 25;

    public override string Do()
    {
        var key = keys[Random.Next(keys.Length)];
        var input = Player.App.Input;
        input.ReportKey(key, down: true);
        Player.Run(BeforeRepeats);
        var repeats = Random.Next(40);
        for (var i = 0; i < repeats; i++)
        {
            input.ReportKey(key, down: true);
            Player.Run(BetweenRepeats);
        }
        input.ReportKey(key, down: false);
        Player.Run(TestGame.Frame);
        return $"hold {key} for {BeforeRepeats + repeats * BetweenRepeats:0.0} s";
    }
}
