/// <summary>Finds error messages that the game shows without a reason.</summary>
sealed class UnexpectedErrorDetector(GameSession sitting) : ProblemDetector(sitting)
{
    /// <summary>Time after a simulated fault in which the game may still report it, in seconds.</summary>
    const float LongestEcho = 60;

    string last = "";

    public override void AfterDeed()
    {
        var word = UIManager.Instance.GetPopupComponent<DefaultPopupUI>();
        var trouble = word is { Host.SpriteName: PopupFrame.EarnestHost } ? word.Explain.Text : "";
        if (trouble != last && trouble.Length > 0 && Sitting.TimeSinceFault > LongestEcho)
            Sitting.Find($"An error message appeared without a reason: {trouble}", $"At {Place.Name}.");
        last = trouble;
    }
}
