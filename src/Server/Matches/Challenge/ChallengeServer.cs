using G.Util;
using Swingvale;
using SwingvaleChallenge;

namespace Server;

/// <summary>The match server of the challenge, in which players play alone against the clock.</summary>
public sealed class ChallengeServer(MatchServerOptions content, IChallengeResultService accounts, ChallengeGoldRates rates)
    : MatchServer<Protocol>(content)
{
    readonly Dictionary<ClientConnection, ChallengeSession> runs = [];
    readonly Dictionary<ClientConnection, GameResultA?> results = [];

    protected override void Answer(ClientConnection client, Protocol message)
    {
        if (message is AuthQ login)
        {
            LogIn(client, login);
            return;
        }
        if (!runs.TryGetValue(client, out var run))
        {
            if (message is GameResultQ && results.GetValueOrDefault(client) is { } known)
                client.Send(known);
            return;
        }
        switch (message)
        {
            case GameStartQ: run.Start(); break;
            case ScoreResultQ ball: run.Count(ball); break;
            case ObjectCrashQ strike: run.HandleObjectHit(strike.ObjectType); break;
            case GameResultQ statistics when run.HasBegun: End(client, run, statistics); break;
        }
    }

    protected override void OnDisconnected(ClientConnection client)
    {
        results.Remove(client);
        if (runs.TryGetValue(client, out var run))
            End(client, run, statistics: null);
    }

    protected override void SettleAll()
    {
        foreach (var (client, run) in runs.ToList())
            End(client, run, statistics: null);
    }

    void LogIn(ClientConnection client, AuthQ login)
    {
        if (runs.ContainsKey(client))
        {
            Welcome(client);
            return;
        }
        if (client.IsEntering || results.ContainsKey(client))
            return;
        client.IsEntering = true;
        // End the player's previous attempt first, because its gold counts towards today's limit.
        DisconnectOthers(client);
        var (pass, payment) = (login.AccountPass ?? "", login.EntryType);
        Services.AccountQueue.Enqueue(
            () => accounts.Enter(pass, client.Suid, payment),
            entry =>
            {
                if (entry is null)
                {
                    Refuse(client, Result.ChallengeEnded);
                    return;
                }
                if (!IsConnected(client))
                {
                    Services.SaveResult(() => accounts.Refund(client.Suid, entry));
                    return;
                }
                client.MakeRemoteKey();
                runs[client] = new(Services, entry, rates, message => client.Send(message));
                Welcome(client);
            },
            failed: () => Refuse(client, Result.UnknownError));
    }

    static void Welcome(ClientConnection client) => client.Send(new AuthA { RemoteKey = client.RemoteKey }, KeyIndex.Common);

    void End(ClientConnection client, ChallengeSession run, GameResultQ? statistics)
    {
        runs.Remove(client);
        if (!run.HasBegun)
        {
            Services.SaveResult(() => accounts.Refund(client.Suid, run.Entry));
            return;
        }
        var report = run.End(statistics);
        if (IsConnected(client))
            results[client] = null;
        Services.SaveResult(() => accounts.Settle(client.Suid, report), result =>
        {
            if (!IsConnected(client))
                return;
            results[client] = result;
            client.Send(result);
        });
    }
}
