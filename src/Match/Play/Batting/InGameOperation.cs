using System.Numerics;
using Engine;

/// <summary>
/// Handles the input for aiming and swinging. There are three control schemes: dragging and releasing, a stick with a swing
/// button, and free movement with a tap. The space bar always swings. A mouse aims without a pressed button and swings as soon as
/// the button goes down, so that slow clicks don't make the swing late. If several fingers touch the screen, the latest one aims,
/// unless another one is dragging. A resting palm neither moves the cursor nor swings.
/// </summary>
public sealed class InGameOperation : InGameMember
{
    /// <summary>Maximum movement of a resting finger, in screen units.</summary>
    const float Still = 12;

    /// <summary>
    /// Minimum distance of a deliberate movement, in screen units. A palm moves less while it settles on the screen.
    /// </summary>
    const float SurelyMeant = 36;

    /// <summary>The touch that moves the cursor, or null.</summary>
    Touch? hand;

    /// <summary>The touch that moved the cursor before, and its position when the current one took over.</summary>
    (Touch? Hand, Vector2 Place) rested;

    /// <summary>Whether <see cref="hand"/> has moved the cursor.</summary>
    bool isDragging;

    /// <summary>The current control scheme. The tutorial always uses dragging.</summary>
    public OperationType Way => Match.Rules.IsTutorial ? OperationType.TouchDrag : SaveData.Instance.GameOperation;

    /// <summary>
    /// Whether the cursor follows the mouse pointer. With the virtual stick, a mouse drags the cursor like a finger.
    /// </summary>
    public bool HasMouse => App.Input.HasMouse && TouchDrag.ActiveSelf;

    /// <summary>Whether the space bar was pressed in this frame.</summary>
    public bool IsKeyPressed => IsFree && App.Input.WentDown(Key.Space);

    public ControlTexts Words => HasMouse ? ControlTexts.Mouse : ControlTexts.Finger;

    /// <summary>The touch area for dragging. The other control schemes have their own areas.</summary>
    public required Widget TouchDrag { get; init; }
    public required Widget VirtualStickLeft { get; init; }
    public required Widget VirtualStickRight { get; init; }
    public required Widget GyroArea { get; init; }

    /// <summary>The ring under the finger that aims.</summary>
    public required Widget Press { get; init; }

    public override void Init()
    {
        base.Init();
        Press.Hide();
        ChangeOperation();
    }

    /// <summary>Applies the control scheme from the settings. It can change in the middle of a match.</summary>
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

    /// <summary>Starts the input for a turn. A finger that is already on the screen aims from its current position.</summary>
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
        App.Input.IsMouseCaptured = isMoving && CanSwing; // between two pitches, the player may need the pointer for a button
        if (App.Input.PointerMoved != Vector2.Zero && CanAim)
            FollowMouse(isMoving);
        if (IsKeyPressed)
            HitterSwing();
    }

    protected override void OnHidden()
    {
        App.Input.IsMouseCaptured = false;
        Press.Hide(); // the end of the touch won't be handled any more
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
                hand = null; // the swing is done, so releasing the button does nothing
        }
        else if (touch == rested.Hand && hand is not null
            && Vector2.Distance(touch.Position, rested.Place) > Reach(hand) + SurelyMeant)
        {
            BeginDrag(touch, rested.Place); // the later touch was a palm
            rested = default;
        }
        if (touch == hand && touch.Moved != Vector2.Zero)
            Drag(touch);
        if (touch.HasEnded)
            LetGo(touch);
    }

    /// <summary>Whether no popup is open. Some popups pause the match.</summary>
    static bool IsFree => UIManager.Instance.GetPopupCount() == 0;

    bool IsMouseOverPark => App.Pointers.UnderMouse(App) == TouchDrag;

    bool CanAim => InGame.Mine.Hitter.HitterState <= HitterState.Swing_Ready;

    /// <summary>
    /// Whether there is a pitch to swing at. A pitch can be cancelled, or disappear when the connection is lost.
    /// </summary>
    bool CanSwing =>
        InGame.Playing && InGame.Mine is { Hitter.HitterState: HitterState.Swing_Ready, PitchingBall.IsFlying: true };

    bool IsAiming(Touch touch) => touch.Target == TouchDrag || touch.Target == VirtualStickLeft;

    /// <summary>
    /// Returns whether a touch places the cursor at its own position, as the mouse does, instead of dragging it.
    /// </summary>
    bool Points(Touch touch) => touch.IsMouse && touch.Target == TouchDrag;

    static float Reach(Touch touch) => Vector2.Distance(touch.Position, touch.StartedAt);

    /// <summary>Lets the latest touch that is still down aim from its current position.</summary>
    void TakeRestingHand()
    {
        foreach (var touch in App.Input.Touches)
        {
            if (IsAiming(touch) && !touch.HasEnded)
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
        Press.SetActive(!Points(touch)); // with a mouse, the cursor itself is at this position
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
                TakeRestingHand(); // the cancelled touch was a palm that had replaced the finger
        }
        if (isMeant && touch.Phase == TouchPhase.Ended && touch.Target == TouchDrag
            && App.Pointers.Under(touch.Position) == TouchDrag)
        {
            HitterSwing();
        }
    }

    /// <param name="isMoving">Whether the player aims with movement alone, which replaces tilting the device.</param>
    void FollowMouse(bool isMoving)
    {
        if (isMoving)
            InGame.HitCursor.DragBy(App.Input.PointerMoved);
        else if (HasMouse && hand is null && IsMouseOverPark)
            InGame.HitCursor.PointAt(App.Input.Pointer);
    }

    /// <returns>Whether a pitch was in the air or had just passed the batter.</returns>
    bool HitterSwing()
    {
        if (!CanSwing)
            return InGame.ShowLateSwing();
        InGame.SetSwing();
        return true;
    }
}
