using Server;
using Swingvale;
using SwingvaleTable;
using SwingvaleTournament;

/// <summary>A server for cups, which are tournaments of eight players. Contains methods to play them.</summary>
sealed class CupFixture : MatchFixture<Protocol>
{
    int lastScore;

    public CupFixture(int seed = 1) => Server = new CupServer(Content(seed), FakeAccounts);

    public override MatchServer<Protocol> Server { get; }

    public static BaseballStadium Park => GameFiles.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Tournament)[0];

    public TestMatchClient<Protocol> Join(long suid)
    {
        var player = Join(
            suid,
            new AuthQ { AccountPass = FakeResultService.Pass, Suid = suid, TournamentType = TournamentType.Ace, Round = 1 });
        Await<AuthA>(player);
        return player;
    }

    /// <summary>Waits for the player's next match in the cup and starts it.</summary>
    public BattleStart Start(TestMatchClient<Protocol> player)
    {
        player.Clear(); // removes the messages of the previous match
        player.Send(new BattleReady());
        var start = Await<BattleStart>(player);
        player.Send(new LoadingEndQ());
        Await<LoadingEndAll>(player);
        player.Send(new GameStartQ());
        Await<GameStartAll>(player);
        return start;
    }

    public void Score(TestMatchClient<Protocol> player, int points)
    {
        Bat(player, points, lastScore++);
        AdvanceTime(0.1);
    }

    public void Win(TestMatchClient<Protocol> player)
    {
        Start(player);
        FinishAsWinner(player);
    }

    public void FinishAsWinner(TestMatchClient<Protocol> player)
    {
        while (!player.Messages.OfType<GameEndAll>().Any())
            Score(player, 8000);
        Assert.Equal(player.PlayerId, End(player));
    }

    /// <summary>Plays a match that ends in a draw. The player only wins back the points that the opponent has taken.</summary>
    public void PlayToDraw(TestMatchClient<Protocol> player)
    {
        var end = Clock.GetUtcNow().AddSeconds(106);
        while (Clock.GetUtcNow() < end || ScoreOf(player) != Park.GoalScore)
            Score(player, Park.GoalScore - ScoreOf(player));
    }

    static int ScoreOf(TestMatchClient<Protocol> player) =>
        player.Messages.OfType<ScoreResultA>().LastOrDefault()?.UserScores!
            .Single(user => user.PlayerId == player.PlayerId).Score ?? Park.GoalScore;

    /// <summary>Ends the match and returns the ID of its winner, or -1 after a draw.</summary>
    public int End(TestMatchClient<Protocol> player)
    {
        player.Send(new GameEndQ());
        Await<GameEndAll>(player, atMost: 1);
        player.Send(new GameResultQ());
        return Await<GameResultA>(player).WinnerId;
    }
}
