using Swingvale;
using SwingvaleGame;

/// <summary>Boxes that the player has won, the win box, and videos that are watched for rewards.</summary>
public partial class UserData
{
    /// <summary>Places for boxes.</summary>
    public const int BoxSlots = 4;

    /// <summary>A box was opened as soon as its clock had run out: the next has gone on, and the servers know how far.</summary>
    bool hasNextBoxGoneOn;

    public List<UserRewardBox> RewardBoxes { get; private set; } = [];

    /// <summary>Win boxes that can still be had before the time is over.</summary>
    public int WinBoxRemainCount { get; set; }

    public RemainTime WinBoxRemainTime { get; } = new();

    public int HomeAdRewardAbleCount
    {
        get;
        set
        {
            if (value > field) // a new day, on which all films bring as much as the last of the day before
                (HomeAdMaxGold, HomeAdRewardedGold) = (HomeAdGold > 0 ? HomeAdGold * value : HomeAdMaxGold, 0);
            field = value;
        }
    }

    public RemainTime HomeAdRemainTime { get; } = new();

    /// <summary>The ballpark on the home screen's video button.</summary>
    public int HomeAdStadiumId { get; set; }

    /// <summary>Earned so far, of <see cref="HomeAdMaxGold"/>.</summary>
    public long HomeAdRewardedGold { get; set; }

    public long HomeAdMaxGold { get; set; }

    /// <summary>What the next video brings: each of the day brings as much.</summary>
    public long HomeAdGold =>
        HomeAdRewardAbleCount > 0 ? (HomeAdMaxGold - HomeAdRewardedGold) / HomeAdRewardAbleCount : 0;

    public int ShopAdRewardAbleCount { get; set; }

    public RemainTime ShopAdRemainTime { get; } = new();

    public int BoxAdRewardAbleCount { get; set; }

    public RemainTime BoxAdRemainTime { get; } = new();

    /// <summary>Minutes that a video takes off a box's time.</summary>
    public int BoxAdDecreaseTime { get; set; }

    /// <summary>The same in words.</summary>
    public string BoxAdGain => $"-{BoxAdDecreaseTime}{TextOf(SysMessageType.MainLobby_Box_M)}";

    /// <summary>
    /// There are new win boxes or videos, or the next box has gone on by itself: the servers know by how much.
    /// </summary>
    public bool IsNextRoundDue => WinBoxRemainTime.IsOver || HomeAdRemainTime.IsOver
        || ((hasNextBoxGoneOn || RewardBoxes.Exists(static box => box.HasRunOut))
            && RewardBoxes.Exists(static box => box.IsLock));

    /// <summary>Adds a box that was won just now, if there is a place for it: the lobby shows how it arrives.</summary>
    public void AddRewardBox(RewardBoxData box)
    {
        if (RewardBoxes.Count < BoxSlots && !RewardBoxes.Exists(other => other.Seq == box.RewardBoxSeq))
            RewardBoxes.Add(new(box) { GetAni = true });
    }

    /// <summary>A box's clock has been started. The one of the lessons opens at once.</summary>
    void Unlock(long seq)
    {
        if (RewardBoxes.Find(box => box.Seq == seq) is not { } own)
            return;
        var wait = own.RemainTime;
        own.IsLock = false;
        own.RemainTime = TutorialManager.TutorialStepServer == TutorialStepServer.UnlockRewardBoxEnd ? TimeSpan.Zero : wait;
    }

    /// <summary>A box was opened.</summary>
    void TakeOut(long seq)
    {
        hasNextBoxGoneOn |= RewardBoxes.Exists(box => box.Seq == seq && box.HasRunOut);
        RewardBoxes.RemoveAll(box => box.Seq == seq);
    }

    /// <summary>Takes over all clocks and counts after a pause.</summary>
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

    /// <summary>Boxes that this game doesn't know are left out. One whose arrival is still to be shown stays so.</summary>
    void SetRewardBoxes(List<RewardBoxData>? boxes)
    {
        hasNextBoxGoneOn = false;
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
