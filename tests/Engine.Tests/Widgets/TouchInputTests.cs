using System.Numerics;
using Engine;

public sealed class TouchInputTests : IDisposable
{
    readonly App app = new(new AppOptions());
    readonly List<string> calls = [];

    public void Dispose() => app.Dispose();

    [Fact]
    public void ClickWithinOneFrame_HitsFrontmostButton()
    {
        var back = Screen(new Panel("Back", depth: 1));
        var front = Screen(new Panel("Front", depth: 2));
        AddButton(back, "back");
        AddButton(front, "front");
        app.Step(0.01f);

        Touch(TouchPhase.Began, default);
        Touch(TouchPhase.Ended, default);
        app.Run(0.05f);
        Assert.Equal(["front"], calls);

        for (var click = 0; click < 2; click++)
        {
            Touch(TouchPhase.Began, default);
            Touch(TouchPhase.Ended, default);
        }
        app.Run(0.1f);
        Assert.Equal(["front", "front", "front"], calls);
    }

    [Fact]
    public void PointerPosition_FollowsMostRecentFinger()
    {
        Assert.Equal(default, PlaceAfter(1, TouchPhase.Began, 10));
        Assert.Equal(new(10, 0), PlaceAfter(2, TouchPhase.Began, 50));
        Assert.Equal(new(60, 0), PlaceAfter(2, TouchPhase.Moved, 60));
        Assert.Equal(new(10, 0), PlaceAfter(2, TouchPhase.Ended, 60));

        Vector2 PlaceAfter(int finger, TouchPhase phase, float x)
        {
            app.Input.Report(finger, phase, new(x, 0));
            app.Step(0.01f);
            return app.Input.GetMovePosition();
        }
    }

    /// <summary>The second click must not press a button in the window that the first click has opened.</summary>
    /// <param name="beside">Distance between the two clicks, in screen units. Fingers are less precise than a mouse.</param>
    /// <param name="answer">Time between the first click and the opening of the window, in seconds.</param>
    /// <param name="frame">Length of the frame in which the second click begins, in seconds.</param>
    [Theory]
    [InlineData(2, 0, 0.01f)]
    [InlineData(40, 0, 0.01f)]
    [InlineData(2, 0.4f, 0.01f)]
    [InlineData(2, 0, 0.3f)]
    public void SecondClickOfADoubleClick_PressesNothingInANewWindow(float beside, float answer, float frame)
    {
        var (offer, window) = AddOffer(isCostly: false);
        offer.Clicked = () => offer.Touch.After(answer, window.Show);

        Click(beside);
        app.Run(answer);
        Touch(TouchPhase.Began, default);
        app.Step(frame);
        Touch(TouchPhase.Ended, default);
        app.Step(0.01f);
        Assert.True(window.IsActiveSelf);
        Assert.Empty(calls);
        app.Run(0.3f);
        Click();
        Assert.Equal(["buy"], calls);
    }

    [Theory]
    [InlineData(3, false)]
    [InlineData(3, true)]
    [InlineData(12, true)]
    public void RepeatedQuickClicks_BuyNothingInANewlyOpenedWindow(int clicks, bool isCostly)
    {
        AddOffer(isCostly);
        for (var click = 0; click < clicks; click++)
            Click(rest: 0.15f);
        Assert.Equal(isCostly ? [] : ["buy"], calls);
        calls.Clear();
        app.Run(0.4f);
        Click();
        Assert.Equal(["buy"], calls);
    }

    /// <summary>Players may keep clicking while the game is frozen. These clicks must not buy anything in a new window.</summary>
    /// <param name="frame">Length of the freeze in seconds, or 0 if the first click also happens during the freeze.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(0.1f)]
    public void ClicksDuringFreeze_DoNotPressButtonsInNewlyOpenedWindow(float frame)
    {
        var (_, window) = AddOffer(isCostly: true, x: 300);
        Touch(TouchPhase.Began, new(300, 0));
        Touch(TouchPhase.Ended, new(300, 0));
        if (frame > 0)
            app.Run(0.02f, 0.01f);
        for (var click = 0; click < 20; click++)
        {
            Touch(TouchPhase.Began, default);
            Touch(TouchPhase.Ended, default);
        }
        if (frame > 0)
            app.Step(frame);
        app.Run(2);
        Assert.True(window.IsActiveSelf);
        Assert.Empty(calls);
        Click();
        Assert.Equal(["buy"], calls);
    }

