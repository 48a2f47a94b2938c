using Swingvale;

/// <summary>The messages for rejections by a match server, unless a game mode has a message of its own.</summary>
static class MatchRejectionMessages
{
    public static SysMessageType GetMessage(Result reason) => reason switch
    {
        Result.AuthenticationFailed => SysMessageType.Network_AuthenticationFailed,
        Result.ChallengeEnded => SysMessageType.Challenge_Timechecking,
        _ => SysMessageType.Network_FailGameLobby,
    };
}
