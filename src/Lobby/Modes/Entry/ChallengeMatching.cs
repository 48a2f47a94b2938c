using Engine;
using Swingvale;
using SwingvaleChallenge;
using SwingvaleGame;
using Protocol = SwingvaleChallenge.Protocol;

/// <summary>
/// The way into a challenge run: requests a match server from the lobby server, logs in there and prepares the run.
/// </summary>
public sealed class ChallengeMatching : Component
{
    MatchServerLogin<Protocol>? entry;
    PriceType way;

    /// <summary>Called when the run can start.</summary>
    public required Action Ready { get; init; }

    /// <summary>
    /// Called when the run can't start. The argument is the reason, or <c>null</c> if the player has already been informed.
    /// </summary>
    public required Action<SysMessageType?> Failed { get; init; }

    static ChallengeClient Client => MatchClients.Instance.ChallengeClient;

    /// <param name="payment">How the player pays for the run.</param>
    public void Begin(PriceType payment)
    {
        way = Match.EnterTicket = payment;
        var request = new ChallengeConnectReq
        {
            ChallengeDate = User.DailyChallenge.Date,
            SelectBatterId = User.ChallengeBatterCardId,
            EntryType = payment,
            WithAd = payment == PriceType.AD,
        };
        this.Ask(request, Connect, failed: () => Failed(null));
    }

    void Connect(ChallengeConnectRes answer)
    {
        entry ??= Owner.Attach(new MatchServerLogin<Protocol>
        {
            Client = Client,
            Login = () => new AuthQ { EntryType = way },
            LoginPeriod = 3,
            HasBusyIndicator = true,
            MessageReceived = Hear,
            NoConnection = () => Failed(SysMessageType.Network_FailGameLobby),
            Refused = reason => Failed(RejectionMessages.GetMessage(reason)),
        });
        entry.Begin(answer.ChallengeHost, answer.ChallengePort, answer.ChallengeKey);
    }

    void Hear(Protocol message)
    {
        if (message is not AuthA welcome || !entry!.ConfirmLogin(welcome.RemoteKey))
            return;
        entry.End();
        Match.Begin(GameMode.Challenge, welcome);
        Match.SetOfflinePlayers(new(User, User.ChallengeBatterCardId));
        Ready();
    }
}
