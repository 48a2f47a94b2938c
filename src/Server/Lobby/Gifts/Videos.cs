using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>The videos that a player has watched for rewards today.</summary>
sealed class VideoDay
{
    public DateTime Day { get; set; }

    public int Home { get; set; }

    /// <summary>
    /// Gold that the home screen's videos have earned today. It is stored because the reward for further videos changes when
    /// the player unlocks a ballpark.
    /// </summary>
    public int HomeGold { get; set; }

    public int Shop { get; set; }

    public int Box { get; set; }

    /// <summary>The last video started in each place, which can be rewarded once.</summary>
    public StartedVideo HomeShowing { get; set; } = new();

    public StartedVideo ShopShowing { get; set; } = new();

    public StartedVideo BoxShowing { get; set; } = new();
}

/// <summary>A video that the player has started. It is rewarded once, and only if there was enough time to watch it.</summary>
sealed class StartedVideo
{
    public DateTimeOffset? Began { get; set; }

    public bool IsPaid { get; set; }

    public void Begin(DateTimeOffset now) => (Began, IsPaid) = (now, false);
}

/// <summary>Rewards for watching videos. The daily limits are reset together with the daily gifts.</summary>
static class Videos
{
    public static void Register(Routes routes)
    {
        routes.On<HomeAdAbleCheckReq>((visit, _) => new HomeAdAbleCheckRes
        {
            HomeAdRewardAbleCount = StartVideo(visit, HomeLeft(visit), Today(visit).HomeShowing),
            HomeAdRemainTime = visit.UntilGiftDay,
        });
        routes.On<ShopAdAbleCheckReq>((visit, _) => new ShopAdAbleCheckRes
        {
            ShopAdRewardAbleCount = StartVideo(visit, ShopLeft(visit), Today(visit).ShopShowing),
            ShopAdRemainTime = visit.UntilGiftDay,
        });
        routes.On<BoxAdAbleCheckReq>((visit, _) => new BoxAdAbleCheckRes
        {
            BoxAdRewardAbleCount = StartVideo(visit, BoxLeft(visit), Today(visit).BoxShowing),
            BoxAdRemainTime = visit.UntilGiftDay,
        });
        routes.On<HomeAdRewardGetReq>(RewardHome);
        routes.On<ShopAdRewardGetReq>(RewardShop);
        routes.On<BoxAdRewardGetReq>(ShortenBoxCountdown);
    }

    public static void Describe(RequestContext visit, UserDataLoadRes answer)
    {
        answer.HomeAdRewardAbleCount = HomeLeft(visit);
        answer.HomeAdRemainTime = answer.ShopAdRemainTime = answer.BoxAdRemainTime = visit.UntilGiftDay;
        answer.HomeAdStadiumId = ParkRules.Farthest(visit);
        (answer.HomeAdRewardedGold, answer.HomeAdMaxGold) = HomeGoldToday(visit);
        answer.ShopAdRewardAbleCount = ShopLeft(visit);
        answer.BoxAdRewardAbleCount = BoxLeft(visit);
        answer.BoxAdDecreaseMinute = visit.Rules.BoxVideoMinutes;
    }

    public static int HomeLeft(RequestContext visit) => HomeGold(visit).AdCount - Today(visit).Home;

    public static int ShopLeft(RequestContext visit) => visit.Rules.ShopVideos - Today(visit).Shop;

    public static int BoxLeft(RequestContext visit) => visit.Rules.BoxVideos - Today(visit).Box;

    /// <returns>The number of videos left today, including this one.</returns>
    static int StartVideo(RequestContext visit, int left, StartedVideo showing)
    {
        if (left > 0)
            showing.Begin(visit.Now);
        return left;
    }

    /// <summary>
    /// Pays the reward if there was enough time to watch the video. A repeated claim succeeds, too, but pays nothing more. The
    /// response to the first one may have been lost.
    /// </summary>
    /// <param name="pay">Adds the reward to the account.</param>
    static bool TryPay(RequestContext visit, StartedVideo showing, int left, Action pay)
    {
        if (showing.IsPaid)
            return true;
        if (left < 1 || showing.Began is not { } began || (visit.Now - began).TotalSeconds < visit.Rules.VideoSeconds)
            return false;
        pay();
        showing.IsPaid = true;
        return true;
    }

