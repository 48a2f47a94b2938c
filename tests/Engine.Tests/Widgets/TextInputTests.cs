using Engine;

public sealed class TextInputTests : IDisposable
{
    readonly App app = new(new AppOptions { Platform = new HeadlessPlatform() });
    readonly TextInput field;

    public TextInputTests()
    {
        var box = app.Scenes.ScreenRoot.AddChild(new Panel("Field", depth: 1));
        var label = box.AddChild(new Label("Text", new TextStyle(20, Color.Black), ""));
        field = box.Attach(new TextInput { Label = label, Text = "Abigail Jane" });
        app.Step(0.01f);
        field.Activate(true);
    }

    public void Dispose() => app.Dispose();

    [Fact]
    public void FullTextField_RejectsMoreLetters()
    {
        Press(Key.Home);
        Type("Mrs ");
        Assert.Equal("Abigail Jane", field.Text);
        Press(Key.Delete);
        Type("Mrs ");
        Assert.Equal("Mbigail Jane", field.Text);
    }

    [Theory]
    [InlineData("Pip\r\n", "Pip")]
    [InlineData("Pip\n\nSee you", "Pip See you")]
    public void PastedLines_AreJoinedBySpaces(string copied, string expected)
    {
        field.Text = "";
        app.Platform.Clipboard = copied;
        Press(Key.Paste);
        Assert.Equal(expected, field.Text);
    }

    [Fact]
    public void SelectedText_IsReplacedByTyping()
    {
        Press(Key.SelectAll);
        Press(Key.Copy);
        Type("Pip");
        Type("pa");
        Assert.Equal(("Abigail Jane", "Pippa"), (app.Platform.Clipboard, field.Text));
        Press(Key.SelectAll);
        Press(Key.Paste);
        Assert.Equal("Abigail Jane", field.Text);
        Press(Key.SelectAll);
        app.Platform.Clipboard = "";
        Press(Key.Paste);
        Assert.Equal("Abigail Jane", field.Text);
        Press(Key.SelectAll);
        Press(Key.End);
        Press(Key.Backspace);
        Assert.Equal("Abigail Jan", field.Text);
        Press(Key.SelectAll);
        Press(Key.Backspace);
        Assert.Equal("", field.Text);
    }

    [Fact]
    public void HeldBackspace_DeletesRepeatedly()
    {
        for (var i = 0; i < 5; i++)
        {
            app.Input.ReportKey(Key.Backspace, down: true);
            app.Step(0.01f);
        }
        Assert.Equal("Abigail", field.Text);
    }

    [Fact]
    public void KeysPressedInOneFrame_AreHandledInOrder()
    {
        var submitted = "";
        field.Submitted = text => submitted = text;
        field.Text = "";
        app.Input.ReportLetters("Pio");
        foreach (var isDown in new[] { true, false, true, false })
            app.Input.ReportKey(Key.Backspace, isDown);
        app.Input.ReportLetters("ip");
        app.Input.ReportKey(Key.Enter, down: true);
        Type("?");
        Assert.Equal(("Pip", "Pip"), (submitted, field.Text));
    }

    /// <summary>While an input method composes Asian text, some systems also send its keys to the game.</summary>
    [Fact]
    public void KeysPressedWhileComposingAsianText_DoNotEditTheField()
    {
        var submitted = "";
        field.Submitted = text => submitted = text;
        field.Text = "영";
        Press(Key.End);
        Compose("ㅎ");
        Compose("희");
        Assert.Equal("영희", field.Text);
        Press(Key.Backspace);
        Press(Key.Escape);
        Assert.False(app.Input.IsBackPressed);
        Compose("히");
        Assert.Equal("영히", field.Text);
        Press(Key.Enter);
        Type("희");
        Assert.Equal(("", "영희"), (submitted, field.Text));

        Compose("수");
        app.Input.ReportLetters("", isComposed: true);
        Press(Key.Escape);
        Assert.False(app.Input.IsBackPressed);
        Press(Key.Backspace);
        Press(Key.Escape);
        Assert.True(app.Input.IsBackPressed);
        Press(Key.Enter);
        Assert.Equal("영", submitted);
    }

    /// <summary>A text field loses focus when the player clicks elsewhere or another window comes to the front.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TextFromAnInputMethod_IsKeptWhenFocusIsLost(bool byClick)
    {
        field.Text = "김철";
        Press(Key.End);
        Compose("수");
        if (byClick)
            field.Activate(false);
        app.Input.EndComposing();
        app.Step(0.01f);
        field.Activate(true);
        Compose("호");
        Assert.Equal("김철수호", field.Text);
    }

