using Engine;
using Swingvale;

/// <summary>Samples of reward boxes being opened, with cards of each grade and all other items.</summary>
static class OpeningSamples
{
    const int SkillCount = 60;

    [Sample("Opening/box")]
    static void Closed() =>
        Open(RewardContainer.Box(RewardBoxType.Gold_Box, 1), clicks: 0, Card(ItemKind.Skill, GradeType.Minor, 4), Gold());

    [Sample("Opening/one of everything")]
    static void Everything()
    {
        SamplePlayer.Nothing();
        Open(
            RewardContainer.Box(RewardBoxType.Epic_Box, 1), clicks: 0,
            [
                Gold(), Gems(), Balls(),
                .. Enumerable.Range(1, 5).Select(static grade => Card(ItemKind.Skill, (GradeType)grade, 1)),
            ]);
    }

    [Sample("Opening/pack")]
    static void ClosedPack() => Open(RewardContainer.CardPack, clicks: 0, Card(ItemKind.Skill, GradeType.Minor, 4));

    [Sample("Opening/pack torn open")]
    static void OpenPack() => Open(
        RewardContainer.CardPack, clicks: 2,
        Card(ItemKind.Batter, GradeType.Normal, 7), Card(ItemKind.Skill, GradeType.Minor, 4));

    [Sample("Opening/normal")]
    static void Normal() => OpenGrade(GradeType.Normal);

    [Sample("Opening/minor")]
    static void Minor() => OpenGrade(GradeType.Minor);

    [Sample("Opening/major")]
    static void Major() => OpenGrade(GradeType.Major);

    [Sample("Opening/allstar", Rest = 6)]
    static void Allstar() => OpenGrade(GradeType.Allstar);

    [Sample("Opening/legend", Rest = 6)]
    static void Legend() => OpenGrade(GradeType.Legend);

    [Sample("Opening/gold", Rest = 2)]
    static void OpenGold() => Open(RewardContainer.Box(RewardBoxType.Gold_Box, 1), clicks: 2, Gold());

    [Sample("Opening/gems", Rest = 2)]
    static void OpenGems() => Open(RewardContainer.Box(RewardBoxType.Gold_Box, 1), clicks: 2, Gems());

    [Sample("Opening/balls", Rest = 2)]
    static void OpenBalls() => Open(RewardContainer.Box(RewardBoxType.Gold_Box, 1), clicks: 2, Balls());

    /// <summary>The last item is a card that is already at its highest level, so it turns into gold.</summary>
    [Sample("Opening/surplus")]
    static void Surplus()
    {
        SamplePlayer.Everything();
        ItemData[] items =
        [
            Gold(), Gems(), Balls(),
            .. Enumerable.Range(1, 5).Select(grade => Card(ItemKind.Batter, (GradeType)grade, 1)),
            Card(ItemKind.Skill, GradeType.Normal, SkillCount),
        ];
        Open(RewardContainer.Box(RewardBoxType.Epic_Box, 1), clicks: 1 + items.Length * 2, [.. items]);
    }

    /// <summary>The summary at the end, here with many items. The next samples have few items, and no cards.</summary>
    [Sample("Opening/all of much")]
    static void AllOfMuch()
    {
        SamplePlayer.Some();
        ShowAll(
            Card(ItemKind.Batter, GradeType.Legend, 1), Card(ItemKind.Equipment, GradeType.Allstar, 80),
            Card(ItemKind.Skill, GradeType.Allstar, 80), Card(ItemKind.Batter, GradeType.Minor, 140),
            Card(ItemKind.Equipment, GradeType.Minor, 3), Card(ItemKind.Skill, GradeType.Major, 12),
            Card(ItemKind.Batter, GradeType.Normal, 999), Card(ItemKind.Equipment, GradeType.Normal, 50), Balls(),
            new() { ItemType = ItemKind.Cash, Count = 999_999 }, new() { ItemType = ItemKind.Gold, Count = 9_999_999 });
    }

    [Sample("Opening/all of little")]
    static void AllOfLittle() => ShowAll(Card(ItemKind.Skill, GradeType.Minor, 40), Gold());

    [Sample("Opening/all without a card")]
    static void AllMoney() => ShowAll(Balls(), Gems(), Gold());

    static void ShowAll(params ItemData[] items) =>
        Open(RewardContainer.Box(RewardBoxType.Epic_Box, 1), clicks: 2 + items.Length * 2, [.. items]);

    static void OpenGrade(GradeType grade)
    {
        SamplePlayer.Nothing();
        Open(
            RewardContainer.Box(RewardBoxType.Gold_Box, 1), clicks: 2, Card(ItemKind.Batter, grade, 1),
            Card(ItemKind.Equipment, grade, 8));
    }

    static void Open(RewardContainer container, int clicks, params List<ItemData> items)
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
