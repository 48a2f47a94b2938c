using Swingvale;

public sealed partial class InterruptionTest
{
    /// <summary>Stops as soon as the servers have saved this step of the tutorial.</summary>
    [Station(HasTutorial = true)]
    void AfterTutorialStep(TutorialStepServer step)
    {
        App.Scenes.Load("Title");
        PlayTutorial(() => Lobby is not null && TutorialManager.TutorialStepServer >= step);
    }

    [Station(HasTutorial = true)]
    void DuringTutorialPitch()
    {
        App.Scenes.Load("Title");
        PlayTutorial(static () => Get<TutorialMatch>() is not null && Play is { Mine.PitchingBall.IsFlying: true });
    }

    void PlayTutorial(Func<bool> until) => Player.Play(until, MaxPlayTime, () =>
    {
        if (!NewPlayerSetup.Act(App) && TutorialManager.IsRunning)
            TutorialPlayer.Act();
    });
}