    /// <param name="frame">Length of each frame, in seconds. A frame of 90 seconds occurs when the computer sleeps.</param>
    [Theory]
    [InlineData(0.004f)]
    [InlineData(0.1f)]
    [InlineData(90)]
    public void FirstClickOnAVisibleOffer_BuysIt(float frame)
    {
        AddButton(Screen(new Panel("Shop", depth: 1)), "buy").Touch.IsCostly = true;
        app.Step(frame);
        Touch(TouchPhase.Began, default);
        app.Step(frame);
        Touch(TouchPhase.Ended, default);
        app.Step(frame);
        Assert.Equal(["buy"], calls);
    }

    [Fact]
    public void ButtonHiddenByANewWindowWhilePressed_IsNotClicked()
    {
        var page = Screen(new Panel("Page", depth: 1));
        var window = Screen(new Panel("Window", depth: 2));
        AddButton(page, "play");
        AddButton(window, "gift");
        window.Hide();
        app.Step(0.01f);

        Touch(TouchPhase.Began, default);
        app.Run(0.05f);
        window.Show();
        app.Run(0.05f);
        Touch(TouchPhase.Ended, default);
        app.Run(0.05f);
        Assert.Empty(calls);
    }

    [Fact]
    public void SecondFinger_CannotClickAButtonBehindANewWindow()
    {
        var page = Screen(new Panel("Page", depth: 1));
        var window = Screen(new Panel("Window", width: 800, height: 400, depth: 2));
        window.Attach(new Touchable());
        window.Hide();
        AddButton(page, "play").Clicked += window.Show;
        AddButton(page, "mail").LocalPosition = new(200, 0, 0);
        app.Step(0.01f);
        foreach (var phase in new[] { TouchPhase.Began, TouchPhase.Ended })
        {
            app.Input.Report(1, phase, default);
            app.Input.Report(2, phase, new(200, 0));
            app.Step(0.01f);
        }
        app.Run(0.1f);
        Assert.Equal(["play"], calls);
        Assert.Equal(0, app.Input.Touches.Length);
    }

    [Fact]
    public void DoubleClickOrTwoFingersOnAnOffer_BuyItOnlyOnce()
    {
        AddButton(Screen(new Panel("Shop", depth: 1)), "buy").Touch.IsCostly = true;
        app.Step(0.01f);

        for (var click = 0; click < 2; click++)
        {
            Touch(TouchPhase.Began, default);
            Touch(TouchPhase.Ended, default);
        }
        app.Run(0.5f);
        Assert.Equal(["buy"], calls);

        foreach (var phase in new[] { TouchPhase.Began, TouchPhase.Ended })
        {
            app.Input.Report(1, phase, default);
            app.Input.Report(2, phase, default);
        }
        app.Run(0.5f);
        Assert.Equal(["buy", "buy"], calls);
    }

    [Fact]
    public void SeveralQuickClicksOnAnOffer_BuyItOnlyOnce()
    {
        AddButton(Screen(new Panel("Shop", depth: 1)), "buy").Touch.IsCostly = true;
        app.Step(0.01f);

        for (var click = 0; click < 4; click++)
            Click(rest: 0.15f);
        Assert.Equal(["buy"], calls);
    }

    /// <summary>Worn mouse buttons can send a second click at the end of a drag.</summary>
    [Fact]
    public void AccidentalClickAtTheEndOfADrag_BuysNothing()
    {
        foreach (var row in AddList().Content.GetAllInChildren<Touchable>())
            row.IsCostly = true;
        Vector2 from = new(0, 30), to = new(0, 90);
        foreach (var (phase, place) in new[] { (TouchPhase.Began, from), (TouchPhase.Moved, to), (TouchPhase.Ended, to) })
        {
            Touch(phase, place);
            app.Run(phase == TouchPhase.Ended ? 0.02f : 0.1f);
        }
        for (var click = 1; click <= 2; click++)
        {
            Touch(TouchPhase.Began, to);
            Touch(TouchPhase.Ended, to);
            app.Run(0.5f);
            Assert.Equal(click - 1, calls.Count);
        }
    }

    [Fact]
    public void DoubleClickOnAClosingPanel_PressesNothingBehindIt()
    {
        var cover = Screen(new Panel("Cover", depth: 2));
        AddButton(cover, "cover");
        var window = Screen(new Panel("Window", depth: 1));
        AddButton(window, "close");
        window.Hide();
        app.Run(1);
        Touch(TouchPhase.Began, default);
        app.Step(0.02f);
        cover.Hide();
        window.Show();
        Touch(TouchPhase.Ended, default);
        app.Run(0.06f);
        Touch(TouchPhase.Began, default);
        app.Step(0.02f);
        Touch(TouchPhase.Ended, default);
        app.Step(0.02f);
        Assert.Empty(calls);
    }

