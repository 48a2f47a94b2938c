using System.Numerics;
using Engine;

/// <summary>
/// The aiming cursor, which shows where the bat will swing. A finger can drag it from anywhere on the screen, so the hand doesn't
/// cover it. The cursor is drawn on the screen, but stands for a point above the plate.
/// </summary>
public sealed class HitCursor : InGameMember
{
    /// <summary>Tilt of the bat at the upper and lower edge of the strike zone, in degrees.</summary>
    const float ApplyAngleZ = 30;
    const float MissMarkTime = 1;
    const float ShakePerStrain = 0.01f;

    Vector2 dragStart;
    Vector2 dragNow;
    Vector2 shake;
    Coroutine? shaking;
    Coroutine? missMark;

    /// <summary>The value of <see cref="ViewScale"/> when the cursor was last placed.</summary>
    float placedFor;

    public required Widget Circle { get; init; }
    public required Widget BigCircle { get; init; }
    public required Widget Bat { get; init; }
    public required Widget CriticalBat { get; init; }

    public required Widget MissMark { get; init; }

    /// <summary>Whether the cursor ignores input and stays in the middle. Used by the tutorial to train timing.</summary>
    public bool IsLocked { get; set; }

    /// <summary>The point above the plate at which the cursor aims, in world coordinates.</summary>
    public Vector3 Position { get; private set; }

    Vector3 Home => InGame.StrikeZone.Area.Center;

    /// <summary>Factor that converts positions in the batter's view to screen units. It depends on the window.</summary>
    public static float ViewScale => UIManager.Instance.Scale / ScreenSpace.WorldScale;

    public override void Init()
    {
        base.Init();
        SetAimPoint(Home);
        SetActiveHitCur(false);
    }

    /// <summary>Shows or hides the cursor. The size of its circle depends on the batter's abilities and skills.</summary>
    public void SetActiveHitCur(bool show)
    {
        MissMark.Hide();
        Owner.SetActive(show);
        if (!show)
            return;
        EndDrag();
        var size = InGame.Mine.Hitter.HitArea.Diameter / BattingCamera.ScreenRate / ScreenSpace.WorldScale;
        Circle.Size = BigCircle.Size = new(size);
        ChangeStateHitCursor(HitcursorType.On);
    }

    public void ChangeStateHitCursor(HitcursorType type)
    {
        if (type == HitcursorType.On && InGame.Mine.Hitter.Skills.Turn.BigBatBuff > 0)
            type = HitcursorType.Big;
        Circle.SetActive(type is HitcursorType.On or HitcursorType.Cri);
        BigCircle.SetActive(type == HitcursorType.Big);
        Bat.SetActive(type is HitcursorType.On or HitcursorType.Big);
        CriticalBat.SetActive(type == HitcursorType.Cri);
        if (type == HitcursorType.Off)
            ShowMiss();
    }

    public void BeginDrag(Vector2 at) => dragStart = dragNow = at;

    public void DragTo(Vector2 at)
    {
        dragNow = at;
        MoveBatCursor();
    }

    /// <summary>Moves the cursor to the mouse pointer, within the strike zone. Skills can reduce this movement.</summary>
    public void MoveToPointer(Vector2 at)
    {
        dragStart = BattingCamera.ToScreen(Home) * ViewScale;
        DragTo(at);
    }

    /// <summary>
    /// Moves the cursor by a mouse movement. Movement beyond the edge of the strike zone is dropped, so that the cursor responds
    /// at once when the player moves back. Shaking caused by a skill doesn't move the cursor permanently.
    /// </summary>
    public void DragBy(Vector2 movement)
    {
        DragTo(dragNow + movement);
        var held = BattingCamera.GetScreenOffset(Home, Position);
        dragNow = dragStart + (((held / InGame.Sensitivity) + shake) * ViewScale);
    }

    /// <summary>Ends the drag and moves the cursor back to the middle.</summary>
    public void EndDrag()
    {
        dragStart = dragNow = Vector2.Zero;
        MoveBatCursor();
    }

    /// <summary>Makes the cursor shake, as the effect of an opponent's skill.</summary>
    public void StartShake(float strain)
    {
        EndShake();
        if (strain > 0)
            shaking = StartCoroutine(Shake(strain * ShakePerStrain));
    }

    public void EndShake()
    {
        shaking?.Stop();
        shaking = null;
        shake = Vector2.Zero;
    }

    /// <summary>Moves the cursor to a point above the plate, limited to the strike zone.</summary>
    public void SetAimPoint(Vector3 point)
    {
        Position = InGame.StrikeZone.Area.Clamp(point with { Z = Home.Z });
        var tilt = (Position.Y - Home.Y) / (InGame.StrikeZone.Area.Height * 0.5f) * ApplyAngleZ;
        placedFor = ViewScale;
        Owner.LocalPosition = new(BattingCamera.ToScreen(Position) * placedFor, 0);
        Owner.LocalScale = MissMark.LocalScale = new(UIManager.Instance.Scale);
        Bat.LocalEuler = CriticalBat.LocalEuler = new(0, 0, InGame.Mine.Hitter.RightHand ? tilt : 180 - tilt);
    }

    /// <summary>Places the cursor again when the window has been resized.</summary>
    protected override void OnLateFrame()
    {
        if (!IsInMatch || placedFor == ViewScale)
            return;
        var change = ViewScale / placedFor;
        (dragStart, dragNow) = (dragStart * change, dragNow * change); // a drag that has already begun continues at the new scale
        SetAimPoint(Position);
    }

    void MoveBatCursor()
    {
        if (!Owner.IsActiveInTree)
            return;
        var moved = ((dragNow - dragStart) / ViewScale) - shake;
        SetAimPoint(IsLocked ? Home : BattingCamera.Move(Home, moved * InGame.Sensitivity));
    }

    IEnumerator<Wait> Shake(float reach)
    {
        while (true)
        {
            var movedAt = App.Time.RealNow;
            shake = new(Random.RandomRange(-reach, reach), Random.RandomRange(-reach, reach));
            MoveBatCursor();
            do
                yield return Wait.Frame;
            while (!App.Time.HaveFramesPassed(1, since: movedAt));
        }
    }

    void ShowMiss()
    {
        if (!Owner.IsActiveInTree)
            return;
        MissMark.LocalPosition = Owner.LocalPosition;
        MissMark.Show();
        missMark?.Stop();
        missMark = After(MissMarkTime, () =>
        {
            MissMark.Hide();
            ChangeStateHitCursor(HitcursorType.On);
        });
    }
}
