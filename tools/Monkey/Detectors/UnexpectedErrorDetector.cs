/// <summary>Finds error messages that the game shows without a reason.</summary>
sealed class UnexpectedErrorDetector(MonkeySession session) : ProblemDetector(session)
{
    /// <summary>Time after a simulated fault in which the game may still report it, in seconds.</summary>
    const float FaultEffectTime = 60;

    string last = "";

    public override void AfterAction()
    {
        var word = UIManager.Instance.GetPopupComponent<DefaultPopupUI>();
        var error = word is { Host.SpriteName: PopupFrame.SeriousHostPicture } ? word.Explain.Text : "";
        if (error != last && error.Length > 0 && Session.TimeSinceFault > FaultEffectTime)
            Session.Find($"An error message appeared without a reason: {error}", $"At {CurrentScreen.Name}.");
        last = error;
    }
}
