using Engine;

/// <summary>Words of another language than the player's, and gaps that nobody has filled.</summary>
sealed class Words(Sitting sitting) : Sense(sitting)
{
    /// <summary>Seconds: what the servers say comes in the new language with the next sign of life.</summary>
    const float Patience = 40;

    readonly Dictionary<(Label Label, string Text), double> wrong = [];

    public override void AfterDeed()
    {
        if (Sitting.Monkey.Disk.IsFull)
        {
            wrong.Clear(); // the servers have nothing new to say
            return;
        }
        foreach (var label in Player.App.Scenes.ScreenRoot.AllBelow<Label>())
        {
            if (label.ActiveInTree && (ForeignWords.Has(label.Text) || ForeignWords.HasGap(label.Text)))
                Watch(label);
        }
    }

    void Watch(Label label)
    {
        if (wrong.TryAdd((label, label.Text), Sitting.Now) || Sitting.Now - wrong[(label, label.Text)] < Patience)
            return;
        wrong[(label, label.Text)] = double.MaxValue;
        Sitting.Find($"Wrong words: {ScreenText.PathOf(label)}", $"It says \"{label.Text}\" in {LanguageSettings.Current}.");
    }
}
