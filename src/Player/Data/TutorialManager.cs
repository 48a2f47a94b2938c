using Engine;

/// <summary>The steps of the tutorial, in order.</summary>
public enum TutorialDetailStep
{
    NotStarted = 0,
    StartTutorial = 1,
    OpenTheChest = 2,
    CardMenu = 3,
    CharacterCard = 4,
    CharacterUse = 5,
    BattingPractice = 6,
    ElectricBoardHit = 7,
    ArtifactHit = 8,
    UIExplain = 9,
    BatMove = 10,
    BatMovePress = 11,
    BatHit = 12,
    BatHitPress = 13,
    SwingText = 14,
    MoveHit = 15,
    MoveHitPress = 16,
    BattingPracticeContinue = 17,
    BattingPracticeOver = 18,
    RewardChest = 19,
    RewardChestOpen = 20,
    LetsPlay = 21,
    EndStep = 22,
    Finished = 23,
}

/// <summary>The player's progress in the tutorial.</summary>
public static partial class TutorialManager
{
    /// <summary>The progress that is stored on the server.</summary>
    public static TutorialStepServer TutorialStepServer
    {
        get => Steps.Server;
        set => Steps.Server = value;
    }

    public static TutorialDetailStep TutorialDetailStep
    {
        get => Steps.Detail;
        set => Steps.Detail = value;
    }

    public static bool IsRunning => TutorialStepServer < TutorialStepServer.AssignRookieEnd;

    public static void GoToLobby() => Global.Instance.GoLobby(LobbyPage.Home);

    static Progress Steps => App.Current.Service<Progress>();

    sealed class Progress
    {
        public TutorialStepServer Server { get; set; }

        public TutorialDetailStep Detail { get; set; }
    }
}
