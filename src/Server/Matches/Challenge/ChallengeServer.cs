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
    readonly Dictionary<Visitor, ChallengeRun> runs = [];
    readonly Dictionary<Visitor, GameResultA?> results = [];

    protected override void Answer(Visitor visitor, Protocol message)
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

    protected override void Lose(Visitor visitor)
    {
        results.Remove(visitor);
        if (runs.TryGetValue(visitor, out var run))
            End(visitor, run, statistics: null);
    }

    protected override void BreakOff()
    {
        foreach (var (visitor, run) in runs.ToList())
            End(visitor, run, statistics: null);
    }

    void LogIn(Visitor visitor, AuthQ login)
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
        SeeOffOthers(visitor);
        var (pass, way) = (login.AccountPass ?? "", login.EntryType);
        Hall.Desk.Ask(
            () => accounts.Enter(pass, visitor.Suid, way),
            entry =>
            {
                if (entry is null)
                {
                    Refuse(visitor, Result.ChallengeEnded);
                    return;
                }
                if (!IsHere(visitor))
                {
                    Hall.Book(() => accounts.GiveBack(visitor.Suid, entry));
                    return;
                }
                visitor.MakeRemoteKey();
                runs[visitor] = new(Hall, entry, rates, message => visitor.Send(message));
                Welcome(visitor);
            },
            failed: () => Refuse(visitor, Result.UnknownError));
    }

    static void Welcome(Visitor visitor) => visitor.Send(new AuthA { RemoteKey = visitor.RemoteKey }, KeyIndex.Common);

    static void Refuse(Visitor visitor, Result reason)
    {
        visitor.IsEntering = false;
        visitor.Send(new Error { Result = reason }, KeyIndex.Common);
    }

    void End(Visitor visitor, ChallengeRun run, GameResultQ? statistics)
    {
        runs.Remove(visitor);
        if (!run.HasBegun)
        {
            Hall.Book(() => accounts.GiveBack(visitor.Suid, run.Entry));
            return;
        }
        var report = run.End(statistics);
        if (IsHere(visitor))
            results[visitor] = null;
        Hall.Book(() => accounts.Settle(visitor.Suid, report), result =>
        {
            if (!IsHere(visitor))
                return;
            results[visitor] = result;
            visitor.Send(result);
        });
    }
}
