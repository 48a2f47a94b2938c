using Swingvale;

public sealed partial class Meanwhile
{
    /// <summary>As soon as the servers know that the newcomer has come so far.</summary>
    [Station(HasLessons = true)]
    void AfterALesson(TutorialStepServer step)
    {
        App.Scenes.Load("Title");
        GoThroughLessons(() => Lobby is not null && TutorialManager.TutorialStepServer >= step);
    }

    [Station(HasLessons = true)]
    void WhileTheCoachThrows()
    {
        App.Scenes.Load("Title");
        GoThroughLessons(static () => Get<PlayLessons>() is not null && Play is { Mine.PitchingBall.IsFlying: true });
    }

    void GoThroughLessons(Func<bool> until) => Player.Play(until, LongestWay, () =>
    {
        if (!Newcomer.Act(App) && TutorialManager.IsRunning)
            Pupil.Act();
    });
}
