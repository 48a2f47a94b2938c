using Swingvale;

namespace SwingvaleGame;

/// <summary>The data about the device and the game in all login requests.</summary>
public interface ILoginReq
{
    MarketType Market { get; set; }
    OsType Os { get; set; }
    string? ClientVersion { get; set; }
    string? DeviceInfo { get; set; }

    /// <summary>An advertising ID. It is always empty.</summary>
    string? GpKey { get; set; }
}

/// <summary>The data in all login responses. For a blocked player, only the data about the block is set.</summary>
public interface ILoginRes
{
    /// <summary>A secret text with which this device logs in to the account again. The game calls it the account ID.</summary>
    string? AccountPass { get; set; }

    /// <summary>The player's ID on the servers.</summary>
    long Suid { get; set; }

    /// <summary>Identifies the session in every further request, and is also part of the session's encryption key.</summary>
    uint Hash { get; set; }
    long BlockedSuid { get; set; }
    BlockType BlockType { get; set; }

    /// <summary>The remaining time of the block. The maximum value stands for a permanent block.</summary>
    TimeSpan BlockRemainTime { get; set; }
}

/// <summary>The response to a login with an external account. The player may have to choose between two accounts first.</summary>
public interface IExternalLoginRes : ILoginRes
{
    AccountType LocalAccountType { get; set; }
    string? LocalAccountName { get; set; }

    /// <summary>The two accounts to choose from, as serialized <see cref="AuthInfos"/>, or null.</summary>
    byte[]? ExtraData { get; set; }
}
