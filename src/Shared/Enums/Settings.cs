/// <summary>The graphics quality. <see cref="None"/> means that no quality has been selected yet.</summary>
public enum GraphicsOption { None = -1, High = 0, Medium = 1, Low = 2 }

/// <summary>The steps of the tutorial that are saved on the server.</summary>
public enum TutorialStepServer
{
    Start = 0,
    NickNameChangeEnd = 1,
    StartBoxOpenEnd = 2,
    BatterCardUseEnd = 3,
    InGamePlayEnd = 4,
    UnlockRewardBoxEnd = 5,
    AssignRookieEnd = 6,
}