    [Fact]
    public void SeveralClicksInOneFrame_EachPressTheRightButton()
    {
        var shop = Screen(new Panel("Shop", depth: 1));
        foreach (var x in new[] { 0, 200, 400 })
            AddButton(shop, $"{x}").LocalPosition = new(x, 0, 0);
        app.Step(0.01f);
        foreach (var x in new[] { 200, 0, 400 })
        {
            Touch(TouchPhase.Began, new(x, 0));
            Touch(TouchPhase.Ended, new(x, 0));
        }
        app.Input.ReportPointer(new(0, 300));
        app.Run(0.2f);
        Assert.Equal(["200", "0", "400"], calls);
    }

    [Fact]
    public void IdleTime_IsMeasuredFromTheLastInput()
    {
        app.Run(2);
        Assert.Equal(2, app.Input.IdleTime, 0.1f);
        Touch(TouchPhase.Began, default);
        app.Run(1);
        Assert.Equal(0, app.Input.IdleTime);
        Touch(TouchPhase.Ended, default);
        app.Run(1);
        Assert.Equal(1, app.Input.IdleTime, 0.1f);
        app.Input.ResetIdleTime();
        Assert.Equal(0, app.Input.IdleTime);
    }

    [Fact]
    public void DraggingAList_ScrollsItWithoutClickingAButton()
    {
        var list = AddList();
        Touch(TouchPhase.Began, new Vector2(0, -50));
        app.Step(0.01f);
        for (var y = -50; y <= 50; y += 10)
        {
            Touch(TouchPhase.Moved, new Vector2(0, y));
            app.Step(0.01f);
        }
        Assert.InRange(list.Offset, 80, 110);
        Touch(TouchPhase.Ended, new Vector2(0, 50));
        app.Run(2);

        Assert.Empty(calls);
        Assert.InRange(list.Offset, 100, 700);

        list.Reset();
        app.Step(0.01f);
        Touch(TouchPhase.Began, new Vector2(0, 50));
        app.Step(0.01f);
        Touch(TouchPhase.Ended, new Vector2(0, 50));
        app.Step(0.01f);
        Assert.Equal(["row"], calls);
    }

    [Fact]
    public void QuickSwipeInOneFrame_ScrollsWithoutClickingAButton()
    {
        var list = AddList();
        Touch(TouchPhase.Began, new(0, -50));
        Touch(TouchPhase.Moved, new(0, 0));
        Touch(TouchPhase.Moved, new(0, 50));
        Touch(TouchPhase.Ended, new(0, 50));
        app.Run(1);
        Assert.Empty(calls);
        Assert.True(list.Offset >= 100, $"{list.Offset}");
    }

    /// <summary>Touch events arrive 60 times per second. The frame rate must not change how far the list scrolls.</summary>
    /// <param name="hold">Seconds for which the finger rests before it is lifted.</param>
    [Theory]
    [InlineData(30, 0, 250, 550)]
    [InlineData(60, 0, 250, 550)]
    [InlineData(240, 0, 250, 550)]
    [InlineData(60, 0.5f, 145, 165)]
    public void ListReleasedWhileScrolling_ContinuesAtItsLastSpeed(int frames, float hold, float least, float most)
    {
        const float speed = 1000;
        var list = AddList();
        Touch(TouchPhase.Began, new(0, -75));
        for (var (frame, sent) = (0, 0); sent < 9; frame++)
        {
            for (; sent < 9 && sent * frames <= frame * 60; sent++)
                Touch(TouchPhase.Moved, new(0, -75 + ((sent + 1) * speed / 60)));
            app.Step(1f / frames);
        }
        app.Run(hold);
        Touch(TouchPhase.Ended, new(0, 75));
        app.Run(2);
        Assert.InRange(list.Offset, least, most);
    }

