using System.Numerics;

namespace Engine;

/// <summary>
/// A list that scrolls by dragging or with the mouse wheel. A centring list stops with an item in the middle.
/// </summary>
public sealed class ScrollList : Widget
{
    public ScrollList(string name, float x, float y, float width, float height, bool isHorizontal = false, int depth = 0)
        : base(name, x, y, width, height)
    {
        Frame = AddChild(new Panel("Frame", 0, 0, width, height, depth) { Clips = true });
        Content = Frame.AddChild(new ScrollContent("Content"));
        Movement = Content.Attach(new SmoothMovement());
        IsHorizontal = isHorizontal;
        Attach(new Touchable());
        Attach(new Scroller(this));
        Reset();
    }

    public Panel Frame { get; }
    public Widget Content { get; }
    public SmoothMovement Movement { get; }
    public bool IsHorizontal { get; }
    public bool CanScroll { get; set; } = true;

    /// <summary>Total length of all items in the scrolling direction.</summary>
    public float ContentLength { get; set; }

    /// <summary>Distance between the items of a centring list, or 0 for a normal list.</summary>
    public float SnapDistance { get; set; }

    /// <summary>Called with the index of the item in the middle when a centring list stops.</summary>
    public Action<int>? Centred { get; set; }

    /// <summary>The scroll position, as the distance from the beginning of the list.</summary>
    public float Offset
    {
        get => OffsetOf(Content.LocalPosition);
        set
        {
            Movement.Stop();
            Content.LocalPosition = PlaceAt(value);
        }
    }

    /// <summary>The scroll position at which the current movement will end.</summary>
    public float TargetOffset => Movement.IsMoving ? OffsetOf(Movement.Target) : Offset;

    public float MaxOffset => SnapDistance > 0
        ? MathF.Max(0, ContentLength - SnapDistance)
        : MathF.Max(0, ContentLength - (IsHorizontal ? Width : Height));

    public void ScrollTo(float offset) => Movement.MoveTo(PlaceAt(Math.Clamp(offset, 0, MaxOffset)));

    /// <summary>Scrolls an item of a centring list to the middle. The index is clamped to the existing items.</summary>
    public void CentreOn(int item, bool atOnce = false)
    {
        item = Math.Clamp(item, 0, (int)MathF.Round(MaxOffset / SnapDistance));
        if (atOnce)
        {
            Offset = item * SnapDistance;
            Centred?.Invoke(item);
            return;
        }
        Movement.Arrived = () => Centred?.Invoke(item);
        ScrollTo(item * SnapDistance);
    }

    public void Reset() => Offset = 0;

    /// <summary>Position of the content when the list is scrolled to its beginning.</summary>
    Vector3 Start =>
        SnapDistance > 0 ? Vector3.Zero : IsHorizontal ? new Vector3(-Width / 2, 0, 0) : new Vector3(0, Height / 2, 0);

    Vector3 PlaceAt(float offset) => Start + (IsHorizontal ? new Vector3(-offset, 0, 0) : new Vector3(0, offset, 0));

    float OffsetOf(Vector3 place) => IsHorizontal ? Start.X - place.X : place.Y - Start.Y;

    sealed class Scroller(ScrollList list) : Component, IScrollHandler
    {
        const float DragThreshold = 12;
        const float WheelStep = 90;

        /// <summary>A distance that is too small to be seen, in units of the screen plane.</summary>
        const float Tolerance = 0.5f;

        /// <summary>Time in seconds after which an earlier speed counts only half, to smooth the speed of a drag.</summary>
        const float SpeedHalfLife = 1f / 60;

        /// <summary>Maximum duration of a flick (a short swipe) in frames, with a tolerance for rounding errors.</summary>
        const float FlickFrames = 2.01f;

        /// <summary>Typical duration of a flick as a fraction of the measured time, which is rounded up to frames.</summary>
        const float FlickShare = 0.6f;

        float speed, flick, moved, wheelRemainder;
        double measuredAt;

        /// <summary>The ID of the touch that moves the list, or null.</summary>
        int? draggingTouch;

        public bool IsDragging => draggingTouch is not null;

