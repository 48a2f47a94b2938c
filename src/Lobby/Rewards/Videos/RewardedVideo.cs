using System.Numerics;
using Engine;
using SwingvaleGame;

/// <summary>
/// Shows videos for which players get a reward. The servers decide whether another video is available today, and the reward is
/// claimed after the video has ended. There is one instance for the whole game, so that a claim isn't lost when the scene
/// changes. A claim without a response is repeated as soon as the servers can be reached, and they pay it only once.
/// </summary>
public sealed class RewardedVideo : SceneSingleton<RewardedVideo>
{
    ADShowType claimedPlacement;
    long claimingPlayer;
    bool isResponseLost;
    long boxSeq;
    Vector3 flyFrom;
    bool isRequesting;

    /// <summary>The video that the player has requested while a previous reward was still being claimed.</summary>
    Action? pendingRequest;

    /// <summary>Raised when the number of available videos may have changed.</summary>
    public event Action Changed = static () => { };

    /// <summary>Returns whether a video is probably available. The servers check this again before the video starts.</summary>
    public static bool IsOpen(ADShowType placement) => placement switch
    {
        ADShowType.Home => User.HomeAdRewardAbleCount > 0 || User.HomeAdRemainTime.IsOver,
        ADShowType.Shop => User.ShopAdRewardAbleCount > 0 || User.ShopAdRemainTime.IsOver,
        ADShowType.Box => User.BoxAdRewardAbleCount > 0 || User.BoxAdRemainTime.IsOver,
        _ => false,
    };

    /// <summary>Offers a video to the player, and claims the reward after it has ended.</summary>
    /// <param name="from">The widget that the player has clicked. New gold and gems fly from this widget to the top bar.</param>
    /// <param name="box">The ID of the reward box whose countdown the video shortens, or 0 for other rewards.</param>
    public void Watch(ADShowType placement, Widget from, long box = 0)
    {
        if (isRequesting || Global.Instance.AdShowing)
            return;
        if (claimedPlacement != ADShowType.None) // the reward of the previous video must be claimed first
        {
            pendingRequest = () => Watch(placement, from, box);
            if (isResponseLost)
                Claim(showIndicator: true);
            else
                Web.SetIndicator(true);
            return;
        }
        (isRequesting, flyFrom, boxSeq) = (true, from.Position, box);
        switch (placement)
        {
            case ADShowType.Home:
                CheckAvailable(new HomeAdAbleCheckReq(), static answer => answer.HomeAdRewardAbleCount);
                break;
            case ADShowType.Shop:
                CheckAvailable(new ShopAdAbleCheckReq(), static answer => answer.ShopAdRewardAbleCount);
                break;
            default:
                CheckAvailable(new BoxAdAbleCheckReq(), static answer => answer.BoxAdRewardAbleCount);
                break;
        }

        void CheckAvailable<T>(IRequest<T> request, Func<T, int> left) where T : ProtocolRes =>
            this.Ask(request, answer => Show(placement, left(answer) > 0), failed: EndRequest, lost: EndRequest);
    }

    protected override void OnCreated() => Web.AliveAnswered += OnAliveAnswered;

    protected override void OnDestroyed() => Web.AliveAnswered -= OnAliveAnswered;

    void OnAliveAnswered(AliveRes answer)
    {
        if (isResponseLost)
            Claim(showIndicator: false);
    }

    void EndRequest()
    {
        isRequesting = false;
        Changed();
    }

    void Show(ADShowType placement, bool isAllowed)
    {
        EndRequest();
        if (!isAllowed)
            return;
        RewardedVideoOfferUI.Open(placement, Play, placement == ADShowType.Box ? IsBoxCountdownOver : null);

        void Play() => VideoPlayerUI.Play(wasSeen =>
        {
            if (!wasSeen)
                return;
            (claimedPlacement, claimingPlayer) = (placement, User.Suid);
            Claim(showIndicator: true);
        });
    }

    /// <summary>Returns whether the countdown of the reward box is over or the box has been opened.</summary>
    bool IsBoxCountdownOver() => RewardBoxRequests.Find(boxSeq)?.IsOpenAble() != false;

    void Claim(bool showIndicator)
    {
        isResponseLost = false;
        if (claimingPlayer != User.Suid || (claimedPlacement == ADShowType.Box && RewardBoxRequests.Find(boxSeq) is null))
            End(); // the reward can't be claimed any more
        else if (claimedPlacement == ADShowType.Home)
            this.Ask(new HomeAdRewardGetReq(), _ => ShowMoney(), End, showIndicator, lost: KeepClaim);
        else if (claimedPlacement == ADShowType.Shop)
            this.Ask(new ShopAdRewardGetReq(), _ => ShowMoney(), End, showIndicator, lost: KeepClaim);
        else
            this.Ask(new BoxAdRewardGetReq { BoxSeq = boxSeq }, _ => ShowBox(), End, showIndicator, lost: KeepClaim);
    }

    void KeepClaim() => (isResponseLost, pendingRequest) = (true, null);

    void ShowMoney()
    {
        Currency.SetBurstForGains(CoinBurstSize.Small, flyFrom);
        LobbyController.Current?.TopUI.CheckGetAni();
        End();
    }

    void ShowBox()
    {
        RewardBoxRequests.ShowOnHomePage();
        End();
    }

    void End()
    {
        claimedPlacement = ADShowType.None;
        Changed();
        var request = pendingRequest;
        pendingRequest = null;
        request?.Invoke();
    }
}