    [Fact]
    public void SwipedList_ScrollsEquallyFarAtAnyFrameRate()
    {
        var usual = Roll(60);
        foreach (var frames in new[] { 30, 144, 240 })
            Assert.Equal(usual, Roll(frames), usual / 20);

        float Roll(int frames)
        {
            const int flicks = 100;
            const float speed = 1500;
            var list = AddList();
            list.ContentLength = 10_000;
            var (random, distance) = (new Random(1), 0f);
            for (var flick = 0; flick < flicks; flick++)
            {
                var length = 0.1f + (0.1f * random.NextSingle());
                Touch(TouchPhase.Began, default);
                for (var time = random.NextSingle() / frames; time < length; time += 1f / frames)
                {
                    Touch(TouchPhase.Moved, new(0, time * speed));
                    app.Step(1f / frames);
                }
                Touch(TouchPhase.Ended, new(0, length * speed));
                app.Run(1.5f, 1f / frames);
                distance += list.Offset - (length * speed);
                list.Reset();
            }
            list.Destroy();
            return distance / flicks;
        }
    }

    [Theory]
    [InlineData(60)]
    [InlineData(15)]
    [InlineData(12)]
    public void ShortSwipe_ScrollsToTheNextCard(int frames)
    {
        const float length = 0.06f, distance = 120, step = 600, moment = 1 / 125f;
        var frame = 1f / frames;
        var cards = Screen(
            new ScrollList("Cards", 0, 0, 1500, 800, isHorizontal: true) { SnapDistance = step, ContentLength = 3 * step });
        for (var begin = 0f; begin < frame; begin += 0.005f)
        {
            cards.Reset();
            app.Step(frame);
            Touch(TouchPhase.Began, default);
            var time = begin;
            for (var passed = moment; passed < length; passed += moment)
            {
                for (time += moment; time >= frame; time -= frame)
                    app.Step(frame);
                Touch(TouchPhase.Moved, new(-distance * passed / length, 0));
            }
            Touch(TouchPhase.Ended, new(-distance, 0));
            app.Run(2, frame);
            Assert.Equal(step, cards.Offset, 1f);
        }
    }

    [Fact]
    public void ScrollList_FollowsOnlyOneFinger()
    {
        var list = AddList();
        app.Input.Report(1, TouchPhase.Began, new(0, -50));
        app.Input.Report(2, TouchPhase.Began, new(0, 20));
        for (var y = 10; y <= 100; y += 10)
        {
            app.Input.Report(1, TouchPhase.Moved, new(0, y - 50));
            app.Input.Report(2, TouchPhase.Moved, new(0, y + 20));
            app.Step(0.01f);
        }
        Assert.InRange(list.Offset, 80, 110);
        app.Input.Report(2, TouchPhase.Ended, new(0, 120));
        app.Step(0.01f);
        app.Input.Report(1, TouchPhase.Ended, new(0, 50));
        app.Run(0.1f);
        Assert.Empty(calls);
    }

    /// <summary>The operating system cancels a touch, for example, if it recognises the player's palm.</summary>
    [Fact]
    public void CancelledTouch_DoesNotClick()
    {
        AddButton(Screen(new Panel("Shop", depth: 1)), "buy");
        app.Step(0.01f);
        Touch(TouchPhase.Began, default);
        app.Step(0.01f);
        Touch(TouchPhase.Cancelled, default);
        Touch(TouchPhase.Ended, default);
        app.Run(0.1f);
        Assert.Empty(calls);
        Assert.Equal(0, app.Input.Touches.Length);
    }

    [Fact]
    public void KeysAndClicksInOneFrame_AreHandledInOrder()
    {
        AddButton(Screen(new Panel("Shop", depth: 1)), "click");
        Screen(new Panel("Keys")).Attach(new Listener(calls));
        app.Step(0.01f);
        for (var round = 0; round < 2; round++)
        {
            Touch(TouchPhase.Began, default);
            Touch(TouchPhase.Ended, default);
            StrikeEscape();
        }
        StrikeEscape();
        app.Run(0.2f);
        Assert.Equal(["click", "Escape", "click", "Escape", "Escape"], calls);

        void StrikeEscape()
        {
            app.Input.ReportKey(Key.Escape, down: true);
            app.Input.ReportKey(Key.Escape, down: false);
        }
    }

    [Fact]
    public void MouseWheel_ScrollsOnlyDraggableLists()
    {
        var list = new ScrollList("List", 0, 0, 300, 300) { ContentLength = 1000 };
        Screen(list);
        list.Content.AddChild(new Button("Row", 0, -150, 300, 300));
        app.Step(0.01f);

        app.PointerEvents.Filter = static _ => false;
        Roll();
        Assert.Equal(0, list.Offset);

        app.PointerEvents.Filter = null;
        Roll();
        Assert.True(list.Offset > 0);

        void Roll()
        {
            app.Input.ReportWheel(-1);
            app.Run(0.5f);
        }
    }