    static ProtocolRes RewardHome(RequestContext visit, HomeAdRewardGetReq request)
    {
        var gold = HomeGold(visit);
        var isPaid = TryPay(visit, Today(visit).HomeShowing, HomeLeft(visit), () =>
        {
            visit.Wallet.Earn(Reason.Video, gold: gold.AdReward);
            Today(visit).Home++;
            Today(visit).HomeGold += gold.AdReward;
        });
        if (!isPaid)
            return Routes.Refuse(Result.HomeAdRewardFailed);
        var (rewarded, most) = HomeGoldToday(visit);
        return new HomeAdRewardGetRes
        {
            HomeAdRewardAbleCount = HomeLeft(visit),
            HomeAdRemainTime = visit.UntilGiftDay,
            TotalFreeGold = visit.Wallet.FreeGold,
            TotalFreeCash = visit.Wallet.FreeCash,
            StadiumId = ParkRules.Farthest(visit),
            RewardedGold = rewarded,
            MaxGold = most,
        };
    }

    static ProtocolRes RewardShop(RequestContext visit, ShopAdRewardGetReq request)
    {
        var isPaid = TryPay(visit, Today(visit).ShopShowing, ShopLeft(visit), () =>
        {
            visit.Wallet.Earn(Reason.Video, cash: visit.Tables.ShopBasicTable.ForVideo!.ProductValue);
            Today(visit).Shop++;
        });
        if (!isPaid)
            return Routes.Refuse(Result.ShopAdRewardFailed);
        return new ShopAdRewardGetRes
        {
            ShopAdRewardAbleCount = ShopLeft(visit),
            ShopAdRemainTime = visit.UntilGiftDay,
            TotalFreeGold = visit.Wallet.FreeGold,
            TotalFreeCash = visit.Wallet.FreeCash,
        };
    }

    static ProtocolRes ShortenBoxCountdown(RequestContext visit, BoxAdRewardGetReq request)
    {
        var box = Boxes.Find(visit, request.BoxSeq);
        var isPaid = box is { OpensAt: not null }
            && TryPay(visit, Today(visit).BoxShowing, box.WasQuickened ? 0 : BoxLeft(visit), () =>
        {
            Boxes.ShortenCountdown(visit, box, TimeSpan.FromMinutes(visit.Rules.BoxVideoMinutes));
            Today(visit).Box++;
        });
        if (!isPaid)
            return Routes.Refuse(Result.BoxAdRewardFailed);
        return new BoxAdRewardGetRes
        {
            BoxAdRewardAbleCount = BoxLeft(visit),
            BoxAdRemainTime = visit.UntilGiftDay,
            BoxRemainTime = Boxes.Wait(visit, box!),
        };
    }

    static VideoDay Today(RequestContext visit)
    {
        var day = visit.Account.Videos;
        if (day.Day != visit.GiftDay)
            (day.Day, day.Home, day.HomeGold, day.Shop, day.Box) = (visit.GiftDay, 0, 0, 0, 0);
        return day;
    }

    /// <summary>
    /// Returns the gold earned with today's videos and the most that can be earned today. After the last video, both are a full
    /// day's amount, as a preview of tomorrow.
    /// </summary>
    static (int Rewarded, int Most) HomeGoldToday(RequestContext visit)
    {
        var (rate, had) = (HomeGold(visit), Today(visit).HomeGold);
        return HomeLeft(visit) is > 0 and var left
            ? (had, had + (left * rate.AdReward))
            : (rate.AdTotalReward, rate.AdTotalReward);
    }

    static SwingvaleTable.AdFreegold HomeGold(RequestContext visit)
    {
        var rows = visit.Prizes.AdFreegolds.Container;
        return rows.Find(row => row.StadiumId == ParkRules.Farthest(visit)) ?? rows[0];
    }
}
