using Engine;

/// <summary>Bats for a few seconds. This is by far the most frequent action during a match.</summary>
sealed class BatAction(MonkeySession session) : RandomAction(session)
{
    const float Turn = 4, LongestHold = 2;

    InGameController? Play => Player.App.Scenes.Get<InGameController>();

    public override int Weight => Play is { Playing: true } ? 20_000 : 0;

    public override string Do()
    {
        var play = Play!;
        var batter = new TouchBattingBot(play, new(Random.NextSingle() * 0.2f - 0.1f, Random.NextSingle() * 0.2f - 0.1f));
        for (var left = Turn; (left > 0 || (batter.IsHolding && left > -LongestHold)) && play.Alive(); left -= TestGame.Frame)
        {
            batter.Act();
            Player.Run(TestGame.Frame);
        }
        batter.Release(); // lifts the finger, because other actions use the same one
        // If the batter had no ball to swing at, an open dialog may have stopped the match. Random clicks can close the dialog.
        return batter.Swings > 0 ? "bat" : new ClickAction(Session).Do();
    }
}

sealed class LoseConnectionAction(MonkeySession session) : RandomAction(session)
{
    /// <summary>Maximum time until the server notices the lost connection, in milliseconds of real time.</summary>
    const int MaxNoticeMilliseconds = 20_000;

    public override int Weight => NetworkIdleWaiter.OfMatch is null ? 0 : 300;

    public override string Do()
    {
        Session.NoteSimulatedFault();
        var connection = NetworkIdleWaiter.OfMatch!;
        connection.Close();
        // Wait until the server notices the lost connection, so that the same seed always plays the same game.
        SpinWait.SpinUntil(() => Player.Servers.HasNoMessagesInTransit(connection), MaxNoticeMilliseconds);
        return "lose the connection";
    }
}
