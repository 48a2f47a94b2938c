using System.Numerics;
using Engine;
using Swingvale;
using Tamrik;

public sealed class PopupTests : IDisposable
{
    const string Message = "UI/Prefabs/DefaultPopup";
    readonly LocalizedTestGame game = new();

    static UIManager Screens => UIManager.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void NewerPopup_AppearsInFrontOfOlderOnes()
    {
        var first = Screens.Create(UIPanelName.Popup, Message)!;
        var second = Screens.Create(UIPanelName.Popup, Message)!;
        Assert.Equal((2010, 2110), (DepthOf(first), DepthOf(second)));
        Assert.Same(second, Screens.GetCurrentPopup());

        first.Destroy();
        game.App.Run(seconds: 0.1f);
        var third = Screens.Create(UIPanelName.Popup, Message)!;
        Assert.Equal((2010, 2110, 2), (DepthOf(second), DepthOf(third), Screens.GetPopupCount()));

        static int DepthOf(SceneObject popup) => ((Panel)popup).DepthOffset + ((Panel)popup).Depth;
    }

    [Fact]
    public void FirstPopup_DarkensScreenMoreThanPopupsInFront()
    {
        var first = Screens.Create(UIPanelName.Popup, Message)!;
        game.App.Run(seconds: 0.3f);
        var second = Screens.Create(UIPanelName.Popup, Message)!;
        game.App.Run(seconds: 0.3f);
        Assert.Equal((0.62f, 0.30f), (DarknessOf(first), DarknessOf(second)));

        first.Destroy();
        game.App.Run(seconds: 0.3f);
        Assert.Equal(0.62f, DarknessOf(second));

        static float DarknessOf(SceneObject popup) => ((Widget)popup.Find("PopupBack")!).Alpha;
    }

    [Fact]
    public void ClickInsidePopup_DoesNotCloseIt()
    {
        var open = new List<string>();
        foreach (var path in game.Screens)
        {
            // The terms can only be closed by a button. The frame of web pages only appears after a delay.
            if (path is EULAPopupUI.Path or WebPagePopupUI.Path)
                continue;
            if (game.App.Scenes.GetTemplate(path).Builder().Get<PopupOpenAnimation>() is null)
                continue;
            var popup = Screens.Create(UIPanelName.Popup, path)!;
            game.App.Run(seconds: 0.1f);
            if (popup.GetAllInChildren<Image>().Where(IsFrame).SelectMany(PlacesOn).Any(IsBeside))
                open.Add(path);
            popup.DestroyImmediate();
        }
        Assert.Empty(open);

        static bool IsFrame(Image image) =>
            image.IsActiveInTree && image.SpriteName.StartsWith("panel_", StringComparison.Ordinal);

        static IEnumerable<Vector2> PlacesOn(Image frame) =>
            from x in new[] { -0.45f, 0, 0.45f }
            from y in new[] { -0.45f, 0, 0.45f }
            select ScreenSpace.FromWorld(frame.ToWorld(new(x * frame.Width, y * frame.Height, 0)));

        bool IsBeside(Vector2 place) => game.App.PointerEvents.FindUnder(place)?.Name == "PopupBack";
    }

    /// <summary>Dialogs with a dark background block touches, and the game waits until they are closed.</summary>
    [Fact]
    public void DialogWithDarkBackground_BlocksClicksBehindIt()
    {
        var dialog = Screens.EffectTopPanel.AddChild(new Panel("Dialog"));
        dialog.Attach(new DialogBackUI());
        game.App.Run(seconds: 0.1f);
        Assert.Equal(1, Screens.GetPopupCount());
        Assert.Same(Screens.GetCurrentPopup(), game.App.PointerEvents.FindUnder(default)?.Parent);

        dialog.Destroy();
        game.App.Run(seconds: 0.1f);
        Assert.Equal(0, Screens.GetPopupCount());
    }

    [Fact]
    public void DisabledUICamera_HidesUIAndBlocksClicks()
    {
        Screens.Create(UIPanelName.Popup, Message);
        Assert.Equal((true, true), See());
        Screens.ShowUICamera(false);
        Assert.Equal((false, false), See());
        Screens.ShowUICamera(true);
        Assert.Equal((true, true), See());

        (bool Picture, bool Touch) See()
        {
            game.App.Run(seconds: 0.1f);
            var picture = ((HeadlessPlatform)game.App.Platform).DrawList.Screens;
            return (picture.QuadCount > 0, game.App.PointerEvents.FindUnder(default) is not null);
        }
    }

    [Fact]
    public void FullScreenOption_UpdatesAfterKeyboardShortcut()
    {
        var options = game.Show<OptionPopupUI>(OptionPopupUI.Path);
        Assert.False(options.FullScreenToggle.IsOn);
        game.App.Platform.IsFullScreen = true;
        game.App.Run(seconds: 0.1f);
        Assert.True(options.FullScreenToggle.IsOn);
    }

    [Fact]
    public void FullScreenToggle_StaysOffWhileWindowLeavesFullScreen()
    {
        game.App.Platform.IsFullScreen = true;
        var options = game.Show<OptionPopupUI>(OptionPopupUI.Path);
        options.FullScreenToggle.IsOn = false;
        Assert.False(game.App.Platform.IsFullScreen);
        game.App.Platform.IsFullScreen = true;
        game.App.Run(seconds: 0.1f);
        Assert.False(options.FullScreenToggle.IsOn);
    }

