/// <summary>
/// What batting play asks of the server that the current match runs on. Nothing here waits or reports failure:
/// a message on a lost connection is dropped, and play sends those that need an answer again.
/// </summary>
public interface ITcpClient
{
    void SendLoadingEndQ();

    /// <param name="state">Name hash of the swing's animation state.</param>
    void SendHittingStartQ(int state);

    void SendPitchingStartQ(int ballType, int ballSpeed, PitchingArrive arrive, List<int> effectEnumIds);

    void SendTurnEndQ();

    void SendGameOutQ();

    /// <summary>The pitch went by, or the swing missed it.</summary>
    void SendHitJudgeQ();

    void SendHittingBallDataQ(HittingBallParameter parameter, int effectCacheId);

    void SendGameResultQ();

    void SendGameRetryQ();

    void SendGameStartQ();

    void SendSkillObjCrashQ(int objectId);

    void SendTurnStartQ();

    void SendScoreResult(ScoreResult score);

    /// <param name="emoticonId">0 to 3.</param>
    void SendEmoticon(int emoticonId);

    void SendGameEndQ();

    /// <summary>Begins to connect to the same server once more, unless a connection stands or is on its way.</summary>
    /// <returns>Whether one stands.</returns>
    bool Reconnect();

    /// <summary>Whether the connection is lost or being closed.</summary>
    bool GetDisconnect();

    /// <summary>Asks the server to let this player back into the running match.</summary>
    void SendReconnect();
}
