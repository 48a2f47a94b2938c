using G.Network;
using G.Util;
using Swingvale;

namespace SwingvaleTournament;

/// <summary>The client for the cup server. It stays connected during the whole cup and stores its state.</summary>
public sealed class TournamentClient : MultiplayerClient<Protocol>
{
    Action? rewardDoubled;

    /// <summary>The entry fee in gems. Charged when the first match starts. Players who leave earlier pay nothing.</summary>
    int unpaidGems;

    public Action? TournamentChangeCallback { get; set; }

    public Action? BattleStartCallback { get; set; }

    /// <summary>Called when the server has decided whether the player can return. Only set outside of a match.</summary>
    public Action<bool>? ReturnCallback { get; set; }

    /// <summary>Raised when a match has ended and its result can be shown.</summary>
    public event Action? Finished;

    public TournamentType SelectType { get; set; } = TournamentType.Ace;

    /// <summary>The current round of the masters cup, 1 or 2, each with its own bracket. In other cups, it is always 1.</summary>
    public int Round { get; set; } = 1;

    /// <summary>Whether the winner of this bracket qualifies for the second round of the masters cup.</summary>
    public bool HasNextRound => SelectType == TournamentType.Master && Round == 1;

    /// <summary>The stage of the bracket that the player has reached.</summary>
    public TournamentStep TournamentStep { get; set; } = TournamentStep.Quarter;

    public long WinningPrize { get; set; }

    public long MyWinPrize { get; set; }

    public long BonusPrize { get; set; }

    /// <summary>Whether the cup is over for the player and the prize has been paid.</summary>
    public bool TournamentResult { get; set; }

    /// <summary>The players in the bracket, by place. Free places are null.</summary>
    public IReadOnlyList<TournamentUser?> Users { get; set; } = [];

    /// <summary>Whether the server keeps the player's place if the connection is lost. Only true after a match began.</summary>
    public bool IsPlaceKept => BattleKey is not null;

    /// <summary>Whether the player has won a match and returns to the bracket.</summary>
    public bool HasNextMatch => State == TcpState.Connected
        && Match is { GameMode: GameMode.Tournament, Win: true } && TournamentStep < TournamentStep.Final;

    /// <summary>Starts a new cup and resets the data of the last one.</summary>
    /// <param name="gems">The entry fee in gems, or 0 if it is paid with gold.</param>
    public void Begin(TournamentType type, int round, long prize, int gems = 0)
    {
        unpaidGems = gems;
        (SelectType, Round, WinningPrize) = (type, round, prize);
        (MyWinPrize, BonusPrize, TournamentResult) = (0, 0, false);
        (TournamentStep, Users, rewardDoubled, BattleKey) = (TournamentStep.Quarter, [], null, null);
    }

    public void SendBattleReady() => Send(new BattleReady());

    /// <param name="callback">Called when the prize was doubled.</param>
    public void SendDoubleRewardQ(Action callback)
    {
        rewardDoubled = callback;
        Send(new DoubleRewardQ());
    }

    protected override KeyIndex GetKey(int id) => (ProtocolId)id switch
    {
        ProtocolId.AliveQ or ProtocolId.AliveA => KeyIndex.None,
        >= ProtocolId.AuthQ and <= ProtocolId.ReconnectB => KeyIndex.Common,
        _ => KeyIndex.Remote,
    };

    /// <summary>Ignores unknown messages. Ending the connection would cost the player the cup.</summary>
    protected override bool CanIgnoreUnknownMessages => true;

    protected override bool Handle(Protocol message)
    {
        switch (message)
        {
            case TournamentInfo info: OnTournamentInfo(info); break;
            case BattleStart { UserInfo1: not null, UserInfo2: not null } start: OnBattleStart(start); break;
            case TournamentResult result: OnTournamentResult(result); break;
            case DoubleRewardA answer: OnDoubleRewardA(answer); break;
            case GameResultA result: TakeResult(() => Show(result)); break;
            default: return base.Handle(message);
        }
        return true;
    }

    protected override void OnReturn(bool isAccepted)
    {
        if (ReturnCallback is { } returned)
            returned(isAccepted);
        else
            base.OnReturn(isAccepted);
    }

    void OnTournamentInfo(TournamentInfo info)
    {
        Users = info.TournamentUsers ?? [];
        if (Users.FirstOrDefault(static user => user?.RemoteId == Match.MyInfo.PlayerId) is { } own)
            MatchInProgress.SetCupStep(own.TournamentStep);
        TournamentChangeCallback?.Invoke();
    }

    void OnBattleStart(BattleStart start)
    {
        BattleKey = start.Key;
        Match.Begin(GameMode.Tournament, start);
        Match.SetDuelPlayers(start.UserInfo1, start.UserInfo2);
        PayEntrance(start);
        MatchInProgress.Begin(fee: 0, SelectType);
        BattleStartCallback?.Invoke();
    }

    void PayEntrance(BattleStart start)
    {
        User.SetBalances(start);
        User.Pay(gems: unpaidGems);
        unpaidGems = 0;
        if (Round > 1)
            // Without this line, the lobby would offer the second round again.
            User.TournamentInfos[(int)SelectType - 1].Round2Ticket = false;
    }

    void OnTournamentResult(TournamentResult result)
    {
        TournamentResult = true;
        MatchInProgress.Clear();
        (MyWinPrize, BonusPrize) = (result.WinningPrize, result.WinningBonusPrize);
        User.SetBalances(result);
    }

    void OnDoubleRewardA(DoubleRewardA answer)
    {
        User.SetBalances(answer);
        MyWinPrize += answer.Gold;
        rewardDoubled?.Invoke();
        rewardDoubled = null; // the server can repeat its response, but the callback must only run once
    }

    void Show(GameResultA result)
    {
        User.SetCupResult(result);
        Finished?.Invoke();
    }
}
