using System.Numerics;
using Engine;

/// <summary>Tests all control modes with simulated input.</summary>
public class ControlModeTests
{
    static readonly Vector2 left = new(-500, -200);
    static readonly Vector2 right = new(500, -200);

    [Fact]
    public void DraggingFinger_AimsAndReleasingItSwings()
    {
        using var match = Start(OperationType.TouchDrag);
        Touch(match, 1, TouchPhase.Began, right);
        Touch(match, 1, TouchPhase.Moved, right + new Vector2(60, 40));
        var aim = match.Controller.HitCursor.Position;
        Assert.InRange(aim.X, 0.1f, 0.16f);
        Assert.InRange(aim.Y - StrikeZoneArea.CenterHeight, 0.06f, 0.12f);

        Touch(match, 1, TouchPhase.Moved, right + new Vector2(2000, 0));
        Assert.Equal(StrikeZoneArea.Standard.Width / 2, match.Controller.HitCursor.Position.X);
        Assert.False(match.Controller.Mine.Hitter.SwingAniPlay);
        Touch(match, 1, TouchPhase.Ended, right);
        Assert.True(match.Controller.Mine.Hitter.SwingAniPlay);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Mouse_MovesAimingCursorAndSwingsOnClick(bool isHeld)
    {
        using var match = Start(OperationType.TouchDrag);
        var hitter = match.Controller.Mine.Hitter;
        var zone = BattingCamera.ToScreen(StrikeZoneArea.Standard.Center) / ScreenSpace.WorldScale;
        var ball = zone + new Vector2(-60, 40);
        MoveMouse(match, ball);
        var aim = match.Controller.HitCursor.Position;
        Assert.InRange(aim.X, -0.16f, -0.1f);

        if (isHeld)
            match.Play(() => !match.Controller.Mine.PitchingBall.IsFlying);
        Touch(match, InputState.Mouse, TouchPhase.Began, ball);
        Assert.Equal(!isHeld, hitter.SwingAniPlay);
        Assert.Equal(aim.X, match.Controller.HitCursor.Position.X, 0.001f);
        if (!isHeld)
            return;
        match.Play(() => match.Controller.Mine.PitchingBall.IsFlying);
        Assert.False(hitter.SwingAniPlay);
        Touch(match, InputState.Mouse, TouchPhase.Ended, ball);
        Assert.True(hitter.SwingAniPlay);
    }

    /// <summary>A mouse click takes 40 to 120 ms. The ball moves far in this time, so only the press may count.</summary>
    [Fact]
    public void ClickDuration_DoesNotAffectSwingTiming()
    {
        float[] shares = [.. new[] { 0.04f, 0.08f, 0.12f }.Select(
            static click => ClickHoldTimeTest.GoodSwings(click, pitches: 60))];
        Assert.InRange(shares.Max() - shares.Min(), 0, 3);
        Assert.True(shares.Min() > 50, string.Join(' ', shares));
    }

    [Fact]
    public void FrameRate_DoesNotAffectSwingTiming()
    {
        var usual = SwingTimingTest.Lateness(FrameTiming.Steady(60), swings: 40).Average();
        Assert.All([30, 20, 11], frames =>
            Assert.InRange(
                SwingTimingTest.Lateness(FrameTiming.Steady(frames), swings: 40).Average(), usual - 0.01f, usual + 0.01f));
    }

    [Fact]
    public void ClickWithoutMovingMouse_AimsAtClickedPosition()
    {
        using var match = Start(OperationType.TouchDrag);
        var word = match.App.Scenes.ScreenRoot.AddChild(new Panel("Word", -60, 40, 300, 300, depth: 100));
        word.Attach(new Touchable());
        var place = word.ScreenPosition;
        MoveMouse(match, place);
        word.DestroyImmediate();
        Touch(match, InputState.Mouse, TouchPhase.Began, place);
        Assert.InRange(match.Controller.HitCursor.Position.X, -0.16f, -0.1f);
    }

    /// <summary>The window can be resized with the keyboard while the mouse doesn't move.</summary>
    [Fact]
    public void ResizingTheWindow_DoesNotMoveAimingCursor()
    {
        using var match = Start(OperationType.TouchDrag);
        var cursor = match.Controller.HitCursor;
        MoveMouse(
            match, (BattingCamera.ToScreen(StrikeZoneArea.Standard.Center) / ScreenSpace.WorldScale) + new Vector2(-60, 40));
        var (aim, size) = (cursor.Position, cursor.Owner.Scale.X);
        ((HeadlessPlatform)match.App.Platform).WindowSize = new(800, 900);
        match.App.Run(seconds: 0.05f);
        Assert.Equal(aim, cursor.Position);
        Assert.Equal(size / 2, cursor.Owner.Scale.X, 1e-4f);
        Assert.Equal(BattingCamera.ToScreen(aim).X / 2, cursor.Owner.Position.X, 1e-4f);
        Assert.Equal(BattingCamera.ToScreen(aim).Y / 2, cursor.Owner.Position.Y, 1e-4f);
    }

    [Fact]
    public void OpponentsGlueSkill_LocksAimFromStartOfTurn()
    {
        using var match = Start(OperationType.TouchDrag);
        var zone = BattingCamera.ToScreen(StrikeZoneArea.Standard.Center) / ScreenSpace.WorldScale;
        MoveMouse(match, zone + new Vector2(-60, 40));
        var free = match.Controller.HitCursor.Position.X;

        var (hitter, tables) = (match.Controller.Mine.Hitter, Tables);
        hitter.InstantSkill = tables.SkillTable.Container.Values.First(skill => tables.SkillBasicTable.Item(
            skill.SkillBasicId)?.SkillGraphicEffectEnumId == (int)SkillGraphicEffect.Eff_Glue).SkillId;
        hitter.TurnStart();
        var held = match.Controller.HitCursor.Position.X;
        Assert.True(held > free * 0.97f, $"The skill moved the cursor from {free} to {held}");
        Move(match, new(0.01f, 0));
        Assert.Equal(held, match.Controller.HitCursor.Position.X, 0.001f);
    }

    [Fact]
    public void ResizingTheWindow_DoesNotMoveAimInGyroMode()
    {
        using var match = Start(OperationType.Gyro);
        var cursor = match.Controller.HitCursor;
        Move(match, new(60, 0));
        var aim = cursor.Position;
        ((HeadlessPlatform)match.App.Platform).WindowSize = new(800, 900);
        match.App.Run(seconds: 0.05f);
        Move(match, new(0.01f, 0));
        Assert.Equal(aim.X, cursor.Position.X, 0.001f);
    }

    /// <summary>A finger would hide the ball, so the finger drags the cursor from a distance.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FingerAwayFromAimingCursor_DragsCursorAndSwingsOnRelease(bool isAfterMouse)
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        match.Controller.ControlStart();
        if (isAfterMouse)
            MoveMouse(match, left);
        match.App.Run(seconds: 0.5f);
        foreach (var phase in new[] { TouchPhase.Began, TouchPhase.Moved, TouchPhase.Ended })
            Touch(match, 1, phase, right + new Vector2(phase == TouchPhase.Began ? 0 : 1, 0));
        match.Play(() => match.Controller.Mine.PitchingBall.IsFlying);

        var (hitter, home) = (match.Controller.Mine.Hitter, match.Controller.HitCursor.Position);
        Touch(match, 1, TouchPhase.Began, left);
        Assert.Equal((false, home), (hitter.SwingAniPlay, match.Controller.HitCursor.Position));
        Touch(match, 1, TouchPhase.Moved, left + new Vector2(60, 0));
        Assert.InRange(match.Controller.HitCursor.Position.X - home.X, 0.1f, 0.16f);
        Touch(match, 1, TouchPhase.Ended, left + new Vector2(60, 0));
        Assert.True(hitter.SwingAniPlay);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void PalmTouchingScreenBesideFinger_IsIgnored(bool isFirst)
    {
        const int finger = 1, palm = 2;
        using var match = Start(OperationType.TouchDrag);
        var (hitter, cursor) = (match.Controller.Mine.Hitter, match.Controller.HitCursor);
        if (isFirst)
            Touch(match, palm, TouchPhase.Began, right);
        Touch(match, finger, TouchPhase.Began, left);
        Touch(match, finger, TouchPhase.Moved, left + new Vector2(60, 0));
        if (!isFirst)
            Touch(match, palm, TouchPhase.Began, right);
        Touch(match, palm, TouchPhase.Moved, right + new Vector2(0, 5));
        Assert.InRange(cursor.Position.X, 0.1f, 0.16f);
        if (!isFirst)
            Touch(match, palm, TouchPhase.Ended, right);
        Assert.False(hitter.SwingAniPlay);
        Touch(match, finger, TouchPhase.Ended, left + new Vector2(90, 0));
        Assert.InRange(cursor.Position.X, 0.16f, 0.25f);
        Assert.True(hitter.SwingAniPlay);
    }

    [Fact]
    public void TouchCancelledBySystem_DoesNotSwing()
    {
        using var match = Start(OperationType.TouchDrag);
        Touch(match, 1, TouchPhase.Began, left);
        Touch(match, 1, TouchPhase.Cancelled, left);
        Assert.False(match.Controller.Mine.Hitter.SwingAniPlay);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void PalmTouchingScreenAfterFinger_DoesNotMoveAim(bool isCancelled)
    {
        const int finger = 1, palm = 2;
        using var match = Start(OperationType.TouchDrag);
        var (hitter, cursor) = (match.Controller.Mine.Hitter, match.Controller.HitCursor);
        Touch(match, finger, TouchPhase.Began, left);
        Touch(match, palm, TouchPhase.Began, right);
        Touch(match, palm, TouchPhase.Moved, right + new Vector2(0, 15));
        if (isCancelled)
            Touch(match, palm, TouchPhase.Cancelled, right);
        Touch(match, finger, TouchPhase.Moved, left + new Vector2(60, 0));
        Assert.InRange(cursor.Position.X, 0.1f, 0.16f);
        Assert.False(hitter.SwingAniPlay);
        Touch(match, finger, TouchPhase.Ended, left + new Vector2(60, 0));
        Assert.True(hitter.SwingAniPlay);
    }

    [Fact]
    public void MouseMoveImmediatelyAfterClick_DoesNotChangeSwingTarget()
    {
        using var match = Start(OperationType.TouchDrag);
        var ball = (BattingCamera.ToScreen(StrikeZoneArea.Standard.Center) / ScreenSpace.WorldScale) + new Vector2(-60, 40);
        match.App.Input.ReportPointer(ball);
        match.App.Input.Report(InputState.Mouse, TouchPhase.Began, ball);
        match.App.Input.ReportPointer(ball + new Vector2(300, 0));
        match.App.Step(TestGame.Frame);
        Assert.True(match.Controller.Mine.Hitter.SwingAniPlay);
        Assert.InRange(match.Controller.HitCursor.Position.X, -0.16f, -0.1f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void VirtualStick_AimsOnOneScreenHalfAndSwingsOnOther(bool hasMouse)
    {
        using var match = Start(OperationType.VirtualStick);
        if (hasMouse)
            MoveMouse(match, left);
        match.Controller.Operation.ChangeOperation();
        Touch(match, 1, TouchPhase.Began, left);
        Assert.Equal(0, match.Controller.HitCursor.Position.X, 0.01f);
        Touch(match, 1, TouchPhase.Moved, left + new Vector2(-60, 0));
        Touch(match, 1, TouchPhase.Ended, left + new Vector2(-60, 0));
        Assert.False(match.Controller.Mine.Hitter.SwingAniPlay);
        Assert.True(match.Controller.HitCursor.Position.X < -0.1f);
        Touch(match, 2, TouchPhase.Began, right);
        Assert.True(match.Controller.Mine.Hitter.SwingAniPlay);
    }

    [Fact]
    public void ChangingControlModeDuringMatch_TakesEffectImmediately()
    {
        using var match = Start(OperationType.TouchDrag);
        var window = UIManager.Instance.Create<OperationTypePopupUI>(UIPanelName.Popup, OperationTypePopupUI.Path)!;
        window.OperationToggle.Select((int)OperationType.VirtualStick);
        window.BtnConfirm.Clicked!();
        var areas = match.Controller.Operation;
        Assert.Equal((false, true), (areas.TouchDrag.IsActiveSelf, areas.VirtualStickLeft.IsActiveSelf));
    }

    [Fact]
    public void GyroMode_AimsByMovementAndSwingsOnClick()
    {
        using var match = Start(OperationType.Gyro);
        Move(match, new(4000, 0));
        Move(match, new(-30, 20));
        Assert.InRange(match.Controller.HitCursor.Position.X, 0.2f, 0.25f);
        Assert.False(match.Controller.Mine.Hitter.SwingAniPlay);
        Assert.True(match.App.Input.IsMouseCaptured);
        Touch(match, 1, TouchPhase.Began, left);
        Assert.True(match.Controller.Mine.Hitter.SwingAniPlay);
        match.App.Step(TestGame.Frame);
        Assert.False(match.App.Input.IsMouseCaptured);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(InputState.Mouse, false)]
    public void TouchingEmoteButton_DoesNotSwingInGyroMode(int hand, bool isOnEmote)
    {
        using var match = Start(OperationType.Gyro);
        var emote = match.App.Scenes.ScreenRoot.AddChild(new Panel("Emote", left.X, left.Y, 100, 100, depth: 100));
        emote.Attach(new Touchable());
        match.App.Step(TestGame.Frame);
        Touch(match, hand, TouchPhase.Began, isOnEmote ? left : InputState.OffScreen);
        Assert.Equal((isOnEmote, !isOnEmote), (emote.Get<Touchable>()!.IsPressed, match.Controller.Mine.Hitter.SwingAniPlay));
    }

    /// <summary>A hand always trembles a little, and a touchscreen can report hundreds of small movements per pitch.</summary>
    [Fact]
    public void TremblingHand_DoesNotShiftAimInGyroMode()
    {
        using var match = Start(OperationType.Gyro);
        var cursor = match.Controller.HitCursor;
        Move(match, new(60, 70));
        var aim = cursor.Position;
        for (var i = 0; i < 300; i++)
        {
            match.App.Input.ReportMouseMovement(new(i % 2 == 0 ? 1 : -1, 0));
            match.App.Step(1f / 240);
        }
        Assert.InRange(Vector3.Distance(aim, cursor.Position), 0, 0.001f);
    }

    /// <summary>This skill of the opponent shakes the cursor around the position where the player aims.</summary>
    [Fact]
    public void OpponentsShakeSkill_DoesNotShiftAimInGyroMode()
    {
        const float strain = 3;
        using var match = Start(OperationType.Gyro);
        var cursor = match.Controller.HitCursor;
        cursor.StartShake(strain);
        for (var i = 0; i < 30; i++)
            Move(match, new(i % 2 == 0 ? 1 : -1, 0));
        cursor.EndShake();
        Move(match, new(0, 1));
        var offset = BattingCamera.ToScreen(cursor.Position) - BattingCamera.ToScreen(StrikeZoneArea.Standard.Center);
        Assert.InRange(offset.Length(), 0, 0.005f);
    }

    [Theory]
    [InlineData(60)]
    [InlineData(240)]
    public void OpponentsShakeSkill_MovesCursorEquallyOftenAtAnyFrameRate(int framesPerSecond)
    {
        using var match = Start(OperationType.TouchDrag);
        var cursor = match.Controller.HitCursor;
        cursor.StartShake(strain: 3);
        var (place, moves) = (cursor.Position, 0);
        for (var frame = 0; frame < framesPerSecond / 4; frame++)
        {
            match.App.Step(1f / framesPerSecond);
            moves += cursor.Position == place ? 0 : 1;
            place = cursor.Position;
        }
        Assert.InRange(moves, 14, 15);
    }

    [Fact]
    public void SpaceBar_StartsSwing()
    {
        using var match = Start(OperationType.TouchDrag);
        match.App.Input.ReportKey(Key.Space, down: true);
        match.App.Step(TestGame.Frame);
        Assert.True(match.Controller.Mine.Hitter.SwingAniPlay);
    }

    [Fact]
    public void SwingKey_IsIgnoredWhileWindowIsOpen()
    {
        using var match = Start(OperationType.TouchDrag);
        var window = UIManager.Instance.CreateDefaultPopup("", "", DefaultPopupUI.ButtonType.OK);
        match.App.Input.ReportKey(Key.Space, down: true);
        match.App.Step(TestGame.Frame);
        Assert.False(match.Controller.Mine.Hitter.SwingAniPlay);

        window.Destroy();
        var turns = match.Server!.TurnStarts;
        match.Controller.RestartTurn();
        Assert.False(match.Controller.Mine.PitchingBall.IsFlying);
        foreach (var isDown in new[] { false, true })
        {
            match.App.Input.ReportKey(Key.Space, isDown);
            match.App.Step(TestGame.Frame);
        }
        Assert.False(match.Controller.Mine.Hitter.SwingAniPlay);
        match.Play(() => match.Controller.Mine.PitchingBall.IsFlying, atMost: 5);
        Assert.Equal(turns + 1, match.Server.TurnStarts);
    }

    /// <summary>Starts a match and waits for the first pitch.</summary>
    static HeadlessMatch Start(OperationType operation)
    {
        var match = new HeadlessMatch(GameMode.PVP);
        SaveData.Instance.GameOperation = operation;
        match.Controller.ControlStart();
        Assert.True(match.App.RunUntil(() => match.Controller.Mine.PitchingBall.IsFlying, atMost: 10));
        return match;
    }

    static void MoveMouse(HeadlessMatch match, Vector2 place)
    {
        for (var left = 2; left >= 0; left--)
        {
            match.App.Input.ReportPointer(place - new Vector2(left, 0));
            match.App.Step(TestGame.Frame);
        }
    }

    static void Move(HeadlessMatch match, Vector2 offset)
    {
        match.App.Input.ReportMouseMovement(offset);
        match.App.Step(TestGame.Frame);
    }

    static void Touch(HeadlessMatch match, int id, TouchPhase phase, Vector2 place)
    {
        match.App.Input.Report(id, phase, place);
        match.App.Step(TestGame.Frame);
    }
}
