using System.Collections.Concurrent;
using System.Numerics;
using Engine;

/// <summary>
/// Clicks everything at a station, each time in a new game: once, and as hands do that click twice by habit or three times out of
/// impatience, touch the screen with more than one finger, or change their mind. The second click and the second finger must lead
/// no further than the first, but may take the next gift of a list. The third click may go on, and Escape may lead back, but
/// neither may cost anything. Nor may a later click on what has come under the hand, or glides by there, before anybody can have
/// seen it. Many stations have the lobby around them: what leads from the same screen to the same place is tried at one of them.
/// </summary>
sealed class QuickHands(string station)
{
    /// <summary>Seconds.</summary>
    const float PressTime = 0.05f, Patience = 3.5f;

    /// <summary>Rows of a list are alike.</summary>
    const int MostOfAKind = 2;

    /// <summary>Units from one finger to another that comes down with it.</summary>
    static readonly Vector2 beside = new(12, 8);

    /// <summary>A palm rests there.</summary>
    static readonly Vector2 corner = new(-790, -440);

    static readonly Way[] ways =
    [
        new("again after 0.12 s", static (player, place) => Click(player, place, 0.12f)),
        new("again after 0.27 s", static (player, place) => Click(player, place, 0.27f)),
        new("thrice", static (player, place) => Click(player, place, 0.25f, 0.25f), MayGoOn: true),
        new("with two fingers", TouchTwice),
        new("beside a palm", TouchBesidePalm),
        new("and Escape", ClickAndGoBack, MayGoOn: true),
    ];

    /// <summary>What each click has led to, with the station at which it is tried.</summary>
    readonly ConcurrentDictionary<(string Screen, string Thing, string Place, string Bonds), Occasion> known = [];

    int tried, found;

    /// <param name="MayGoOn">It leads elsewhere, but must not cost more.</param>
    sealed record Way(string Name, Action<OnlinePlayer, Vector2> Do, bool MayGoOn = false);

    /// <param name="Place">Where it leads.</param>
    /// <param name="Belongings">What the player has then.</param>
    /// <param name="Bonds">What they can't take back.</param>
    sealed record Outcome(string Place, string Belongings, string Bonds)
    {
        /// <summary>None when the game has failed.</summary>
        Dictionary<string, long> Counts => Belongings.Split(", ", StringSplitOptions.RemoveEmptyEntries)
            .Select(static thing => thing.Split(": "))
            .ToDictionary(static parts => parts[0], static parts => long.Parse(parts[1]));

        public bool CostsNoMoreThan(Outcome other)
        {
            var counts = Counts;
            return (counts.Count > 0) == (other.Belongings != "")
                && other.Counts.All(thing => counts.GetValueOrDefault(thing.Key) >= thing.Value)
                && !Bonds.Split(", ", StringSplitOptions.RemoveEmptyEntries).Except(other.Bonds.Split(", ")).Any();
        }

        public bool BringsMoreThan(Outcome other) => Belongings != other.Belongings && CostsNoMoreThan(other);
    }

    /// <returns>Whether nothing was found.</returns>
    public bool Play(int players)
    {
        var places = Meanwhile.Stations.Where(place => place.Name.Contains(station, StringComparison.OrdinalIgnoreCase));
        ManyGames.Play(places, players, PlayAt);
        Console.WriteLine($"{tried} quick hands tried, {found} with another outcome");
        return found == 0;
    }

    void PlayAt(Occasion place)
    {
        List<(string Name, Vector2 Place)> things = [];
        var screen = "";
        Meanwhile.Visit(place, player =>
        {
            screen = Describe().Place;
            things.AddRange(Hands.InReach(player.App)
                .GroupBy(static touch => ScreenText.PathOf(touch.Owner)).SelectMany(static kind => kind.Take(MostOfAKind))
                .Select(static touch => (ScreenText.PathOf(touch.Owner), ((Widget)touch.Owner).ScreenPosition)));
        });
        Console.WriteLine($"{place.Name}: {things.Count} things");
        foreach (var thing in things)
        {
            Surprises? surprises = null;
            var once = Try(place, player =>
            {
                surprises = new(player, thing.Place);
                Click(player, thing.Place);
            });
            if (known.GetOrAdd((screen, thing.Name, once.Place, once.Bonds), place) != place)
                continue;
            var late = surprises!.Pauses.Select(static pause =>
                new Way($"again after {pause:F2} s", (player, place) => Click(player, place, pause), MayGoOn: true));
            foreach (var way in ways.Concat(late))
            {
                Interlocked.Increment(ref tried);
                var more = Try(place, player => way.Do(player, thing.Place));
                if (way.MayGoOn ? more.CostsNoMoreThan(once) : more == once || more.BringsMoreThan(once))
                    continue;
                Interlocked.Increment(ref found);
                Console.WriteLine($"  {place.Name}, {thing.Name}\n    once: {once}\n    {way.Name}: {more}");
            }
        }
    }

    static Outcome Try(Occasion station, Action<OnlinePlayer> act)
    {
        var outcome = new Outcome("", "", "");
        try
        {
            Meanwhile.Visit(station, player =>
            {
                act(player);
                player.Run(Patience);
                outcome = Describe();
            });
        }
        catch (Exception error) when (error is InvalidOperationException or TimeoutException or NullReferenceException)
        {
            outcome = new(error.Message, "", "");
        }
        return outcome;
    }

    /// <param name="pauses">Seconds from each click to the next one.</param>
    static void Click(OnlinePlayer player, Vector2 place, params float[] pauses)
    {
        foreach (var pause in pauses)
            player.Click(place, PressTime, pause - PressTime);
        player.Click(place, PressTime);
    }

    static void TouchTwice(OnlinePlayer player, Vector2 place)
    {
        foreach (var phase in new[] { TouchPhase.Began, TouchPhase.Ended })
        {
            player.App.Input.Report(1, phase, place);
            player.App.Input.Report(2, phase, place + beside);
            player.Run(PressTime);
        }
    }

    /// <summary>The system notices in the end that it is one. Where all of the screen is one thing, it would hold that.</summary>
    static void TouchBesidePalm(OnlinePlayer player, Vector2 place)
    {
        if (player.App.Pointers.Under(corner) == player.App.Pointers.Under(place))
        {
            Click(player, place);
            return;
        }
        player.App.Input.Report(2, TouchPhase.Began, corner);
        Click(player, place);
        player.App.Input.Report(2, TouchPhase.Cancelled, corner);
    }

    static void ClickAndGoBack(OnlinePlayer player, Vector2 place)
    {
        Click(player, place);
        player.Run(PressTime);
        player.Strike(Key.Escape, PressTime);
    }

    static Outcome Describe()
    {
        var screens = UIManager.Instance;
        var belongings = User.CountBelongings().Where(static thing => thing.Value > 0)
            .Select(static thing => $"{thing.Key.Kind} {thing.Key.Id}: {thing.Value}").Order();
        var place = $"{ControllerManager.Instance.CurrentState} {LobbyController.Current?.CurrentPage}, "
            + $"{screens.GetPopupCount()} windows, {screens.GetCurrentPopup()?.Name} on top";
        var boxes = User.RewardBoxes.Where(static box => !box.IsLock).Select(static box => $"box {box.Seq} opens");
        var match = screens.GetPopupComponent<IMatchRoom>()?.GetType().Name;
        return new(
            place, string.Join(", ", belongings), string.Join(", ", [.. boxes, .. match is null ? [] : new[] { match }]));
    }
}
