/// <summary>The game says that something went wrong, though nothing did.</summary>
sealed class Complaints(Sitting sitting) : Sense(sitting)
{
    /// <summary>Seconds until the last trouble has been told.</summary>
    const float LongestEcho = 60;

    string last = "";

    public override void AfterDeed()
    {
        var word = UIManager.Instance.GetPopupComponent<DefaultPopupUI>();
        var trouble = word is { Host.SpriteName: PopupFrame.EarnestHost } ? word.Explain.Text : "";
        if (trouble != last && trouble.Length > 0 && Sitting.Calm > LongestEcho)
            Sitting.Find($"A complaint without a reason: {trouble}", $"At {Place.Name}.");
        last = trouble;
    }
}
