/// <summary>A match server that answers every report in the next frame, for as many turns as a match shall have.</summary>
public sealed class ScriptedServer(Rehearsal match) : ITcpClient
{
    static readonly TimeSpan gameTime = TimeSpan.FromMinutes(2);

    int turns;

    public int LastTurn { get; set; } = 12;

    /// <summary>How often each answer comes, as after a resend; 0 answers once, before the report returns.</summary>
    public int Copies { get; set; } = 1;

    /// <summary>Lets no turn begin, so that a test can throw its own pitches.</summary>
    public bool HoldsTurns { get; set; }

    public bool IsLost { get; set; }

    /// <summary>What was reported, in its order.</summary>
    public List<string> Reports { get; } = [];

    public List<HittingBallParameter> Hits { get; } = [];

    public List<int> Scores { get; } = [];

    public int TurnStarts { get; private set; }

    public int Pitches => Reports.Count(report => report == nameof(SendPitchingStartQ));

    InGameController Controller => match.Controller;

    public void SendLoadingEndQ()
    {
        turns = 0;
        Answer(nameof(SendLoadingEndQ), () =>
        {
            Controller.Receive(Awaited.LoadingEnd);
            Controller.AllUserLoading = true;
        });
    }

    public void SendGameStartQ()
    {
        InGameManager.Instance.PvpTime = gameTime;
        Answer(nameof(SendGameStartQ), Controller.OnGameStartAll);
    }

    public void SendTurnStartQ()
    {
        TurnStarts++;
        if (HoldsTurns)
            Controller.Receive(Awaited.TurnStart);
        else
            Answer(nameof(SendTurnStartQ), () => Controller.OnTurnStartA(instantSkill: 0, ballId: 0));
    }

    public void SendTurnEndQ()
    {
        turns++;
        Answer(nameof(SendTurnEndQ), () => Controller.OnTurnEndA(isContinue: turns < LastTurn, gameTime));
    }

    public void SendScoreResult(ScoreResult score)
    {
        Scores.Add(score.AddScore);
        Answer(nameof(SendScoreResult), Controller.OnScoreA);
    }

    public void SendGameEndQ() => Answer(nameof(SendGameEndQ), () => Controller.OnGameEndAll(winner: 1));

    public void SendGameResultQ() => Answer(nameof(SendGameResultQ), Controller.OnGameResultA);

    public void SendPitchingStartQ(int ballType, int ballSpeed, PitchingArrive arrive, List<int> effectEnumIds) =>
        Reports.Add(nameof(SendPitchingStartQ));

    public void SendHittingBallDataQ(HittingBallParameter parameter, int effectCacheId)
    {
        Reports.Add(nameof(SendHittingBallDataQ));
        Hits.Add(parameter with { });
    }

    public void SendHittingStartQ(int state) => Reports.Add(nameof(SendHittingStartQ));

    public void SendHitJudgeQ() => Reports.Add(nameof(SendHitJudgeQ));

    public void SendSkillObjCrashQ(int objectId) => Reports.Add(nameof(SendSkillObjCrashQ));

    public void SendGameOutQ() { }

    public void SendGameRetryQ() { }

    public void SendEmoticon(int emoticonId) { }

    public bool Reconnect() => !(IsLost = false);

    public bool GetDisconnect() => IsLost;

    public void SendReconnect() => Answer(nameof(SendReconnect), () => Controller.OnReconnectA(isAccepted: true));

    void Answer(string report, Action answer)
    {
        Reports.Add(report);
        if (Copies == 0)
            answer();
        for (var i = 0; i < Copies; i++)
            match.App.Post(answer);
    }
}
