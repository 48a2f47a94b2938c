using Microsoft.Extensions.Time.Testing;
using Server;
using Swingvale;
using SwingvaleChallenge;
using SwingvaleGame;
using Protocol = SwingvaleChallenge.Protocol;

/// <summary>The server for daily challenges, connected to the accounts of the lobby server.</summary>
sealed class ChallengeFixture : MatchFixture<Protocol>
{
    readonly LobbyFixture lobby = new();

    public override FakeTimeProvider Clock => lobby.Clock;

    public override MatchServer<Protocol> Server => lobby.Servers.Matches.Challenge;

    public AccountStore Accounts => lobby.Servers.Store;

    /// <summary>Logs in a player who has unlocked the challenge, and waits until it opens shortly after midnight.</summary>
    public async Task<LobbyClient> Enter()
    {
        var caller = await lobby.Enter();
        await lobby.OpenChallenge(caller);
        Clock.Advance(TimeSpan.FromMinutes(2));
        return caller;
    }

    /// <summary>Starts a challenge run with the player's current batter.</summary>
    public async Task<TestMatchClient<Protocol>> Run(LobbyClient caller, PriceType payment = PriceType.None)
    {
        var modes = await caller.Ask<GameModeSelectInfoRes>(new GameModeSelectInfoReq());
        await caller.Ask<ChallengeConnectRes>(new ChallengeConnectReq
        {
            ChallengeDate = modes.ChallengeDate,
            EntryType = payment,
            SelectBatterId = (await caller.Load()).Player!.CurrentBatter,
        });
        var player = Join(caller.Suid, new AuthQ { AccountPass = caller.Pass, Suid = caller.Suid, EntryType = payment });
        Await<AuthA>(player);
        player.Send(new GameStartQ());
        return player;
    }

    public override void Dispose()
    {
        base.Dispose();
        lobby.Dispose();
    }
}
