using Swingvale;

/// <summary>Why a match server doesn't let a player in, for the reasons that all modes have.</summary>
static class Refusals
{
    public static SysMessageType WordsFor(Result reason) => reason switch
    {
        Result.AuthenticationFailed => SysMessageType.Network_AuthenticationFailed,
        Result.ChallengeEnded => SysMessageType.Challenge_Timechecking,
        _ => SysMessageType.Network_FailGameLobby,
    };
}