    /// <summary>Five Japanese characters, for example, may become two when the player confirms them.</summary>
    [Fact]
    public void TextBeingComposed_MayTemporarilyExceedTheLengthLimit()
    {
        var changes = new List<string>();
        field.Text = "ピッパとトビとマーロと";
        field.Changed = changes.Add;
        Press(Key.End);
        Compose("とうきょう");
        Assert.Equal(("ピッパとトビとマーロととうきょう", "ピッパとトビとマーロとと"), (field.Label.Text, field.Text));
        Compose("東");
        Type("東");
        Assert.Equal(("ピッパとトビとマーロと東", field.Label.Text), (field.Text, field.Text));
        Compose("京");
        Type("京");
        Assert.Equal(("ピッパとトビとマーロと東", field.Label.Text), (field.Text, field.Text));
        Assert.Equal(["ピッパとトビとマーロとと", "ピッパとトビとマーロと東"], changes);
    }

    /// <summary>A text field is activated again, for example, when the player's new name was refused.</summary>
    [Fact]
    public void ReactivatingAField_DoesNotInsertComposedTextTwice()
    {
        field.Text = "";
        var button = new Button("Next", 0, 300, 200, 100) { Clicked = () => field.Activate(true) };
        field.Owner.AddChild(button);
        app.Step(0.01f);
        Compose("수");
        app.Input.Report(InputState.Mouse, TouchPhase.Began, new(0, 300));
        app.Input.Report(InputState.Mouse, TouchPhase.Ended, new(0, 300));
        app.Step(0.01f);
        Assert.False(field.IsActive);
        app.Input.EndComposing();
        app.Step(0.01f);
        Assert.Equal((true, "수"), (field.IsActive, field.Text));
    }

    /// <summary>Invitation links are wider than the text field.</summary>
    [Fact]
    public void LongText_ScrollsToTheCursor()
    {
        (field.MaxLength, field.Label.Width) = (200, 200);
        var link = "https://swingvale.example/friend/" + new string('m', 60);
        field.Text = "";
        Type(link + "end");
        Assert.True(field.Label.Fits);
        Assert.EndsWith("mend", field.Label.Text);
        Press(Key.Home);
        Assert.StartsWith("https:", field.Label.Text);
        Press(Key.End);
        field.Activate(false);
        Assert.StartsWith("https:", field.Label.Text);
        Assert.Equal(link + "end", field.Text);
    }

    /// <summary>Escape must cancel a paid name change, even if the player presses Enter in the same frame.</summary>
    [Fact]
    public void KeysPressedAfterEscapeClosesTheField_AreIgnored()
    {
        var submitted = "";
        field.Submitted = text => submitted = text;
        field.Owner.Attach(new ClosedByEscape());
        Press(Key.Backspace);
        app.Input.ReportLetters("t");
        app.Input.ReportKey(Key.Escape, down: true);
        app.Input.ReportKey(Key.Enter, down: true);
        app.Run(seconds: 0.1f);
        Assert.Equal(("", "Abigail Jant"), (submitted, field.Text));
    }

    /// <summary>Players often close a message with Enter, which must not submit the text field behind it.</summary>
    [Fact]
    public void TextFieldBehindAnOpenWindow_IgnoresKeys()
    {
        var submitted = "";
        field.Submitted = text => submitted = text;
        var message = app.Scenes.ScreenRoot.AddChild(new Panel("Message", width: 800, height: 400, depth: 2));
        message.Attach(new Touchable());
        app.Step(0.01f);
        Press(Key.Backspace);
        Press(Key.Enter);
        Assert.Equal(("", "Abigail Jane"), (submitted, field.Text));

        message.Destroy();
        app.Run(seconds: 0.5f);
        Assert.Equal("", submitted);
        Press(Key.Backspace);
        Press(Key.Enter);
        Assert.Equal("Abigail Jan", submitted);
    }

    sealed class ClosedByEscape : Component
    {
        protected override void OnFrame()
        {
            if (App.Input.IsBackPressed)
                Owner.Destroy();
        }
    }

    void Press(Key key)
    {
        app.Input.ReportKey(key, down: true);
        app.Step(0.01f);
        app.Input.ReportKey(key, down: false);
    }

    void Type(string letters)
    {
        app.Input.ReportLetters(letters);
        app.Step(0.01f);
    }

    void Compose(string letters)
    {
        app.Input.ReportLetters(letters, isComposed: true);
        app.Step(0.01f);
    }
}
