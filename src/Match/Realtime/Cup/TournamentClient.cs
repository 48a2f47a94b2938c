using G.Network;
using G.Util;
using Swingvale;

namespace SwingvaleTournament;

/// <summary>The client for the tournament server. It stays connected between the matches of a tournament.</summary>
public sealed class TournamentClient : MultiplayerClient<Protocol>
{
    Action? rewardDoubled;

    /// <summary>The entry fee in gems, which the player pays when the first match starts.</summary>
    int unpaidGems;

    public Action? TournamentChangeCallback { get; set; }

    public Action? BattleStartCallback { get; set; }

    /// <summary>Called after a request to return to the tournament. The argument is true if the server has agreed.</summary>
    public Action<bool>? ReturnCallback { get; set; }

    /// <summary>Raised when a match has ended and its result can be shown.</summary>
    public event Action? Finished;

    public TournamentType SelectType { get; set; } = TournamentType.Ace;

    /// <summary>The current round. Each round is a complete bracket with a final. Only the masters cup has two rounds.</summary>
    public int Round { get; set; } = 1;

    /// <summary>Whether the winner qualifies for a second round.</summary>
    public bool HasNextRound => SelectType == TournamentType.Master && Round == 1;

    /// <summary>The stage of the bracket that the player has reached.</summary>
    public TournamentStep TournamentStep { get; set; } = TournamentStep.Quarter;

    public long WinningPrize { get; set; }

    public long MyWinPrize { get; set; }

    public long BonusPrize { get; set; }

    /// <summary>Whether the tournament is over for the player and the prize has been paid.</summary>
    public bool TournamentResult { get; set; }

    /// <summary>The players in the bracket, by place. Free places are null.</summary>
    public IReadOnlyList<TournamentUser?> Users { get; set; } = [];

    /// <summary>Whether the server keeps the player's place if the connection is lost. Only true after a match began.</summary>
    public bool IsPlaceKept => BattleKey is not null;

    /// <summary>Whether the player has won a match before the final and is still connected to the tournament.</summary>
    public bool HasNextMatch => State == TcpState.Connected
        && Match is { GameMode: GameMode.Tournament, Win: true } && TournamentStep < TournamentStep.Final;

    /// <summary>Starts a new tournament and resets the data of the previous one.</summary>
    /// <param name="gems">The entry fee in gems, or 0 if the player pays with gold or enters for free.</param>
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

    /// <summary>Ignores unknown messages, because ending the connection would remove the player from the tournament.</summary>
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
