using System.Numerics;

namespace Engine;

/// <summary>
/// A window onto a longer list: drag, wheel or spring moves <see cref="Content"/> below it.
/// A centring list stops with an item in the middle.
/// </summary>
public sealed class ScrollList : Widget
{
    public ScrollList(string name, float x, float y, float width, float height, bool isHorizontal = false, int depth = 0)
        : base(name, x, y, width, height)
    {
        Frame = AddChild(new Panel("Frame", 0, 0, width, height, depth) { Clips = true });
        Content = Frame.AddChild(new ScrollContent("Content"));
        Spring = Content.Attach(new Spring());
        IsHorizontal = isHorizontal;
        Attach(new Touchable());
        Attach(new Scroller(this));
        Reset();
    }

    public Panel Frame { get; }
    public Widget Content { get; }
    public Spring Spring { get; }
    public bool IsHorizontal { get; }
    public bool CanScroll { get; set; } = true;

    /// <summary>Length of all items along the scrolling direction.</summary>
    public float ContentLength { get; set; }

    /// <summary>Above 0: distance of items, one of which always comes to rest in the middle.</summary>
    public float CentringStep { get; set; }

    /// <summary>Called with the item's number when a centring list comes to rest.</summary>
    public Action<int>? Centred { get; set; }

    /// <summary>How far the list was moved from its beginning.</summary>
    public float Offset
    {
        get => OffsetOf(Content.LocalPosition);
        set
        {
            Spring.Stop();
            Content.LocalPosition = PlaceAt(value);
        }
    }

    /// <summary>The offset at which it will come to rest, if nobody moves it.</summary>
    public float Goal => Spring.IsMoving ? OffsetOf(Spring.Target) : Offset;

    public float MostOffset => CentringStep > 0
        ? MathF.Max(0, ContentLength - CentringStep)
        : MathF.Max(0, ContentLength - (IsHorizontal ? Width : Height));

    /// <summary>Moves to an offset with a spring.</summary>
    public void ScrollTo(float offset) => Spring.MoveTo(PlaceAt(Math.Clamp(offset, 0, MostOffset)));

    /// <summary>Brings an item of a centring list into the middle; the nearest when there is none of that number.</summary>
    public void CentreOn(int item, bool atOnce = false)
    {
        item = Math.Clamp(item, 0, (int)MathF.Round(MostOffset / CentringStep));
        if (atOnce)
        {
            Offset = item * CentringStep;
            Centred?.Invoke(item);
            return;
        }
        Spring.Arrived = () => Centred?.Invoke(item);
        ScrollTo(item * CentringStep);
    }

    public void Reset() => Offset = 0;

    /// <summary>Top or left edge of the first item; the middle for centring lists.</summary>
    Vector3 Start =>
        CentringStep > 0 ? Vector3.Zero : IsHorizontal ? new Vector3(-Width / 2, 0, 0) : new Vector3(0, Height / 2, 0);

    Vector3 PlaceAt(float offset) => Start + (IsHorizontal ? new Vector3(-offset, 0, 0) : new Vector3(0, offset, 0));

    float OffsetOf(Vector3 place) => IsHorizontal ? Start.X - place.X : place.Y - Start.Y;

    sealed class Scroller(ScrollList list) : Component, IScroller
    {
        const float DragThreshold = 12;
        const float WheelStep = 90;

        /// <summary>Units that nobody sees.</summary>
        const float Tolerance = 0.5f;

        /// <summary>Seconds after which half of an earlier speed is forgotten.</summary>
        const float Memory = 1f / 60;

        /// <summary>On a slow computer a flick is over within so many frames, and takes this share of their time.</summary>
        const float FlickFrames = 2.01f, FlickShare = 0.6f;

        float speed, flick, moved, rolled;
        double measuredAt;

        /// <summary>Number of the touch that moves the list; others wait until it has gone.</summary>
        int? hand;

        public bool IsDragging => hand is not null;

        public void Drag(Touch touch)
        {
            if (!list.CanScroll || (IsDragging && hand != touch.Id))
                return;
            if (!IsDragging && Along(touch.Position - touch.StartedAt) is > -DragThreshold and < DragThreshold)
                return;
            if (!IsDragging)
                (hand, measuredAt) = (touch.Id, App.Time.RealNow - App.Time.RealDelta);
            var way = Along(touch.Moved);
            moved += way;
            flick = FlickOf(touch);
            var isOutside = list.Offset < 0 || list.Offset > list.MostOffset;
            list.Offset += isOutside ? way * 0.4f : way;
        }

        protected override void OnCreated() => Owner.Get<Touchable>()!.Dragged = Drag;

        protected override void OnHidden() => (hand, speed, flick, moved) = (null, 0, 0, 0);

        protected override void OnLateFrame()
        {
            if (list.CanScroll && App.Input.Wheel != 0 && IsPointedAt())
                Roll(list.Goal);
            if (hand is not { } dragging)
            {
                ComeInside();
                return;
            }
            if (App.Input.IsDown(dragging))
            {
                if (App.Time.HavePassed(1, since: measuredAt)) // many frames of a fast screen see no movement at all
                    Measure();
                flick = 0;
                return;
            }
            // The finger has gone, and nobody knows in which part of the frame: only a move that began there is measured by it.
            if (speed == 0)
                Measure();
            if (MathF.Abs(flick) > MathF.Abs(speed))
                speed = flick;
            // Roll out, and come to rest inside.
            var rest = list.Offset + speed * 0.2f;
            if (list.CentringStep > 0)
                list.CentreOn((int)MathF.Round(rest / list.CentringStep));
            else
                list.ScrollTo(rest);
            (hand, speed, flick, moved) = (null, 0, 0, 0);
        }

        /// <summary>Items may have gone from a list that stood at its end: nobody is left looking at where they were.</summary>
        void ComeInside()
        {
            var isOutside = list.Offset < -Tolerance || list.Offset > list.MostOffset + Tolerance;
            if (isOutside && !list.Spring.IsMoving)
                list.ScrollTo(list.Offset);
        }

        /// <summary>Each frame of a slow computer has seen only a part of it: they count together.</summary>
        /// <returns>Its speed; 0 for a touch that has lasted longer.</returns>
        float FlickOf(Touch touch)
        {
            var time = (float)(App.Time.RealNow - touch.BeganAfter);
            return time < App.Time.RealDelta * FlickFrames ? Along(touch.Position - touch.StartedAt) / (time * FlickShare) : 0;
        }

        void Measure()
        {
            var time = (float)(App.Time.RealNow - measuredAt);
            speed = float.Lerp(moved / time, speed, float.Exp2(-time / Memory));
            (moved, measuredAt) = (0, App.Time.RealNow);
        }

        /// <summary>The wheel moves no more than a finger could: nothing behind a window, or that a lesson holds.</summary>
        bool IsPointedAt() => App.Pointers.UnderMouse(App)?.IsWithin(list) == true;

        /// <summary>A notch of the wheel takes a centring list one item on. Touchpads send many small parts of a notch.</summary>
        void Roll(float from)
        {
            if (list.CentringStep <= 0)
            {
                list.ScrollTo(from - App.Input.Wheel * WheelStep);
                return;
            }
            rolled -= App.Input.Wheel;
            var items = (int)rolled;
            if (items == 0)
                return;
            rolled -= items;
            list.CentreOn((int)MathF.Round(from / list.CentringStep) + items);
        }

        float Along(Vector2 way) => list.IsHorizontal ? -way.X : way.Y;
    }
}

/// <summary>Holds the items of a list. Those whose whole box is out of view aren't painted.</summary>
sealed class ScrollContent(string name) : Widget(name);
