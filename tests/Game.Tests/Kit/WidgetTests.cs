using System.Numerics;
using Engine;

public sealed class WidgetTests : IDisposable
{
    const float Frame = 1f / 60;
    readonly LocalizedTestGame game = new();
    readonly Panel screen;

    public WidgetTests() => screen = game.App.Scenes.ScreenRoot.AddChild(new Panel("Screen"));

    public void Dispose() => game.Dispose();

    [Fact]
    public void ClickedButton_RunsItsActionOrShakesIfDisabled()
    {
        var clicks = 0;
        var button = screen.Button("Go", 0, 0, ButtonLook.Main, SysMessageType.Common_Play);
        button.Clicked = () => clicks++;
        game.App.Step(Frame);

        game.App.Input.Report(1, TouchPhase.Began, default);
        game.App.Step(Frame);
        game.App.Input.Report(1, TouchPhase.Ended, default);
        game.App.Run(seconds: 0.05f);
        Assert.Equal("button_main_M_down", button.Face.Picture.SpriteName);
        Assert.True(IsSounding());
        game.App.Run(seconds: 0.3f);
        Assert.Equal("button_main_M", button.Face.Picture.SpriteName);
        Assert.Equal(1, clicks);

        button.SetUnavailable(true);
        game.Click(button);
        game.App.Run(seconds: 0.05f);
        Assert.NotEqual(0, button.Face.Picture.LocalPosition.X);
        game.App.Run(seconds: 0.4f);
        Assert.Equal((0, 1), (button.Face.Picture.LocalPosition.X, clicks));
    }

    [Fact]
    public void ButtonText_KeepsFontSizeWhenButtonStyleChanges()
    {
        var button = screen.Button("Go", 0, 0, ButtonLook.Confirm, SysMessageType.Box_OpenNow, ButtonSize.L);
        button.Caption.Style = button.Caption.Style with { Size = 21 };
        foreach (var off in new[] { true, false })
        {
            button.SetUnavailable(off);
            Assert.Equal(21, button.Caption.Style.Size);
        }
        button.SetLook(ButtonLook.Plain);
        Assert.Equal(Style.ButtonDarkLarge with { Size = 21 }, button.Caption.Style);
    }

