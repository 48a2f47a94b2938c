using G.Util;
using Microsoft.Extensions.Logging;
using Swingvale;
using SwingvaleBattle;

namespace Server;

/// <summary>The match server of duels. It charges the entrance fee and finds an opponent for every player.</summary>
public sealed class DuelServer : MultiplayerServer<Protocol>
{
    const int PhotoCount = 4;

    readonly IDuelResultService accounts;
    readonly DuelQueue queue;

    public DuelServer(MatchServerOptions content, IDuelResultService accounts) : base(content, accounts)
    {
        this.accounts = accounts;
        queue = new(Services, Pair);
    }

    internal override void Enter(ClientConnection client, Protocol login, Entrant player)
    {
        var park = Services.Tables.BaseballStadiumTable.Get(((AuthQ)login).StadiumId);
        if (park is not { StadiumType: (int)StadiumType.Pvp, Enable: true })
        {
            Refuse(client, Result.StadiumNotExists);
            return;
        }
        Services.AccountQueue.Enqueue(
            () => accounts.PayEntrance(player.Suid, park.StadiumId),
            entrance =>
            {
                if (entrance is null)
                {
                    Refuse(client, Result.BattleInsufficientGold);
                    return;
                }
                if (!IsConnected(client) || !client.IsEntering)
                {
                    Refund(player.Suid, entrance.Value);
                    return;
                }
                client.MakeRemoteKey();
                queue.Join(new(client, player, entrance.Value, park));
                Welcome(client);
            },
            failed: () => Refuse(client, Result.UnknownError));
    }

    internal override void Welcome(ClientConnection client) => client.Send(
        new AuthA { PlayerId = client.PlayerId, RemoteKey = client.RemoteKey, PhotoUrls = DrawPhotos() }, KeyIndex.Common);

    internal override void AnswerOther(ClientConnection client, Protocol message)
    {
        if (message is not TryLeaveQ)
        {
            base.AnswerOther(client, message);
            return;
        }
        client.IsEntering = false;
        var isOk = client.Seat is null;
        RefundAll(queue.Leave(waiting => waiting.Connection == client));
        client.Send(new TryLeaveA { IsOk = isOk }, KeyIndex.Common);
    }

    protected override void OnDisconnected(ClientConnection client)
    {
        RefundAll(queue.Leave(waiting => waiting.Connection == client));
        base.OnDisconnected(client);
    }

    protected override void SettleAll()
    {
        RefundAll(queue.Leave(static _ => true));
        base.SettleAll();
    }

    void RefundAll(IEnumerable<DuelQueue.Waiting> leaving)
    {
        foreach (var player in leaving)
            Refund(player.Player.Suid, player.Entrance);
    }

    void Refund(long suid, PaidEntranceFee entrance) => Services.SaveResult(() => accounts.Refund(suid, entrance));

    void Pair(DuelQueue.Waiting first, DuelQueue.Waiting? second)
    {
        try
        {
            StartDuel(first, second);
        }
        catch (Exception e)
        {
            Services.Log.LogError(e, "A duel couldn't start. Its players get their entry fees back.");
            foreach (var player in new[] { first, second }.OfType<DuelQueue.Waiting>())
            {
                Refund(player.Player.Suid, player.Entrance);
                player.Connection.Seat = null;
                Refuse(player.Connection, Result.UnknownError);
            }
        }
    }

    void StartDuel(DuelQueue.Waiting first, DuelQueue.Waiting? second)
    {
        var opponent = second is null ? Services.CreateBot([first.Player], first.Park).CreateSeat(Services) : TakeSeat(second);
        Begin(new Duel(Services, accounts, first.Park, TakeSeat(first), opponent));
    }

    MatchParticipant TakeSeat(DuelQueue.Waiting player)
    {
        var seat = player.Player.CreateSeat(Services);
        (seat.Connection, seat.EntranceFee) = (player.Connection, player.Entrance);
        return player.Connection.Seat = seat;
    }

    /// <summary>Returns random profile pictures, which the game shows while it searches for an opponent.</summary>
    List<string> DrawPhotos() =>
        [
            .. Services.Random
                .GetItems([.. Services.Tables.ProfilePicTable.Container.Select(row => $"PicId:{row.PicId}")], PhotoCount)
                .Distinct(),
        ];
}
