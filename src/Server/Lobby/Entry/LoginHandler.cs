using System.Security.Cryptography;
using G.Util;
using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>Handles logins and the other requests that don't need a login.</summary>
/// <param name="localPlayers">The players who can sign in on this computer. If null, only guest accounts are possible.</param>
sealed class LoginHandler(
    LobbyServices services, AccountStore store, PlayerSessions sessions, MatchServers matches,
    AccountCreationLimiter creationLimiter, LocalProfileList? localPlayers)
{
    const int PassLength = 16;

    /// <summary>The account ID of the player whose game runs these servers, or 0 before their login.</summary>
    long hostId;

    public SupportedVersions Release { get; set; } = new(
        services.Settings.Versions.Client, services.Settings.Versions.Client, "");

    /// <param name="ticks">The timestamp that identifies the request.</param>
    public ProtocolRes Answer(Protocol request, long ticks) => request switch
    {
        HandshakeReq handshake => AnswerHandshake(handshake),
        AuthReq login => LogIn(login, ticks),
        AuthGoogleReq login => SignIn<AuthGoogleRes>(
            AccountType.GooglePlay, localPlayers?.VerifySignInCode(login.AuthCode), login.AccountPass, login.Link, ticks),
        AuthFacebookReq login => SignIn<AuthFacebookRes>(
            AccountType.Facebook, localPlayers?.VerifySignInCode(login.AccessToken), login.AccountPass, login.Link, ticks),
        AuthAppleReq => new AuthAppleRes { Result = Result.AuthenticationFailed },
        AuthSteamReq => new AuthSteamRes { Result = Result.AuthenticationFailed },
        KeyCountReq => new KeyCountRes(), // these servers don't collect statistics, so the response is empty
        _ => RequestRouter.Refuse(Result.UnknownProtocol),
    };

    public void Block(long suid, BlockType reason, TimeSpan? time) =>
        store.Change(suid, account => account.Block = new(reason, services.Clock.GetUtcNow() + time));

    /// <summary>
    /// Creates a new secret login ID for the last guest account that was used on this computer, or returns null if there is none.
    /// The game needs it if its settings, which contain the old login ID, were lost or not copied to a new computer.
    /// </summary>
    public string? ReplaceLostPass()
    {
        if (store.FindLocalPlayer() is not { } player)
            return null;
        var pass = CreatePass();
        store.AddPass(player, pass);
        return pass;
    }

    static string CreatePass() => Base62.ToBase62(RandomNumberGenerator.GetBytes(PassLength));

    HandshakeRes AnswerHandshake(HandshakeReq handshake)
    {
        var key = sessions.LoginKeys.HandshakeKey;
        var client = handshake.ClientVersion ?? [];
        return new()
        {
            ProtocolVersionOK = services.Settings.Versions.Protocol.SequenceEqual(handshake.ProtocolVersion ?? []),
            ProtocolVersion = services.Settings.Versions.Protocol,
            ClientVersionOK = Release.Accepts(client),
            ClientVersion = Release.NewestFor(client),
            ContentsForUpdate = Release.News.GetText(handshake.Language),
            Key1 = key[0],
            Key2 = key[1],
            Key3 = key[2],
            Key4 = key[3],
        };
    }

    AuthRes LogIn(AuthReq login, long ticks)
    {
        var pass = login.AccountPass ?? "";
        var isHost = login.Duid?.StartsWith(AuthReq.HostPrefix, StringComparison.Ordinal) == true;
        var isNew = pass == services.Settings.Keys.NewAccount;
        if (isNew)
            pass = CreatePass();
        if ((isNew ? CreateAccount(pass, $"{login.Duid}:{ticks}") : store.FindByPass(pass)) is not { } player)
            return new() { Result = isNew ? Result.UserCreationFailed : Result.UserNotExist };
        // Only the host can use the host's account. Another login would end the host's game, and with it these servers.
        if (!isHost && player == hostId)
            return new() { Result = Result.UserNotExist };
        UnlinkIfUnnamed(player);
        var answer = CompleteLogin<AuthRes>(player, pass, ticks, isHost);
        answer.AccountType = store.GetSignInType(player);
        return answer;
    }

    /// <summary>
    /// Logs in a player with an external sign-in, and creates an account if there is none. If the device already uses an account
    /// that isn't linked to the sign-in, the player is first asked what to do with it.
    /// </summary>
    /// <param name="verified">The verified player, or null if the verification has failed.</param>
    T SignIn<T>(AccountType kind, LocalPlayerProfile? verified, string? pass, LinkOption choice, long ticks)
        where T : ProtocolRes, IExternalLoginRes, new()
    {
        if (verified is null)
            return new() { Result = Result.AuthenticationFailed };
        var signIn = new ExternalSignIn(kind, $"{verified.Id}");
        var (own, linked) = (store.FindByPass(pass ?? ""), store.FindBySignIn(signIn));
        switch (choice)
        {
            case LinkOption.Auth when linked is not null:
                own = null;
                break;
            case LinkOption.Local when own is not null:
            case LinkOption.Link when own is not null && linked is null:
                UnlinkIfUnnamed(own.Value);
                store.LinkSignIn(signIn, own.Value);
                linked = own;
                break;
        }

        if (own is not null && own != linked)
            return AskWhichAccount<T>(own.Value, linked, kind);
        if (linked is null)
        {
            pass = CreatePass();
            if (CreateAccount(pass, $"{kind}:{verified.Id}:{ticks}") is not { } created)
                return new() { Result = Result.UserCreationFailed };
            store.LinkSignIn(signIn, created);
            return CompleteLogin<T>(created, pass, ticks);
        }
        if (own is null)
            store.AddPass(linked.Value, pass = CreatePass());
        return CompleteLogin<T>(linked.Value, pass!, ticks);
    }

    /// <summary>
    /// Removes the external sign-ins of an account without a name. If players return to the title screen instead of choosing a
    /// name, the account can then be used by a guest or with another sign-in.
    /// </summary>
    void UnlinkIfUnnamed(long player)
    {
        if (store.Find(player)?.Profile.Nickname is "")
            store.UnlinkSignIns(player);
    }

    T AskWhichAccount<T>(long own, long? linked, AccountType kind) where T : ProtocolRes, IExternalLoginRes, new()
    {
        var signInType = store.GetSignInType(own);
        return new()
        {
            Result = linked is null ? Result.AuthenticationNeedToLink
                : signInType == AccountType.None ? Result.AuthenticationNeedToSelect
                : signInType == kind ? Result.AuthenticationNeedToLogoutAndClear
                : Result.AuthenticationNeedToLogout,
            LocalAccountType = signInType,
            LocalAccountName = store.Find(own)?.Profile.Nickname,
            ExtraData = linked is null ? null : MessageSerializer.Serialize(
                new AuthInfos { Local = Describe(own), Remote = Describe(linked.Value) }),
        };
    }

    AuthInfo? Describe(long suid) => store.Find(suid) is not { } account ? null : new()
    {
        AccountType = store.GetSignInType(suid),
        Nickname = account.Profile.Nickname,
        Trophy = account.Parks.AllTrophies,
        Gold = account.Wallet.AllGold,
        Cash = account.Wallet.AllCash,
    };

    long? CreateAccount(string pass, string origin) =>
        creationLimiter.TryAcquire() ? store.Create(pass, origin, number => AccountFactory.Make(services, number)) : null;

    /// <param name="isHost">Whether the player is the host, whose game runs the servers.</param>
    T CompleteLogin<T>(long player, string pass, long ticks, bool isHost = true) where T : ProtocolRes, ILoginRes, new()
    {
        var now = services.Clock.GetUtcNow();
        if (store.Find(player)?.Block is { } block && !block.IsOver(now))
        {
            return new()
            {
                Result = Result.UserBlocked,
                BlockedSuid = player,
                BlockType = block.Reason,
                BlockRemainTime = block.Left(now),
            };
        }
        if (isHost)
            hostId = player;
        matches.SettleAbandoned(player, isHost);
        return new() { AccountPass = pass, Suid = player, Hash = sessions.Begin(player, ticks) };
    }
}
