using System.Numerics;
using Engine;

/// <summary>
/// Clicks everything at a station, each time in a new game: once, and as hands do that click twice by habit or three times out of
/// impatience. The second click must lead no further than the first, and the third may, but not cost anything.
/// </summary>
sealed class QuickHands(string station)
{
    /// <summary>Seconds.</summary>
    const float PressTime = 0.05f, Patience = 3.5f;

    /// <summary>Rows of a list are alike.</summary>
    const int MostOfAKind = 2;

    /// <summary>Seconds from each click to the next one.</summary>
    static readonly float[][] hasty = [[0.12f], [0.27f], [0.25f, 0.25f]];

    /// <returns>Whether nothing was found.</returns>
    public bool Play()
    {
        var (tried, found) = (0, 0);
        foreach (var place in Meanwhile.Stations.Where(place => place.Name.Contains(station, StringComparison.OrdinalIgnoreCase)))
        {
            List<(string Name, Vector2 Place)> things = [];
            Meanwhile.Visit(place, player => things.AddRange(Hands.InReach(player.App)
                .GroupBy(static touch => ScreenText.PathOf(touch.Owner)).SelectMany(static kind => kind.Take(MostOfAKind))
                .Select(static touch => (ScreenText.PathOf(touch.Owner), ((Widget)touch.Owner).ScreenPosition))));
            Console.WriteLine($"{place.Name}: {things.Count} things");
            foreach (var thing in things)
            {
                var once = Click(place, thing.Place, []);
                foreach (var pauses in hasty)
                {
                    tried++;
                    var more = Click(place, thing.Place, pauses);
                    if (pauses.Length > 1 ? more.Belongings == once.Belongings : more == once)
                        continue;
                    found++;
                    Console.WriteLine($"  {thing.Name}\n    once: {once}\n    again after {string.Join(", ", pauses)} s: {more}");
                }
            }
        }
        Console.WriteLine($"{tried} quick hands tried, {found} with another outcome");
        return found == 0;
    }

    /// <returns>Where it leads, and what the player has then.</returns>
    static (string Place, string Belongings) Click(Occasion station, Vector2 place, float[] pauses)
    {
        var outcome = ("", "");
        try
        {
            Meanwhile.Visit(station, player =>
            {
                foreach (var pause in (float[])[.. pauses, Patience])
                    player.Click(place, PressTime, pause - PressTime);
                outcome = Describe();
            });
        }
        catch (Exception error) when (error is InvalidOperationException or TimeoutException or NullReferenceException)
        {
            outcome = (error.Message, "");
        }
        return outcome;
    }

    static (string Place, string Belongings) Describe()
    {
        var screens = UIManager.Instance;
        var belongings = User.CountBelongings().Where(static thing => thing.Value > 0)
            .Select(static thing => $"{thing.Key.Kind} {thing.Key.Id}: {thing.Value}").Order();
        var place = $"{ControllerManager.Instance.CurrentState} {LobbyController.Current?.CurrentPage}, "
            + $"{screens.GetPopupCount()} windows, {screens.GetCurrentPopup()?.Name} on top";
        return (place, string.Join(", ", belongings));
    }
}
