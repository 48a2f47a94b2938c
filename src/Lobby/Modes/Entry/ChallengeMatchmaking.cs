using Engine;
using Swingvale;
using SwingvaleChallenge;
using SwingvaleGame;
using Protocol = SwingvaleChallenge.Protocol;

/// <summary>Connects to a match server and prepares the daily challenge.</summary>
public sealed class ChallengeMatchmaking : Component
{
    MatchServerLogin<Protocol>? login;
    PriceType entryType;

    public required Action Ready { get; init; }

    /// <summary>Called when the challenge can't start. The argument is the message to show, or <c>null</c> for none.</summary>
    public required Action<SysMessageType?> Failed { get; init; }

    static ChallengeClient Client => MatchServerConnections.Instance.ChallengeClient;

    public void Begin(PriceType payment)
    {
        entryType = Match.EnterTicket = payment;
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
        login ??= Owner.Attach(new MatchServerLogin<Protocol>
        {
            Client = Client,
            Login = () => new AuthQ { EntryType = entryType },
            LoginPeriod = 3,
            HasBusyIndicator = true,
            MessageReceived = OnMessage,
            NoConnection = () => Failed(SysMessageType.Network_FailGameLobby),
            Refused = reason => Failed(MatchRejectionMessages.GetMessage(reason)),
        });
        login.Begin(answer.ChallengeHost, answer.ChallengePort, answer.ChallengeKey);
    }

    void OnMessage(Protocol message)
    {
        if (message is not AuthA auth || !login!.ConfirmLogin(auth.RemoteKey))
            return;
        login.End();
        Match.Begin(GameMode.Challenge, auth);
        Match.SetOfflinePlayers(new(User, User.ChallengeBatterCardId));
        Match.BestScore = User.DailyChallenge.Info?.CurrentMyRank?.Point ?? 0;
        Match.ChallengeGold = User.DailyChallenge.Info?.CurrentGold ?? 0;
        Ready();
    }
}
