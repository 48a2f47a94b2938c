using System.Numerics;
using Engine;

/// <summary>Finds the moments after a click when something under the pointer has only just appeared.</summary>
sealed class NewWidgetTimes
{
    /// <summary>Time to notice something new, and time after which nobody clicks impatiently, in seconds.</summary>
    const double Glance = 0.3, Longest = 1.5;

    /// <summary>Interval between attempts, and time of the first one after a possible double click, in seconds.</summary>
    const float Step = 0.2f, First = 0.35f;

    /// <summary>Movements below this distance are ignored, in screen units.</summary>
    const float Stillness = 8;

    readonly OnlinePlayer player;
    readonly Vector2 hand;
    readonly double begin;
    readonly Dictionary<SceneObject, (Vector2 Place, double Since)> standing = [];
    readonly Stack<float> moments = [];

    public NewWidgetTimes(OnlinePlayer player, Vector2 hand)
    {
        (this.player, this.hand, begin) = (player, hand, player.App.Time.RealNow);
        player.Watch = Look;
    }

    /// <summary>The times at which to click again, in seconds after the first click, with the latest first.</summary>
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
