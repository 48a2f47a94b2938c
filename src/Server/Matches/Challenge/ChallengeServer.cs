using G.Util;
using Swingvale;
using SwingvaleChallenge;

namespace Server;

/// <summary>
/// The match server of the challenge. Players play alone, and what they have earned is saved however the run ends.
/// </summary>
public sealed class ChallengeServer(MatchContent content, IChallengeAccounts accounts, ChallengeGold rates)
    : MatchServer<Protocol>(content)
{
    readonly Dictionary<ClientConnection, ChallengeRun> runs = [];
    readonly Dictionary<ClientConnection, GameResultA?> results = [];

    protected override void Answer(ClientConnection visitor, Protocol message)
    {
        if (message is AuthQ login)
        {
            LogIn(visitor, login);
            return;
        }
        if (!runs.TryGetValue(visitor, out var run))
        {
            if (message is GameResultQ && results.GetValueOrDefault(visitor) is { } known)
                visitor.Send(known);
            return;
        }
        switch (message)
        {
            case GameStartQ: run.Start(); break;
            case ScoreResultQ ball: run.Count(ball); break;
            case ObjectCrashQ strike: run.Strike(strike.ObjectType); break;
            case GameResultQ statistics when run.HasBegun: End(visitor, run, statistics); break;
        }
    }

    protected override void OnDisconnected(ClientConnection visitor)
    {
        results.Remove(visitor);
        if (runs.TryGetValue(visitor, out var run))
            End(visitor, run, statistics: null);
    }

    protected override void SettleAll()
    {
        foreach (var (visitor, run) in runs.ToList())
            End(visitor, run, statistics: null);
    }

    void LogIn(ClientConnection visitor, AuthQ login)
    {
        if (runs.ContainsKey(visitor))
        {
            Welcome(visitor);
            return;
        }
        if (visitor.IsEntering || results.ContainsKey(visitor))
            return;
        visitor.IsEntering = true;
        // End the player's old run first, because its gold counts towards the daily limit of the new one.
        DisconnectOthers(visitor);
        var (pass, way) = (login.AccountPass ?? "", login.EntryType);
        Services.AccountQueue.Ask(
            () => accounts.Enter(pass, visitor.Suid, way),
            entry =>
            {
                if (entry is null)
                {
                    Refuse(visitor, Result.ChallengeEnded);
                    return;
                }
                if (!IsConnected(visitor))
                {
                    Services.SaveResult(() => accounts.GiveBack(visitor.Suid, entry));
                    return;
                }
                visitor.MakeRemoteKey();
                runs[visitor] = new(Services, entry, rates, message => visitor.Send(message));
                Welcome(visitor);
            },
            failed: () => Refuse(visitor, Result.UnknownError));
    }

    static void Welcome(ClientConnection visitor) => visitor.Send(new AuthA { RemoteKey = visitor.RemoteKey }, KeyIndex.Common);

    static void Refuse(ClientConnection visitor, Result reason)
    {
        visitor.IsEntering = false;
        visitor.Send(new Error { Result = reason }, KeyIndex.Common);
    }

    void End(ClientConnection visitor, ChallengeRun run, GameResultQ? statistics)
    {
        runs.Remove(visitor);
        if (!run.HasBegun)
        {
            Services.SaveResult(() => accounts.GiveBack(visitor.Suid, run.Entry));
            return;
        }
        var report = run.End(statistics);
        if (IsConnected(visitor))
            results[visitor] = null;
        Services.SaveResult(() => accounts.Settle(visitor.Suid, report), result =>
        {
            if (!IsConnected(visitor))
                return;
            results[visitor] = result;
            visitor.Send(result);
        });
    }
}
