/// <summary>
/// The game from its start until it is closed, with what deeds and senses need to know of each other. Both are open lists: a new
/// class of either kind takes part by itself.
/// </summary>
sealed class Sitting : IDisposable
{
    readonly IReadOnlyList<Sense> senses;
    double lastTrouble = double.MinValue;

    public Sitting(OnlinePlayer player, Monkey monkey)
    {
        (Player, Monkey) = (player, monkey);
        (Hands, Eyes) = (new(player, monkey), new(player));
        senses = [.. MakeAll<Sense>().OrderBy(static sense => sense.TakesTime)];
        player.Watch = AfterFrame;
    }

    public OnlinePlayer Player { get; }

    public Monkey Monkey { get; }

    public Hands Hands { get; }

    public Eyes Eyes { get; }

    /// <summary>To the servers, for their host.</summary>
    public BadLine? Line { get; init; }

    /// <summary>Somebody else who plays on the same servers.</summary>
    public Friend? Friend { get; set; }

    public Random Chance => Monkey.Chance;

    public double Now => Player.App.Time.RealNow;

    /// <summary>Nothing that the player could do leads on any more.</summary>
    public bool IsStuck { get; set; }

    /// <summary>Somebody else goes through the game, and closes windows without a click.</summary>
    public bool IsAway { get; set; }

    /// <summary>The game is to be compared with a new start as soon as it can be.</summary>
    public bool IsLookDue { get; set; }

    /// <summary>For this many seconds nothing has gone wrong on purpose: the game has no reason to complain.</summary>
    public double Calm => Now - lastTrouble;

    /// <summary>Something outside the game goes wrong now, and it may say so.</summary>
    public void Trouble()
    {
        lastTrouble = Now;
        Friend?.Sitting.Trouble();
    }

    public void Find(string what, string details) => Monkey.Find(Line is null ? $"{what} (a friend's game)" : what, details);

    /// <summary>One of each kind, in an order that doesn't change.</summary>
    public IReadOnlyList<T> MakeAll<T>() =>
    [
        .. typeof(T).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract)
            .OrderBy(static type => type.Name, StringComparer.Ordinal)
            .Select(type => (T)Activator.CreateInstance(type, this)!),
    ];

    public void AfterDeed()
    {
        Player.App.Activate();
        foreach (var error in Player.Errors)
            Find(error.Split('\n')[0].Trim(), error);
        Player.Errors.Clear();
        foreach (var sense in senses)
            sense.AfterDeed();
        if (Friend is null)
            return;
        Friend.Sitting.AfterDeed();
        Player.App.Activate();
    }

    public void Dispose()
    {
        Friend?.Dispose();
        Player.App.Activate();
        foreach (var sense in senses)
            (sense as IDisposable)?.Dispose();
    }

    void AfterFrame()
    {
        Eyes.Watch();
        foreach (var sense in senses)
            sense.AfterFrame();
        Friend?.Act();
    }
}
