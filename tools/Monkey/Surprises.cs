using System.Numerics;
using Engine;

/// <summary>Finds the moments after a click at which something lies under the hand that nobody can have seen there yet.</summary>
sealed class Surprises
{
    /// <summary>Seconds that it takes to see something, and those after which nobody clicks out of impatience.</summary>
    const double Glance = 0.3, Longest = 1.5;

    /// <summary>Seconds between two tries, the first of which comes after a double click's time.</summary>
    const float Step = 0.2f, First = 0.35f;

    /// <summary>Units by which a thing moves that seems to stand still.</summary>
    const float Stillness = 8;

    readonly OnlinePlayer player;
    readonly Vector2 hand;
    readonly double begin;
    readonly Dictionary<SceneObject, (Vector2 Place, double Since)> standing = [];
    readonly Stack<float> moments = [];

    public Surprises(OnlinePlayer player, Vector2 hand)
    {
        (this.player, this.hand, begin) = (player, hand, player.App.Time.RealNow);
        player.Watch = Look;
    }

    /// <summary>
    /// Seconds from the first click to another one. The last of these moments comes first, since it is the likeliest to count.
    /// </summary>
    public IEnumerable<float> Pauses
    {
        get
        {
            var next = float.PositiveInfinity;
            foreach (var moment in moments.Where(static moment => moment >= First))
            {
                if (moment <= next - Step)
                    yield return next = moment;
            }
        }
    }

    void Look()
    {
        var now = player.App.Time.RealNow;
        if (now - begin > Longest)
            return;
        foreach (var thing in player.App.Scenes.ScreenRoot.AllBelow<Touchable>().Select(static touch => (Widget)touch.Owner))
        {
            var place = thing.ScreenPosition;
            if (!thing.ActiveInTree)
                standing.Remove(thing);
            else if (!standing.TryGetValue(thing, out var known) || Vector2.Distance(known.Place, place) > Stillness)
                standing[thing] = (place, now);
        }
        if (player.App.Pointers.Under(hand) is { } under && now - standing[under].Since < Glance)
            moments.Push((float)(now - begin));
    }
}
