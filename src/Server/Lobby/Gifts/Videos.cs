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
    public Showing HomeShowing { get; set; } = new();

    public Showing ShopShowing { get; set; } = new();

    public Showing BoxShowing { get; set; } = new();
}

/// <summary>A video that the player has started. It is rewarded once, and only if there was enough time to watch it.</summary>
sealed class Showing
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
            HomeAdRewardAbleCount = LetIn(visit, HomeLeft(visit), Today(visit).HomeShowing),
            HomeAdRemainTime = visit.UntilGiftDay,
        });
        routes.On<ShopAdAbleCheckReq>((visit, _) => new ShopAdAbleCheckRes
        {
            ShopAdRewardAbleCount = LetIn(visit, ShopLeft(visit), Today(visit).ShopShowing),
            ShopAdRemainTime = visit.UntilGiftDay,
        });
        routes.On<BoxAdAbleCheckReq>((visit, _) => new BoxAdAbleCheckRes
        {
            BoxAdRewardAbleCount = LetIn(visit, BoxLeft(visit), Today(visit).BoxShowing),
            BoxAdRemainTime = visit.UntilGiftDay,
        });
        routes.On<HomeAdRewardGetReq>(RewardHome);
        routes.On<ShopAdRewardGetReq>(RewardShop);
        routes.On<BoxAdRewardGetReq>(QuickenBox);
    }

    public static void Describe(Visit visit, UserDataLoadRes answer)
    {
        answer.HomeAdRewardAbleCount = HomeLeft(visit);
        answer.HomeAdRemainTime = answer.ShopAdRemainTime = answer.BoxAdRemainTime = visit.UntilGiftDay;
        answer.HomeAdStadiumId = ParkRules.Farthest(visit);
        (answer.HomeAdRewardedGold, answer.HomeAdMaxGold) = HomeGoldToday(visit);
        answer.ShopAdRewardAbleCount = ShopLeft(visit);
        answer.BoxAdRewardAbleCount = BoxLeft(visit);
        answer.BoxAdDecreaseMinute = visit.Rules.BoxVideoMinutes;
    }

    public static int HomeLeft(Visit visit) => HomeGold(visit).AdCount - Today(visit).Home;

    public static int ShopLeft(Visit visit) => visit.Rules.ShopVideos - Today(visit).Shop;

    public static int BoxLeft(Visit visit) => visit.Rules.BoxVideos - Today(visit).Box;

    /// <returns>The number of videos left today, including this one.</returns>
    static int LetIn(Visit visit, int left, Showing showing)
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
    static bool TryPay(Visit visit, Showing showing, int left, Action pay)
    {
        if (showing.IsPaid)
            return true;
        if (left < 1 || showing.Began is not { } began || (visit.Now - began).TotalSeconds < visit.Rules.VideoSeconds)
            return false;
        pay();
        showing.IsPaid = true;
        return true;
    }

    static ProtocolRes RewardHome(Visit visit, HomeAdRewardGetReq request)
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

    static ProtocolRes RewardShop(Visit visit, ShopAdRewardGetReq request)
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

    static ProtocolRes QuickenBox(Visit visit, BoxAdRewardGetReq request)
    {
        var box = Boxes.Find(visit, request.BoxSeq);
        var isPaid = box is { OpensAt: not null }
            && TryPay(visit, Today(visit).BoxShowing, box.WasQuickened ? 0 : BoxLeft(visit), () =>
        {
            Boxes.Quicken(visit, box, TimeSpan.FromMinutes(visit.Rules.BoxVideoMinutes));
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

    static VideoDay Today(Visit visit)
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
    static (int Rewarded, int Most) HomeGoldToday(Visit visit)
    {
        var (rate, had) = (HomeGold(visit), Today(visit).HomeGold);
        return HomeLeft(visit) is > 0 and var left
            ? (had, had + (left * rate.AdReward))
            : (rate.AdTotalReward, rate.AdTotalReward);
    }

    static SwingvaleTable.AdFreegold HomeGold(Visit visit)
    {
        var rows = visit.Prizes.AdFreegolds.Container;
        return rows.Find(row => row.StadiumId == ParkRules.Farthest(visit)) ?? rows[0];
    }
}
