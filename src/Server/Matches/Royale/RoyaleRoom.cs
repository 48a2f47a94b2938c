using Microsoft.Extensions.Logging;
using Swingvale;
using SwingvaleBattleRoyale;
using SwingvaleTable;

namespace Server;

/// <summary>
/// A waiting room in which four players gather for a battle royale. After three seconds, bots take the free places one by one,
/// and leave again if a person needs the place. The entrance fee is charged when the room is full.
/// </summary>
sealed class RoyaleRoom(
    MatchServices services, IRoyaleResultService accounts, BaseballStadium park,
    Action<RoyaleRoom, IReadOnlyList<MatchParticipant>> full)
{
    const int Places = 4;

    /// <summary>Probability that a bot leaves the room again, as people sometimes do.</summary>
    const double LeaveProbability = 0.12;

    readonly Guest?[] places = new Guest?[Places];
    IDisposable? filling;
    bool isClosed;

    public BaseballStadium Park => park;

    public bool HasPlace => !isClosed && Persons.Count() < Places;

    public bool IsEmpty => !Persons.Any();

    IEnumerable<Guest> Persons => places.OfType<Guest>().Where(guest => guest.Connection is not null);

    public bool Has(ClientConnection client) => places.Any(guest => guest?.Connection == client);

    public void Join(ClientConnection client, Entrant player)
    {
        if (!places.Contains(null))
            RemoveBot();
        Add(new(player, client));
        filling ??= services.Scheduler.StartCoroutine(FillPlaces());
    }

    /// <summary>Removes a player. If no human player is left, no more bots join the room.</summary>
    public void Leave(ClientConnection client)
    {
        for (var place = 0; place < Places; place++)
        {
            if (places[place]?.Connection == client)
                Clear(place);
        }
        if (IsEmpty)
            filling?.Dispose();
    }

    public void SendState(ClientConnection client) => client.Send(Describe());

    public void ShowEmoticon(ClientConnection from, int emoticon)
    {
        var sender = Persons.First(guest => guest.Connection == from);
        if (!sender.EmoticonCooldown.TryStart(services.Scheduler.Now))
            return;
        Show(sender, emoticon);
        var bots = places.OfType<Guest>().Where(static guest => guest.Connection is null).ToList();
        if (bots.Count == 0 || BotPlayer.DrawAnswer(services.Random) is not { } answer)
            return;
        var bot = bots[services.Random.Next(bots.Count)];
        services.Scheduler.After(services.RandomDelay(0.7, 1.8), () =>
        {
            if (!isClosed && places.Contains(bot) && bot.EmoticonCooldown.TryStart(services.Scheduler.Now))
                Show(bot, answer);
        });
    }

    void Show(Guest sender, int emoticon)
    {
        foreach (var guest in Persons)
            guest.Connection!.Send(new EmoticonA { PlayerId = sender.Player.Profile.PlayerId, EmoticonId = emoticon });
    }

    void Add(Guest guest)
    {
        places[Array.IndexOf(places, null)] = guest;
        SendStateToAll();
    }

    void AddBot()
    {
        var present = places.OfType<Guest>().OrderBy(static guest => guest.Connection is null).Select(guest => guest.Player);
        Add(new(services.CreateBot([.. present], park), null));
    }

    void RemoveBot()
    {
        if (Array.FindLastIndex(places, static guest => guest is { Connection: null }) is >= 0 and var place)
            Clear(place);
    }

    void Clear(int place)
    {
        places[place] = null;
        SendStateToAll();
    }

    void SendStateToAll()
    {
        foreach (var guest in Persons)
            SendState(guest.Connection!);
    }

    BattleRoyaleInfo Describe() => new() { BattleRoyaleUsers = [.. places.Select(guest => guest?.Player.Profile)] };

    IEnumerator<TimeSpan> FillPlaces()
    {
        yield return TimeSpan.FromSeconds(3);
        while (true)
        {
            while (places.Contains(null))
            {
                if (!TryOrDisconnect(AddBot))
                    yield break;
                yield return services.RandomDelay(1, 2);
                if (places.Contains(null) && services.Random.NextDouble() < LeaveProbability)
                    RemoveBot();
            }
            isClosed = true;
            CollectFees();
            while (isClosed)
                yield return TimeSpan.FromSeconds(1);
        }
    }

    /// <summary>Charges the entrance fees and starts the match. If that fails for any player, all fees are refunded.</summary>
    void CollectFees()
    {
        var (open, paid) = (Persons.Count(), new Dictionary<Guest, PaidEntranceFee>());
        foreach (var guest in Persons.ToList())
        {
            services.AccountQueue.Enqueue(
                () => accounts.PayEntrance(guest.Player.Suid, park.StadiumId),
                entrance => Take(guest, entrance),
                failed: () => Take(guest, null));
        }

        void Take(Guest payer, PaidEntranceFee? fee)
        {
            if (fee is not null)
                paid.Add(payer, fee.Value);
            else
                payer.Connection!.Disconnect(); // the player can't pay the fee, or the payment couldn't be saved
            if (--open > 0)
                return;
            if (places.All(guest => guest is not null && (guest.Connection is null || paid.ContainsKey(guest))))
            {
                filling?.Dispose();
                if (TryOrDisconnect(() => full(this, [.. places.Select(guest => TakeSeat(guest!, paid))])))
                    return;
            }
            foreach (var (guest, entrance) in paid)
                services.SaveResult(() => accounts.Refund(guest.Player.Suid, entrance));
            isClosed = false; // the match couldn't start, so others can enter the room again
        }
    }

    /// <summary>Runs an action and returns whether it succeeded. If not, all players are disconnected.</summary>
    bool TryOrDisconnect(Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception e)
        {
            services.Log.LogError(e, "A battle royale room has failed. Its players are disconnected.");
            foreach (var guest in Persons.ToList())
                guest.Connection!.Disconnect();
            return false;
        }
    }

    MatchParticipant TakeSeat(Guest guest, Dictionary<Guest, PaidEntranceFee> paid)
    {
        var seat = guest.Player.CreateSeat(services, park.LimitStatus);
        if (guest.Connection is not { } client)
            return seat;
        (seat.Connection, seat.EntranceFee) = (client, paid[guest]);
        return client.Seat = seat;
    }

    /// <param name="Connection">The player's connection, or null for a bot.</param>
    sealed record Guest(Entrant Player, ClientConnection? Connection)
    {
        public EmoticonCooldown EmoticonCooldown { get; } = new();
    }
}
