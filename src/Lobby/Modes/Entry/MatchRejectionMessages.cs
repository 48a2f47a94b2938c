using Swingvale;

/// <summary>The messages to show when a match server rejects the player.</summary>
static class MatchRejectionMessages
{
    public static SysMessageType GetMessage(Result reason) => reason switch
    {
        Result.AuthenticationFailed => SysMessageType.Network_AuthenticationFailed,
        Result.ChallengeEnded => SysMessageType.Challenge_Timechecking,
        _ => SysMessageType.Network_FailGameLobby,
    };
}
