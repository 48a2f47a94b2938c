using System.Numerics;
using Engine;
using SwingvaleGame;

/// <summary>
/// Videos that pay. The servers say whether there is another one today, the player hears what it brings, the cinema shows it,
/// and whoever has seen it to the end gets the reward. There is one of this for the whole game, so that a claim outlives the page
/// on which it began: one that was lost on its way is made again as soon as the lobby answers, and the servers pay it once.
/// </summary>
public sealed class RewardedVideo : SceneSingleton<RewardedVideo>
{
    ADShowType claimed;
    long claimant;
    bool isLost;
    long boxSeq;
    Vector3 flyFrom;
    bool isAsking;

    /// <summary>What the player wanted when an older claim came first.</summary>
    Action? next;

    /// <summary>A reward has come, or none will: what shows the counts draws itself again.</summary>
    public event Action Changed = static () => { };

    /// <summary>
    /// The player may watch another one. After midnight there are new ones: the servers say so when they are asked.
    /// </summary>
    public static bool IsOpen(ADShowType placement) => placement switch
    {
        ADShowType.Home => User.HomeAdRewardAbleCount > 0 || User.HomeAdRemainTime.IsOver,
        ADShowType.Shop => User.ShopAdRewardAbleCount > 0 || User.ShopAdRemainTime.IsOver,
        ADShowType.Box => User.BoxAdRewardAbleCount > 0 || User.BoxAdRemainTime.IsOver,
        _ => false,
    };

    /// <param name="from">What the player has clicked: their gold flies from there.</param>
    /// <param name="box">The box whose time gets shorter.</param>
    public void Watch(ADShowType placement, Widget from, long box = 0)
    {
        if (isAsking || Global.Instance.AdShowing)
            return;
        if (claimed != ADShowType.None) // first what is still owed
        {
            next = () => Watch(placement, from, box);
            if (isLost)
                Claim(showsWait: true);
            else
                Web.SetIndicator(true); // the game asks for it already
            return;
        }
        (isAsking, flyFrom, boxSeq) = (true, from.Position, box);
        switch (placement)
        {
            case ADShowType.Home:
                AskHowMany(new HomeAdAbleCheckReq(), static answer => answer.HomeAdRewardAbleCount);
                break;
            case ADShowType.Shop:
                AskHowMany(new ShopAdAbleCheckReq(), static answer => answer.ShopAdRewardAbleCount);
                break;
            default:
                AskHowMany(new BoxAdAbleCheckReq(), static answer => answer.BoxAdRewardAbleCount);
                break;
        }

        void AskHowMany<T>(IAsk<T> request, Func<T, int> left) where T : ProtocolRes =>
            this.Ask(request, answer => Show(placement, left(answer) > 0), failed: EndAsking, lost: EndAsking);
    }

    protected override void OnCreated() => Web.AliveAnswered += OnAliveAnswered;

    protected override void OnDestroyed() => Web.AliveAnswered -= OnAliveAnswered;

    void OnAliveAnswered(AliveRes answer)
    {
        if (isLost)
            Claim(showsWait: false);
    }

    void EndAsking()
    {
        isAsking = false;
        Changed();
    }

    void Show(ADShowType placement, bool isAllowed)
    {
        EndAsking();
        if (!isAllowed)
            return;
        VideoOfferUI.Open(placement, Play, placement == ADShowType.Box ? IsBoxReady : null);

        void Play() => VideoUI.Play(wasSeen =>
        {
            if (!wasSeen)
                return;
            (claimed, claimant) = (placement, User.Suid);
            Claim(showsWait: true);
        });
    }

    /// <summary>Nothing shortens its time any more: it has run out, or the box was opened elsewhere.</summary>
    bool IsBoxReady() => OwnBoxes.Find(boxSeq)?.IsOpenAble() != false;

    void Claim(bool showsWait)
    {
        isLost = false;
        if (claimant != User.Suid || (claimed == ADShowType.Box && OwnBoxes.Find(boxSeq) is null))
            End(); // somebody else has signed in, or the box was opened in the meantime
        else if (claimed == ADShowType.Home)
            this.Ask(new HomeAdRewardGetReq(), _ => ShowMoney(), End, showsWait, lost: KeepClaim);
        else if (claimed == ADShowType.Shop)
            this.Ask(new ShopAdRewardGetReq(), _ => ShowMoney(), End, showsWait, lost: KeepClaim);
        else
            this.Ask(new BoxAdRewardGetReq { BoxSeq = boxSeq }, _ => ShowBox(), End, showsWait, lost: KeepClaim);
    }

    void KeepClaim() => (isLost, next) = (true, null);

    void ShowMoney()
    {
        Currency.Burst(CoinBurst.Small, flyFrom);
        LobbyController.Current?.TopUI.CheckGetAni();
        End();
    }

    void ShowBox()
    {
        OwnBoxes.ShowOnHomePage();
        End();
    }

    void End()
    {
        claimed = ADShowType.None;
        Changed();
        var wanted = next;
        next = null;
        wanted?.Invoke();
    }
}
