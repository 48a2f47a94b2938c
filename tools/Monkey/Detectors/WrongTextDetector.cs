using Engine;

/// <summary>Finds texts in the wrong language, and texts with placeholders that weren't replaced.</summary>
sealed class WrongTextDetector(MonkeySession session) : ProblemDetector(session)
{
    /// <summary>Maximum time until texts from the servers arrive in a new language, in seconds.</summary>
    const float MaxDelay = 40;

    readonly Dictionary<(Label Label, string Text), double> wrong = [];

    public override void AfterAction()
    {
        if (Session.Monkey.Disk.IsFull)
        {
            // With a full disk, the servers sometimes send no texts in a new language. Don't report the old texts then.
            wrong.Clear();
            return;
        }
        foreach (var label in Player.App.Scenes.ScreenRoot.GetAllInChildren<Label>())
        {
            if (label.IsActiveInTree
                && (UntranslatedTextFinder.IsUntranslated(label.Text) || UntranslatedTextFinder.HasPlaceholder(label.Text)))
            {
                Watch(label);
            }
        }
    }

    void Watch(Label label)
    {
        if (wrong.TryAdd((label, label.Text), Session.Now) || Session.Now - wrong[(label, label.Text)] < MaxDelay)
            return;
        wrong[(label, label.Text)] = double.MaxValue;
        Session.Find(
            $"Wrong text: {ScreenTextReader.GetPath(label)}", $"It says \"{label.Text}\" in {LanguageSettings.Current}.");
    }
}
