using Swingvale;

/// <summary>The messages for rejections by a match server that can occur in all game modes.</summary>
static class MatchRejectionMessages
{
    public static SysMessageType GetMessage(Result reason) => reason switch
    {
        Result.AuthenticationFailed => SysMessageType.Network_AuthenticationFailed,
        Result.ChallengeEnded => SysMessageType.Challenge_Timechecking,
        _ => SysMessageType.Network_FailGameLobby,
    };
}
