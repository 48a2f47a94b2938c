using System.Numerics;
using Engine;

/// <summary>Shows what a lesson is about: a golden frame, dark around it, and a hand that taps it, or drags.</summary>
public sealed class LessonPointer : Component
{
    const float FrameRoom = 20, FrameStep = 1.5f, Rim = 6, Far = 4000;
    const float LobbyShade = 0.62f, PlayShade = 0.24f, ShadeTime = 0.25f;

    /// <summary>From the window's foot to the middle of a hand that still is all in it.</summary>
    const float HandRoom = 52;

    const double GlowPeriod = 1.2, TapPeriod = 0.9, DragPeriod = 2.4;

    /// <summary>Shares of that time: the hand has come, it begins to drag, it has arrived, and it leaves.</summary>
    const float Comes = 0.12f, Drags = 0.25f, Arrives = 0.68f, Leaves = 0.88f;

    /// <summary>It comes from so far behind a thing up to its edge.</summary>
    const float Push = 44;

    /// <summary>Nearer to its goal, a thing that the player moves already needs no hand.</summary>
    const float Near = 90;

    /// <summary>From the fingertip to the hand's middle.</summary>
    static readonly Vector3 fromTip = new(26, -44, 0);

    /// <summary>Before the display of the match, and behind what the player aims with, which the lessons raise.</summary>
    const int PlayDepth = 9;

    Lesson? lesson;
    float darkness;
    bool isResting;

    /// <summary>Above, below, left and right of the thing.</summary>
    public required Image[] Shades { get; init; }
    public required Panel Shade { get; init; }

    /// <summary>Lines that lie close to each other, the outer one first.</summary>
    public required Image[] Lines { get; init; }
    public required Widget Frame { get; init; }

    /// <summary>Instead of the frame, around round things.</summary>
    public required Widget Ring { get; init; }
    public required Widget Hand { get; init; }

    /// <summary>An arrow from what is to be dragged to where it belongs.</summary>
    public required Widget Way { get; init; }

    public bool IsInPlay
    {
        get;
        set
        {
            field = value;
            if (value)
                Shade.Depth = PlayDepth;
        }
    }

    /// <summary>Left, bottom, right and top of the thing; nothing in the middle when there is none.</summary>
    public Vector4 Place { get; private set; }

    static float Foot => -UIManager.Instance.CustomHeight / 2;

    /// <summary>The menu's buttons touch each other and the window's foot, so a frame has no room around them.</summary>
    bool IsInMenu => Place.Y < Foot + FrameRoom;

    public void Show(Lesson next)
    {
        lesson = next;
        isResting = false;
        Frame.SetActive(next is { Thing: not null, IsRound: false });
        Ring.SetActive(next is { Thing: not null, IsRound: true });
        Hand.SetActive(next.Drag is not null || (next.Thing is not null && next.Thing == next.Open));
        Hand.Alpha = 1;
        Way.SetActive(next.Drag is not null);
        Follow();
    }

    /// <summary>The player has begun: now they need to see well.</summary>
    public void Rest()
    {
        isResting = true;
        Hand.Hide();
        Way.Hide();
    }

    /// <summary>Dark with a lesson, and light only when no other follows: the screen mustn't flash between them.</summary>
    public void Darken(bool hasLesson)
    {
        var change = App.Time.RealDelta / ShadeTime;
        darkness = Math.Clamp(darkness + (hasLesson && !isResting ? change : -change), 0, 1);
        Shade.Alpha = darkness * (!IsInPlay ? LobbyShade : Frame.ActiveSelf ? PlayShade : 0); // batting needs a bright field
        Shade.SetActive(darkness > 0);
    }

    /// <summary>Things of the lobby still glide into their places when their lesson comes.</summary>
    public void Follow()
    {
        Place = lesson?.Thing is { } thing && thing.Alive() ? PlaceOf(thing) : default;
        var room = IsInMenu ? 0 : FrameRoom;
        var hole = Frame.ActiveSelf ? Widen(Place, room - Rim) : default;
        Cover(Shades[0], new(-Far, hole.W, Far, Far));
        Cover(Shades[1], new(-Far, -Far, Far, hole.Y));
        Cover(Shades[2], new(-Far, hole.Y, hole.X, hole.W));
        Cover(Shades[3], new(hole.Z, hole.Y, Far, hole.W));
        for (var i = 0; i < Lines.Length; i++)
            Cover(Lines[i], Widen(Place, room - i * FrameStep));
        Cover(Ring, Place);
        Frame.Alpha = Ring.Alpha = 0.85f + 0.15f * Swing(GlowPeriod);
        if (lesson?.Drag is { } drag)
            Drag(PlaceOf(drag.Thing), Owner.ToLocal(drag.Goal.Position));
        else
            Tap();
    }

    /// <summary>
    /// Pushes the thing from behind towards its goal, again and again. It never covers either, nor the arrow that leads there.
    /// </summary>
    void Drag(Vector4 thing, Vector3 to)
    {
        var from = new Vector3(thing.X + thing.Z, thing.Y + thing.W, 0) / 2;
        var isNear = Vector3.Distance(from, to) < Near;
        Way.SetActive(!isNear && !isResting);
        Hand.SetActive(!isNear && !isResting);
        if (isNear)
            return;
        var ahead = Vector3.Normalize(to - from);
        Way.LocalPosition = from;
        Way.LocalEuler = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(ahead.Y, ahead.X)));
        var share = (float)(App.Time.RealNow % DragPeriod / DragPeriod);
        var way = Ease.QuadInOut(Math.Clamp((share - Drags) / (Arrives - Drags), 0, 1));
        var behind = ((thing.Z - thing.X) / 2) + (Push * (1 - way));
        Hand.LocalPosition = from - (ahead * behind) + fromTip;
        Hand.LocalEuler = default;
        Hand.Alpha = Math.Clamp(MathF.Min(share / Comes, (1 - share) / (1 - Leaves)), 0, 1);
    }

    /// <summary>From the lower corner, or in the menu from the upper one: the words stay free.</summary>
    void Tap()
    {
        const float aside = 4, within = -44, away = 24, tap = 8; // from above it stays clear of the menu's next button
        var side = IsInMenu ? 1 : -1;
        var corner = IsInMenu
            ? new Vector3(Place.Z + within, Place.W + away, 0)
            : new Vector3(Place.Z + aside, MathF.Max(Place.Y - away, Foot + HandRoom), 0);
        Hand.LocalPosition = corner + new Vector3(tap, side * tap, 0) * Swing(TapPeriod);
        Hand.LocalEuler = new Vector3(0, 0, IsInMenu ? 90 : 0);
    }

    Vector4 PlaceOf(Widget thing)
    {
        var box = thing.Box;
        var low = Owner.ToLocal(thing.ToWorld(new(box.X, box.Y, 0)));
        var high = Owner.ToLocal(thing.ToWorld(new(box.Z, box.W, 0)));
        return new(low.X, low.Y, high.X, high.Y);
    }

    float Swing(double period) => (float)Math.Sin(App.Time.RealNow % period / period * Math.Tau);

    static Vector4 Widen(Vector4 place, float room) => place + new Vector4(-room, -room, room, room);

    static void Cover(Widget widget, Vector4 place)
    {
        widget.LocalPosition = new((place.X + place.Z) / 2, (place.Y + place.W) / 2, 0);
        widget.Size = new(place.Z - place.X, place.W - place.Y);
    }
}
