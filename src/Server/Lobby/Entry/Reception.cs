using System.Security.Cryptography;
using G.Util;
using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>Answers those who aren't logged in yet.</summary>
sealed class Reception(LobbyHall hall, Sessions sessions, OpenEntrances entrances)
{
    const int PassLength = 16;

    /// <param name="ticks">The request's own number.</param>
    public ProtocolRes Answer(Protocol request, long ticks) => request switch
    {
        HandshakeReq handshake => ShakeHands(handshake),
        AuthReq login => LogIn(login, ticks),
        AuthAppleReq => new AuthAppleRes { Result = Result.AuthenticationFailed },
        AuthGoogleReq => new AuthGoogleRes { Result = Result.AuthenticationFailed },
        AuthFacebookReq => new AuthFacebookRes { Result = Result.AuthenticationFailed },
        AuthSteamReq => new AuthSteamRes { Result = Result.AuthenticationFailed },
        KeyCountReq => new KeyCountRes(), // nobody here evaluates how players get on
        _ => Routes.Refuse(Result.UnknownProtocol),
    };

    HandshakeRes ShakeHands(HandshakeReq handshake)
    {
        var words = sessions.LoginKeys.Words;
        return new()
        {
            ProtocolVersionOK = hall.Settings.Versions.Protocol.SequenceEqual(handshake.ProtocolVersion ?? []),
            ProtocolVersion = hall.Settings.Versions.Protocol,
            ClientVersionOK = true,
            ClientVersion = hall.Settings.Versions.Client,
            Key1 = words[0],
            Key2 = words[1],
            Key3 = words[2],
            Key4 = words[3],
        };
    }

    AuthRes LogIn(AuthReq login, long ticks)
    {
        var pass = login.AccountPass ?? "";
        var isNew = pass == hall.Settings.Keys.NewAccount;
        if (isNew)
            pass = Base62.ToBase62(RandomNumberGenerator.GetBytes(PassLength));
        var suid = isNew
            ? hall.Store.Create(pass, $"{login.Duid}:{ticks}", number => NewPlayer.Make(hall, number))
            : hall.Store.FindByPass(pass);
        if (suid is not { } player)
            return new() { Result = isNew ? Result.UserCreationFailed : Result.UserNotExist };
        entrances.RefundCutShort(player);
        return new() { AccountPass = pass, Suid = player, Hash = sessions.Begin(player), AccountType = AccountType.None };
    }
}