    /// <summary>The picture of a button extends a little below the button's widget. Clicks there must count, too.</summary>
    [Theory]
    [InlineData(ButtonSize.S)]
    [InlineData(ButtonSize.M)]
    [InlineData(ButtonSize.L)]
    public void Button_CanBePressedAtLowerEdge(ButtonSize size)
    {
        var clicks = 0;
        var button = screen.Button("Go", 0, 0, ButtonLook.Main, SysMessageType.Common_Play, size);
        button.Clicked = () => clicks++;
        game.App.Step(Frame);
        game.Click(new Vector2(0, -button.Height / 2 - 7));
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void CountingNumber_ReachesItsTargetOnTime()
    {
        var label = screen.Label("Gold", 0, 0, 200, Style.Label);
        NumberCounter.Begin(label, 0, 1000, time: 0.5f, delay: 0.3f);
        game.App.Run(seconds: 0.25f);
        Assert.Equal("0", label.Text);
        game.App.Run(seconds: 0.3f);
        Assert.InRange(int.Parse(label.Text), 500, 999);
        game.App.Run(seconds: 0.4f);
        Assert.Equal($"{1000:n0}", label.Text);

        NumberCounter.Begin(label, 1000, 0, time: 1);
        game.App.Run(seconds: 0.2f);
        NumberCounter.Begin(label, 5, 7, time: 0);
        Assert.Equal("7", label.Text);
        game.App.Run(seconds: 1.5f);
        Assert.Equal("7", label.Text);

        NumberCounter.Begin(label, 0, 1000, time: 1);
        NumberCounter.StopCount(label);
        game.App.Run(seconds: 0.5f);
        Assert.Equal("0", label.Text);
    }

    [Fact]
    public void CountingNumber_PausesWhileHidden()
    {
        var label = screen.Label("Score", 0, 0, 200, Style.Label);
        NumberCounter.Begin(label, 0, 100, time: 1);
        game.App.Run(seconds: 0.5f);
        var half = label.Text;
        label.Hide();
        game.App.Run(seconds: 2);
        Assert.Equal(half, label.Text);
        label.Show();
        game.App.Run(seconds: 0.6f);
        Assert.Equal("100", label.Text);
    }

    [Theory]
    [InlineData(0, "+0")]
    [InlineData(123, "+123")]
    [InlineData(1234567, "+1,234,567")]
    [InlineData(-42, "-42")]
    public void NumberMadeOfSprites_ShowsSignAndThousandsSeparators(int value, string shown)
    {
        var number = screen.AddChild(new UINumber("Number") { UsePlus = true, UseMinus = true, UseComma = true });
        number.SetView(value);
        Assert.Equal(shown, number.CurrentText.ToString());
    }

    [Fact]
    public void TimeMadeOfSprites_HasTwoDigitsPerUnit()
    {
        var clock = screen.AddChild(new UINumber("Clock"));
        clock.SetTime(5);
        Assert.Equal("00:00:05", clock.CurrentText.ToString());
        clock.SetTime(1234567);
        Assert.Equal("23:45:67", clock.CurrentText.ToString());

        clock.Gab = 20;
        clock.SetView(333);
        Assert.Equal(40 + game.App.Assets.FindSprite("number3")!.Size.X, clock.GetWidth());
    }

    [Fact]
    public void TextMadeOfSprites_ShowsLettersThatHaveSprites()
    {
        var text = screen.AddChild(new NumberUI("Text") { ImageStr = "gauge_sky_$" });
        text.SetView("M");
        Assert.Equal(game.App.Assets.FindSprite("gauge_sky_M")!.Size.X, text.GetWidth());
        text.ImageStr = "number$";
        Assert.Equal(0, text.GetWidth());
    }

    [Fact]
    public void ProgressBarThatRefills_ShowsPreviousColorBehindNewOne()
    {
        var bar = LapBar("gauge_sky_M", "gauge_mint_M", "gauge_sun_M");
        var front = (Image)bar.Fill;
        bar.Value = 0.5f;
        Assert.Equal(("gauge_mint_M", "gauge_sky_M", 50f), (front.SpriteName, bar.Background.SpriteName, front.Width));
        bar.Value = 1;
        Assert.Equal(("gauge_sun_M", "gauge_mint_M", 100f), (front.SpriteName, bar.Background.SpriteName, front.Width));
        Assert.Equal("", bar.Get(3));

        var plain = LapBar();
        plain.Value = 0.5f;
        Assert.Equal(("gauge_sky_M", 50f), (((Image)plain.Fill).SpriteName, plain.Fill.Width));
    }

    [Fact]
    public void ProgressBarAndItsPercentage_MoveEvenlyToNewValue()
    {
        var bar = LapBar("gauge_sky_M", "gauge_mint_M");
        var label = screen.Label("Share", 0, 0, 200, Style.Label, "Loading");
        label.Attach(new ProgressLabel { Bar = bar });
        Assert.Equal("Loading (0%)", label.Text);

        var values = new List<float>();
        Assert.Equal(1, bar.Go(1, seconds: 1, values.Add));
        game.App.Run(seconds: 0.5f);
        Assert.Equal(0.5f, bar.Value, 0.03f);
        bar.Go(0, seconds: 0.5f);
        game.App.Run(seconds: 0.25f);
        Assert.Equal(0.25f, bar.Value, 0.03f);
        Assert.Equal((bar.Value, $"Loading ({(int)(bar.Value * 100)}%)"), (MathF.Min(bar.Value, values[^1]), label.Text));
        game.App.Run(seconds: 1);
        Assert.Equal(0, bar.Value);

        screen.Hide();
        Assert.Equal(0, bar.Go(1, seconds: 1));
        screen.Show();
        game.App.Run(seconds: 1);
        Assert.Equal("Loading (0%)", label.Text);
    }

    [Theory]
    [InlineData(2, true)]
    [InlineData(-1, false)]
    public void RouletteWheel_ReportsNoResultIfTargetIndexIsInvalid(int target, bool isReported)
    {
        var strip = screen.Group("Strip");
        for (var i = 0; i < 4; i++)
            strip.Group($"{i}");
        var roulette = screen.Attach(new RouletteComponent { Content = strip, Step = 100 });
        roulette.Run();
        game.App.Run(seconds: 0.5f);
        var (place, values) = (strip.Children[0].LocalPosition, new List<int>());
        roulette.StopAt(target, values.Add);
        game.App.Run(seconds: 0.1f);
        Assert.NotEqual(place, strip.Children[0].LocalPosition);
        game.App.Run(seconds: 1);
        place = strip.Children[0].LocalPosition;
        game.App.Run(seconds: 1);
        Assert.Equal(place, strip.Children[0].LocalPosition);
        Assert.Equal(isReported ? [target] : [], values);
    }

    [Fact]
    public void Tooltip_OpensOnClickAndClosesOnNextClick()
    {
        var button = screen.Button("Info", 0, 0, ButtonLook.Plain);
        var tip = button.Tooltip(0, 40, SysMessageType.CardManageTooltip_Power);
        game.App.Step(Frame);
        game.Click(button);
        game.App.Run(seconds: 0.3f);
        Assert.True(tip.IsOpen);

        game.App.Input.Report(1, TouchPhase.Began, new(600, 300));
        game.App.Step(Frame);
        game.App.Input.Report(1, TouchPhase.Ended, new(600, 300));
        game.App.Run(seconds: 0.3f);
        Assert.False(tip.Tooltip.IsActiveSelf);
    }

    [Theory]
    [InlineData(-770)]
    [InlineData(0)]
    [InlineData(770)]
    public void Tooltip_StaysInsideWindow(float x)
    {
        var tip = screen.Button("Info", x, 0, ButtonLook.Plain).Tooltip(0, 40, SysMessageType.Common_infoSeasonEndReset);
        game.App.Step(Frame);
        tip.OnClickTooltip();
        game.App.Run(seconds: 0.3f);
        var frame = tip.Tooltip.GetInChildren<FitFrameToText>()!.Frame;
        var (middle, room) = (ScreenSpace.FromWorld(frame.Position).X, (game.App.Screen.Width - frame.Width) / 2);
        Assert.InRange(middle, -room, room);
        Assert.Equal(x, ScreenSpace.FromWorld(tip.Tooltip.Position).X, 0.1f);
    }

    [Fact]
    public void ToggleSwitch_PlaysSoundAndRaisesOneEventPerClick()
    {
        var values = new List<bool>();
        var toggle = screen.Switch("Music", 0, 0);
        toggle.Changed += values.Add;
        game.App.Step(Frame);
        game.Click((Button)toggle.Owner);
        Assert.True(IsSounding());
        game.App.Run(seconds: 0.4f);
        game.Click((Button)toggle.Owner);
        Assert.Equal([true, false], values);
    }

    /// <summary>Some players double-click everything, and worn mice double-click on their own.</summary>
    [Fact]
    public void DoubleClickOnToggle_HasEffectOfSingleClick()
    {
        var toggle = screen.Switch("Music", -300, 0);
        var tip = screen.Button("Info", 0, 0, ButtonLook.Plain).Tooltip(0, 40, SysMessageType.CardManageTooltip_Power);
        var open = screen.Button("Open", 300, 0, ButtonLook.Plain);
        var list = screen.Group("List", 300, 200);
        screen.Attach(new DropdownToggle { Menu = list }).ToggleBy(open);
        list.Hide();
        game.App.Step(Frame);
        foreach (var place in new[] { -300, 0, 300 })
        {
            for (var click = 0; click < 2; click++)
                game.Click(new Vector2(place, 0), press: 0.02f, rest: 0.02f);
            game.App.Run(seconds: 0.4f);
            Assert.Equal((true, place == 0, place == 300), (toggle.IsOn, tip.IsOpen, list.IsActiveSelf));
        }
    }

    [Fact]
    public void HorizontalStack_RepositionsWidgetsWhenOneReplacesAnother()
    {
        var line = screen.Group("Line", 0, 0, 300, 40);
        line.Attach(new HorizontalStack());
        var (gold, gems) = (line.Sprite("Gold", "ico_gold", 0, 0, 40, 40), line.Sprite("Gems", "ico_dia", 0, 0, 40, 40));
        line.Group("Rest", 0, 0, 100, 40);
        gems.Hide();
        game.App.Step(Frame);
        gold.Hide();
        gems.Show();
        game.App.Step(Frame);
        Assert.Equal((-55, gold.LocalPosition), (gems.LocalPosition.X, gems.LocalPosition));
    }

    /// <summary>The label first shows a translated text and then a number. The old text must not return.</summary>
    [Fact]
    public void LabelShownAgain_KeepsItsLatestText()
    {
        using var game = new LocalizedTestGame();
        var panel = game.App.Scenes.ScreenRoot.AddChild(new Panel("Screen"));
        var label = panel.Label("Prize", 0, 0, 200, Style.Bold(20, Color.White));
        label.Show(SysMessageType.Common_Max);
        label.Show(30, "+0");
        game.Run(seconds: 0.1f);
        label.Hide();
        label.Show();
        Assert.Equal("+30", label.Text);
    }

    [Fact]
    public void Widgets_AdaptToLanguageGraphicsQualityAndScreenNotch()
    {
        using var korean = new LocalizedTestGame("KR");
        var place = korean.App.Scenes.ScreenRoot.AddChild(new Panel("Screen"));
        var drawn = place.Sprite("Drawn", "");
        drawn.Attach(new LocalizedSprite { Korean = "sign_star", English = "sign_heart" });
        Assert.Equal(("sign_star", true), (drawn.SpriteName, drawn.Width > 0));
        var onlyEnglish = place.Sprite("English", "sign_heart");
        onlyEnglish.Attach(new LocalizedUITexture { English = "Texture/Face/char_default" });
        Assert.False(onlyEnglish.IsActiveSelf);
        var sign = place.Attach(new ModelRenderer { Model = Ball("Pitch_Normal") });
        place.Attach(new Localized3DModel { Figures = [sign], Models = ["Model/Ball/Pitch_Drop", "Model/Ball/Pitch_Normal"] });
        Assert.Equal(Ball("Pitch_Drop"), sign.Model);

        Common.SettingQuality(GraphicsOption.Medium);
        foreach (var (rule, option, isShown) in new[]
        {
            (SwingvaleQualityType.Below, GraphicsOption.High, false),
            (SwingvaleQualityType.Below, GraphicsOption.Low, true),
            (SwingvaleQualityType.Above, GraphicsOption.High, true),
            (SwingvaleQualityType.Above, GraphicsOption.Low, false),
            (SwingvaleQualityType.Select, GraphicsOption.Medium, true),
        })
        {
            var leaves = place.Group("Leaves");
            leaves.Attach(new SwingvaleQuality { GraphicsOption = option, SvQualityType = rule });
            Assert.Equal(isShown, leaves.IsActiveSelf);
        }

        Common.SettingQuality(GraphicsDefaults.GetDefault("A computer without a graphics card"));
        Assert.False(korean.App.Platform.HasSmoothEdges);
        Common.SettingQuality(GraphicsOption.High);
        Assert.True(korean.App.Platform.HasSmoothEdges);

        var (left, right) = (place.AtEdge("Left", -1, 0), place.AtEdge("Right", 1, 0));
        ((HeadlessPlatform)korean.App.Platform).Cutout = new(62, 0);
        korean.App.Step(Frame);
        Assert.Equal((62, 0), (left.LocalPosition.X, right.LocalPosition.X));

        Model Ball(string name) => korean.App.Assets.FindModel("Model/Ball/" + name)!;
    }

    /// <summary>The expected sizes are for windows with aspect ratios of 4:3, 16:9 and 2:1.</summary>
    [Theory]
    [InlineData(ResizeType.Up, 1, 1, 1.125f)]
    [InlineData(ResizeType.Down, 0.75f, 1, 1)]
    [InlineData(ResizeType.UpDown, 0.75f, 1, 1.125f)]
    [InlineData(ResizeType.CustomWidth, 1602, 1602, 1802)]
    [InlineData(ResizeType.CustomWidthUp, 300, 300, 1802)]
    public void WidgetSize_AdaptsToWindowAspectRatio(ResizeType type, float narrow, float usual, float wide)
    {
        var widget = screen.Group("Thing", 0, 0, 300);
        widget.Attach(new CustomUISize { ResizeType = type });
        foreach (var (width, expected) in new[] { (1200, narrow), (1800, wide), (1600, usual) })
        {
            ((HeadlessPlatform)game.App.Platform).WindowSize = new(width, 900);
            game.App.Step(Frame);
            Assert.Equal(expected, usual > 1 ? widget.Width : widget.LocalScale.X, 0.001f);
        }
    }

    /// <summary>The coins and their path scale with the window, even if it is resized during the animation.</summary>
    [Fact]
    public void FlyingCoins_ScaleWithWindow()
    {
        var layer = UIManager.Instance.EffectTopPanel;
        var (wide, upright) = (new Vector2(1600, 900), new Vector2(800, 1000));
        var usual = FirstIn(wide, wide);
        foreach (var before in new[] { upright, wide })
        {
            var (place, size) = FirstIn(before, upright);
            Assert.Equal(usual.Size, size, 0.1f);
            Assert.Equal(0, Vector2.Distance(usual.Place, place), 1f);
        }

        (Vector2 Place, float Size) FirstIn(Vector2 window, Vector2 pulledTo)
        {
            ((HeadlessPlatform)game.App.Platform).WindowSize = window;
            game.App.Step(Frame);
            var coins = layer.Group("Coins").Attach(new FlyingCoins());
            coins.ThrowCoins(layer.Group("From", -200), layer.Group("To", 200));
            game.App.Run(seconds: 0.1f);
            ((HeadlessPlatform)game.App.Platform).WindowSize = pulledTo;
            game.App.Run(seconds: 0.2f);
            var quads = new QuadBatch();
            coins.Owner.GetAllInChildren<ParticleWidget>().Single().Particles.Draw(quads, Vector3.UnitX, Vector3.UnitY);
            return quads.Vertices.ToArray().Select(corner => corner.Position.AsVector2() / layer.LocalScale.X).Chunk(4)
                .Select(coin => ((coin[0] + coin[2]) / 2, Vector2.Distance(coin[0], coin[1]))).MaxBy(coin => coin.Item1.X);
        }
    }

    [Theory]
    [InlineData(1600, 900)]
    [InlineData(800, 1000)]
    public void FlyingCoins_ReachGoldDisplayEvenInNarrowWindow(int width, int height)
    {
        var layer = UIManager.Instance.EffectTopPanel;
        ((HeadlessPlatform)game.App.Platform).WindowSize = new(width, height);
        game.App.Step(Frame);
        var (coins, purse) = (layer.Group("Coins").Attach(new FlyingCoins()), layer.Group("Purse", 200));
        coins.Fly(FlyingCoins.Coins, layer.Group("From", 600).Position, purse, pieces: 4);
        game.App.Run(seconds: 0.1f);
        ((HeadlessPlatform)game.App.Platform).WindowSize = new(800, 1000);
        // The distance from the gold display at which the last flying coin disappears.
        var last = float.PositiveInfinity;
        while (coins.Owner.GetAllInChildren<ParticleWidget>().SingleOrDefault() is { } flight)
        {
            var quads = new QuadBatch();
            flight.Particles.Draw(quads, Vector3.UnitX, Vector3.UnitY);
            foreach (var coin in quads.Vertices.ToArray().Select(static corner => corner.Position.AsVector2()).Chunk(4))
                last = Vector2.Distance((coin[0] + coin[2]) / 2, purse.ScreenPosition);
            game.App.Step(Frame);
        }
        Assert.InRange(last / layer.LocalScale.X, 0, 60);
    }

    [Fact]
    public void StretchedWidgets_GrowInWideWindow()
    {
        var bar = screen.Sprite("Bar", "", 0, 0, 400, 20);
        var sign = screen.Group("Sign");
        var grid = screen.Group("Places").Attach(new Grid { CellWidth = 250 });
        var second = grid.Owner.AddChild(new SceneObject("First")).Parent!.AddChild(new SceneObject("Second"));
        sign.LocalScale = new(2);
        bar.StretchWidth();
        sign.StretchScale();
        grid.StretchCells();
        foreach (var (width, stretched) in new[] { (2400, (500f, 2.5f, 312f)), (1440, (400, 2, 250)), (1920, (400, 2, 250)) })
        {
            ((HeadlessPlatform)game.App.Platform).WindowSize = new(width, 1080);
            game.App.Step(Frame);
            Assert.Equal(stretched, (bar.Width, sign.LocalScale.X, second.LocalPosition.X));
        }
    }

    /// <summary>Uses a very wide name and very large amounts.</summary>
    [Fact]
    public void LongNamesAndAmounts_FitTheirLabels()
    {
        const string name = "WWWWWWWWWWWW";
        var plate = screen.PlayerNameplate("Plate", -768, 0, isOwnSide: true);
        plate.SetStreak(0, 99);
        var rank = screen.RankingRow("Rank", 0, 200, 640);
        var gold = screen.AmountLabel("Gold", 0, 0, 236, "ico_gold", hasPlus: true);
        var gems = screen.AmountLabel("Gems", 0, 0, 202, "ico_dia", hasPlus: true);
        (plate.NickName.Text, rank.NickName.Text, rank.Value.Text) = (name, name, $"{9_999_999:n0}");
        gold.Show(999_999_999);
        gems.Show(9_999_999);
        foreach (var label in new[] { plate.NickName, plate.StreakLabel, rank.NickName, rank.Value, gold, gems })
            Assert.True(label.Fits, $"\"{label.Text}\" doesn't fit into {label.Parent!.Name}/{label.Name}");
    }

    [Theory]
    [InlineData(12, true, "+12")]
    [InlineData(0, true, "+0")]
    [InlineData(0, false, "-0")]
    [InlineData(-15, false, "-15")]
    [InlineData(7, false, "+7")]
    public void TrophyChange_IsShownWithPlusOrMinusSign(int change, bool hasWon, string text)
    {
        var plate = screen.PlayerNameplate("Plate", -768, 0, isOwnSide: true);
        plate.HideChange();
        plate.ShowChange(change, hasWon);
        Assert.Equal((text, true), (plate.Change.Text, plate.Change.IsActiveInTree));
    }

    MultiLineProgressBar LapBar(params string[] laps) => screen.Group("Bar").Attach(new MultiLineProgressBar
    {
        ProgressSprites = [.. laps],
        DefaultBackGround = "gauge_back_M",
        Background = screen.Sprite("Back", "gauge_back_M", 0, 0, 100, 22),
        Fill = screen.Sprite("Front", "gauge_sky_M", 0, 0, 100, 22),
        FullWidth = 100,
    });

    bool IsSounding() => Enumerable.Range(0, 16).Any(game.App.Platform.Sound.IsPlaying);
}
