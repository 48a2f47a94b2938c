using G.Util;
using Swingvale;
using SwingvaleBattleRoyale;

namespace Server;

/// <summary>The match server of battle royales. It gathers four players in a waiting room.</summary>
public sealed class RoyaleServer(MatchServerOptions content, IRoyaleResultService accounts)
    : MultiplayerServer<Protocol>(content, accounts)
{
    readonly List<RoyaleRoom> rooms = [];

    internal override void Enter(ClientConnection client, Protocol login, Entrant player)
    {
        var parks = Services.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.BattleRoyale);
        if (parks.ElementAtOrDefault((int)((AuthQ)login).Type - 1) is not { Enable: true } park)
        {
            Refuse(client, Result.BattleRoyaleNotExists);
            return;
        }
        Services.AccountQueue.Enqueue(
            () => accounts.CheckEntry(player.Suid, park.StadiumId),
            answer =>
            {
                if (!IsConnected(client))
                    return;
                if (answer != Result.OK)
                {
                    Refuse(client, answer);
                    return;
                }
                client.MakeRemoteKey();
                Welcome(client);
                if (rooms.Find(room => room.Park == park && room.HasPlace) is not { } room)
                    rooms.Add(room = new(Services, accounts, park, Begin));
                room.Join(client, player);
            },
            failed: () => Refuse(client, Result.UnknownError));
    }

    internal override void Welcome(ClientConnection client)
    {
        client.Send(new AuthA { PlayerId = client.PlayerId, RemoteKey = client.RemoteKey }, KeyIndex.Common);
        RoomOf(client)?.SendState(client);
    }

    internal override void AnswerOther(ClientConnection client, Protocol message)
    {
        if (message is EmoticonQ emoticon && Emoticons.Exists(emoticon.EmoticonId) && RoomOf(client) is { } room)
            room.ShowEmoticon(client, emoticon.EmoticonId);
        else
            base.AnswerOther(client, message);
    }

    protected override void OnDisconnected(ClientConnection client)
    {
        rooms.ForEach(room => room.Leave(client));
        rooms.RemoveAll(static room => room.IsEmpty);
        base.OnDisconnected(client);
    }

    RoyaleRoom? RoomOf(ClientConnection client) => rooms.Find(room => room.Has(client));

    void Begin(RoyaleRoom room, IReadOnlyList<MatchParticipant> seats)
    {
        rooms.Remove(room);
        Begin(new Royale(Services, accounts, room.Park, seats));
    }
}
