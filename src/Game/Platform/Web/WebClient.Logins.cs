using Engine;
using Swingvale;
using SwingvaleGame;

namespace Tamrik;

/// <summary>Logins with the account of this device, or with one of an outside service.</summary>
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

    public delegate void AuthResult(
        ErrorCode error, AuthCode code, AccountType accountType, TimeSpan blockRemainTime, long blockSuid);

    /// <summary>A player has logged in; the account is stored.</summary>
    public event Action LoggedIn = static () => { };

    /// <summary>Logs in as the guest of this device. A device without an account gets one, and keeps it.</summary>
    public void RequestAuth(AuthResult callback) => Ask(
        new AuthReq
        {
            AccountPass = Account.GetAccountId(),
            Duid = Device.Id,
            Market = Device.Market,
            Os = Device.Os,
            ClientVersion = string.Join('.', GameConfig.ClientVersion),
            DeviceInfo = Device.Info,
            GpKey = "",
        },
        exchange => TellLogin(exchange, callback));

    void TellLogin(ReqAndRes exchange, AuthResult callback)
    {
        var result = exchange.Res?.Result ?? Result.DeserializationFailed;
        var login = exchange.Answer<AuthRes>();
        if (login is null)
        {
            callback(ErrorOf(exchange), CodeOf(result, BlockType.None), AccountType.None, TimeSpan.Zero, 0);
            return;
        }
        if (result == Result.OK)
        {
            if (login.AccountPass is { Length: > 0 } pass)
                Account.SetAccountId(pass, Account.GameServiceAccountType);
            LoggedIn();
        }
        var error = result == Result.AuthenticationExpired ? ErrorCode.OTHER_DEVICE_LOGIN_ERROR : ErrorCode.SUCCESS;
        var isBlocked = result == Result.UserBlocked;
        callback(
            error, CodeOf(result, login.BlockType), login.AccountType,
            isBlocked ? login.BlockRemainTime : TimeSpan.Zero, isBlocked ? login.BlockedSuid : 0);
        if (result == Result.OK)
            StartAlive();
    }

    static AuthCode CodeOf(Result result, BlockType block) => result switch
    {
        Result.OK => AuthCode.SUCCESS,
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
