using Swingvale;
using SwingvaleGame;

/// <summary>Sends requests for the player's reward boxes, and updates the home page with the responses.</summary>
public static class RewardBoxRequests
{
    /// <summary>Whether the countdown of a box is running. Only one countdown can run at a time.</summary>
    public static bool IsOneOpening => User.RewardBoxes.Exists(box => !box.IsLock && !box.IsOpenAble());

    public static void Open(UserRewardBox box) => Web.Request(
        new RewardBoxOpenReq { RewardBoxSeq = box.Seq, CurrentTutorialStep = StepIf(TutorialStepServer.NickNameChangeEnd) },
        answer => Show(box, answer));

    /// <summary>Opens a box for gems before its countdown is over.</summary>
    public static void OpenForGems(UserRewardBox box, Action opened) => Web.Request(
        new RewardBoxOpenCashReq { RewardBoxSeq = box.Seq },
        answer =>
        {
            opened();
            Show(box, answer);
        });

    /// <summary>Starts the countdown of a box.</summary>
    public static void Unlock(UserRewardBox box, Action started) => Web.Request(
        new RewardBoxUnlockReq { RewardBoxSeq = box.Seq, CurrentTutorialStep = StepIf(TutorialStepServer.InGamePlayEnd) },
        _ =>
        {
            started();
            ShowOnHomePage();
        });

    /// <summary>Returns the current data of a box, or null if the box has been opened.</summary>
    public static UserRewardBox? Find(long seq) => User.RewardBoxes.Find(box => box.Seq == seq);

    public static void ShowOnHomePage() => LobbyController.Current?.Home?.Setting();

    static void Show(UserRewardBox box, IGrantedItems answer)
    {
        ShowOnHomePage();
        RewardRevealScreen.Open(answer, BoxOrCardPack.Box(box.BasicId));
    }

    /// <summary>
    /// Returns a tutorial step if the player is at this step, and 0 otherwise. The server only advances the tutorial if the
    /// request contains the current step.
    /// </summary>
    static int StepIf(TutorialStepServer step) => TutorialManager.TutorialStepServer == step ? (int)step : 0;
}
