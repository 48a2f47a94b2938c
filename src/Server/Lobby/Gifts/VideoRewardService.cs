using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>The videos that a player has watched for rewards today.</summary>
sealed class DailyVideoProgress
{
    public DateTime Day { get; set; }

    public int Home { get; set; }

    /// <summary>Gold earned today from videos on the home screen. The gold per video can increase during the day.</summary>
    public int HomeGold { get; set; }

    public int Shop { get; set; }

    public int Box { get; set; }

    /// <summary>The last video that was started on the home screen.</summary>
    public VideoRewardStatus HomeShowing { get; set; } = new();

    public VideoRewardStatus ShopShowing { get; set; } = new();

    public VideoRewardStatus BoxShowing { get; set; } = new();
}

/// <summary>A video that the player has started. It is rewarded once, and only if there was enough time to watch it.</summary>
sealed class VideoRewardStatus
{
    public DateTimeOffset? Began { get; set; }

    public bool IsPaid { get; set; }

    public void Begin(DateTimeOffset now) => (Began, IsPaid) = (now, false);
}

/// <summary>Rewards for watching videos. The daily limits are reset together with the daily gifts.</summary>
static class VideoRewardService
{
    public static void Register(RequestRouter routes)
    {
        routes.On<HomeAdAbleCheckReq>((context, _) => new HomeAdAbleCheckRes
        {
            HomeAdRewardAbleCount = StartVideo(context, GetHomeVideosLeft(context), GetToday(context).HomeShowing),
            HomeAdRemainTime = context.UntilGiftDay,
        });
        routes.On<ShopAdAbleCheckReq>((context, _) => new ShopAdAbleCheckRes
        {
            ShopAdRewardAbleCount = StartVideo(context, GetShopVideosLeft(context), GetToday(context).ShopShowing),
            ShopAdRemainTime = context.UntilGiftDay,
        });
        routes.On<BoxAdAbleCheckReq>((context, _) => new BoxAdAbleCheckRes
        {
            BoxAdRewardAbleCount = StartVideo(context, GetBoxVideosLeft(context), GetToday(context).BoxShowing),
            BoxAdRemainTime = context.UntilGiftDay,
        });
        routes.On<HomeAdRewardGetReq>(RewardHome);
        routes.On<ShopAdRewardGetReq>(RewardShop);
        routes.On<BoxAdRewardGetReq>(ShortenBoxCountdown);
    }

    public static void Describe(RequestContext context, UserDataLoadRes answer)
    {
        answer.HomeAdRewardAbleCount = GetHomeVideosLeft(context);
        answer.HomeAdRemainTime = answer.ShopAdRemainTime = answer.BoxAdRemainTime = context.UntilGiftDay;
        answer.HomeAdStadiumId = ParkProgression.GetLastParkId(context);
        (answer.HomeAdRewardedGold, answer.HomeAdMaxGold) = GetHomeGoldToday(context);
        answer.ShopAdRewardAbleCount = GetShopVideosLeft(context);
        answer.BoxAdRewardAbleCount = GetBoxVideosLeft(context);
        answer.BoxAdDecreaseMinute = context.Rules.BoxVideoMinutes;
    }

    public static int GetHomeVideosLeft(RequestContext context) => GetHomeReward(context).AdCount - GetToday(context).Home;

    public static int GetShopVideosLeft(RequestContext context) => context.Rules.ShopVideos - GetToday(context).Shop;

    public static int GetBoxVideosLeft(RequestContext context) => context.Rules.BoxVideos - GetToday(context).Box;

    /// <summary>
    /// Records the start of a video if any are left today. The returned number still includes this video, because a video only
    /// counts when it is rewarded.
    /// </summary>
    static int StartVideo(RequestContext context, int left, VideoRewardStatus video)
    {
        if (left > 0)
            video.Begin(context.Now);
        return left;
    }

    /// <summary>
    /// Pays the reward if there was enough time to watch the video and the daily limit isn't reached. A repeated claim also
    /// succeeds, because the response to the first one may have been lost, but it pays nothing more.
    /// </summary>
    static bool TryPay(RequestContext context, VideoRewardStatus video, int left, Action pay)
    {
        if (video.IsPaid)
            return true;
        if (left < 1 || video.Began is not { } began || (context.Now - began).TotalSeconds < context.Rules.VideoSeconds)
            return false;
        pay();
        video.IsPaid = true;
        return true;
    }

