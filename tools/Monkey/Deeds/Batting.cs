using Engine;

/// <summary>In a match there is little else to do.</summary>
sealed class Batting(Sitting sitting) : Deed(sitting)
{
    const float Turn = 4, LongestHold = 2;

    InGameController? Play => Player.App.Scenes.Get<InGameController>();

    public override int Weight => Play is { Playing: true } ? 20_000 : 0;

    public override string Do()
    {
        var play = Play!;
        var batter = new ScriptedBatter(play, new(Chance.NextSingle() * 0.2f - 0.1f, Chance.NextSingle() * 0.2f - 0.1f));
        for (var left = Turn; (left > 0 || (batter.IsHolding && left > -LongestHold)) && play.Alive(); left -= TestGame.Frame)
        {
            batter.Act();
            Player.Run(TestGame.Frame);
        }
        batter.LetGo(); // the hand is needed for other things
        return batter.Swings > 0 ? "bat" : new OneClick(Sitting).Do(); // play may wait for a word to be closed
    }
}

sealed class LostLine(Sitting sitting) : Deed(sitting)
{
    /// <summary>Milliseconds of real time.</summary>
    const int LongestNotice = 20_000;

    public override int Weight => ServerLines.OfMatch is null ? 0 : 300;

    public override string Do()
    {
        Sitting.Trouble();
        var line = ServerLines.OfMatch!;
        line.Close();
        // They keep the player's place from the moment on in which they notice it: that must be the same in each game.
        SpinWait.SpinUntil(() => Player.Servers.IsSettledWith(line), LongestNotice);
        return "lose the connection";
    }
}
