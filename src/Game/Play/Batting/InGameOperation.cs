using System.Numerics;
using Engine;

/// <summary>
/// Turns touches, mouse and keys into aiming and swinging, in the way that the player chose: drag and let go, a stick with
/// a swing button, or free movement with a tap. The space bar always swings. A mouse aims without a button, so that a click while
/// the ball flies swings as the button goes down: how long somebody's clicks are must not make them late.
/// </summary>
public sealed class InGameOperation : InGameMember
{
    bool isDrag;

    /// <summary>The circle goes where a mouse points. With two hands, a mouse drags it as a finger does.</summary>
    public bool HasMouse => App.Input.HasMouse && Operation == OperationType.TouchDrag;

    /// <summary>The areas of the screen that take the touches, known by their names.</summary>
    public required Widget TouchDrag { get; init; }
    public required Widget VirtualStickLeft { get; init; }
    public required Widget VirtualStickRight { get; init; }
    public required Widget GyroArea { get; init; }

    /// <summary>Shown under the finger while it aims.</summary>
    public required Widget Press { get; init; }

    OperationType Operation { get; set; }

    public override void Init()
    {
        base.Init();
        Press.Hide();
        ChangeOperation();
    }

    /// <summary>Takes over the way of batting from the settings, even in the middle of a match.</summary>
    public void ChangeOperation()
    {
        Operation = Match.Rules.IsTaught ? OperationType.TouchDrag : SaveData.Instance.GameOperation;
        TouchDrag.SetActive(Operation == OperationType.TouchDrag);
        VirtualStickLeft.SetActive(Operation == OperationType.VirtualStick);
        VirtualStickRight.SetActive(Operation == OperationType.VirtualStick);
        GyroArea.SetActive(Operation == OperationType.Gyro);
    }

    /// <summary>A turn begins: the hand may rest where it is.</summary>
    public void StartOperation()
    {
        isDrag = false;
        InGame.HitCursor.ChangeStateHitCursor(HitcursorType.On);
        foreach (var touch in App.Input.Touches)
        {
            if (IsAiming(touch))
                BeginDrag(touch);
        }
        if (HasMouse && !isDrag && IsMouseOverPark)
            InGame.HitCursor.PointAt(App.Input.Pointer);
    }

    protected override void OnFrame()
    {
        if (!IsInMatch)
            return;
        foreach (var touch in App.Input.Touches)
            Follow(touch);
        var isFree = UIManager.Instance.GetPopupCount() == 0; // play may stand still behind a window
        var isMoving = Operation == OperationType.Gyro && InGame.Playing && isFree;
        App.Input.HoldsPointer = isMoving && CanSwing; // between two balls the hand may want a button
        if (isMoving)
            MoveFreely();
        else
            FollowMouse();
        if (isFree && App.Input.WentDown(Key.Space))
            HitterSwing();
    }

    protected override void OnHidden() => App.Input.HoldsPointer = false;

    void Follow(Touch touch)
    {
        switch (touch.Phase)
        {
            case TouchPhase.Began when touch.Target == VirtualStickRight || App.Input.HoldsPointer:
                HitterSwing();
                break;
            case TouchPhase.Began when IsAiming(touch):
                BeginDrag(touch);
                if (HasMouse && touch.Target == TouchDrag && HitterSwing())
                    isDrag = false; // nothing is left to do for its end
                break;
            case TouchPhase.Moved when IsAiming(touch) && (isDrag || !HasMouse):
                InGame.HitCursor.DragTo(touch.Position);
                Press.LocalPosition = new(touch.Position, 0);
                break;
            case TouchPhase.Ended when IsAiming(touch):
                Press.Hide();
                if (touch.Target == TouchDrag && isDrag && App.Pointers.Under(touch.Position) == TouchDrag)
                    HitterSwing();
                isDrag = false;
                break;
        }
    }

    bool IsMouseOverPark => App.Pointers.UnderMouse(App) == TouchDrag;

    bool CanAim => InGame.Mine.Hitter.HitterState <= HitterState.Swing_Ready;

    /// <summary>A ball is on its way; it may have been taken back, or lost with the line.</summary>
    bool CanSwing =>
        InGame.Playing && InGame.Mine is { Hitter.HitterState: HitterState.Swing_Ready, PitchingBall.IsFlying: true };

    bool IsAiming(Touch touch) => touch.Target is not null && (touch.Target == TouchDrag || touch.Target == VirtualStickLeft);

    void BeginDrag(Touch touch)
    {
        if (HasMouse)
            InGame.HitCursor.PointAt(touch.Position);
        else
            InGame.HitCursor.BeginDrag(touch.Position);
        Press.LocalPosition = new(touch.Position, 0);
        Press.SetActive(!HasMouse); // the circle itself is there
        isDrag = true;
    }

    void FollowMouse()
    {
        if (HasMouse && !isDrag && App.Input.PointerMoved != Vector2.Zero && CanAim && IsMouseOverPark)
            InGame.HitCursor.PointAt(App.Input.Pointer);
    }

    /// <summary>Movement of the mouse alone aims, as tilting a device does.</summary>
    void MoveFreely()
    {
        if (App.Input.PointerMoved != Vector2.Zero && CanAim)
            InGame.HitCursor.DragBy(App.Input.PointerMoved);
    }

    /// <returns>Whether a ball was on its way.</returns>
    bool HitterSwing()
    {
        if (!CanSwing)
            return false;
        InGame.SetSwing();
        return true;
    }
}