    static ProtocolRes RewardHome(RequestContext context, HomeAdRewardGetReq request)
    {
        var gold = GetHomeReward(context);
        var isPaid = TryPay(context, GetToday(context).HomeShowing, GetHomeVideosLeft(context), () =>
        {
            context.Wallet.Earn(WalletChangeReason.Video, gold: gold.AdReward);
            GetToday(context).Home++;
            GetToday(context).HomeGold += gold.AdReward;
        });
        if (!isPaid)
            return RequestRouter.Refuse(Result.HomeAdRewardFailed);
        var (rewarded, most) = GetHomeGoldToday(context);
        return new HomeAdRewardGetRes
        {
            HomeAdRewardAbleCount = GetHomeVideosLeft(context),
            HomeAdRemainTime = context.UntilGiftDay,
            TotalFreeGold = context.Wallet.FreeGold,
            TotalFreeCash = context.Wallet.FreeCash,
            StadiumId = ParkProgression.GetLastParkId(context),
            RewardedGold = rewarded,
            MaxGold = most,
        };
    }

    static ProtocolRes RewardShop(RequestContext context, ShopAdRewardGetReq request)
    {
        var isPaid = TryPay(context, GetToday(context).ShopShowing, GetShopVideosLeft(context), () =>
        {
            context.Wallet.Earn(WalletChangeReason.Video, cash: context.Tables.ShopBasicTable.VideoReward!.ProductValue);
            GetToday(context).Shop++;
        });
        if (!isPaid)
            return RequestRouter.Refuse(Result.ShopAdRewardFailed);
        return new ShopAdRewardGetRes
        {
            ShopAdRewardAbleCount = GetShopVideosLeft(context),
            ShopAdRemainTime = context.UntilGiftDay,
            TotalFreeGold = context.Wallet.FreeGold,
            TotalFreeCash = context.Wallet.FreeCash,
        };
    }

    static ProtocolRes ShortenBoxCountdown(RequestContext context, BoxAdRewardGetReq request)
    {
        var box = RewardBoxService.Find(context, request.BoxSeq);
        var isPaid = box is { OpensAt: not null }
            && TryPay(context, GetToday(context).BoxShowing, box.WasQuickened ? 0 : GetBoxVideosLeft(context), () =>
        {
            RewardBoxService.ShortenCountdown(context, box, TimeSpan.FromMinutes(context.Rules.BoxVideoMinutes));
            GetToday(context).Box++;
        });
        if (!isPaid)
            return RequestRouter.Refuse(Result.BoxAdRewardFailed);
        return new BoxAdRewardGetRes
        {
            BoxAdRewardAbleCount = GetBoxVideosLeft(context),
            BoxAdRemainTime = context.UntilGiftDay,
            BoxRemainTime = RewardBoxService.GetRemainingTime(context, box!),
        };
    }

    static DailyVideoProgress GetToday(RequestContext context)
    {
        var day = context.Account.Videos;
        if (day.Day != context.GiftDay)
            (day.Day, day.Home, day.HomeGold, day.Shop, day.Box) = (context.GiftDay, 0, 0, 0, 0);
        return day;
    }

    /// <summary>
    /// Returns the gold from videos that the home screen shows: the amount earned today and the daily maximum. If no videos are
    /// left today, both are the maximum.
    /// </summary>
    static (int Rewarded, int Most) GetHomeGoldToday(RequestContext context)
    {
        var (rate, earned) = (GetHomeReward(context), GetToday(context).HomeGold);
        return GetHomeVideosLeft(context) is > 0 and var left
            ? (earned, earned + (left * rate.AdReward))
            : (rate.AdTotalReward, rate.AdTotalReward);
    }

    static SwingvaleTable.AdFreegold GetHomeReward(RequestContext context)
    {
        var rows = context.ServerTables.AdFreegolds.Container;
        return rows.Find(row => row.StadiumId == ParkProgression.GetLastParkId(context)) ?? rows[0];
    }
}
