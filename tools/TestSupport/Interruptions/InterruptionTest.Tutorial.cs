using Swingvale;

public sealed partial class InterruptionTest
{
    /// <summary>Plays the tutorial until the player is in the lobby and the servers have saved the given step.</summary>
    [SetupStep(HasTutorial = true)]
    void AfterTutorialStep(TutorialStepServer step)
    {
        App.Scenes.Load("Title");
        PlayTutorial(() => Lobby is not null && TutorialManager.TutorialStepServer >= step);
    }

    [SetupStep(HasTutorial = true)]
    void DuringTutorialPitch()
    {
        App.Scenes.Load("Title");
        PlayTutorial(static () => Get<TutorialPracticeMatch>() is not null && Play is { Mine.PitchingBall.IsFlying: true });
    }

    void PlayTutorial(Func<bool> until) => Player.Play(until, MaxPlayTime, () =>
    {
        if (!NewPlayerSetup.PressExpectedButton(App) && TutorialManager.IsRunning)
            TutorialPlayer.Act();
    });
}
