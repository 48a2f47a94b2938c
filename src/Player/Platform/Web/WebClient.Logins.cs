using Engine;
using Swingvale;
using SwingvaleGame;

namespace Tamrik;

/// <summary>Sends the requests that log the player in, with the account of this device or with a sign-in service.</summary>
public sealed partial class WebClient
{
    public enum AuthCode
    {
        SUCCESS = 0,
        NEED_TO_LINK = 1,
        NEED_TO_SELECT = 2,
        NEED_TO_LOGOUT = 3,
        NEED_TO_LOGOUT_CLEAR = 4,
        FAILED = 5,
        FAILED_AuthExpired = 6,
        FAILED_CreationFailed = 7,
        FAILED_NotExist = 8,
        FAILED_Blocked = 9,
        FAILED_Blocked_UnauthorizedPrograms = 10,
        FAILED_Blocked_MisusingSystemErrorsAndBugs = 11,
        FAILED_Blocked_Abusing = 12,
        FAILED_Blocked_InvalidPurchase = 13,
        FAILED_Blocked_InappropriateBehavior = 14,
        Cancel = 16,
    }

    /// <summary>The result of a login. A login that gets no response counts as failed.</summary>
    public readonly record struct AuthResult(AuthCode Code)
    {
        /// <summary>The ID with which this device can log in from now on, or an empty string if it isn't logged in.</summary>
        public required string AccountId { get; init; }

        /// <summary>The sign-in service of this device's account. <c>None</c> if there is none or it isn't known.</summary>
        public required AccountType LocalAccountType { get; init; }
        public required string LocalAccountName { get; init; }

        /// <summary>The accounts from which the player must choose, as serialised <see cref="AuthInfos"/>, or null.</summary>
        public required byte[]? AccountInfo { get; init; }
        public required TimeSpan BlockRemainTime { get; init; }
        public required long BlockSuid { get; init; }
    }

    public event Action LoggedIn = static () => { };

    /// <summary>Logs in with the account of this device. If there is none, the server creates one.</summary>
    public void RequestAuth(Action<AuthResult> callback) => LogIn(
        new AuthReq
        {
            AccountPass = Account.GetAccountId(),
            Duid = (App.Current.Service<PlayerHostedServers>().IsFriendsGame ? "" : AuthReq.HostPrefix) + DeviceInfo.Id,
        },
        exchange => ReportResult(exchange, result =>
        {
            if (result.AccountId.Length > 0)
                Account.SetAccountId(result.AccountId, Account.GameServiceAccountType);
            callback(result);
        }));

    /// <summary>Logs in with the player's account at the game service.</summary>
    /// <param name="token">Proves the player's identity to the server.</param>
    /// <param name="accountId">The ID of this device's account, to which the game service can be linked.</param>
    public void RequestAuthGoogle(
        string token, string accountId, string name, LinkOption linkOption, Action<AuthResult> callback) => LogIn(
        new AuthGoogleReq
        {
            AccountPass = accountId,
            Link = linkOption,
            AuthCode = token,
            Name = name,
        },
        exchange => ReportResult(exchange, callback));

    /// <summary>Logs in with the player's account at a social network.</summary>
    public void RequestFacebookAuth(
        long fbid, string token, string accountId, string name, LinkOption linkOption, Action<AuthResult> callback) => LogIn(
        new AuthFacebookReq
        {
            AccountPass = accountId,
            Link = linkOption,
            UserId = fbid,
            AccessToken = token,
            Name = name,
        },
        exchange => ReportResult(exchange, callback));

    /// <summary>Logs in with the player's account at a game service for phones. The desktop game doesn't offer this.</summary>
    /// <param name="signature">Proves the player's identity to the server.</param>
    public void RequestAuthApple(
        string playerId, string playerAlias, GameCenterSignature signature, string accountId, LinkOption linkOption,
        Action<AuthResult> callback) => LogIn(
        new AuthAppleReq
        {
            AccountPass = accountId,
            Link = linkOption,
            PlayerId = playerId,
            PlayerAlias = playerAlias,
            Signature = signature,
            Name = playerAlias,
        },
        exchange => ReportResult(exchange, callback));

    /// <summary>Logs in with the player's account at an online store for games.</summary>
    /// <param name="sessionTicket">Proves the player's identity to the server.</param>
    public void RequestSteamAuth(
        ulong steamId, byte[] sessionTicket, string accountId, string name, LinkOption linkOption,
        Action<AuthResult> callback) => LogIn(
        new AuthSteamReq
        {
            AccountPass = accountId,
            Link = linkOption,
            SteamId = steamId,
            SessionTicket = sessionTicket,
            Name = name,
        },
        exchange => ReportResult(exchange, callback));

    void LogIn<T>(T request, Action<ReqAndRes> answered) where T : Protocol, ILoginReq
    {
        (request.Market, request.Os, request.DeviceInfo, request.GpKey) = (DeviceInfo.Market, DeviceInfo.Os, DeviceInfo.Info, "");
        request.ClientVersion = string.Join('.', GameConfig.ClientVersion);
        Ask(request, answered);
    }

    void ReportResult(ReqAndRes exchange, Action<AuthResult> callback)
    {
        var result = exchange.Res?.Result ?? Result.DeserializationFailed;
        var login = exchange.Res as ILoginRes;
        var signIn = exchange.Res as IExternalLoginRes;
        if (result == Result.OK)
            LoggedIn();
        callback(new(CodeOf(result, login?.BlockType ?? BlockType.None))
        {
            AccountId = login?.AccountPass ?? "",
            LocalAccountType = signIn?.LocalAccountType ?? exchange.Answer<AuthRes>()?.AccountType ?? AccountType.None,
            LocalAccountName = signIn?.LocalAccountName ?? "",
            AccountInfo = signIn?.ExtraData,
            BlockRemainTime = login?.BlockRemainTime ?? TimeSpan.Zero,
            BlockSuid = login?.BlockedSuid ?? 0,
        });
        if (result == Result.OK)
            StartAlive();
    }

    static AuthCode CodeOf(Result result, BlockType block) => result switch
    {
        Result.OK => AuthCode.SUCCESS,
        Result.AuthenticationNeedToLink => AuthCode.NEED_TO_LINK,
        Result.AuthenticationNeedToSelect => AuthCode.NEED_TO_SELECT,
        Result.AuthenticationNeedToLogout => AuthCode.NEED_TO_LOGOUT,
        Result.AuthenticationNeedToLogoutAndClear => AuthCode.NEED_TO_LOGOUT_CLEAR,
        Result.AuthenticationExpired => AuthCode.FAILED_AuthExpired,
        Result.UserCreationFailed => AuthCode.FAILED_CreationFailed,
        Result.UserNotExist => AuthCode.FAILED_NotExist,
        Result.UserBlocked => block switch
        {
            BlockType.UnauthorizedProgram => AuthCode.FAILED_Blocked_UnauthorizedPrograms,
            BlockType.MisusingBug => AuthCode.FAILED_Blocked_MisusingSystemErrorsAndBugs,
            BlockType.Abusing => AuthCode.FAILED_Blocked_Abusing,
            BlockType.InvalidPurchase => AuthCode.FAILED_Blocked_InvalidPurchase,
            BlockType.BadManner => AuthCode.FAILED_Blocked_InappropriateBehavior,
            _ => AuthCode.FAILED_Blocked,
        },
        _ => AuthCode.FAILED,
    };
}
