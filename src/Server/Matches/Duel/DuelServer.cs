using G.Util;
using Microsoft.Extensions.Logging;
using Swingvale;
using SwingvaleBattle;

namespace Server;

/// <summary>The match server of duels. It charges the entrance fee and finds an opponent for every player.</summary>
public sealed class DuelServer : PlayServer<Protocol>
{
    const int Photos = 4;

    readonly IDuelAccounts accounts;
    readonly DuelQueue queue;

    public DuelServer(MatchContent content, IDuelAccounts accounts) : base(content, accounts)
    {
        this.accounts = accounts;
        queue = new(Hall, Pair);
    }

    internal override void Enter(Visitor visitor, Protocol login, Entrant player)
    {
        var park = Hall.Tables.BaseballStadiumTable.Get(((AuthQ)login).StadiumId);
        if (park is not { StadiumType: (int)StadiumType.Pvp, Enable: true })
        {
            Refuse(visitor, Result.StadiumNotExists);
            return;
        }
        Hall.Desk.Ask(
            () => accounts.PayEntrance(player.Suid, park.StadiumId),
            entrance =>
            {
                if (entrance is null)
                {
                    Refuse(visitor, Result.BattleInsufficientGold);
                    return;
                }
                if (!IsHere(visitor) || !visitor.IsEntering)
                {
                    GiveBack(player.Suid, entrance.Value);
                    return;
                }
                visitor.MakeRemoteKey();
                queue.Join(new(visitor, player, entrance.Value, park), Hall.IsAlone(player.Suid));
                Welcome(visitor);
            },
            failed: () => Refuse(visitor, Result.UnknownError));
    }

    internal override void Welcome(Visitor visitor) => visitor.Send(
        new AuthA { PlayerId = visitor.PlayerId, RemoteKey = visitor.RemoteKey, PhotoUrls = DrawPhotos() }, KeyIndex.Common);

    internal override void AnswerOther(Visitor visitor, Protocol message)
    {
        if (message is not TryLeaveQ)
        {
            base.AnswerOther(visitor, message);
            return;
        }
        visitor.IsEntering = false;
        var isOk = visitor.Seat is null;
        GiveUp(queue.Leave(waiting => waiting.Visitor == visitor));
        visitor.Send(new TryLeaveA { IsOk = isOk }, KeyIndex.Common);
    }

    protected override void Lose(Visitor visitor)
    {
        GiveUp(queue.Leave(waiting => waiting.Visitor == visitor));
        base.Lose(visitor);
    }

    protected override void BreakOff()
    {
        GiveUp(queue.Leave(static _ => true));
        base.BreakOff();
    }

    /// <summary>Refunds the entrance fees of players who have left the queue.</summary>
    void GiveUp(IEnumerable<DuelQueue.Waiting> leaving)
    {
        foreach (var player in leaving)
            GiveBack(player.Player.Suid, player.Entrance);
    }

    void GiveBack(long suid, Entrance entrance) => Hall.Book(() => accounts.Refund(suid, entrance));

    void Pair(DuelQueue.Waiting first, DuelQueue.Waiting? second)
    {
        try
        {
            Meet(first, second);
        }
        catch (Exception e)
        {
            Hall.Log.LogError(e, "A duel could not begin: its players get their fees back.");
            foreach (var player in new[] { first, second }.OfType<DuelQueue.Waiting>())
            {
                GiveBack(player.Player.Suid, player.Entrance);
                player.Visitor.Seat = null;
                Refuse(player.Visitor, Result.UnknownError);
            }
        }
    }

    void Meet(DuelQueue.Waiting first, DuelQueue.Waiting? second)
    {
        var opponent = second is null ? Hall.FindRival([first.Player], first.Park).TakeSeat(Hall) : TakeSeat(second);
        Begin(over => new Duel(Hall, accounts, first.Park, TakeSeat(first), opponent) { Over = over });
    }

    MatchSeat TakeSeat(DuelQueue.Waiting player)
    {
        var seat = player.Player.TakeSeat(Hall);
        (seat.Visitor, seat.Entrance) = (player.Visitor, player.Entrance);
        return player.Visitor.Seat = seat;
    }

    /// <summary>Returns random profile pictures, which the game shows while it searches for an opponent.</summary>
    List<string> DrawPhotos() =>
        [
            .. Hall.Random.GetItems([.. Hall.Tables.ProfilePicTable.Container.Select(row => $"PicId:{row.PicId}")], Photos)
                .Distinct(),
        ];
}
