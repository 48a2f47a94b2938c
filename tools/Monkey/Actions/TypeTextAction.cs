using Engine;

sealed class TypeTextAction(MonkeySession session) : RandomAction(session)
{
    static readonly string[] words =
        ["Pip", "WWWWWWWWWWWW", "", " ", "José", "ホームラン", "홈런", "全壘打", "a<b>&\"'", "👍🏽", "[FF0000]", "%s{0}"];

    InputState Input => Player.App.Input;

    TextInput? Field => Player.App.Scenes.ScreenRoot.GetAllInChildren<TextInput>().FirstOrDefault(static input => input.IsActive);

    public override int Weight => Field is null ? 20 : 300;

    public override string Do() => Random.Next(3) == 0 && Field is { IsCovered: false } field ? Compose(field) : Write();

    string Write()
    {
        var word = words[Random.Next(words.Length)];
        if (Random.Next(4) == 0)
        {
            Player.App.Platform.Clipboard = word;
            InputSimulator.PressKey(Key.Paste);
            return $"paste \"{word}\"";
        }
        Input.ReportLetters(word);
        Player.Run(TestGame.Frame);
        if (Random.Next(2) == 0)
            InputSimulator.PressKey(Key.Enter);
        return $"type \"{word}\"";
    }

    /// <summary>
    /// Types a Korean name with an input method. The Enter key confirms the last syllable. On some systems, the game also
    /// receives this key, which must not end the input too early.
    /// </summary>
    string Compose(TextInput field)
    {
        const string last = "수";
        field.Text = "";
        Input.ReportLetters("김철");
        Input.ReportLetters(last, isComposed: true);
        Player.Run(TestGame.Frame * Random.Next(4));
        InputSimulator.PressKey(Key.Enter);
        Input.ReportLetters(last);
        Player.Run(TestGame.Frame * 2);
        if (Player.FrameTiming == FrameTiming.All[0] && !field.Text.EndsWith(last, StringComparison.Ordinal))
            Session.Find("Enter cuts off the last syllable of a name", $"The field holds \"{field.Text}\".");
        return "compose a name";
    }
}
