/// <summary>
/// The messages that the gameplay sends to the server of the current match. The methods don't block and don't report errors. If
/// the connection is lost, messages are dropped, and the gameplay repeats those that need an answer.
/// </summary>
public interface ITcpClient
{
    void SendLoadingEndQ();

    /// <param name="state">The hash of the swing animation's name.</param>
    void SendHittingStartQ(int state);

    void SendPitchingStartQ(int ballType, int ballSpeed, PitchingArrive arrive, List<int> effectEnumIds);

    void SendTurnEndQ();

    void SendGameOutQ();

    /// <summary>Reports that the batter missed the pitch or didn't swing.</summary>
    void SendHitJudgeQ();

    void SendHittingBallDataQ(HittingBallParameter parameter, int effectCacheId);

    void SendGameResultQ();

    void SendGameRetryQ();

    void SendGameStartQ();

    void SendSkillObjCrashQ(int objectId);

    void SendTurnStartQ();

    void SendScoreResult(ScoreResult score);

    /// <param name="emoticonId">The emoticon, from 0 to 3.</param>
    void SendEmoticon(int emoticonId);

    void SendGameEndQ();

    /// <summary>Starts to reconnect to the same server after the connection was lost. Call this until it returns true.</summary>
    /// <returns>True if the game is connected again. False while it is still connecting.</returns>
    bool Reconnect();

    /// <summary>Returns whether the game is disconnected or disconnecting. Returns false while it connects.</summary>
    bool GetDisconnect();

    /// <summary>Requests to rejoin the current match.</summary>
    void SendReconnect();
}
