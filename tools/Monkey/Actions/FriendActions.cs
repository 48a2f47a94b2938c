/// <summary>Starts or ends a friend's game on the same servers.</summary>
sealed class FriendGameAction(MonkeySession session) : RandomAction(session)
{
    public override int Weight => Session.Friend switch
    {
        { HasClosed: true } => 20_000,
        not null => 8,
        null => CurrentScreen.IsFreeAtHome && !Session.Monkey.Disk.IsFull ? 4 : 0,
    };

    public override string Do()
    {
        if (Session.Friend is { } friend)
        {
            Session.Friend = null;
            friend.Dispose();
            Player.App.Activate();
            return "say goodbye to a friend";
        }
        Session.Friend = new(Session);
        return "welcome a friend";
    }
}

/// <summary>Starts matchmaking in the player's game and the friend's game, so that they can meet in a duel.</summary>
sealed class DuelWithFriendAction(MonkeySession session) : RandomAction(session)
{
    const float LongestDelay = 2;

    public override int Weight => CurrentScreen.IsFreeAtHome && Session.Friend is { IsFreeAtHome: true } ? 300 : 0;

    /// <summary>Starts matchmaking, like a click on the home page's start button.</summary>
    public static void StartMatchmaking() => LobbyController.Current!.Home!.Card.StartButton.Touch.Clicked!();

    public override string Do()
    {
        StartMatchmaking();
        Player.Run(Random.NextSingle() * LongestDelay);
        if (Session.Friend!.IsFreeAtHome)
            Session.Friend.StartMatchmaking();
        return "agree on a duel";
    }
}
