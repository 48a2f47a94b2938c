using G.Network;
using G.Util;
using Swingvale;

namespace SwingvaleTournament;

/// <summary>
/// Talks with the server of cups. One connection carries the player from the entry to the prize, so it outlives the matches
/// between: screens come and go, and read here how the cup stands.
/// </summary>
public sealed class TournamentClient : PlayClient<Protocol>
{
    Action? doubled;

    /// <summary>Leave the purse when the first match begins: players who leave before that get them back.</summary>
    int openGems;

    /// <summary>The bracket has changed.</summary>
    public Action? TournamentChangeCallback { get; set; }

    /// <summary>The next match is set up.</summary>
    public Action? BattleStartCallback { get; set; }

    /// <summary>
    /// The server has let the player back in, or will not. Set by whoever looks for the way back outside of play.
    /// </summary>
    public Action<bool>? ReturnCallback { get; set; }

    /// <summary>A match has ended, and its result can be shown.</summary>
    public event Action? Finished;

    public TournamentType SelectType { get; set; } = TournamentType.Ace;

    /// <summary>Which of the masters' two rounds it is; 1 for the other cups.</summary>
    public int Round { get; set; } = 1;

    /// <summary>Whoever wins here hasn't won the cup yet, but may play its last round.</summary>
    public bool HasNextRound => SelectType == TournamentType.Master && Round == 1;

    /// <summary>How far the player has come.</summary>
    public TournamentStep TournamentStep { get; set; } = TournamentStep.Quarter;

    /// <summary>What the cup promises.</summary>
    public long WinningPrize { get; set; }

    /// <summary>What the player has won.</summary>
    public long MyWinPrize { get; set; }

    public long BonusPrize { get; set; }

    /// <summary>The cup is over for the player, and its prize is booked.</summary>
    public bool TournamentResult { get; set; }

    /// <summary>The bracket by places; null for a free one.</summary>
    public IReadOnlyList<TournamentUser?> Users { get; set; } = [];

    /// <summary>From the first match on the server keeps the player's place when the connection is lost.</summary>
    public bool HasPlace => BattleKey is not null;

    /// <summary>The player is still in, and goes from a match back to the bracket.</summary>
    public bool GoesOn => State == TcpState.Connected
        && Match is { GameMode: GameMode.Tournament, Win: true } && TournamentStep < TournamentStep.Final;

    /// <summary>A cup is entered: nothing is left of the one before.</summary>
    /// <param name="gems">What the entry costs, where no gold is asked.</param>
    public void Begin(TournamentType type, int round, long prize, int gems = 0)
    {
        openGems = gems;
        (SelectType, Round, WinningPrize) = (type, round, prize);
        (MyWinPrize, BonusPrize, TournamentResult) = (0, 0, false);
        (TournamentStep, Users, doubled, BattleKey) = (TournamentStep.Quarter, [], null, null);
    }

    public void SendBattleReady() => Send(new BattleReady());

    /// <param name="callback">Runs when the prize was paid a second time.</param>
    public void SendDoubleRewardQ(Action callback)
    {
        doubled = callback;
        Send(new DoubleRewardQ());
    }

    protected override KeyIndex KeyOf(int id) => (ProtocolId)id switch
    {
        ProtocolId.AliveQ or ProtocolId.AliveA => KeyIndex.None,
        >= ProtocolId.AuthQ and <= ProtocolId.ReconnectB => KeyIndex.Common,
        _ => KeyIndex.Remote,
    };

    /// <summary>Whatever else a server may say: nobody loses a cup over it.</summary>
    protected override bool GoesOnWithoutUnknown => true;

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
            MatchInProgress.Reach(own.TournamentStep);
        TournamentChangeCallback?.Invoke();
    }

    void OnBattleStart(BattleStart start)
    {
        BattleKey = start.Key;
        Match.Begin(GameMode.Tournament, start);
        Match.SeatPair(start.UserInfo1, start.UserInfo2);
        PayEntrance(start);
        MatchInProgress.Remember(fee: 0, SelectType);
        BattleStartCallback?.Invoke();
    }

    void PayEntrance(BattleStart start)
    {
        User.SetBalances(start);
        User.Pay(gems: openGems);
        openGems = 0;
        if (Round > 1)
            User.TournamentInfos[(int)SelectType - 1].Round2Ticket = false; // otherwise the page offers it once more, for gems
    }

    void OnTournamentResult(TournamentResult result)
    {
        TournamentResult = true;
        MatchInProgress.Forget();
        (MyWinPrize, BonusPrize) = (result.WinningPrize, result.WinningBonusPrize);
        User.SetBalances(result);
    }

    void OnDoubleRewardA(DoubleRewardA answer)
    {
        User.SetBalances(answer);
        MyWinPrize += answer.Gold;
        doubled?.Invoke();
        doubled = null; // a second answer pays nothing more
    }

    void Show(GameResultA result)
    {
        User.SetCupResult(result);
        Finished?.Invoke();
    }
}
