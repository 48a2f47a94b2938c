using SwingvaleGame;

/// <summary>The day of the challenge, its batters and ranks: asked for together, since midnight changes them all.</summary>
static class ChallengeNews
{
    public static void Ask(Action told, Action? failed = null, bool showIndicator = true)
    {
        var web = SwingvaleWebClient.Instance;
        web.Request(new GameModeSelectInfoReq(), modes =>
        {
            InGameManager.Instance.SetModes(modes);
            web.Request(new ChallengeInfoGetReq(), day =>
            {
                InGameManager.Instance.ChallengeInfoGetRes = day;
                told();
            }, failed, showIndicator);
        }, failed, showIndicator);
    }
}