        public void Drag(Touch touch)
        {
            if (!list.CanScroll || (IsDragging && draggingTouch != touch.Id))
                return;
            if (!IsDragging && Along(touch.Position - touch.StartedAt) is > -DragThreshold and < DragThreshold)
                return;
            if (!IsDragging)
                (draggingTouch, measuredAt) = (touch.Id, App.Time.RealNow - App.Time.RealDelta);
            var distance = Along(touch.Moved);
            moved += distance;
            flick = FlickOf(touch);
            var isOutside = list.Offset < 0 || list.Offset > list.MaxOffset;
            list.Offset += isOutside ? distance * 0.4f : distance;
        }

        protected override void OnCreated() => Owner.Get<Touchable>()!.Dragged = Drag;

        protected override void OnHidden() => (draggingTouch, speed, flick, moved) = (null, 0, 0, 0);

        protected override void OnLateFrame()
        {
            if (list.CanScroll && App.Input.Wheel != 0 && IsUnderMouse())
                ScrollByWheel(list.TargetOffset);
            if (draggingTouch is not { } dragging)
            {
                ReturnToLimits();
                return;
            }
            if (App.Input.IsHeld(dragging))
            {
                // At high frame rates, the mouse doesn't move in every frame, so measure the speed over several frames.
                if (App.Time.HaveFramesPassed(1, since: measuredAt))
                    MeasureSpeed();
                flick = 0;
                return;
            }
            // The touch ended at an unknown time in this frame, so only measure the speed now if it wasn't measured before.
            if (speed == 0)
                MeasureSpeed();
            if (MathF.Abs(flick) > MathF.Abs(speed))
                speed = flick;
            // Let the list continue for a moment, and stop inside its limits.
            var stopOffset = list.Offset + speed * 0.2f;
            if (list.SnapDistance > 0)
                list.CentreOn((int)MathF.Round(stopOffset / list.SnapDistance));
            else
                list.ScrollTo(stopOffset);
            (draggingTouch, speed, flick, moved) = (null, 0, 0, 0);
        }

        /// <summary>Scrolls back if the list is beyond one of its ends, for example after items were removed.</summary>
        void ReturnToLimits()
        {
            var isOutside = list.Offset < -Tolerance || list.Offset > list.MaxOffset + Tolerance;
            if (isOutside && !list.Movement.IsMoving)
                list.ScrollTo(list.Offset);
        }

        /// <summary>
        /// Returns the speed of a short flick, or 0 for a longer touch. The speed is an average over the whole flick, because a
        /// slow computer sees only a few frames of it.
        /// </summary>
        float FlickOf(Touch touch)
        {
            var time = (float)(App.Time.RealNow - touch.EarliestStart);
            return time < App.Time.RealDelta * FlickFrames ? Along(touch.Position - touch.StartedAt) / (time * FlickShare) : 0;
        }

        void MeasureSpeed()
        {
            var time = (float)(App.Time.RealNow - measuredAt);
            speed = float.Lerp(moved / time, speed, float.Exp2(-time / SpeedHalfLife));
            (moved, measuredAt) = (0, App.Time.RealNow);
        }

        /// <summary>Returns whether the mouse is over the list, and nothing covers or blocks the list there.</summary>
        bool IsUnderMouse() => App.PointerEvents.FindUnderMouse(App)?.IsInside(list) == true;

        /// <summary>
        /// Scrolls with the mouse wheel. In a centring list, each notch moves the list by one item, and the small fractions that
        /// touchpads send are added up.
        /// </summary>
        void ScrollByWheel(float from)
        {
            if (list.SnapDistance <= 0)
            {
                list.ScrollTo(from - App.Input.Wheel * WheelStep);
                return;
            }
            wheelRemainder -= App.Input.Wheel;
            var items = (int)wheelRemainder;
            if (items == 0)
                return;
            wheelRemainder -= items;
            list.CentreOn((int)MathF.Round(from / list.SnapDistance) + items);
        }

        float Along(Vector2 movement) => list.IsHorizontal ? -movement.X : movement.Y;
    }
}

/// <summary>Contains the items of a list. Items that are completely out of view aren't drawn.</summary>
sealed class ScrollContent(string name) : Widget(name);
