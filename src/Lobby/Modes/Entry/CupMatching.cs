using Engine;
using Swingvale;
using SwingvaleGame;
using SwingvaleTournament;
using Protocol = SwingvaleTournament.Protocol;

/// <summary>The way into a cup: asks the lobby for a server, and logs in there. The client then knows all that follows.</summary>
public sealed class CupMatching : Component
{
    MatchEntry<Protocol>? entry;

    /// <summary>The server has let the player in: the bracket opens.</summary>
    public required Action Entered { get; init; }

    /// <summary>It leads to nothing, for this reason.</summary>
    public required Action<SysMessageType> Failed { get; init; }

    static TournamentClient Client => MatchLines.Instance.TournamentClient;

    /// <summary>The client must know which cup.</summary>
    public void Begin() => this.Ask(new TournamentConnectReq(), answer =>
    {
        entry ??= Owner.Attach(new MatchEntry<Protocol>
        {
            Client = Client,
            Login = static () => new AuthQ { TournamentType = Client.SelectType, Round = Client.Round },
            LoginPeriod = 5,
            HasWaitSign = true,
            Heard = Hear,
            NoConnection = () => Failed(SysMessageType.Network_FailGameLobby),
            Refused = reason => Failed(ReasonOf(reason)),
        });
        entry.Begin(answer.TournamentHost, answer.TournamentPort, answer.TournamentKey);
    });

    void Hear(Protocol message)
    {
        if (message is not AuthA welcome || !entry!.Arrive(welcome.RemoteKey))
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
        _ => Refusals.WordsFor(reason),
    };
}
