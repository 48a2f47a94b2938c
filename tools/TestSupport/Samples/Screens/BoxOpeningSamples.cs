using Engine;
using Swingvale;

/// <summary>Samples of reward boxes being opened, with cards of each grade and all other items.</summary>
static class BoxOpeningSamples
{
    const int SkillCount = 60;

    [SampleScreen("Box opening/closed box")]
    static void Closed() =>
        Open(BoxOrCardPack.Box(RewardBoxType.Gold_Box, 1), clicks: 0, Card(ItemKind.Skill, GradeType.Minor, 4), Gold());

    [SampleScreen("Box opening/one item of each kind")]
    static void Everything()
    {
        SampleUserData.CreateNewPlayer();
        Open(
            BoxOrCardPack.Box(RewardBoxType.Epic_Box, 1), clicks: 0,
            [
                Gold(), Gems(), Balls(),
                .. Enumerable.Range(1, 5).Select(static grade => Card(ItemKind.Skill, (GradeType)grade, 1)),
            ]);
    }

    [SampleScreen("Box opening/closed card pack")]
    static void ClosedPack() => Open(BoxOrCardPack.CardPack, clicks: 0, Card(ItemKind.Skill, GradeType.Minor, 4));

    [SampleScreen("Box opening/open card pack")]
    static void OpenPack() => Open(
        BoxOrCardPack.CardPack, clicks: 2,
        Card(ItemKind.Batter, GradeType.Normal, 7), Card(ItemKind.Skill, GradeType.Minor, 4));

    [SampleScreen("Box opening/normal card")]
    static void Normal() => OpenGrade(GradeType.Normal);

    [SampleScreen("Box opening/minor card")]
    static void Minor() => OpenGrade(GradeType.Minor);

    [SampleScreen("Box opening/major card")]
    static void Major() => OpenGrade(GradeType.Major);

    [SampleScreen("Box opening/allstar card", Duration = 6)]
    static void Allstar() => OpenGrade(GradeType.Allstar);

    [SampleScreen("Box opening/legend card", Duration = 6)]
    static void Legend() => OpenGrade(GradeType.Legend);

    [SampleScreen("Box opening/gold", Duration = 2)]
    static void OpenGold() => Open(BoxOrCardPack.Box(RewardBoxType.Gold_Box, 1), clicks: 2, Gold());

    [SampleScreen("Box opening/gems", Duration = 2)]
    static void OpenGems() => Open(BoxOrCardPack.Box(RewardBoxType.Gold_Box, 1), clicks: 2, Gems());

    [SampleScreen("Box opening/balls", Duration = 2)]
    static void OpenBalls() => Open(BoxOrCardPack.Box(RewardBoxType.Gold_Box, 1), clicks: 2, Balls());

    [SampleScreen("Box opening/surplus cards exchanged for gold")]
    static void Surplus()
    {
        SampleUserData.CreateCompletePlayer();
        ItemData[] items =
        [
            Gold(), Gems(), Balls(),
            .. Enumerable.Range(1, 5).Select(grade => Card(ItemKind.Batter, (GradeType)grade, 1)),
            Card(ItemKind.Skill, GradeType.Normal, SkillCount),
        ];
        Open(BoxOrCardPack.Box(RewardBoxType.Epic_Box, 1), clicks: 1 + items.Length * 2, [.. items]);
    }

    [SampleScreen("Box opening/summary, many items")]
    static void AllOfMuch()
    {
        SampleUserData.CreateTypicalPlayer();
        ShowAll(
            Card(ItemKind.Batter, GradeType.Legend, 1), Card(ItemKind.Equipment, GradeType.Allstar, 80),
            Card(ItemKind.Skill, GradeType.Allstar, 80), Card(ItemKind.Batter, GradeType.Minor, 140),
            Card(ItemKind.Equipment, GradeType.Minor, 3), Card(ItemKind.Skill, GradeType.Major, 12),
            Card(ItemKind.Batter, GradeType.Normal, 999), Card(ItemKind.Equipment, GradeType.Normal, 50), Balls(),
            new() { ItemType = ItemKind.Cash, Count = 999_999 }, new() { ItemType = ItemKind.Gold, Count = 9_999_999 });
    }

    [SampleScreen("Box opening/summary, two items")]
    static void AllOfLittle() => ShowAll(Card(ItemKind.Skill, GradeType.Minor, 40), Gold());

    [SampleScreen("Box opening/summary, no cards")]
    static void AllMoney() => ShowAll(Balls(), Gems(), Gold());

    static void ShowAll(params ItemData[] items) =>
        Open(BoxOrCardPack.Box(RewardBoxType.Epic_Box, 1), clicks: 2 + items.Length * 2, [.. items]);

    static void OpenGrade(GradeType grade)
    {
        SampleUserData.CreateNewPlayer();
        Open(
            BoxOrCardPack.Box(RewardBoxType.Gold_Box, 1), clicks: 2, Card(ItemKind.Batter, grade, 1),
            Card(ItemKind.Equipment, grade, 8));
    }

    static void Open(BoxOrCardPack container, int clicks, params List<ItemData> items)
    {
        RewardRevealScreen.Open(User.OpenRewardBox(items), container);
        for (var i = 0; i < clicks; i++)
            UIManager.Instance.GetPopupComponent<BoxOpenEffectUI>()!.OnTabToOpen();
    }

    static ItemData Gold() => new() { ItemType = ItemKind.Gold, Count = 1200 };

    static ItemData Gems() => new() { ItemType = ItemKind.Cash, Count = 15 };

    static ItemData Balls() => new()
    {
        ItemType = ItemKind.Ball,
        BesBasicId = Tables.ConsumableBallBasicTable.Container.Keys.Last(),
        Count = 24,
    };

    static ItemData Card(ItemKind kind, GradeType grade, int count) => new()
    {
        ItemType = kind,
        Count = count,
        IsBonus = count > 1,
        BesBasicId = IdsOf(kind).First(id => CardInfo.Of(Tables, (CardType)kind, id).Grade == grade),
    };

    static IEnumerable<int> IdsOf(ItemKind kind) => kind switch
    {
        ItemKind.Batter => Tables.BatterBasicTable.Container.Keys,
        ItemKind.Equipment => Tables.EquipmentBasicTable.Container.Keys,
        _ => Tables.SkillBasicTable.Container.Keys,
    };
}
