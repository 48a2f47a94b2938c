using Engine;
using Swingvale;
using SwingvaleBattle;
using SwingvaleGame;
using Protocol = SwingvaleBattle.Protocol;

/// <summary>Searches for an opponent on a match server. Any screen can show the search with the help of the callbacks.</summary>
public sealed class DuelMatchmaking : Component
{
    const float LeaveTime = 3;

    MatchServerLogin<Protocol>? login;
    Coroutine? leaveTimeout;

    /// <summary>Called when the search has started, with random profile pictures to show during the search.</summary>
    public Action<IReadOnlyList<string>> Searching { get; set; } = static _ => { };

    /// <summary>Called when an opponent was found and the match is ready to start.</summary>
    public required Action Matched { get; init; }

    /// <summary>
    /// Called if the player has too many or too few trophies for the ballpark. If there are too many, the argument is the
    /// ID of a more suitable ballpark, otherwise 0.
    /// </summary>
    public required Action<int> Failed { get; init; }

    public required Action<Result> Refused { get; init; }

    /// <summary>Called when the server can't be reached or doesn't answer the login, or when the connection is lost.</summary>
    public required Action NoConnection { get; init; }

    public Action SearchCancelled { get; set; } = static () => { };

    /// <summary>Called when the player can't leave the search, because an opponent has just been found.</summary>
    public Action LeaveRefused { get; set; } = static () => { };

    static BattleClient Client => MatchServerConnections.Instance.BattleClient;

    /// <summary>Connects to the match server that the lobby server has assigned. A park must have been chosen before.</summary>
    public void BattleConnect(BattleConnectRes answer)
    {
        login ??= Owner.Attach(new MatchServerLogin<Protocol>
        {
            Client = Client,
            Login = static () => new AuthQ { StadiumId = Match.SelectBaseballStadiumId },
            LoginPeriod = 3,
            MessageReceived = OnProcessingBattle,
            NoConnection = NoConnection,
            Refused = Refused,
        });
        login.Begin(answer.BattleHost, answer.BattlePort, answer.BattleKey);
    }

    /// <summary>Asks the server to cancel the search. Disconnects anyway if the server doesn't answer in time.</summary>
    public void TryLeave()
    {
        Client.Send(new TryLeaveQ());
        leaveTimeout ??= After(LeaveTime, () =>
        {
            Leave();
            Global.Instance.ReloadAfterMatch(); // updates the player's gold, because the server may refund the entry fee
        });
    }

    void OnProcessingBattle(Protocol message)
    {
        switch (message)
        {
            case AuthA auth when login!.ConfirmLogin(auth.RemoteKey):
                Match.MyInfo.PlayerId = auth.PlayerId;
                Searching(auth.PhotoUrls ?? []);
                break;
            case TryLeaveA { IsOk: true }:
                Leave();
                break;
            case TryLeaveA:
                StopLeaving();
                LeaveRefused();
                break;
            case BattleMatch match:
                End();
                SetUp(match);
                Matched();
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
        SearchCancelled();
    }

    void End()
    {
        login?.End();
        StopLeaving();
    }

    void StopLeaving()
    {
        leaveTimeout?.Stop();
        leaveTimeout = null;
    }

    static void SetUp(BattleMatch match)
    {
        Client.BattleId = match.BattleId;
        Client.BattleKey = match.BattleKey;

        Match.Begin(GameMode.PVP, match);
        Match.SetDuelPlayers(match.UserInfo1, match.UserInfo2);
        User.SetBalances(match);
        MatchInProgress.Begin(Match.SelectBaseballStadium!.EntranceFee);
    }
}
