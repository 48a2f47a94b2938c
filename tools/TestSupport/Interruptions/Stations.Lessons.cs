/*
 * Brings a player to a chosen point in the tutorial: each situation loads the title, then
 * GoThroughLessons plays on until that situation's own condition holds.
 */
using Swingvale;

public sealed partial class InterruptionTest
{
    /// <summary>Stops as soon as the servers have saved this step of the tutorial.</summary>
    [Station(HasTutorial = true)]
    void AfterALesson(TutorialStepServer step)
    {
        App.Scenes.Load("Title");
        GoThroughLessons(() => Lobby is not null && TutorialManager.TutorialStepServer >= step);
    }

    [Station(HasTutorial = true)]
    void WhileTheCoachThrows()
    {
        App.Scenes.Load("Title");
        GoThroughLessons(static () => Get<TutorialMatch>() is not null && Play is { Mine.PitchingBall.IsFlying: true });
    }

    void GoThroughLessons(Func<bool> until) => Player.Play(until, LongestWay, () =>
    {
        // The tutorial player gets a turn only when NewPlayerSetup.Act returns false, so setup
        // comes before the lesson.
        if (!NewPlayerSetup.Act(App) && TutorialManager.IsRunning)
            TutorialPlayer.Act();
    });
}
