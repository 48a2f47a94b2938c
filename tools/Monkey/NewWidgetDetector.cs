using System.Numerics;
using Engine;

/// <summary>Records when new widgets appear under the pointer after a click. A second click could hit them by mistake.</summary>
sealed class NewWidgetDetector
{
    /// <summary>Time that players need to notice a new widget, in seconds.</summary>
    const double NoticeTime = 0.3;

    /// <summary>Maximum delay of an impatient second click, in seconds.</summary>
    const double MaxTime = 1.5;

    /// <summary>Minimum difference between two tested values of the pause between clicks, in seconds.</summary>
    const float Step = 0.2f;

    /// <summary>The shortest pause between two clicks to test, in seconds.</summary>
    const float First = 0.35f;

    /// <summary>A widget counts as new if it has moved farther than this, in screen units.</summary>
    const float MinMovement = 8;

    readonly OnlinePlayer player;
    readonly Vector2 pointer;
    readonly double begin;
    readonly Dictionary<SceneObject, (Vector2 Place, double Since)> standing = [];
    readonly Stack<float> moments = [];

    public NewWidgetDetector(OnlinePlayer player, Vector2 pointer)
    {
        (this.player, this.pointer, begin) = (player, pointer, player.App.Time.RealNow);
        player.AfterFrame = Look;
    }

    /// <summary>Pauses to test between two clicks, in seconds. The second click then hits a widget that just appeared.</summary>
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
        if (now - begin > MaxTime)
            return;
        foreach (var thing in player.App.Scenes.ScreenRoot.GetAllInChildren<Touchable>()
            .Select(static touch => (Widget)touch.Owner))
        {
            var place = thing.ScreenPosition;
            if (!thing.IsActiveInTree)
                standing.Remove(thing);
            else if (!standing.TryGetValue(thing, out var known) || Vector2.Distance(known.Place, place) > MinMovement)
                standing[thing] = (place, now);
        }
        if (player.App.PointerEvents.FindUnder(pointer) is { } under && now - standing[under].Since < NoticeTime)
            moments.Push((float)(now - begin));
    }
}
