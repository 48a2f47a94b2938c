using System.Numerics;
using Engine;

/// <summary>
/// Handles the input for aiming and swinging, as described in <see cref="OperationType"/>. If several fingers touch the screen,
/// the latest one aims, unless another one is dragging. A palm that rests on the screen is ignored.
/// </summary>
public sealed class InGameOperation : InGameMember
{
    /// <summary>Maximum movement of a resting finger, in screen units.</summary>
    const float RestingDistance = 12;

    /// <summary>The previous finger aims again if it moves this much further than the latest one, in screen units.</summary>
    const float DeliberateDistance = 36;

    Touch? aimingTouch;

    /// <summary>The finger that aimed before the current one, and its position when the current one touched the screen.</summary>
    (Touch? Hand, Vector2 Place) previous;

    bool isDragging;

    /// <summary>The current control scheme. The tutorial always uses dragging.</summary>
    public OperationType ControlScheme => Match.Rules.IsTutorial ? OperationType.TouchDrag : SaveData.Instance.GameOperation;

    /// <summary>Whether the cursor follows the mouse pointer.</summary>
    public bool IsMouseAiming => App.Input.HasMouse && TouchDrag.IsActiveSelf;

    /// <summary>Whether the space bar was pressed in this frame. Open popups block it.</summary>
    public bool IsSpacePressed => HasNoPopup && App.Input.WasPressed(Key.Space);

    public ControlInstructions Instructions => IsMouseAiming ? ControlInstructions.Mouse : ControlInstructions.Finger;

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

    /// <summary>Applies the control scheme from the settings, which the player can change during a match.</summary>
    public void ChangeOperation()
    {
        Widget[] areas = ControlScheme switch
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
        (aimingTouch, previous, isDragging) = (null, default, false);
        InGame.HitCursor.ChangeStateHitCursor(HitcursorType.On);
        UseRestingTouch();
        if (IsMouseAiming && aimingTouch is null && IsMouseOverPark)
            InGame.HitCursor.MoveToPointer(App.Input.Pointer);
    }

    protected override void OnFrame()
    {
        if (!IsInMatch)
            return;
        foreach (var touch in App.Input.Touches)
            HandleTouch(touch);
        var isMoving = GyroArea.IsActiveSelf && InGame.Playing && HasNoPopup;
        App.Input.IsMouseCaptured = isMoving && CanSwing; // between two pitches, the player needs the mouse pointer for buttons
        if (App.Input.PointerMoved != Vector2.Zero && CanAim)
            FollowMouse(isMoving);
        if (IsSpacePressed)
            HitterSwing();
    }

    protected override void OnHidden()
    {
        App.Input.IsMouseCaptured = false;
        Press.Hide();
    }

    void HandleTouch(Touch touch)
    {
        if (touch.Phase == TouchPhase.Began && (touch.Target == VirtualStickRight || touch.Target == GyroArea))
            HitterSwing();
        if (!IsAiming(touch))
            return;
        if (touch.Phase == TouchPhase.Began && (!isDragging || PlacesCursor(touch)))
        {
            previous = (aimingTouch, aimingTouch?.Position ?? default);
            BeginDrag(touch, touch.StartedAt);
            // A mouse swings when its button is pressed, because the release would come too late after a slow click.
            if (PlacesCursor(touch) && HitterSwing())
                aimingTouch = null;
        }
        else if (touch == previous.Hand && aimingTouch is not null
            && Vector2.Distance(touch.Position, previous.Place) > DragDistance(aimingTouch) + DeliberateDistance)
        {
            BeginDrag(touch, previous.Place); // the later touch was a palm, so the earlier finger aims again
            previous = default;
        }
        if (touch == aimingTouch && touch.Moved != Vector2.Zero)
            Drag(touch);
        if (touch.HasEnded)
            EndTouch(touch);
    }

    static bool HasNoPopup => UIManager.Instance.GetPopupCount() == 0;

    bool IsMouseOverPark => App.PointerEvents.FindUnderMouse(App) == TouchDrag;

    bool CanAim => InGame.Mine.Hitter.HitterState <= HitterState.Swing_Ready;

    /// <summary>Whether a pitch is in the air and the batter hasn't swung at it yet.</summary>
    bool CanSwing =>
        InGame.Playing && InGame.Mine is { Hitter.HitterState: HitterState.Swing_Ready, PitchingBall.IsFlying: true };

    bool IsAiming(Touch touch) => touch.Target == TouchDrag || touch.Target == VirtualStickLeft;

    /// <summary>Returns whether the cursor jumps to a touch. Only a mouse does this, while fingers drag the cursor.</summary>
    bool PlacesCursor(Touch touch) => touch.IsMouse && touch.Target == TouchDrag;

    static float DragDistance(Touch touch) => Vector2.Distance(touch.Position, touch.StartedAt);

    /// <summary>Continues aiming with the latest finger that still touches the screen.</summary>
    void UseRestingTouch()
    {
        foreach (var touch in App.Input.Touches)
        {
            if (IsAiming(touch) && !touch.HasEnded)
                BeginDrag(touch, touch.Position);
        }
    }

    void BeginDrag(Touch touch, Vector2 at)
    {
        if (PlacesCursor(touch))
            InGame.HitCursor.MoveToPointer(at);
        else
            InGame.HitCursor.BeginDrag(at);
        Press.LocalPosition = new(at, 0);
        Press.SetActive(!PlacesCursor(touch));
        (aimingTouch, isDragging) = (touch, false);
    }

    void Drag(Touch touch)
    {
        isDragging |= DragDistance(touch) > RestingDistance;
        InGame.HitCursor.DragTo(touch.Position);
        Press.LocalPosition = new(touch.Position, 0);
    }

    void EndTouch(Touch touch)
    {
        var isDeliberate = touch == aimingTouch || (aimingTouch is not null && !isDragging);
        if (touch == aimingTouch)
        {
            Press.Hide();
            (aimingTouch, isDragging) = (null, false);
            if (touch.Phase == TouchPhase.Cancelled)
                UseRestingTouch(); // the cancelled touch was a palm, so the finger that aimed before continues
        }
        if (isDeliberate && touch.Phase == TouchPhase.Ended && touch.Target == TouchDrag
            && App.PointerEvents.FindUnder(touch.Position) == TouchDrag)
        {
            HitterSwing();
        }
    }

    /// <param name="isMoving">Whether the player aims by moving the mouse, without a visible pointer.</param>
    void FollowMouse(bool isMoving)
    {
        if (isMoving)
            InGame.HitCursor.DragBy(App.Input.PointerMoved);
        else if (IsMouseAiming && aimingTouch is null && IsMouseOverPark)
            InGame.HitCursor.MoveToPointer(App.Input.Pointer);
    }

    /// <summary>Swings at the pitch. If the ball has just passed the batter, only shows that the swing is too late.</summary>
    /// <returns>True if there was a pitch to swing at, or one that has just passed.</returns>
    bool HitterSwing()
    {
        if (!CanSwing)
            return InGame.ShowLateSwing();
        InGame.SetSwing();
        return true;
    }
}
