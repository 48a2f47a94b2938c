using SwingvaleGame;

/// <summary>Requests the day's batters, and then the ranking and the price of the player's next run.</summary>
static class DailyChallengeLoader
{
    public static void Load(Action loaded, Action? failed = null, bool showIndicator = true)
    {
        Web.Request(new GameModeSelectInfoReq(), _ => RequestRanking(), failed, showIndicator);

        void RequestRanking() => Web.Request(new ChallengeInfoGetReq(), _ => loaded(), failed, showIndicator);
    }
}
