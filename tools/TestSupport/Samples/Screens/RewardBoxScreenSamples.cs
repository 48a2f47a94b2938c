using Engine;
using Swingvale;

static class RewardBoxScreenSamples
{
    const int Ready = 0, Opening = 1, Locked = 2;

    [SampleScreen("Boxes/home page")]
    static void Home()
    {
        Fill(stars: 7, boxesLeft: 2);
        OpenHome();
    }

    [SampleScreen("Boxes/no countdown started")]
    static void AtRest()
    {
        Fill(stars: 7, boxesLeft: 2);
        User.RewardBoxes.RemoveAll(static box => box.SlotNum == Opening);
        OpenHome();
    }

    [SampleScreen("Boxes/star box full")]
    static void Full()
    {
        Fill(stars: 12, boxesLeft: 1);
        OpenHome();
    }

    [SampleScreen("Boxes/no star box left today")]
    static void Spent()
    {
        Fill(stars: 0, boxesLeft: 0);
        OpenHome();
    }

    [SampleScreen("Box/ready to open")]
    static void ShowReady() => Show(Ready);

    [SampleScreen("Box/countdown running")]
    static void ShowOpening() => Show(Opening);

    [SampleScreen("Box/countdown running, video available")]
    static void ShowFilm()
    {
        (User.BoxAdRewardAbleCount, User.BoxAdDecreaseTime) = (1, 30);
        Show(Opening);
    }

    [SampleScreen("Box/locked, countdown of another box")]
    static void ShowBlocked() => Show(Locked);

    [SampleScreen("Box/locked")]
    internal static void ShowLocked()
    {
        Fill(stars: 0, boxesLeft: 2);
        User.RewardBoxes.RemoveAll(box => box.SlotNum != Locked);
        Popup().Setting(User.RewardBoxes[0]);
    }

    /// <summary>Shows the box that every new player gets. It always has the same contents.</summary>
    [SampleScreen("Box/first box of a new player")]
    static void ShowWelcome()
    {
        Fill(stars: 0, boxesLeft: 2);
        User.RewardBoxes.Clear();
        User.RewardBoxes.Add(new(new()
        {
            RewardBoxSeq = 1,
            RewardBasicId = 901,
            StadiumId = Park(0),
            NormalGradeCount = 16,
            MinorGradeCount = 4,
            MajorGradeCount = 1,
            AcquisitionGoldMin = 510,
            AcquisitionGoldMax = 510,
        }));
        Popup().Setting(User.RewardBoxes[0]);
    }

    [SampleScreen("Box/quest box")]
    static void ShowQuestBox() => Popup().Setting(new QuestBoxRewardInfo
    {
        RewardBasicId = 501,
        StadiumId = Park(0),
        NormalGradeCount = 1_200,
        LegendGradeCount = 100,
        BonusLegendGradeCount = 10,
        AllStarGradeCount = 300,
        AcquisitionGoldMin = 4_000,
        AcquisitionGoldMax = 9_000,
    });

    [SampleScreen("Box/shop box at a reduced price")]
    static void ShowSale() => Popup().Setting(new ProductData(new()
    {
        ProductId = 301,
        ProductName = TextOf(SysMessageType.Box_GoldBox),
        ProductResource = "Thu_Box_Gold",
        ProductType = ProductType.Chest,
        StadiumId = Park(0),
        PriceType = PriceType.Jewel,
        PriceBasicValue = 1_200,
        PriceValue = 1_080,
        PriceDiscountRatio = 10,
        PreviousNationalRank = 2,
        AcquisitionNormal = 40,
        AcquisitionMajor = 12,
        AcquisitionAllStar = 3,
        ProbabilityType = ProbabilityType.Guarantee,
    }));

    internal static void OpenHome()
    {
        ShopScreenSamples.Fill(); // provides the packages on sale that the home page shows
        LobbyScreenSamples.FillHome();
        SampleLobbyPages.Open(LobbyPage.Home);
    }

    static void Show(int slot)
    {
        Fill(stars: 0, boxesLeft: 2);
        Popup().Setting(User.RewardBoxes[slot]);
    }

    static RewardBoxInfoPopupUI Popup() =>
        UIManager.Instance.Create<RewardBoxInfoPopupUI>(UIPanelName.Popup, RewardBoxInfoPopupUI.Path)!;

    internal static void Fill(int stars, int boxesLeft)
    {
        var user = User;
        user.RewardBoxes.AddRange(
        [
            Box(Ready, 401, isLocked: false, TimeSpan.Zero),
            Box(Opening, 501, isLocked: false, TimeSpan.FromMinutes(112)),
            Box(Locked, 601, isLocked: true, TimeSpan.Zero),
        ]);
        (user.WinBoxRemainCount, user.WinBoxStarCount) = (boxesLeft, stars);
        user.WinBoxRemainTime.Time = TimeSpan.FromHours(7);
        user.StarAni.Reset();
    }

    static UserRewardBox Box(int slot, int basicId, bool isLocked, TimeSpan left) => new(new()
    {
        RewardBoxSeq = slot + 1,
        SlotIndex = slot,
        RewardBasicId = basicId,
        IsLocked = isLocked,
        RemainTime = left,
        StadiumId = Park(slot),
        NormalGradeCount = 13,
        MinorGradeCount = 3,
        MajorGradeCount = slot,
        AllStarGradeCount = slot / 2,
        BonusAllStarGradeCount = slot / 2,
        AcquisitionGoldMin = 35,
        AcquisitionGoldMax = 50,
    });

    static int Park(int number) => Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[number].StadiumId;
}
