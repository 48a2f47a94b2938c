using Engine;
using Swingvale;
using SwingvaleBattle;
using SwingvaleGame;
using Protocol = SwingvaleBattle.Protocol;

/// <summary>
/// Finds an opponent on the server that the lobby named, and makes the match ready. The screen in front of it only shows
/// what is reported here.
/// </summary>
public sealed class DuelMatching : Component
{
    const float LeaveTime = 3;

    MatchEntry<Protocol>? entry;
    Routine? leaving;

    /// <summary>The server looks for an opponent; these faces may pass by in the meantime.</summary>
    public Action<IReadOnlyList<string>> Searching { get; set; } = static _ => { };

    /// <summary>Everything that play needs is set.</summary>
    public required Action<BattleMatch> Matched { get; init; }

    /// <summary>There will be no match. With a ballpark's id: the player has outgrown the chosen one and belongs there.</summary>
    public required Action<int> Failed { get; init; }

    /// <summary>The server doesn't let the player in.</summary>
    public required Action<Result> Refused { get; init; }

    /// <summary>The server can't be reached, or the connection was lost.</summary>
    public required Action NoConnection { get; init; }

    /// <summary>The player has left, as they wished.</summary>
    public Action Left { get; set; } = static () => { };

    /// <summary>They may not leave: somebody was found at the last moment.</summary>
    public Action Stays { get; set; } = static () => { };

    static BattleClient Client => MatchLines.Instance.BattleClient;

    /// <summary>Starts with the lobby's answer; the ballpark must be chosen.</summary>
    public void BattleConnect(BattleConnectRes answer)
    {
        entry ??= Owner.Attach(new MatchEntry<Protocol>
        {
            Client = Client,
            Login = static () => new AuthQ { StadiumId = Match.SelectBaseballStadiumId },
            LoginPeriod = 3,
            Heard = OnProcessingBattle,
            NoConnection = NoConnection,
            Refused = Refused,
        });
        entry.Begin(answer.BattleHost, answer.BattlePort, answer.BattleKey);
    }

    /// <summary>Asks to leave. A server that says nothing is left anyway.</summary>
    public void TryLeave()
    {
        Client.Send(new TryLeaveQ());
        leaving ??= After(LeaveTime, () =>
        {
            Leave();
            Global.Instance.AwaitBooking(); // it may have found somebody all the same: then the fee comes back later
        });
    }

    void OnProcessingBattle(Protocol message)
    {
        switch (message)
        {
            case AuthA welcome when entry!.Arrive(welcome.RemoteKey):
                Match.MyInfo.PlayerId = welcome.PlayerId;
                Searching(welcome.PhotoUrls ?? []);
                break;
            case TryLeaveA { IsOk: true }:
                Leave();
                break;
            case TryLeaveA:
                StopLeaving();
                Stays();
                break;
            case BattleMatch match:
                End();
                SetUp(match);
                Matched(match);
                break;
            case BattleMatchFail fail:
                End();
                Client.Disconnect();
                Failed(fail.StadiumId == Match.SelectBaseballStadiumId ? 0 : fail.StadiumId);
                break;
        }
    }

    void Leave()
    {
        End();
        Client.Disconnect();
        Left();
    }

    void End()
    {
        entry?.End();
        StopLeaving();
    }

    void StopLeaving()
    {
        leaving?.Stop();
        leaving = null;
    }

    static void SetUp(BattleMatch match)
    {
        Client.BattleId = match.BattleId;
        Client.BattleKey = match.BattleKey;

        Match.Begin(GameMode.PVP, match);
        Match.SeatPair(match.UserInfo1, match.UserInfo2);
        User.SetBalances(match); // less the entrance fee
        MatchInProgress.Remember(Match.SelectBaseballStadium!.EntranceFee);
    }
}
