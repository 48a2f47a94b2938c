using Swingvale;

public sealed partial class Meanwhile
{
    /// <summary>Stops as soon as the servers have saved this step of the tutorial.</summary>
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
