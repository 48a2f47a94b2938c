using SwingvaleGame;

/// <summary>The day of the challenge, its batters and ranks: asked for together, since midnight changes them all.</summary>
static class ChallengeNews
{
    public static void Ask(Action told, Action? failed = null, bool showIndicator = true)
    {
        Web.Request(new GameModeSelectInfoReq(), _ => AskForRanks(), failed, showIndicator);

        void AskForRanks() => Web.Request(new ChallengeInfoGetReq(), _ => told(), failed, showIndicator);
    }
}
