using SwingvaleGame;

/// <summary>Requests the data of the daily challenge from the server.</summary>
static class DailyChallengeLoader
{
    public static void Load(Action loaded, Action? failed = null, bool showIndicator = true)
    {
        Web.Request(new GameModeSelectInfoReq(), _ => RequestRanking(), failed, showIndicator);

        void RequestRanking() => Web.Request(new ChallengeInfoGetReq(), _ => loaded(), failed, showIndicator);
    }
}
