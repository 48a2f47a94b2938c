using MessagePack;
using Swingvale;

namespace SwingvaleGame;

/// <summary>Logs in with the account that is stored on this device, or creates a new account.</summary>
[MessagePackObject]
public class AuthReq() : Protocol(ProtocolId.Auth), IRequest<AuthRes>, ILoginReq
{
    /// <summary>The prefix of the device ID if this game runs the servers. Games that join a friend don't send it.</summary>
    public const string HostPrefix = "host/";

    [Key(1)] public string? AccountPass { get; set; } // stored account ID, or EncryptionKeys.NewAccount to create an account
    [Key(2)] public string? Duid { get; set; } // device ID
    [Key(3)] public string? Nickname { get; set; }
    [Key(4)] public MarketType Market { get; set; }
    [Key(5)] public OsType Os { get; set; }
    [Key(6)] public string? ClientVersion { get; set; }
    [Key(7)] public string? DeviceInfo { get; set; }
    [Key(8)] public string? GpKey { get; set; }
}

[MessagePackObject]
public class AuthRes() : ProtocolRes(ProtocolId.Auth), ILoginRes
{
    [Key(2)] public string? AccountPass { get; set; }
    [Key(3)] public long Suid { get; set; }
    [Key(4)] public uint Hash { get; set; }
    [Key(5)] public AccountType AccountType { get; set; } // None for a guest account
    [Key(6)] public long BlockedSuid { get; set; }
    [Key(7)] public BlockType BlockType { get; set; }
    [Key(8)] public TimeSpan BlockRemainTime { get; set; }
}

[MessagePackObject]
public class AuthAppleReq() : Protocol(ProtocolId.AuthApple), IRequest<AuthAppleRes>, ILoginReq
{
    [Key(1)] public string? AccountPass { get; set; }
    [Key(2)] public LinkOption Link { get; set; }
    [Key(3)] public string? PlayerId { get; set; }
    [Key(4)] public string? PlayerAlias { get; set; }
    [Key(5)] public GameCenterSignature? Signature { get; set; }
    [Key(6)] public string? Name { get; set; }
    [Key(7)] public MarketType Market { get; set; }
    [Key(8)] public OsType Os { get; set; }
    [Key(9)] public string? ClientVersion { get; set; }
    [Key(10)] public string? DeviceInfo { get; set; }
    [Key(11)] public string? GpKey { get; set; }
}

[MessagePackObject]
public class AuthAppleRes() : ProtocolRes(ProtocolId.AuthApple), IExternalLoginRes
{
    [Key(2)] public string? AccountPass { get; set; }
    [Key(3)] public long Suid { get; set; }
    [Key(4)] public uint Hash { get; set; }
    [Key(5)] public AccountType LocalAccountType { get; set; }
    [Key(6)] public string? LocalAccountId { get; set; }
    [Key(7)] public string? LocalAccountName { get; set; }
    [Key(8)] public byte[]? ExtraData { get; set; }
    [Key(9)] public long BlockedSuid { get; set; }
    [Key(10)] public BlockType BlockType { get; set; }
    [Key(11)] public TimeSpan BlockRemainTime { get; set; }
}

[MessagePackObject]
public class AuthGoogleReq() : Protocol(ProtocolId.AuthGoogle), IRequest<AuthGoogleRes>, ILoginReq
{
    [Key(1)] public string? AccountPass { get; set; }
    [Key(2)] public LinkOption Link { get; set; }
    [Key(3)] public string? AuthCode { get; set; }
    [Key(4)] public string? Name { get; set; }
    [Key(5)] public MarketType Market { get; set; }
    [Key(6)] public OsType Os { get; set; }
    [Key(7)] public string? ClientVersion { get; set; }
    [Key(8)] public string? DeviceInfo { get; set; }
    [Key(9)] public string? GpKey { get; set; }
}

