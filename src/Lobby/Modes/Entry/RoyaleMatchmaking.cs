using Engine;
using Swingvale;
using SwingvaleBattleRoyale;
using SwingvaleGame;
using BattleRoyaleInfo = SwingvaleBattleRoyale.BattleRoyaleInfo;
using Protocol = SwingvaleBattleRoyale.Protocol;

/// <summary>Connects to a match server and waits for the other players of a battle royale.</summary>
public sealed class RoyaleMatchmaking : Component
{
    const int Places = 4;

    UserSlimInfo?[] room = new UserSlimInfo?[Places];
    MatchServerLogin<Protocol>? login;

    /// <summary>Called when the server has accepted the player and the room can be opened.</summary>
    public required Action Entered { get; init; }

    /// <summary>Called when the players in the room have changed. Empty places are <c>null</c>.</summary>
    public required Action<IReadOnlyList<UserSlimInfo?>> Changed { get; init; }

    /// <summary>Called when the room is full and the match is ready to start.</summary>
    public required Action Ready { get; init; }

    /// <summary>Called with the reason when the player can't enter the room or stay in it.</summary>
    public required Action<SysMessageType> Failed { get; init; }

    static BattleRoyaleClient Client => MatchServerConnections.Instance.BattleRoyaleClient;

    /// <summary>Connects to a match server and enters a waiting room. <c>Match.RoyaleType</c> must be set before.</summary>
    public void Begin()
    {
        this.Ask(new BattleRoyaleConnectReq(), answer =>
        {
            login ??= Owner.Attach(new MatchServerLogin<Protocol>
            {
                Client = Client,
                Login = static () => new AuthQ { Type = Match.RoyaleType },
                LoginPeriod = 5,
                HasBusyIndicator = true,
                MessageReceived = OnMessage,
                NoConnection = () => Failed(SysMessageType.Network_FailGameLobby),
                Refused = reason => Failed(ReasonOf(reason)),
            });
            login.Begin(answer.BattleRoyaleHost, answer.BattleRoyalePort, answer.BattleRoyaleKey);
        });
    }

    public void Leave()
    {
        login?.End();
        Client.Disconnect();
        Global.Instance.ReloadAfterMatch(); // updates the player's gold, because the server may refund the entry fee
    }

    void OnMessage(Protocol message)
    {
        switch (message)
        {
            case AuthA auth when login!.ConfirmLogin(auth.RemoteKey):
                Match.MyInfo.PlayerId = auth.PlayerId;
                room = new UserSlimInfo?[Places];
                Entered();
                break;
            case BattleRoyaleInfo { BattleRoyaleUsers: { Length: Places } users }:
                Changed(room = users);
                break;
            case BattleRoyaleStart start:
                login!.End();
                SetUp(start);
                Ready();
                break;
        }
    }

    void SetUp(BattleRoyaleStart start)
    {
        Match.Begin(GameMode.BattleRoyale, start);
        var own = Array.FindIndex(room, player => player?.PlayerId == Match.MyInfo.PlayerId);
        Match.SetPlayers(room[Math.Max(0, own)], [.. room.Where((_, place) => place != own)]);
        Match.MyInfo.Index = own;
        for (var seat = 0; seat < Match.UserInfos.Length; seat++)
            // Gives each opponent a different index, which determines their colour.
            Match.UserInfos[seat].Index = seat < own ? seat : seat + 1;
        User.SetBalances(start);
        MatchInProgress.Begin(Match.SelectBaseballStadium!.EntranceFee);
    }

    static SysMessageType ReasonOf(Result reason) => reason switch
    {
        Result.BattleRoyaleInsufficientGold => SysMessageType.Match_GoldShortage,
        Result.BattleRoyaleConnectFailed => SysMessageType.BattleRoyale_info_LackTrophy,
        _ => MatchRejectionMessages.GetMessage(reason),
    };
}
