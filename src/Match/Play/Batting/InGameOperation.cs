using System.Numerics;
using Engine;

/// <summary>
/// Turns touches, mouse and keys into aiming and swinging, in the way that the player chose: drag and let go, a stick with
/// a swing button, or free movement with a tap. The space bar always swings. A mouse aims without a button, so that a click while
/// the ball flies swings as the button goes down: how long somebody's clicks are must not make them late. Of several fingers one
/// aims: the last that came, unless another drags. A palm beside it neither moves the circle nor swings.
/// </summary>
public sealed class InGameOperation : InGameMember
{
    /// <summary>Units that a finger moves even when it only rests.</summary>
    const float Still = 12;

    /// <summary>Units that no palm moves while it settles.</summary>
    const float SurelyMeant = 36;

    /// <summary>What the circle follows.</summary>
    Touch? hand;

    /// <summary>What it followed before, and where that was as another finger came.</summary>
    (Touch? Hand, Vector2 Place) rested;

    /// <summary>It has moved the circle.</summary>
    bool isDragging;

    /// <summary>How the player bats now: lessons teach one way only.</summary>
    public OperationType Way => Match.Rules.IsTaught ? OperationType.TouchDrag : SaveData.Instance.GameOperation;

    /// <summary>The circle goes where a mouse points. With two hands, a mouse drags it as a finger does.</summary>
    public bool HasMouse => App.Input.HasMouse && TouchDrag.ActiveSelf;

    /// <summary>The space bar has just gone down.</summary>
    public bool IsKeyPressed => IsFree && App.Input.WentDown(Key.Space);

    public HandWords Words => HasMouse ? HandWords.Mouse : HandWords.Finger;

    /// <summary>The areas of the screen that take the touches, known by their names.</summary>
    public required Widget TouchDrag { get; init; }
    public required Widget VirtualStickLeft { get; init; }
    public required Widget VirtualStickRight { get; init; }
    public required Widget GyroArea { get; init; }

    /// <summary>Shown under the finger while it aims.</summary>
    public required Widget Press { get; init; }

    public override void Init()
    {
        base.Init();
        Press.Hide();
        ChangeOperation();
    }

    /// <summary>Takes over the way of batting from the settings, even in the middle of a match.</summary>
    public void ChangeOperation()
    {
        Widget[] areas = Way switch
        {
            OperationType.TouchDrag => [TouchDrag],
            OperationType.VirtualStick => [VirtualStickLeft, VirtualStickRight],
            OperationType.Gyro => [GyroArea],
        };
        foreach (var area in Owner.Children)
            area.SetActive(areas.Contains(area));
    }

    /// <summary>A turn begins: the hand may rest where it is.</summary>
    public void StartOperation()
    {
        (hand, rested, isDragging) = (null, default, false);
        InGame.HitCursor.ChangeStateHitCursor(HitcursorType.On);
        TakeRestingHand();
        if (HasMouse && hand is null && IsMouseOverPark)
            InGame.HitCursor.PointAt(App.Input.Pointer);
    }

    protected override void OnFrame()
    {
        if (!IsInMatch)
            return;
        foreach (var touch in App.Input.Touches)
            Follow(touch);
        var isMoving = GyroArea.ActiveSelf && InGame.Playing && IsFree;
        App.Input.HoldsPointer = isMoving && CanSwing; // between two balls the hand may want a button
        if (App.Input.PointerMoved != Vector2.Zero && CanAim)
            FollowMouse(isMoving);
        if (IsKeyPressed)
            HitterSwing();
    }

    protected override void OnHidden()
    {
        App.Input.HoldsPointer = false;
        Press.Hide(); // nobody hears any more when the finger goes
    }

    void Follow(Touch touch)
    {
        if (touch.Phase == TouchPhase.Began && (touch.Target == VirtualStickRight || touch.Target == GyroArea))
            HitterSwing();
        if (!IsAiming(touch))
            return;
        if (touch.Phase == TouchPhase.Began && (!isDragging || Points(touch)))
        {
            rested = (hand, hand?.Position ?? default);
            BeginDrag(touch, touch.StartedAt);
            if (Points(touch) && HitterSwing())
                hand = null; // nothing is left to do for its end
        }
        else if (touch == rested.Hand && hand is not null
            && Vector2.Distance(touch.Position, rested.Place) > Reach(hand) + SurelyMeant)
        {
            BeginDrag(touch, rested.Place); // the one that came after it was a palm
            rested = default;
        }
        if (touch == hand && touch.Moved != Vector2.Zero)
            Drag(touch);
        if (touch.IsOver)
            LetGo(touch);
    }

    /// <summary>Play may stand still behind a window.</summary>
    static bool IsFree => UIManager.Instance.GetPopupCount() == 0;

    bool IsMouseOverPark => App.Pointers.UnderMouse(App) == TouchDrag;

    bool CanAim => InGame.Mine.Hitter.HitterState <= HitterState.Swing_Ready;

    /// <summary>A ball is on its way; it may have been taken back, or lost with the line.</summary>
    bool CanSwing =>
        InGame.Playing && InGame.Mine is { Hitter.HitterState: HitterState.Swing_Ready, PitchingBall.IsFlying: true };

    bool IsAiming(Touch touch) => touch.Target == TouchDrag || touch.Target == VirtualStickLeft;

    /// <summary>The circle goes where it points, and is not dragged from afar.</summary>
    bool Points(Touch touch) => touch.IsMouse && touch.Target == TouchDrag;

    static float Reach(Touch touch) => Vector2.Distance(touch.Position, touch.StartedAt);

    /// <summary>The last one that is still down aims from where it is.</summary>
    void TakeRestingHand()
    {
        foreach (var touch in App.Input.Touches)
        {
            if (IsAiming(touch) && !touch.IsOver)
                BeginDrag(touch, touch.Position);
        }
    }

    void BeginDrag(Touch touch, Vector2 at)
    {
        if (Points(touch))
            InGame.HitCursor.PointAt(at);
        else
            InGame.HitCursor.BeginDrag(at);
        Press.LocalPosition = new(at, 0);
        Press.SetActive(!Points(touch)); // the circle itself is there
        (hand, isDragging) = (touch, false);
    }

    void Drag(Touch touch)
    {
        isDragging |= Reach(touch) > Still;
        InGame.HitCursor.DragTo(touch.Position);
        Press.LocalPosition = new(touch.Position, 0);
    }

    void LetGo(Touch touch)
    {
        var isMeant = touch == hand || (hand is not null && !isDragging);
        if (touch == hand)
        {
            Press.Hide();
            (hand, isDragging) = (null, false);
            if (touch.Phase == TouchPhase.Cancelled)
                TakeRestingHand(); // it was a palm, which had come after the finger
        }
        if (isMeant && touch.Phase == TouchPhase.Ended && touch.Target == TouchDrag
            && App.Pointers.Under(touch.Position) == TouchDrag)
        {
            HitterSwing();
        }
    }

    /// <param name="isMoving">Movement alone aims, as tilting a device does.</param>
    void FollowMouse(bool isMoving)
    {
        if (isMoving)
            InGame.HitCursor.DragBy(App.Input.PointerMoved);
        else if (HasMouse && hand is null && IsMouseOverPark)
            InGame.HitCursor.PointAt(App.Input.Pointer);
    }

    /// <returns>Whether a ball was on its way, or has just gone by.</returns>
    bool HitterSwing()
    {
        if (!CanSwing)
            return InGame.TellOfPassedBall();
        InGame.SetSwing();
        return true;
    }
}
