sealed class EnterPreferredModeAction(MonkeySession session) : RandomAction(session)
{
    public override int Weight => CurrentScreen.IsFreeAtHome && !Session.Monkey.Favourite.IsLock() ? 110 : 0;

    public override string Do()
    {
        Session.Monkey.Favourite.Enter();
        return $"choose {Session.Monkey.Favourite.Name}";
    }
}

/// <summary>Waits for several opponents in a matchmaking room. Other actions would usually leave the room too early.</summary>
sealed class WaitAction(MonkeySession session) : RandomAction(session)
{
    public override int Weight => CurrentScreen.WaitsForOthers ? 20_000 : 0;

    public override string Do()
    {
        Player.Run(1);
        return "wait for the others";
    }
}
