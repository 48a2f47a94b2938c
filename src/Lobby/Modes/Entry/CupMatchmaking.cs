using Engine;
using Swingvale;
using SwingvaleGame;
using SwingvaleTournament;
using Protocol = SwingvaleTournament.Protocol;

/// <summary>Connects to a match server and enters a cup.</summary>
public sealed class CupMatchmaking : Component
{
    MatchServerLogin<Protocol>? login;

    /// <summary>Called when the server has accepted the player and the bracket can be opened.</summary>
    public required Action Entered { get; init; }

    /// <summary>Called with the reason when the player can't enter the cup.</summary>
    public required Action<SysMessageType> Failed { get; init; }

    static TournamentClient Client => MatchServerConnections.Instance.TournamentClient;

    /// <summary>Enters the cup that the player has chosen.</summary>
    public void Begin() => this.Ask(new TournamentConnectReq(), answer =>
    {
        login ??= Owner.Attach(new MatchServerLogin<Protocol>
        {
            Client = Client,
            Login = static () => new AuthQ { TournamentType = Client.SelectType, Round = Client.Round },
            LoginPeriod = 5,
            HasBusyIndicator = true,
            MessageReceived = OnMessage,
            NoConnection = () => Failed(SysMessageType.Network_FailGameLobby),
            Refused = reason => Failed(ReasonOf(reason)),
        });
        login.Begin(answer.TournamentHost, answer.TournamentPort, answer.TournamentKey);
    });

    void OnMessage(Protocol message)
    {
        if (message is not AuthA auth || !login!.ConfirmLogin(auth.RemoteKey))
            return;
        login.End();
        Match.MyInfo.PlayerId = auth.RemoteId;
        Entered();
    }

    static SysMessageType ReasonOf(Result reason) => reason switch
    {
        Result.TournamentInsufficientGold => SysMessageType.Match_GoldShortage,
        Result.TournamentNotExists => SysMessageType.Tournament_ComingSoon,
        Result.TournamentInsufficientCash => SysMessageType.Shop_Jewelry_Buy_Store,
        _ => MatchRejectionMessages.GetMessage(reason),
    };
}
