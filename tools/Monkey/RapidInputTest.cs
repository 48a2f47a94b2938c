using System.Collections.Concurrent;
using System.Numerics;
using Engine;

/// <summary>
/// Tests accidental input, such as a double click or a second finger, on the widgets of many screens. Accidental input must never
/// use up more gold or items than a single click. Some kinds of it must also lead to the same page.
/// </summary>
/// <param name="situation">Only situations of the game with this text in their names are tested, such as "Shop".</param>
sealed class RapidInputTest(string situation)
{
    /// <summary>Duration of a press, in seconds.</summary>
    const float PressTime = 0.05f;

    /// <summary>Time to wait for the result of an input, in seconds.</summary>
    const float WaitTime = 3.5f;

    /// <summary>Maximum number of widgets of the same kind to test, because the rows of a list are alike.</summary>
    const int MostOfAKind = 2;

    /// <summary>Offset of a second finger from the first, in screen units.</summary>
    static readonly Vector2 secondFingerOffset = new(12, 8);

    static readonly Vector2 palm = new(-790, -440);

    static readonly HastyInput[] ways =
    [
        new("again after 0.12 s", static (player, place) => Click(player, place, 0.12f)),
        new("again after 0.27 s", static (player, place) => Click(player, place, 0.27f)),
        new("thrice", static (player, place) => Click(player, place, 0.25f, 0.25f), MayGoOn: true),
        new("with two fingers", TouchTwice),
        new("beside a palm", TouchBesidePalm),
        new("and Escape", ClickAndGoBack, MayGoOn: true),
    ];

    /// <summary>Maps a widget and the result of a click on it to the only game situation in which this is tested.</summary>
    readonly ConcurrentDictionary<(string Screen, string Thing, string Place, string Commitments), TestStep> known = [];

    int tried, found;

    /// <param name="MayGoOn">Whether the input may lead to a different page than a single click.</param>
    sealed record HastyInput(string Name, Action<OnlinePlayer, Vector2> Do, bool MayGoOn = false);

    /// <summary>The state of the game after an input: the open page, the player's items, and what has been started.</summary>
    /// <param name="Commitments">The boxes whose countdown has started, and the open matchmaking screen.</param>
    sealed record InputOutcome(string Place, string Belongings, string Commitments)
    {
        /// <summary>The number of each item, or empty if the game has failed.</summary>
        Dictionary<string, long> Counts => Belongings.Split(", ", StringSplitOptions.RemoveEmptyEntries)
            .Select(static thing => thing.Split(": "))
            .ToDictionary(static parts => parts[0], static parts => long.Parse(parts[1]));

        public bool CostsNoMoreThan(InputOutcome other)
        {
            var counts = Counts;
            return (counts.Count > 0) == (other.Belongings != "")
                && other.Counts.All(thing => counts.GetValueOrDefault(thing.Key) >= thing.Value)
                && !Commitments.Split(", ", StringSplitOptions.RemoveEmptyEntries).Except(other.Commitments.Split(", ")).Any();
        }

        public bool BringsMoreThan(InputOutcome other) => Belongings != other.Belongings && CostsNoMoreThan(other);
    }

    public bool Play(int players)
    {
        var places = InterruptionTest.Situations.Where(
            place => place.Name.Contains(situation, StringComparison.OrdinalIgnoreCase));
        ParallelGameRunner.Play(places, players, PlayAt);
        Console.WriteLine($"{tried} inputs tried, {found} with another result than a single click");
        return found == 0;
    }

    void PlayAt(TestStep place)
    {
        List<(string Name, Vector2 Place)> things = [];
        var screen = "";
        InterruptionTest.Visit(place, player =>
        {
            screen = Describe().Place;
            things.AddRange(InputSimulator.FindClickable(player.App)
                .GroupBy(static touch => ScreenTextReader.GetPath(touch.Owner)).SelectMany(static kind => kind.Take(MostOfAKind))
                .Select(static touch => (ScreenTextReader.GetPath(touch.Owner), ((Widget)touch.Owner).ScreenPosition)));
        });
        Console.WriteLine($"{place.Name}: {things.Count} elements");
        foreach (var thing in things)
        {
            NewWidgetDetector? widgetTimes = null;
            var once = Try(place, player =>
            {
                widgetTimes = new(player, thing.Place);
                Click(player, thing.Place);
            });
            if (known.GetOrAdd((screen, thing.Name, once.Place, once.Commitments), place) != place)
                continue;
            var late = widgetTimes!.Pauses.Select(static pause =>
                new HastyInput($"again after {pause:F2} s", (player, place) => Click(player, place, pause), MayGoOn: true));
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

    static InputOutcome Try(TestStep situation, Action<OnlinePlayer> act)
    {
        var outcome = new InputOutcome("", "", "");
        try
        {
            InterruptionTest.Visit(situation, player =>
            {
                act(player);
                player.Run(WaitTime);
                outcome = Describe();
            });
        }
        catch (Exception error) when (error is InvalidOperationException or TimeoutException or NullReferenceException)
        {
            outcome = new(error.Message, "", "");
        }
        return outcome;
    }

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
            player.App.Input.Report(2, phase, place + secondFingerOffset);
            player.Run(PressTime);
        }
    }

    /// <summary>Clicks a widget while a palm touches a corner of the screen. A widget in this corner is clicked alone.</summary>
    static void TouchBesidePalm(OnlinePlayer player, Vector2 place)
    {
        if (player.App.PointerEvents.FindUnder(palm) == player.App.PointerEvents.FindUnder(place))
        {
            Click(player, place);
            return;
        }
        player.App.Input.Report(2, TouchPhase.Began, palm);
        Click(player, place);
        player.App.Input.Report(2, TouchPhase.Cancelled, palm);
    }

    static void ClickAndGoBack(OnlinePlayer player, Vector2 place)
    {
        Click(player, place);
        player.Run(PressTime);
        player.PressKey(Key.Escape, PressTime);
    }

    static InputOutcome Describe()
    {
        var screens = UIManager.Instance;
        var belongings = User.CountBelongings().Where(static thing => thing.Value > 0)
            .Select(static thing => $"{thing.Key.Kind} {thing.Key.Id}: {thing.Value}").Order();
        var place = $"{ControllerManager.Instance.CurrentState} {LobbyController.Current?.CurrentPage}, "
            + $"{screens.GetPopupCount()} windows, {screens.GetCurrentPopup()?.Name} on top";
        var boxes = User.RewardBoxes.Where(static box => !box.IsLock).Select(static box => $"box {box.Seq} opens");
        var match = screens.GetPopupComponent<IMatchmakingScreen>()?.GetType().Name;
        return new(
            place, string.Join(", ", belongings), string.Join(", ", [.. boxes, .. match is null ? [] : new[] { match }]));
    }
}
