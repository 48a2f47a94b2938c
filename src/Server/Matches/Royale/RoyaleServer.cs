using G.Util;
using Swingvale;
using SwingvaleBattleRoyale;

namespace Server;

/// <summary>
/// The match server of battle royales. It gathers four players in a waiting room of the channel that they have chosen.
/// </summary>
public sealed class RoyaleServer(MatchContent content, IRoyaleAccounts accounts) : MultiplayerServer<Protocol>(content, accounts)
{
    readonly List<RoyaleRoom> rooms = [];

    internal override void Enter(ClientConnection visitor, Protocol login, Entrant player)
    {
        var parks = Services.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.BattleRoyale);
        if (parks.ElementAtOrDefault((int)((AuthQ)login).Type - 1) is not { Enable: true } park)
        {
            Refuse(visitor, Result.BattleRoyaleNotExists);
            return;
        }
        Services.AccountQueue.Ask(
            () => accounts.MayEnter(player.Suid, park.StadiumId),
            answer =>
            {
                if (!IsConnected(visitor))
                    return;
                if (answer != Result.OK)
                {
                    Refuse(visitor, answer);
                    return;
                }
                visitor.MakeRemoteKey();
                visitor.Send(Greeting(visitor), KeyIndex.Common);
                if (rooms.Find(room => room.Park == park && room.HasPlace) is not { } room)
                    rooms.Add(room = new(Services, accounts, park, Begin));
                room.Join(visitor, player);
            },
            failed: () => Refuse(visitor, Result.UnknownError));
    }

    internal override void Welcome(ClientConnection visitor)
    {
        visitor.Send(Greeting(visitor), KeyIndex.Common);
        RoomOf(visitor)?.Tell(visitor);
    }

    internal override void AnswerOther(ClientConnection visitor, Protocol message)
    {
        if (message is EmoticonQ emoticon && Emoticons.Exists(emoticon.EmoticonId) && RoomOf(visitor) is { } room)
            room.ShowEmoticon(visitor, emoticon.EmoticonId);
        else
            base.AnswerOther(visitor, message);
    }

    protected override void OnDisconnected(ClientConnection visitor)
    {
        rooms.ForEach(room => room.Leave(visitor));
        rooms.RemoveAll(static room => room.IsEmpty);
        base.OnDisconnected(visitor);
    }

    static AuthA Greeting(ClientConnection visitor) => new() { PlayerId = visitor.PlayerId, RemoteKey = visitor.RemoteKey };

    RoyaleRoom? RoomOf(ClientConnection visitor) => rooms.Find(room => room.Has(visitor));

    void Begin(RoyaleRoom room, IReadOnlyList<MatchSeat> seats)
    {
        rooms.Remove(room);
        Begin(over => new Royale(Services, accounts, room.Park, seats) { Over = over });
    }
}
