using Swingvale;
using SwingvaleGame;

/// <summary>The player's reward boxes, the win box, and videos that are watched for rewards.</summary>
public partial class UserData
{
    public const int BoxSlots = 4;

    /// <summary>Whether a box was opened after its countdown. The server has then already started the next one.</summary>
    bool hasNextBoxStarted;

    public List<UserRewardBox> RewardBoxes { get; private set; } = [];

    /// <summary>The number of win boxes that the player can still open in the current period.</summary>
    public int WinBoxRemainCount { get; set; }

    public RemainTime WinBoxRemainTime { get; } = new();

    public int HomeAdRewardAbleCount
    {
        get;
        set
        {
            if (value > field) // a new day, on which each video gives as much gold as the last one
                (HomeAdMaxGold, HomeAdRewardedGold) = (HomeAdGold > 0 ? HomeAdGold * value : HomeAdMaxGold, 0);
            field = value;
        }
    }

    public RemainTime HomeAdRemainTime { get; } = new();

    /// <summary>The ballpark on the video button of the home page.</summary>
    public int HomeAdStadiumId { get; set; }

    /// <summary>The gold earned from videos so far, out of <see cref="HomeAdMaxGold"/>.</summary>
    public long HomeAdRewardedGold { get; set; }

    public long HomeAdMaxGold { get; set; }

    /// <summary>The gold for the next video. All videos of a day give the same amount.</summary>
    public long HomeAdGold =>
        HomeAdRewardAbleCount > 0 ? (HomeAdMaxGold - HomeAdRewardedGold) / HomeAdRewardAbleCount : 0;

    public int ShopAdRewardAbleCount { get; set; }

    public RemainTime ShopAdRemainTime { get; } = new();

    public int BoxAdRewardAbleCount { get; set; }

    public RemainTime BoxAdRemainTime { get; } = new();

    /// <summary>The time that a video takes off a box's countdown, in minutes.</summary>
    public int BoxAdDecreaseTime { get; set; }

    /// <summary>The text that shows <see cref="BoxAdDecreaseTime"/> with its unit.</summary>
    public string BoxAdGain => $"-{BoxAdDecreaseTime}{TextOf(SysMessageType.MainLobby_Box_M)}";

    /// <summary>Whether countdowns have ended, or were started by the server, and must be requested again.</summary>
    public bool NeedsNewCountdowns => WinBoxRemainTime.IsOver || HomeAdRemainTime.IsOver
        || ((hasNextBoxStarted || RewardBoxes.Exists(static box => box.HasRunOut))
            && RewardBoxes.Exists(static box => box.IsLock));

    /// <summary>Adds a box that was just won, if there is a free slot. The lobby then animates its arrival.</summary>
    public void AddRewardBox(RewardBoxData box)
    {
        if (RewardBoxes.Count < BoxSlots && !RewardBoxes.Exists(other => other.Seq == box.RewardBoxSeq))
            RewardBoxes.Add(new(box) { GetAni = true });
    }

    /// <summary>Starts a box's countdown. In the tutorial, the box can be opened at once.</summary>
    void Unlock(long seq)
    {
        if (RewardBoxes.Find(box => box.Seq == seq) is not { } own)
            return;
        var wait = own.RemainTime;
        own.IsLock = false;
        own.RemainTime = TutorialManager.TutorialStepServer == TutorialStepServer.UnlockRewardBoxEnd ? TimeSpan.Zero : wait;
    }

    void RemoveOpenedBox(long seq)
    {
        hasNextBoxStarted |= RewardBoxes.Exists(box => box.Seq == seq && box.HasRunOut);
        RewardBoxes.RemoveAll(box => box.Seq == seq);
    }

    /// <summary>Updates all countdowns and counters after a pause.</summary>
    public void SetRemainTimes(RemainTimeGetRes answer)
    {
        SetRewardBoxes(answer.RewardBoxes);
        HomeAdRemainTime.Time = answer.HomeAdRemainTime;
        HomeAdRewardAbleCount = answer.HomeAdRewardAbleCount;
        ShopAdRemainTime.Time = answer.ShopAdRemainTime;
        ShopAdRewardAbleCount = answer.ShopAdRewardAbleCount;
        BoxAdRemainTime.Time = answer.BoxAdRemainTime;
        BoxAdRewardAbleCount = answer.BoxAdRewardAbleCount;
        TourRemainTime.Time = answer.TourRemainTime;
        MegaRemainTime.Time = answer.MegaRemainTime;
        WinBoxStarCount = answer.WinBoxStarCount;
        WinBoxRemainCount = answer.WinBoxRemainCount;
        WinBoxRemainTime.Time = answer.WinBoxRemainTime;
    }

    /// <summary>Replaces the reward boxes. Boxes whose arrival hasn't been animated yet stay marked.</summary>
    void SetRewardBoxes(List<RewardBoxData>? boxes)
    {
        hasNextBoxStarted = false;
        var arriving = RewardBoxes.Where(box => box.GetAni).Select(box => box.Seq).ToHashSet();
        RewardBoxes =
        [
            .. (boxes ?? [])
                .Where(box => Tables.RewardBasicTable.Item(box.RewardBasicId) is not null)
                .Select(box => new UserRewardBox(box) { GetAni = arriving.Contains(box.RewardBoxSeq) }),
        ];
    }

    void SetBoxes(PlayerInfo player, UserDataLoadRes answer)
    {
        SetRewardBoxes(player.RewardBoxes);
        WinBoxStarCount = player.WinBoxStarCount;
        WinBoxRemainCount = player.WinBoxRemainCount;
        WinBoxRemainTime.Time = player.WinBoxRemainTime;
        BoxAdRewardAbleCount = answer.BoxAdRewardAbleCount;
        BoxAdRemainTime.Time = answer.BoxAdRemainTime;
        BoxAdDecreaseTime = answer.BoxAdDecreaseMinute;
    }

    void SetRewardedVideos(UserDataLoadRes answer)
    {
        HomeAdRewardAbleCount = answer.HomeAdRewardAbleCount;
        HomeAdRemainTime.Time = answer.HomeAdRemainTime;
        HomeAdStadiumId = answer.HomeAdStadiumId;
        HomeAdRewardedGold = answer.HomeAdRewardedGold;
        HomeAdMaxGold = answer.HomeAdMaxGold;
        ShopAdRewardAbleCount = answer.ShopAdRewardAbleCount;
        ShopAdRemainTime.Time = answer.ShopAdRemainTime;
    }
}
