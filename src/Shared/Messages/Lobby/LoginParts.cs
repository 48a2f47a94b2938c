using Swingvale;

namespace SwingvaleGame;

/// <summary>What every login tells of the device.</summary>
public interface ILoginReq
{
    MarketType Market { get; set; }
    OsType Os { get; set; }
    string? ClientVersion { get; set; }
    string? DeviceInfo { get; set; }

    /// <summary>An id for advertising: there is none.</summary>
    string? GpKey { get; set; }
}

/// <summary>What every login answers. A blocked player learns only about the block.</summary>
public interface ILoginRes
{
    /// <summary>Opens the account from now on.</summary>
    string? AccountPass { get; set; }

    /// <summary>The player's id on the servers.</summary>
    long Suid { get; set; }

    /// <summary>Goes before every later request, and into the session's key.</summary>
    uint Hash { get; set; }
    long BlockedSuid { get; set; }
    BlockType BlockType { get; set; }

    /// <summary>The longest possible time for good.</summary>
    TimeSpan BlockRemainTime { get; set; }
}

/// <summary>What every login with another service's account answers. The player may have to choose first.</summary>
public interface ISignInRes : ILoginRes
{
    AccountType LocalAccountType { get; set; }
    string? LocalAccountName { get; set; }

    /// <summary>The two accounts to choose from, as <see cref="AuthInfos"/>.</summary>
    byte[]? ExtraData { get; set; }
}
