using Swingvale;
using SwingvaleGame;

/// <summary>
/// What the player does with the boxes in his places. Whatever the answer changes shows on the home page at once.
/// </summary>
public static class OwnBoxes
{
    static UserData User => UserData.Instance;

    /// <summary>Another box's clock runs: only one does at a time.</summary>
    public static bool IsOneOpening => User.RewardBoxes.Exists(box => !box.IsLock && !box.IsOpenAble());

    /// <summary>Opens a box that is ready.</summary>
    public static void Open(UserRewardBox box) => SwingvaleWebClient.Instance.Request(
        new RewardBoxOpenReq { RewardBoxSeq = box.Seq, CurrentTutorialStep = StepIf(TutorialStepServer.NickNameChangeEnd) },
        answer =>
        {
            TutorialManager.TutorialStepServer = (TutorialStepServer)answer.TutorialStep;
            TakeOut(box, answer);
        },
        failed: () => RewardTrouble.LookAgain());

    /// <summary>Opens a box before its time.</summary>
    public static void OpenForGems(UserRewardBox box, Action opened) => SwingvaleWebClient.Instance.Request(
        new RewardBoxOpenCashReq { RewardBoxSeq = box.Seq },
        answer =>
        {
            opened();
            TakeOut(box, answer);
        },
        failed: () => RewardTrouble.LookAgain());

    /// <summary>Starts a box's clock.</summary>
    public static void Unlock(UserRewardBox box, Action started) => SwingvaleWebClient.Instance.Request(
        new RewardBoxUnlockReq { RewardBoxSeq = box.Seq, CurrentTutorialStep = StepIf(TutorialStepServer.InGamePlayEnd) },
        answer =>
        {
            TutorialManager.TutorialStepServer = (TutorialStepServer)answer.TutorialStep;
            if (Find(box.Seq) is { } own)
            {
                var wait = own.RemainTime;
                own.IsLock = false;
                own.RemainTime =
                    TutorialManager.TutorialStepServer == TutorialStepServer.UnlockRewardBoxEnd ? TimeSpan.Zero : wait;
            }
            started();
            ShowOnHomePage();
        },
        failed: () => RewardTrouble.LookAgain());

    /// <summary>The box as it is now; null once it has been opened, wherever that was.</summary>
    public static UserRewardBox? Find(long seq) => User.RewardBoxes.Find(box => box.Seq == seq);

    public static void ShowOnHomePage() => LobbyController.Current?.Home?.Setting();

    static void TakeOut(UserRewardBox box, IGrant answer)
    {
        User.RewardBoxes.RemoveAll(other => other.Seq == box.Seq);
        ShowOnHomePage();
        RewardShow.Open(answer, RewardWrap.Box(box.BasicId));
    }

    /// <summary>The lobby goes on in the lessons only when it is told that the game waits for this.</summary>
    static int StepIf(TutorialStepServer step) => TutorialManager.TutorialStepServer == step ? (int)step : 0;
}