    [Fact]
    public void ListThatLosesItems_ScrollsBackToTheRemainingOnes()
    {
        var list = AddList();
        list.Offset = list.MaxOffset;
        list.ContentLength = 400;
        app.Run(2);
        Assert.Equal(100, list.Offset, 1f);
        list.ContentLength = 200;
        app.Run(2);
        Assert.Equal(0, list.Offset, 1f);
    }

    [Fact]
    public void ButtonOutsideTheVisibleArea_CannotBeTouched()
    {
        var panel = Screen(new Panel("Window", 0, 0, 100, 100) { Clips = true });
        AddButton(panel, "button").LocalPosition = new Vector3(200, 0, 0);
        app.Step(0.01f);

        Assert.Null(app.PointerEvents.FindUnder(new Vector2(200, 0)));
    }

    [Fact]
    public void InvisibleButton_CannotBeTouched()
    {
        var display = Screen(new Panel("Display"));
        AddButton(display, "button");
        app.Step(0.01f);
        Assert.NotNull(app.PointerEvents.FindUnder(default));

        display.Alpha = 0;
        app.Step(0.01f);
        Assert.Null(app.PointerEvents.FindUnder(default));
    }

    [Fact]
    public void ScrollList_PaintsOnlyVisibleRows()
    {
        var list = Screen(new ScrollList("List", 0, 0, 300, 300) { ContentLength = 10_000 });
        for (var i = 0; i < 100; i++)
            list.Content.AddChild(new PaintRecorder(calls, $"{i}") { LocalPosition = new Vector3(0, -100 * i - 50, 0) });
        app.Step(0.01f);
        // The list also paints one row above and one below its visible area, because badges can extend beyond their row.
        Assert.Equal(["0", "1", "2", "3"], calls);

        calls.Clear();
        list.Offset = 5000;
        app.Step(0.01f);
        Assert.Equal(["49", "50", "51", "52", "53"], calls);
    }

    [Fact]
    public void HiddenRowInAVerticalStack_LeavesNoGap()
    {
        var stack = Screen(new SceneObject("Stack"));
        var rows = new[] { 100, 50, 100 }.Select(
            height => stack.AddChild(new Widget($"{height}", 5, 0, 10, height) { Pivot = new(0.5f, 1) })).ToArray();
        stack.Attach(new VerticalStack());
        Assert.Equal([0, -100, -150], rows.Select(static row => row.LocalPosition.Y));
        rows[1].Hide();
        app.Step(0.01f);
        Assert.Equal(new(5, -100, 0), rows[2].LocalPosition);
    }

    sealed class Listener(List<string> received) : Component
    {
        protected override void OnFrame()
        {
            if (App.Input.IsBackPressed)
                received.Add("Escape");
        }
    }

    sealed class PaintRecorder(List<string> painted, string name) : Widget(name, 0, 0, 300, 100)
    {
        protected override void Paint(in WidgetCanvas canvas) => painted.Add(Name);
    }

    T Screen<T>(T widget) where T : SceneObject => app.Scenes.ScreenRoot.AddChild(widget);

    ScrollList AddList()
    {
        var list = Screen(new ScrollList("List", 0, 0, 300, 300) { ContentLength = 1000 });
        for (var y = -75; y > -300; y -= 150)
            list.Content.AddChild(new Button("Row", 0, y, 300, 150) { Clicked = () => calls.Add("row") });
        app.Step(0.01f);
        return list;
    }

    Button AddButton(SceneObject panel, string name) =>
        panel.AddChild(new Button(name, 0, 0, 100, 50) { Clicked = () => calls.Add(name) });

    /// <summary>Adds a button that opens a window with a "buy" button in its centre.</summary>
    (Button Offer, Panel Window) AddOffer(bool isCostly, float x = 0)
    {
        var window = Screen(new Panel("Window", depth: 2));
        AddButton(window, "buy").Touch.IsCostly = isCostly;
        window.Hide();
        var offer = new Button("Offer", x, 0, 100, 100) { Clicked = window.Show };
        Screen(new Panel("Shop", depth: 1)).AddChild(offer);
        app.Step(0.01f);
        return (offer, window);
    }

    /// <param name="rest">Seconds to wait after the click.</param>
    void Click(float x = 0, float rest = 0.05f)
    {
        Touch(TouchPhase.Began, new(x, 0));
        app.Run(0.05f);
        Touch(TouchPhase.Ended, new(x, 0));
        app.Run(rest);
    }

    void Touch(TouchPhase phase, Vector2 place) => app.Input.Report(1, phase, place);
}
