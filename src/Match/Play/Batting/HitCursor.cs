using System.Numerics;
using Engine;

/// <summary>
/// Where the bat will go. It starts in the middle of the strike zone and moves as far as the finger has moved since the
/// drag began, so the hand never covers it. Drawn on the screen, but it stands for a point over the plate.
/// </summary>
public sealed class HitCursor : InGameMember
{
    /// <summary>Tilt of the bat at the upper and lower edge of the zone.</summary>
    const float ApplyAngleZ = 30;
    const float MissMarkTime = 1;
    const float ShakePerStrain = 0.01f;

    Vector2 dragStart;
    Vector2 dragNow;
    Vector2 shake;
    Routine? shaking;
    Routine? missMark;

    /// <summary>The view's scale that it was placed for.</summary>
    float placedFor;

    /// <summary>Circles and bats: the usual one, and the big or critical one.</summary>
    public required Widget Circle { get; init; }
    public required Widget BigCircle { get; init; }
    public required Widget Bat { get; init; }
    public required Widget CriticalBat { get; init; }

    /// <summary>Stays for a moment where a swing missed.</summary>
    public required Widget MissMark { get; init; }

    /// <summary>Stays in the middle, whatever the hand does: in one lesson only the moment counts.</summary>
    public bool IsHeld { get; set; }

    /// <summary>The point over the plate.</summary>
    public Vector3 Position { get; private set; }

    Vector3 Home => InGame.StrikeZone.Area.Center;

    /// <summary>Units of the screen plane for one unit of the batter's view, in this window.</summary>
    public static float ViewScale => UIManager.Instance.Scale / ScreenSpace.WorldScale;

    public override void Init()
    {
        base.Init();
        Place(Home);
        SetActiveHitCur(false);
    }

    /// <summary>Shows the cursor for a turn, with the circles that the batter has in it.</summary>
    public void SetActiveHitCur(bool show)
    {
        MissMark.Hide();
        Owner.SetActive(show);
        if (!show)
            return;
        EndDrag();
        var size = InGame.Mine.Hitter.HitArea.Diameter / BattingView.ScreenRate / ScreenSpace.WorldScale;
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

    /// <summary>A finger went down, or the turn began: from here on movement counts. Places are on the screen plane.</summary>
    public void BeginDrag(Vector2 at) => dragStart = dragNow = at;

    public void DragTo(Vector2 at)
    {
        dragNow = at;
        MoveBatCursor();
    }

    /// <summary>Goes under the mouse. A drag that begins there goes on from there.</summary>
    public void PointAt(Vector2 at)
    {
        dragStart = BattingView.ToScreen(Home) * ViewScale;
        DragTo(at);
    }

    /// <summary>
    /// Moves on from where it is. Movement past the zone's edge doesn't pile up: the way back is as short. Nor does trembling,
    /// or the circle would wander away.
    /// </summary>
    public void DragBy(Vector2 way)
    {
        DragTo(dragNow + way);
        var held = BattingView.WayTo(Home, Position);
        dragNow = dragStart + (((held / InGame.Sensitivity) + shake) * ViewScale);
    }

    /// <summary>Back to the middle.</summary>
    public void EndDrag()
    {
        dragStart = dragNow = Vector2.Zero;
        MoveBatCursor();
    }

    /// <summary>A skill of the opponent makes the batter's hands shake.</summary>
    public void StartShake(float strain)
    {
        EndShake();
        if (strain > 0)
            shaking = StartRoutine(Shake(strain * ShakePerStrain));
    }

    public void EndShake()
    {
        shaking?.Stop();
        shaking = null;
        shake = Vector2.Zero;
    }

    /// <summary>Puts the cursor on a point over the plate, as far as the zone lets it.</summary>
    public void Place(Vector3 point)
    {
        Position = InGame.StrikeZone.Area.Hold(point with { Z = Home.Z });
        var tilt = (Position.Y - Home.Y) / (InGame.StrikeZone.Area.Height * 0.5f) * ApplyAngleZ;
        placedFor = ViewScale;
        Owner.LocalPosition = new(BattingView.ToScreen(Position) * placedFor, 0);
        Owner.LocalScale = MissMark.LocalScale = new(UIManager.Instance.Scale);
        Bat.LocalEuler = CriticalBat.LocalEuler = new(0, 0, InGame.Mine.Hitter.RightHand ? tilt : 180 - tilt);
    }

    /// <summary>The window may be pulled into another shape while the hand rests.</summary>
    protected override void OnLateFrame()
    {
        if (!IsInMatch || placedFor == ViewScale)
            return;
        var change = ViewScale / placedFor;
        (dragStart, dragNow) = (dragStart * change, dragNow * change); // a free hand goes on from there
        Place(Position);
    }

    void MoveBatCursor()
    {
        if (!Owner.ActiveInTree)
            return;
        var moved = ((dragNow - dragStart) / ViewScale) - shake;
        Place(IsHeld ? Home : BattingView.Move(Home, moved * InGame.Sensitivity));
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
            while (!App.Time.HavePassed(1, since: movedAt));
        }
    }

    void ShowMiss()
    {
        if (!Owner.ActiveInTree)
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
