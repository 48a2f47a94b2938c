using System.Numerics;
using Engine;

/// <summary>Highlights a widget in the tutorial: a golden frame, a dark background, and a hand that taps or drags.</summary>
public sealed class TutorialHighlight : Component
{
    const float FrameRoom = 20, FrameStep = 1.5f, Rim = 6, Far = 4000;
    const float LobbyShade = 0.62f, PlayShade = 0.24f, ShadeTime = 0.25f;

    /// <summary>Minimum distance of the hand from the bottom of the window, so that the whole hand is visible.</summary>
    const float HandRoom = 52;

    const double GlowPeriod = 1.2, TapPeriod = 0.9, DragPeriod = 2.4;

    /// <summary>When the phases of the hand's dragging animation start or end, as shares of <see cref="DragPeriod"/>.</summary>
    const float AppearEnd = 0.12f, DragStart = 0.25f, DragEnd = 0.68f, FadeStart = 0.88f;

    /// <summary>Distance from which the animated hand approaches the widget that the player has to drag.</summary>
    const float ApproachDistance = 44;

    /// <summary>The animated hand and the arrow are hidden when the dragged widget is closer than this to its target.</summary>
    const float HideDistance = 90;

    /// <summary>Offset from the fingertip to the centre of the hand.</summary>
    static readonly Vector3 fromTip = new(26, -44, 0);

    /// <summary>Depth of the dark background during a match: in front of the scores, but behind the aiming cursor.</summary>
    const int PlayDepth = 9;

    TutorialInstruction? instruction;
    float darkness;
    bool isResting;

    /// <summary>The dark areas above, below, left and right of the highlighted widget.</summary>
    public required Image[] Shades { get; init; }
    public required Panel Shade { get; init; }

    /// <summary>The lines that make up the frame, from the outside in.</summary>
    public required Image[] Lines { get; init; }
    public required Widget Frame { get; init; }

    /// <summary>The highlight for round objects, which replaces the frame.</summary>
    public required Widget Ring { get; init; }
    public required Widget Hand { get; init; }

    /// <summary>The arrow that shows in which direction to drag a widget.</summary>
    public required Widget Arrow { get; init; }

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

    /// <summary>The left, bottom, right and top edge of the highlighted widget, or 0 if there is none.</summary>
    public Vector4 TargetEdges { get; private set; }

    static float Foot => -UIManager.Instance.CustomHeight / 2;

    /// <summary>Whether the highlighted widget is in the menu at the bottom of the window.</summary>
    bool IsInMenu => TargetEdges.Y < Foot + FrameRoom;

    public void Show(TutorialInstruction next)
    {
        instruction = next;
        isResting = false;
        Frame.SetActive(next is { Highlighted: not null, IsRound: false });
        Ring.SetActive(next is { Highlighted: not null, IsRound: true });
        Hand.SetActive(next.Drag is not null || (next.Highlighted is not null && next.Highlighted == next.TouchTarget));
        Hand.Alpha = 1;
        Arrow.SetActive(next.Drag is not null);
        Follow();
    }

    /// <summary>Hides the hand, the arrow and the dark background, so that the player can see well.</summary>
    public void HideHints()
    {
        isResting = true;
        Hand.Hide();
        Arrow.Hide();
    }

    /// <summary>Fades the dark background in or out.</summary>
    public void UpdateShade(bool hasInstruction)
    {
        var change = App.Time.RealDelta / ShadeTime;
        darkness = Math.Clamp(darkness + (hasInstruction && !isResting ? change : -change), 0, 1);
        Shade.Alpha = darkness * (!IsInPlay ? LobbyShade : Frame.IsActiveSelf ? PlayShade : 0);
        Shade.SetActive(darkness > 0);
    }

    /// <summary>Moves the highlight to the current position of the highlighted widget.</summary>
    public void Follow()
    {
        TargetEdges = instruction?.Highlighted is { } widget && widget.Alive() ? PlaceOf(widget) : default;
        var room = IsInMenu ? 0 : FrameRoom;
        var hole = Frame.IsActiveSelf ? Widen(TargetEdges, room - Rim) : default;
        Cover(Shades[0], new(-Far, hole.W, Far, Far));
        Cover(Shades[1], new(-Far, -Far, Far, hole.Y));
        Cover(Shades[2], new(-Far, hole.Y, hole.X, hole.W));
        Cover(Shades[3], new(hole.Z, hole.Y, Far, hole.W));
        for (var i = 0; i < Lines.Length; i++)
            Cover(Lines[i], Widen(TargetEdges, room - i * FrameStep));
        Cover(Ring, TargetEdges);
        Frame.Alpha = Ring.Alpha = 0.85f + 0.15f * Swing(GlowPeriod);
        if (instruction?.Drag is { } drag)
            Drag(PlaceOf(drag.Thing), Owner.ToLocal(drag.Goal.Position));
        else
            Tap();
    }

    /// <summary>Animates a hand that shows in which direction to drag the widget.</summary>
    void Drag(Vector4 edges, Vector3 to)
    {
        var from = new Vector3(edges.X + edges.Z, edges.Y + edges.W, 0) / 2;
        var isNear = Vector3.Distance(from, to) < HideDistance;
        Arrow.SetActive(!isNear && !isResting);
        Hand.SetActive(!isNear && !isResting);
        if (isNear)
            return;
        var direction = Vector3.Normalize(to - from);
        Arrow.LocalPosition = from;
        Arrow.LocalEuler = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(direction.Y, direction.X)));
        var share = (float)(App.Time.RealNow % DragPeriod / DragPeriod);
        var progress = Ease.QuadInOut(Math.Clamp((share - DragStart) / (DragEnd - DragStart), 0, 1));
        var distance = ((edges.Z - edges.X) / 2) + (ApproachDistance * (1 - progress));
        Hand.LocalPosition = from - (direction * distance) + fromTip;
        Hand.LocalEuler = default;
        Hand.Alpha = Math.Clamp(MathF.Min(share / AppearEnd, (1 - share) / (1 - FadeStart)), 0, 1);
    }

    /// <summary>Animates the hand tapping the widget, from above in the menu and otherwise from below.</summary>
    void Tap()
    {
        const float aside = 4; // horizontal distance of the hand from the widget's right edge
        const float away = 24; // vertical distance of the hand from the widget
        const float within = -44; // distance of the hand from the right edge of a menu button. Negative values are left of it.
        const float tap = 8; // horizontal and vertical distance that the hand moves in each direction
        var side = IsInMenu ? 1 : -1;
        var corner = IsInMenu
            ? new Vector3(TargetEdges.Z + within, TargetEdges.W + away, 0)
            : new Vector3(TargetEdges.Z + aside, MathF.Max(TargetEdges.Y - away, Foot + HandRoom), 0);
        Hand.LocalPosition = corner + new Vector3(tap, side * tap, 0) * Swing(TapPeriod);
        Hand.LocalEuler = new Vector3(0, 0, IsInMenu ? 90 : 0);
    }

    Vector4 PlaceOf(Widget widget)
    {
        var box = widget.Box;
        var low = Owner.ToLocal(widget.ToWorld(new(box.X, box.Y, 0)));
        var high = Owner.ToLocal(widget.ToWorld(new(box.Z, box.W, 0)));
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
