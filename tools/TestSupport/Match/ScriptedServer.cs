using Engine;

/// <summary>A simulated match server that answers the game in the next frame. The match ends after a number of turns.</summary>
public sealed class ScriptedServer(InGameController controller) : ITcpClient
{
    static readonly TimeSpan gameTime = TimeSpan.FromMinutes(2);

    int turns;

    public int LastTurn { get; set; } = 12;

    /// <summary>Number of copies of each answer, sent in the next frame. The special value 0 sends one immediately.</summary>
    public int Copies { get; set; } = 1;

    /// <summary>Returns the ID of the skill that an opponent uses in a turn, or 0 for none.</summary>
    public Func<int, int> SkillOf { get; set; } = static _ => 0;

    /// <summary>Whether to start no turns, so that a test can throw its own pitches.</summary>
    public bool HoldsTurns { get; set; }

    /// <summary>Whether the opponents are still loading or playing. The server then neither starts nor ends the match.</summary>
    public bool OthersAreLate { get; set; }

    public bool IsLost { get; set; }

    public List<string> ReceivedMessages { get; } = [];

    public List<HittingBallParameter> Hits { get; } = [];

    public List<int> Scores { get; } = [];

    public int TurnStarts { get; private set; }

    public int Pitches => ReceivedMessages.Count(report => report == nameof(SendPitchingStartQ));

    public void SendLoadingEndQ()
    {
        turns = 0;
        if (OthersAreLate)
            return;
        Answer(nameof(SendLoadingEndQ), controller.OnLoadingEndAll);
    }

    public void SendGameStartQ()
    {
        Match.PvpTime = gameTime;
        Answer(nameof(SendGameStartQ), () => controller.OnGameStartAll([]));
    }

    public void SendTurnStartQ()
    {
        TurnStarts++;
        if (HoldsTurns)
            controller.Receive(AwaitedServerResponse.TurnStart);
        else
            Answer(nameof(SendTurnStartQ), () => controller.OnTurnStartA(SkillOf(turns), ballId: 0));
    }

    public void SendTurnEndQ()
    {
        turns++;
        Answer(nameof(SendTurnEndQ), () => controller.OnTurnEndA(isContinue: turns < LastTurn, gameTime));
    }

    public void SendScoreResult(ScoreResult score)
    {
        Scores.Add(score.AddScore);
        Count(score.AddScore);
        Answer(nameof(SendScoreResult), controller.OnScoreA);
    }

    public void SendGameEndQ()
    {
        if (!OthersAreLate)
            Answer(nameof(SendGameEndQ), () => controller.OnGameEndAll(winner: 1));
    }

    public void SendGameResultQ() => Answer(nameof(SendGameResultQ), () => controller.Ending.OnGameResultA(static () => { }));

    public void SendPitchingStartQ(int ballType, int ballSpeed, PitchingArrive arrive, List<int> effectEnumIds) =>
        ReceivedMessages.Add(nameof(SendPitchingStartQ));

    public void SendHittingBallDataQ(HittingBallParameter parameter, int effectCacheId)
    {
        ReceivedMessages.Add(nameof(SendHittingBallDataQ));
        Hits.Add(parameter with { });
    }

    public void SendHittingStartQ(int state) => ReceivedMessages.Add(nameof(SendHittingStartQ));

    public void SendHitJudgeQ() => ReceivedMessages.Add(nameof(SendHitJudgeQ));

    public void SendSkillObjCrashQ(int objectId) => ReceivedMessages.Add(nameof(SendSkillObjCrashQ));

    public void SendGameOutQ() { }

    public void SendGameRetryQ() { }

    public void SendEmoticon(int emoticonId) { }

    public bool Reconnect() => !(IsLost = false);

    public bool GetDisconnect() => IsLost;

    public void SendReconnect() => Answer(nameof(SendReconnect), () => controller.OnReconnectA(isAccepted: true));

    /// <summary>Adds points to the player's score and takes them from the opponents'.</summary>
    static void Count(int points)
    {
        var match = Match;
        var rivals = Array.FindAll(match.UserInfos, static rival => rival.IsOpponentExist);
        match.MyInfo.Score += points;
        foreach (var rival in rivals)
            rival.Score -= points / rivals.Length;
        match.SetUserRank(reset: false);
    }

    void Answer(string report, Action answer)
    {
        ReceivedMessages.Add(report);
        if (Copies == 0)
            answer();
        for (var i = 0; i < Copies; i++)
            App.Current.Post(answer);
    }
}