[MessagePackObject]
public class AuthGoogleRes() : ProtocolRes(ProtocolId.AuthGoogle), IExternalLoginRes
{
    [Key(2)] public string? AccountPass { get; set; }
    [Key(3)] public long Suid { get; set; }
    [Key(4)] public uint Hash { get; set; }
    [Key(5)] public AccountType LocalAccountType { get; set; }
    [Key(6)] public string? LocalAccountId { get; set; }
    [Key(7)] public string? LocalAccountName { get; set; }
    [Key(8)] public byte[]? ExtraData { get; set; }
    [Key(9)] public long BlockedSuid { get; set; }
    [Key(10)] public BlockType BlockType { get; set; }
    [Key(11)] public TimeSpan BlockRemainTime { get; set; }
}

[MessagePackObject]
public class AuthFacebookReq() : Protocol(ProtocolId.AuthFacebook), IRequest<AuthFacebookRes>, ILoginReq
{
    [Key(1)] public string? AccountPass { get; set; }
    [Key(2)] public LinkOption Link { get; set; }
    [Key(3)] public long UserId { get; set; }
    [Key(4)] public string? AccessToken { get; set; }
    [Key(5)] public string? Name { get; set; }
    [Key(6)] public MarketType Market { get; set; }
    [Key(7)] public OsType Os { get; set; }
    [Key(8)] public string? ClientVersion { get; set; }
    [Key(9)] public string? DeviceInfo { get; set; }
    [Key(10)] public string? GpKey { get; set; }
}

[MessagePackObject]
public class AuthFacebookRes() : ProtocolRes(ProtocolId.AuthFacebook), IExternalLoginRes
{
    [Key(2)] public string? AccountPass { get; set; }
    [Key(3)] public long Suid { get; set; }
    [Key(4)] public uint Hash { get; set; }
    [Key(5)] public AccountType LocalAccountType { get; set; }
    [Key(6)] public string? LocalAccountId { get; set; }
    [Key(7)] public string? LocalAccountName { get; set; }
    [Key(8)] public byte[]? ExtraData { get; set; }
    [Key(9)] public long BlockedSuid { get; set; }
    [Key(10)] public BlockType BlockType { get; set; }
    [Key(11)] public TimeSpan BlockRemainTime { get; set; }
}

[MessagePackObject]
public class AuthSteamReq() : Protocol(ProtocolId.AuthSteam), IRequest<AuthSteamRes>, ILoginReq
{
    [Key(1)] public string? AccountPass { get; set; }
    [Key(2)] public LinkOption Link { get; set; }
    [Key(3)] public ulong SteamId { get; set; }
    [Key(4)] public byte[]? SessionTicket { get; set; }
    [Key(5)] public string? Name { get; set; }
    [Key(6)] public MarketType Market { get; set; }
    [Key(7)] public OsType Os { get; set; }
    [Key(8)] public string? ClientVersion { get; set; }
    [Key(9)] public string? DeviceInfo { get; set; }
    [Key(10)] public string? GpKey { get; set; }
}

[MessagePackObject]
public class AuthSteamRes() : ProtocolRes(ProtocolId.AuthSteam), IExternalLoginRes
{
    [Key(2)] public string? AccountPass { get; set; }
    [Key(3)] public long Suid { get; set; }
    [Key(4)] public uint Hash { get; set; }
    [Key(5)] public AccountType LocalAccountType { get; set; }
    [Key(6)] public string? LocalAccountId { get; set; }
    [Key(7)] public string? LocalAccountName { get; set; }
    [Key(8)] public byte[]? ExtraData { get; set; }
    [Key(9)] public long BlockedSuid { get; set; }
    [Key(10)] public BlockType BlockType { get; set; }
    [Key(11)] public TimeSpan BlockRemainTime { get; set; }
}

[MessagePackObject]
public class GameCenterSignature
{
    [Key(0)] public string? PublicKeyUrl { get; set; }
    [Key(1)] public string? Signature { get; set; }
    [Key(2)] public long Timestamp { get; set; }
    [Key(3)] public string? Salt { get; set; }
}
