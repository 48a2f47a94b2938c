using Swingvale;

static class MatchRejectionMessages
{
    public static SysMessageType GetMessage(Result reason) => reason switch
    {
        Result.AuthenticationFailed => SysMessageType.Network_AuthenticationFailed,
        Result.ChallengeEnded => SysMessageType.Challenge_Timechecking,
        _ => SysMessageType.Network_FailGameLobby,
    };
}