    [Fact]
    public void ClickOnMessageBoxButton_RunsItsActionAndClosesBox()
    {
        var done = new List<string>();
        var popup = Screens.CreateDefaultPopup(
            "", "Really?", DefaultPopupUI.ButtonType.YesNo, () => done.Add("yes"), () => done.Add("no"), () => done.Add("gone"));
        var box = popup.Get<DefaultPopupUI>()!;
        Assert.Equal(("Yes", "No", "Notice"), (box.OKBtn.Caption.Text, box.CancelBtn.Caption.Text, box.Title.Text));
        game.App.Run(seconds: 0.3f);
        game.Click(box.OKBtn);
        game.App.Run(seconds: 0.1f);
        Assert.Equal(["yes", "gone"], done);
        Assert.Equal(0, Screens.GetPopupCount());
    }

    /// <summary>Other windows stay open if the player is to return to them after visiting the shop.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void GoldShortageMessage_KeepsOtherPopupsOpenIfRequested(bool keepsPopups, int left)
    {
        Screens.Create(UIPanelName.Popup, Message);
        Assert.False(Global.Instance.CanPay(PriceType.Gold, User.Gold + 1, keepsPopups));
        game.App.Run(seconds: 0.3f);
        Assert.Equal(left, Screens.GetPopupCount());
        Assert.Equal(TextOf(SysMessageType.Match_GoldShortage), Screens.GetCurrentPopup()!.Get<DefaultPopupUI>()!.Explain.Text);
    }

    /// <summary>The first click opens a popup. The third one lands beside the popup, which would normally close it.</summary>
    [Fact]
    public void TripleClick_OpensPopupWithoutClosingItAgain()
    {
        var options = game.Show<OptionPopupUI>(OptionPopupUI.Path);
        game.App.Run(seconds: 0.3f);
        var place = options.TargetButtons[OptionButtonAction.Quit].ScreenPosition;
        game.TripleClick(place);
        game.App.Run(seconds: 0.3f);
        Assert.NotNull(Screens.GetPopupComponent<DefaultPopupUI>());
        Assert.Equal("PopupBack", game.App.PointerEvents.FindUnder(place)?.Name);
    }

    [Fact]
    public void ClickBesidePopup_ClosesItUnlessAnswerIsRequired()
    {
        var popup = Screens.CreateDefaultPopup("Hello", DefaultPopupUI.ButtonType.OK);
        popup.Get<PopupBase>()!.SetBackKeyAction(PopupBase.BackKeyAction.None);
        game.App.Run(seconds: 0.3f);
        TouchCorner();
        Assert.Equal(1, Screens.GetPopupCount());

        // Waits until the next touch no longer counts as a double click.
        game.App.Run(seconds: 0.3f);
        popup.Get<PopupBase>()!.SetBackKeyAction(PopupBase.BackKeyAction.Destroy);
        TouchCorner();
        Assert.Equal(0, Screens.GetPopupCount());

        void TouchCorner()
        {
            game.App.Input.Report(1, TouchPhase.Began, new(-700, 400));
            game.App.Step(1 / 60f);
            game.App.Input.Report(1, TouchPhase.Ended, new(-700, 400));
            game.App.Run(seconds: 0.1f);
        }
    }

    [Theory]
    [MemberData(nameof(ScreenLayoutTests.Languages), MemberType = typeof(ScreenLayoutTests))]
    public void MessageBox_GrowsWithItsText(string language)
    {
        using var other = new LocalizedTestGame(language);
        var longest = other.Tables.SysMessageTable.Container.Values.MaxBy(message => message.Message.Length)!.Message;
        var box = Screens.CreateDefaultPopup(longest, DefaultPopupUI.ButtonType.OK).Get<DefaultPopupUI>()!;
        Assert.True(box.Explain.Fits, longest);
        Assert.True(
            box.Explain.LocalPosition.Y - box.Explain.PrintedSize.Y / 2 > box.OKBtn.LocalPosition.Y + box.OKBtn.Height / 2);
        game.App.Activate();
    }

    [Fact]
    public void Texts_AreTranslatedWhenLanguageChanges()
    {
        Assert.Equal("Yes", TextManager.GetString(StringTag.Yes));
        var popup = Screens.Create<LanguagePopupUI>(UIPanelName.Popup, "UI/Prefabs/LobbyUI/LanguagePopupUI")!;
        popup.LanguageToggle.First(button => button.Caption.Text == "Español").Clicked!();
        popup.BtnOK.Clicked!();
        Assert.Equal("Sí", TextManager.GetString(StringTag.Yes));
    }

    [Theory]
    [InlineData(640, 3840)]
    [InlineData(3840, 800)]
    public void PopupBackground_BlocksClicksInEveryWindowSize(int width, int height)
    {
        ((HeadlessPlatform)game.App.Platform).WindowSize = new(width, height);
        var bar = game.App.Scenes.ScreenRoot.AddChild(new Panel("Bar", 0, 0, 9000, 900, depth: 1)).Attach(new Touchable());
        var corner = new System.Numerics.Vector2(game.App.Screen.Width, ScreenSpace.Height) * 0.499f;
        game.App.Run(seconds: 0.1f);
        Assert.Same(bar.Owner, game.App.PointerEvents.FindUnder(corner));

        var popup = Screens.Create(UIPanelName.Popup, Message)!;
        game.App.Run(seconds: 0.5f);
        Assert.Same(popup, game.App.PointerEvents.FindUnder(corner)?.Parent);
    }

    [Fact]
    public void NarrowWindow_MakesPopupsSmaller()
    {
        ((HeadlessPlatform)game.App.Platform).WindowSize = new(1200, 900);
        var popup = Screens.CreateDefaultPopup("Hello", DefaultPopupUI.ButtonType.OK);
        game.App.Run(seconds: 0.5f);
        Assert.Equal(0.75f * ScreenSpace.WorldScale, popup.Scale.X, 1e-5f);
        Assert.Equal(1600, Screens.CUSTOM_WIDTH);
    }
}
