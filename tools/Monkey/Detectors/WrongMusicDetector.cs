using Engine;

/// <summary>Finds lobby pages that play another page's music.</summary>
sealed class WrongMusicDetector(MonkeySession session) : ProblemDetector(session)
{
    /// <summary>Time until the right music must play, in seconds. A jingle may have to end first.</summary>
    const float MaxDelay = 15;

    const string Music = "Sound/BGM";

    LobbyPage? page;
    double since;

    public override void AfterFrame()
    {
        var now = RestartStateComparer.IsPossible ? LobbyController.Current!.CurrentPage : (LobbyPage?)null;
        if (now != page)
            (page, since) = (now, Session.Now);
    }

    public override void AfterAction()
    {
        if (page is not { } shown || Session.Now - since < MaxDelay)
            return;
        foreach (var voice in Player.App.Sound.Voices)
        {
            if (voice is not { IsPlaying: true, IsPaused: false, Clip.Name: var name }
                || !name.StartsWith(Music, StringComparison.Ordinal) || name.EndsWith(LobbyPageDefinition.Of(shown).Music))
            {
                continue;
            }
            Session.Find($"{name} plays on the page {shown}", $"For {Session.Now - since:0} s.");
            since = double.MaxValue;
        }
    }
}
