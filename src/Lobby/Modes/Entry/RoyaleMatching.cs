using Engine;
using Swingvale;
using SwingvaleBattleRoyale;
using SwingvaleGame;
using BattleRoyaleInfo = SwingvaleBattleRoyale.BattleRoyaleInfo;
using Protocol = SwingvaleBattleRoyale.Protocol;

/// <summary>
/// The way into a battle royale: asks the lobby for a server, logs in there, waits in a room until four are there, and makes
/// the match ready. Screens only show what is reported here.
/// </summary>
public sealed class RoyaleMatching : Component
{
    const int Places = 4;

    UserSlimInfo?[] room = new UserSlimInfo?[Places];
    MatchEntry<Protocol>? entry;

    /// <summary>The server has let the player in: the room opens.</summary>
    public required Action Entered { get; init; }

    /// <summary>Who is there now, by place; null for a free one.</summary>
    public required Action<IReadOnlyList<UserSlimInfo?>> Changed { get; init; }

    /// <summary>Everything that play needs is set.</summary>
    public required Action Full { get; init; }

    /// <summary>It leads to nothing, for this reason.</summary>
    public required Action<SysMessageType> Failed { get; init; }

    static BattleRoyaleClient Client => MatchLines.Instance.BattleRoyaleClient;

    /// <summary>The class of the match must be chosen.</summary>
    public void Begin()
    {
        this.Ask(new BattleRoyaleConnectReq(), answer =>
        {
            entry ??= Owner.Attach(new MatchEntry<Protocol>
            {
                Client = Client,
                Login = static () => new AuthQ { Type = Match.RoyaleType },
                LoginPeriod = 5,
                HasWaitSign = true,
                Heard = Hear,
                NoConnection = () => Failed(SysMessageType.Network_FailGameLobby),
                Refused = reason => Failed(ReasonOf(reason)),
            });
            entry.Begin(answer.BattleRoyaleHost, answer.BattleRoyalePort, answer.BattleRoyaleKey);
        });
    }

    public void Leave()
    {
        entry?.End();
        Client.Disconnect();
        Global.Instance.AwaitBooking(); // the match may have begun in this very moment: then its fee comes back later
    }

    void Hear(Protocol message)
    {
        switch (message)
        {
            case AuthA welcome when entry!.Arrive(welcome.RemoteKey):
                Match.MyInfo.PlayerId = welcome.PlayerId;
                room = new UserSlimInfo?[Places];
                Entered();
                break;
            case BattleRoyaleInfo { BattleRoyaleUsers: { Length: Places } users }:
                Changed(room = users);
                break;
            case BattleRoyaleStart start:
                entry!.End();
                SetUp(start);
                Full();
                break;
        }
    }

    void SetUp(BattleRoyaleStart start)
    {
        Match.Begin(GameMode.BattleRoyale, start);
        var own = Array.FindIndex(room, player => player?.PlayerId == Match.MyInfo.PlayerId);
        Match.Seat(room[Math.Max(0, own)], [.. room.Where((_, place) => place != own)]);
        Match.MyInfo.Index = own;
        for (var seat = 0; seat < Match.UserInfos.Length; seat++)
            Match.UserInfos[seat].Index = seat < own ? seat : seat + 1; // places keep their colours
        User.SetBalances(start); // less the entrance fee
        MatchInProgress.Remember(Match.SelectBaseballStadium!.EntranceFee);
    }

    static SysMessageType ReasonOf(Result reason) => reason switch
    {
        Result.BattleRoyaleInsufficientGold => SysMessageType.Match_GoldShortage,
        Result.BattleRoyaleConnectFailed => SysMessageType.BattleRoyale_info_LackTrophy,
        _ => Refusals.WordsFor(reason),
    };
}
