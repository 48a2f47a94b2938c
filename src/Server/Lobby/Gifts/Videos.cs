using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>How many videos a player has watched for rewards today.</summary>
sealed class VideoDay
{
    public DateTime Day { get; set; }

    public int Home { get; set; }

    public int Shop { get; set; }

    public int Box { get; set; }
}

/// <summary>Rewards for watched videos. All counts begin anew with the day.</summary>
static class Videos
{
    public static void Register(Routes routes)
    {
        routes.On<HomeAdAbleCheckReq>((visit, _) =>
            new HomeAdAbleCheckRes { HomeAdRewardAbleCount = HomeLeft(visit), HomeAdRemainTime = visit.UntilTomorrow });
        routes.On<ShopAdAbleCheckReq>((visit, _) =>
            new ShopAdAbleCheckRes { ShopAdRewardAbleCount = ShopLeft(visit), ShopAdRemainTime = visit.UntilTomorrow });
        routes.On<BoxAdAbleCheckReq>((visit, _) =>
            new BoxAdAbleCheckRes { BoxAdRewardAbleCount = BoxLeft(visit), BoxAdRemainTime = visit.UntilTomorrow });
        routes.On<HomeAdRewardGetReq>(RewardHome);
        routes.On<ShopAdRewardGetReq>(RewardShop);
        routes.On<BoxAdRewardGetReq>(QuickenBox);
    }

    public static void Describe(Visit visit, UserDataLoadRes answer)
    {
        var gold = HomeGold(visit);
        answer.HomeAdRewardAbleCount = HomeLeft(visit);
        answer.HomeAdRemainTime = answer.ShopAdRemainTime = answer.BoxAdRemainTime = visit.UntilTomorrow;
        answer.HomeAdStadiumId = ParkRules.Farthest(visit);
        answer.HomeAdRewardedGold = Today(visit).Home * gold.AdReward;
        answer.HomeAdMaxGold = gold.AdTotalReward;
        answer.ShopAdRewardAbleCount = ShopLeft(visit);
        answer.BoxAdRewardAbleCount = BoxLeft(visit);
        answer.BoxAdDecreaseMinute = visit.Rules.BoxVideoMinutes;
    }

    public static int HomeLeft(Visit visit) => HomeGold(visit).AdCount - Today(visit).Home;

    public static int ShopLeft(Visit visit) => visit.Rules.ShopVideos - Today(visit).Shop;

    public static int BoxLeft(Visit visit) => visit.Rules.BoxVideos - Today(visit).Box;

    static ProtocolRes RewardHome(Visit visit, HomeAdRewardGetReq request)
    {
        if (HomeLeft(visit) < 1)
            return Routes.Refuse(Result.HomeAdRewardFailed);
        var gold = HomeGold(visit);
        visit.Wallet.Earn(Reason.Video, gold: gold.AdReward);
        Today(visit).Home++;
        return new HomeAdRewardGetRes
        {
            HomeAdRewardAbleCount = HomeLeft(visit),
            HomeAdRemainTime = visit.UntilTomorrow,
            TotalFreeGold = visit.Wallet.FreeGold,
            TotalFreeCash = visit.Wallet.FreeCash,
            StadiumId = ParkRules.Farthest(visit),
            RewardedGold = Today(visit).Home * gold.AdReward,
            MaxGold = gold.AdTotalReward,
        };
    }

    static ProtocolRes RewardShop(Visit visit, ShopAdRewardGetReq request)
    {
        if (ShopLeft(visit) < 1)
            return Routes.Refuse(Result.ShopAdRewardFailed);
        visit.Wallet.Earn(Reason.Video, cash: visit.Rules.ShopVideoGems);
        Today(visit).Shop++;
        return new ShopAdRewardGetRes
        {
            ShopAdRewardAbleCount = ShopLeft(visit),
            ShopAdRemainTime = visit.UntilTomorrow,
            TotalFreeGold = visit.Wallet.FreeGold,
            TotalFreeCash = visit.Wallet.FreeCash,
        };
    }

    static ProtocolRes QuickenBox(Visit visit, BoxAdRewardGetReq request)
    {
        var box = visit.Account.Boxes.Held.Find(box => box.Seq == request.BoxSeq);
        if (BoxLeft(visit) < 1 || box is not { OpensAt: { } opensAt, WasQuickened: false } || opensAt <= visit.Now)
            return Routes.Refuse(Result.BoxAdRewardFailed);
        box.OpensAt = opensAt.AddMinutes(-visit.Rules.BoxVideoMinutes);
        box.WasQuickened = true;
        Today(visit).Box++;
        return new BoxAdRewardGetRes
        {
            BoxAdRewardAbleCount = BoxLeft(visit),
            BoxAdRemainTime = visit.UntilTomorrow,
            BoxRemainTime = Boxes.Wait(visit, box),
        };
    }

    static VideoDay Today(Visit visit)
    {
        var day = visit.Account.Videos;
        if (day.Day != visit.Today)
            (day.Day, day.Home, day.Shop, day.Box) = (visit.Today, 0, 0, 0);
        return day;
    }

    static SwingvaleTable.AdFreegold HomeGold(Visit visit)
    {
        var rows = visit.Prizes.AdFreegolds.Container;
        return rows.Find(row => row.StadiumId == ParkRules.Farthest(visit)) ?? rows[0];
    }
}
