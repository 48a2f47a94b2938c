using Microsoft.Extensions.Logging;
using Swingvale;
using SwingvaleBattleRoyale;
using SwingvaleTable;

namespace Server;

/// <summary>
/// A waiting room in which four players gather for a battle royale. After three seconds, bots take the free places one by one,
/// and make room when a person comes. The entrance fee is charged when the room is full.
/// </summary>
sealed class RoyaleRoom(
    MatchHall hall, IRoyaleAccounts accounts, BaseballStadium park, Action<RoyaleRoom, IReadOnlyList<MatchSeat>> full)
{
    const int Places = 4;

    /// <summary>Probability that a bot leaves the room again, as people sometimes do.</summary>
    const double Fickle = 0.12;

    readonly Guest?[] places = new Guest?[Places];
    IDisposable? filling;
    bool isClosed;

    public BaseballStadium Park => park;

    public bool HasPlace => !isClosed && Persons.Count() < Places;

    public bool IsEmpty => !Persons.Any();

    IEnumerable<Guest> Persons => places.OfType<Guest>().Where(guest => guest.Visitor is not null);

    public bool Has(Visitor visitor) => places.Any(guest => guest?.Visitor == visitor);

    public void Join(Visitor visitor, Entrant player)
    {
        if (!places.Contains(null))
            FreeRival();
        Sit(new(player, visitor));
        filling ??= hall.Schedule.Tell(Fill());
    }

    /// <summary>Removes a player. If only bots are left, the room stops filling.</summary>
    public void Leave(Visitor visitor)
    {
        for (var place = 0; place < Places; place++)
        {
            if (places[place]?.Visitor == visitor)
                Free(place);
        }
        if (IsEmpty)
            filling?.Dispose();
    }

    public void Tell(Visitor visitor) => visitor.Send(Describe());

    public void ShowEmoticon(Visitor from, int emoticon)
    {
        var sender = Persons.First(guest => guest.Visitor == from);
        if (!sender.EmoticonPause.Take(hall.Schedule.Now))
            return;
        Show(sender, emoticon);
        var rivals = places.OfType<Guest>().Where(static guest => guest.Visitor is null).ToList();
        if (rivals.Count == 0 || Rival.DrawAnswer(hall.Random) is not { } answer)
            return;
        var rival = rivals[hall.Random.Next(rivals.Count)];
        hall.Schedule.After(hall.Between(0.7, 1.8), () =>
        {
            if (!isClosed && places.Contains(rival) && rival.EmoticonPause.Take(hall.Schedule.Now))
                Show(rival, answer);
        });
    }

    void Show(Guest sender, int emoticon)
    {
        foreach (var guest in Persons)
            guest.Visitor!.Send(new EmoticonA { PlayerId = sender.Player.Profile.PlayerId, EmoticonId = emoticon });
    }

    void Sit(Guest guest)
    {
        places[Array.IndexOf(places, null)] = guest;
        TellAll();
    }

    void SitRival()
    {
        var present = places.OfType<Guest>().OrderBy(static guest => guest.Visitor is null).Select(guest => guest.Player);
        Sit(new(hall.FindRival([.. present], park), null));
    }

    /// <summary>Removes one bot, if there is any.</summary>
    void FreeRival()
    {
        if (Array.FindLastIndex(places, static guest => guest is { Visitor: null }) is >= 0 and var place)
            Free(place);
    }

    void Free(int place)
    {
        places[place] = null;
        TellAll();
    }

    void TellAll()
    {
        foreach (var guest in Persons)
            Tell(guest.Visitor!);
    }

    BattleRoyaleInfo Describe() => new() { BattleRoyaleUsers = [.. places.Select(guest => guest?.Player.Profile)] };

    IEnumerator<TimeSpan> Fill()
    {
        yield return TimeSpan.FromSeconds(3);
        while (true)
        {
            while (places.Contains(null))
            {
                if (!Try(SitRival))
                    yield break;
                yield return hall.Between(1, 2);
                if (places.Contains(null) && hall.Random.NextDouble() < Fickle)
                    FreeRival();
            }
            isClosed = true;
            Collect();
            while (isClosed)
                yield return TimeSpan.FromSeconds(1);
        }
    }

    /// <summary>Charges the entrance fees. If one player can't pay or has left, all fees are refunded.</summary>
    void Collect()
    {
        var (open, paid) = (Persons.Count(), new Dictionary<Guest, Entrance>());
        foreach (var guest in Persons.ToList())
        {
            hall.Desk.Ask(
                () => accounts.PayEntrance(guest.Player.Suid, park.StadiumId),
                entrance => Take(guest, entrance),
                failed: () => Take(guest, null));
        }

        void Take(Guest payer, Entrance? fee)
        {
            if (fee is not null)
                paid.Add(payer, fee.Value);
            else
                payer.Visitor!.HangUp(); // they can't afford the fee any more, or the account can't be changed
            if (--open > 0)
                return;
            if (places.All(guest => guest is not null && (guest.Visitor is null || paid.ContainsKey(guest))))
            {
                filling?.Dispose();
                if (Try(() => full(this, [.. places.Select(guest => TakeSeat(guest!, paid))])))
                    return;
            }
            foreach (var (guest, entrance) in paid)
                hall.Book(() => accounts.Refund(guest.Player.Suid, entrance));
            isClosed = false; // a player left at the last moment, so the room is open again
        }
    }

    /// <summary>
    /// Runs an action and returns whether it succeeded. If not, all players are disconnected, so that
    /// they don't wait in a broken room.
    /// </summary>
    bool Try(Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception e)
        {
            hall.Log.LogError(e, "A room of a battle royale has failed: its players are sent home.");
            foreach (var guest in Persons.ToList())
                guest.Visitor!.HangUp();
            return false;
        }
    }

    MatchSeat TakeSeat(Guest guest, Dictionary<Guest, Entrance> paid)
    {
        var seat = guest.Player.TakeSeat(hall, park.LimitStatus);
        if (guest.Visitor is not { } visitor)
            return seat;
        (seat.Visitor, seat.Entrance) = (visitor, paid[guest]);
        return visitor.Seat = seat;
    }

    /// <param name="Visitor">The player's connection, or null for a bot.</param>
    sealed record Guest(Entrant Player, Visitor? Visitor)
    {
        public EmoticonPause EmoticonPause { get; } = new();
    }
}
