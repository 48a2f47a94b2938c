using Engine;
using Swingvale;
using SwingvaleGame;
using SwingvaleTournament;
using Protocol = SwingvaleTournament.Protocol;

/// <summary>
/// The way into a cup: requests a match server from the lobby server and logs in there. <c>TournamentClient</c> handles
/// everything that follows.
/// </summary>
public sealed class CupMatching : Component
{
    MatchServerLogin<Protocol>? entry;

    /// <summary>Called when the server has accepted the player and the bracket can be opened.</summary>
    public required Action Entered { get; init; }

    /// <summary>Called with the reason when the player can't enter the cup.</summary>
    public required Action<SysMessageType> Failed { get; init; }

    static TournamentClient Client => MatchClients.Instance.TournamentClient;

    /// <summary>Starts to enter the cup that was chosen in <c>TournamentClient</c>.</summary>
    public void Begin() => this.Ask(new TournamentConnectReq(), answer =>
    {
        entry ??= Owner.Attach(new MatchServerLogin<Protocol>
        {
            Client = Client,
            Login = static () => new AuthQ { TournamentType = Client.SelectType, Round = Client.Round },
            LoginPeriod = 5,
            HasBusyIndicator = true,
            MessageReceived = Hear,
            NoConnection = () => Failed(SysMessageType.Network_FailGameLobby),
            Refused = reason => Failed(ReasonOf(reason)),
        });
        entry.Begin(answer.TournamentHost, answer.TournamentPort, answer.TournamentKey);
    });

    void Hear(Protocol message)
    {
        if (message is not AuthA welcome || !entry!.ConfirmLogin(welcome.RemoteKey))
            return;
        entry.End();
        Match.MyInfo.PlayerId = welcome.RemoteId;
        Entered();
    }

    static SysMessageType ReasonOf(Result reason) => reason switch
    {
        Result.TournamentInsufficientGold => SysMessageType.Match_GoldShortage,
        Result.TournamentNotExists => SysMessageType.Tournament_ComingSoon,
        Result.TournamentInsufficientCash => SysMessageType.Shop_Jewelry_Buy_Store,
        _ => RejectionMessages.GetMessage(reason),
    };
}
