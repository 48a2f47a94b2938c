using System.Numerics;
using Engine;

sealed class DragAction(MonkeySession session) : RandomAction(session)
{
    public override int Weight => 70;

    public override string Do()
    {
        var (from, to) = (InputSimulator.GetRandomPosition(), InputSimulator.GetRandomPosition());
        Player.App.Input.Report(1, TouchPhase.Began, from);
        for (var share = 0f; share < 1; share += 0.1f)
        {
            Player.App.Input.Report(1, TouchPhase.Moved, Vector2.Lerp(from, to, share));
            Player.Run(TestGame.Frame);
        }
        Player.App.Input.Report(1, TouchPhase.Ended, to);
        return $"drag {from:0} to {to:0}";
    }
}

sealed class MouseWheelAction(MonkeySession session) : RandomAction(session)
{
    public override int Weight => 35;

    public override string Do()
    {
        Player.App.Input.ReportPointer(InputSimulator.GetRandomPosition());
        Player.App.Input.ReportWheel(Random.Next(2) == 0 ? -3 : 3);
        return "turn the wheel";
    }
}

sealed class IdleAction(MonkeySession session) : RandomAction(session)
{
    public override int Weight => 35;

    public override string Do()
    {
        Player.Run(5);
        return "wait";
    }
}
