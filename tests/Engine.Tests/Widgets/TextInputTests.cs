using Engine;

public sealed class TextInputTests : IDisposable
{
    readonly HeadlessPlatform platform = new();
    readonly App app;
    readonly TextInput field;

    public TextInputTests()
    {
        app = new(new Surroundings { Platform = platform });
        var box = app.Scenes.ScreenRoot.AddChild(new Panel("Field", depth: 1));
        var label = box.AddChild(new Label("Text", new TextStyle(20, Color.Black), ""));
        field = box.Attach(new TextInput { Label = label, Text = "Abigail Jane" });
        app.Step(0.01f);
        field.Activate(true);
    }

    public void Dispose() => app.Dispose();

    [Fact]
    public void AFullFieldKeepsWhatStandsInIt()
    {
        Press(Key.Home);
        Type("Mrs ");
        Assert.Equal("Abigail Jane", field.Text);
        Press(Key.Delete);
        Type("Mrs ");
        Assert.Equal("Mbigail Jane", field.Text);
    }

    [Fact]
    public void AHeldKeyGoesOnDeleting()
    {
        Press(Key.Backspace);
        for (var i = 0; i < 4; i++)
        {
            app.Input.RepeatKey(Key.Backspace);
            app.Step(0.01f);
        }
        Assert.Equal("Abigail", field.Text);
    }

    /// <summary>Many write Korean, Japanese and Chinese so. The window reports the key before the letters.</summary>
    [Fact]
    public void EnterFirstConfirmsWhatAnInputMethodHasComposed()
    {
        var submitted = "";
        field.Submitted = text => submitted = text;
        field.Text = "김철";
        Press(Key.End);
        Press(Key.Enter);
        Type("수");
        app.Run(seconds: 0.5f);
        Assert.Equal(("", "김철수"), (submitted, field.Text));
        Press(Key.Enter);
        app.Run(seconds: 0.5f);
        Assert.Equal("김철수", submitted);
    }

    void Press(Key key)
    {
        app.Input.ReportKey(key, down: true);
        app.Step(0.01f);
        app.Input.ReportKey(key, down: false);
    }

    void Type(string letters)
    {
        platform.Typed = letters;
        app.Step(0.01f);
    }
}
