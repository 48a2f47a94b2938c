/// <summary>Detects that the game no longer reacts to anything the player does.</summary>
sealed class FrozenGameDetector(MonkeySession session) : ProblemDetector(session)
{
    /// <summary>Time without a visible change after which the game may be frozen, in seconds.</summary>
    const float MaxTime = 150;

    /// <summary>Number of further actions without a visible change after which the game counts as frozen.</summary>
    const int MaxActions = 20;

    string state = "";
    double since = session.Now;
    int actions;

    public override void AfterAction()
    {
        var now = Describe();
        if (now != state)
            (state, since, actions) = (now, Session.Now, 0);
        if (Session.Now - since < MaxTime || ++actions < MaxActions)
            return;
        Session.Find($"The game is stuck at {CurrentScreen.Name}", state);
        Session.IsStuck = true;
    }

    string Describe()
    {
        var reach = string.Join(
            ' ', InputSimulator.FindClickable(Player.App).Select(touch => ScreenTextReader.GetPath(touch.Owner)).Distinct());
        var play = Player.App.Scenes.Get<InGameController>();
        var pitch = play is { Playing: true } ? play.Mine.PitchingBall.Pitch.Arrive : default;
        var word = UIManager.Instance.GetPopupComponent<DefaultPopupUI>()?.Explain.Text;
        return $"{CurrentScreen.Name} {word}; waits for \"{UIManager.Instance.BusyIndicator}\"; "
            + $"{play?.State} {play?.ScoreCount} {pitch} {Match.PitchingCount} {Match.OpeningCount}; in reach: {reach}";
    }
}
