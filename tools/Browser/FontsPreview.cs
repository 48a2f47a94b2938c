using Engine;

/// <summary>Shows text in all languages and in several sizes.</summary>
static class FontsPreview
{
    static readonly Color Ink = Color.Hex("262650");

    static readonly string[] Texts =
    [
        "Home run! 1,250 points", "¡Jonrón! ¿Otra vez, señor Muñoz?", "ホームラン！もう一度打とう", "홈런! 다시 한번 쳐 보자", "全壘打！再打一次吧",
    ];

    [Template("Browser/Letters")]
    static SceneObject Build()
    {
        var panel = new Panel("Letters", width: 1500, height: 840);
        panel.AddChild(new Image("Back", "panel_cream", 0, 0, 1500, 840));
        for (var i = 0; i < Texts.Length; i++)
        {
            var y = 340 - i * 90;
            panel.AddChild(new Label("Plain", new TextStyle(22, Ink), Texts[i], -480, y, 460));
            panel.AddChild(new Label("Lined", new TextStyle(29, Color.White) { Outline = Ink }, Texts[i], 30, y, 520));
            panel.AddChild(new Label("Small", new TextStyle(16, Ink), Texts[i], 520, y, 360));
        }
        panel.AddChild(
            new Label(
                "Title",
                new TextStyle(76, Color.White, FontStyle.Title)
                {
                    Outline = Ink,
                    LowerColor = Color.Hex("FFCB2E"),
                    Slant = 0.12f,
                },
                "PERFECT!", -360, -180, 700));
        panel.AddChild(
            new Label(
                "Numbers", new TextStyle(52, Color.White, FontStyle.Title) { Outline = Ink }, "5,450  1:24.08", 300, -180, 600));
        var x = -600;
        foreach (var name in new[] { "button_main_M", "button_confirm_M", "button_plain_M", "button_off_M" })
        {
            panel.AddChild(new Image(name, name, x, -330, 240, 72));
            panel.AddChild(
                new Label("Caption", new TextStyle(29, Color.White, FontStyle.Title) { Outline = Ink }, "Play", x, -330, 200));
            x += 300;
        }
        return panel;
    }
}
