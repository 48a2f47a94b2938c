using Swingvale;
using SwingvaleGame;

/// <summary>
/// What the player does with the boxes in their places. Whatever the answer changes shows on the home page at once.
/// </summary>
public static class OwnBoxes
{
    /// <summary>Another box's clock runs: only one does at a time.</summary>
    public static bool IsOneOpening => User.RewardBoxes.Exists(box => !box.IsLock && !box.IsOpenAble());

    /// <summary>Opens a box that is ready.</summary>
    public static void Open(UserRewardBox box) => Web.Request(
        new RewardBoxOpenReq { RewardBoxSeq = box.Seq, CurrentTutorialStep = StepIf(TutorialStepServer.NickNameChangeEnd) },
        answer => Show(box, answer));

    /// <summary>Opens a box before its time.</summary>
    public static void OpenForGems(UserRewardBox box, Action opened) => Web.Request(
        new RewardBoxOpenCashReq { RewardBoxSeq = box.Seq },
        answer =>
        {
            opened();
            Show(box, answer);
        });

    /// <summary>Starts a box's clock.</summary>
    public static void Unlock(UserRewardBox box, Action started) => Web.Request(
        new RewardBoxUnlockReq { RewardBoxSeq = box.Seq, CurrentTutorialStep = StepIf(TutorialStepServer.InGamePlayEnd) },
        _ =>
        {
            started();
            ShowOnHomePage();
        });

    /// <summary>The box as it is now; null once it has been opened, wherever that was.</summary>
    public static UserRewardBox? Find(long seq) => User.RewardBoxes.Find(box => box.Seq == seq);

    public static void ShowOnHomePage() => LobbyController.Current?.Home?.Setting();

    static void Show(UserRewardBox box, IGrant answer)
    {
        ShowOnHomePage();
        RewardShow.Open(answer, RewardWrap.Box(box.BasicId));
    }

    /// <summary>The lobby goes on in the lessons only when it is told that the game waits for this.</summary>
    static int StepIf(TutorialStepServer step) => TutorialManager.TutorialStepServer == step ? (int)step : 0;
}
