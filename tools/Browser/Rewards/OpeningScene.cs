using Engine;
using Swingvale;
using ItemKind = Swingvale.ItemType;

/// <summary>
/// A reward being opened without a server: what it comes out of ("Box_Gold" or "CardPack"), the first thing's grade, and
/// how often the player has clicked.
/// </summary>
static class OpeningScene
{
    const int GoldBoxName = 252;

    [Scene("Browser/Opening/{box}_{grade}_{clicks}")]
    static SceneObject Build(string box, string grade, string clicks)
    {
        var user = UserData.Instance;
        user.InitUserCardData();
        user.SetGold(free: 128_450, charge: 0);
        SwingvaleWebClient.Instance.RequestAble = false; // nobody is there to answer
        var root = new SceneObject("Opening");
        root.Attach(new Opening { Box = box, Grade = Enum.Parse<GradeType>(grade), Clicks = int.Parse(clicks) });
        return root;
    }

    sealed class Opening : Component
    {
        const float FirstClick = 1.5f, BetweenClicks = 0.2f;

        public required string Box { get; init; }
        public required GradeType Grade { get; init; }
        public required int Clicks { get; init; }

        protected override void OnStarted()
        {
            List<ItemData> items = [Card(ItemKind.Batter, 1), new() { ItemType = ItemKind.Gold, Count = 1200 }, Card(ItemKind.Equipment, 8)];
            items.Add(new() { ItemType = ItemKind.Cash, Count = 15 });
            items.Add(new() { ItemType = ItemKind.Ball, BesBasicId = TableManager.Instance.ConsumableBallBasicTable.Container.Keys.Last(), Count = 24 });
            items.AddRange(Enumerable.Range(0, 4).Select(i => Card(ItemKind.Skill, 40 * i + 3)));
            var wrap = Box == "CardPack" ? RewardWrap.CardPack : new RewardWrap("Box_" + Box, GoldBoxName);
            RewardShow.Open(UserData.Instance.OpenRewardBox(items), wrap);
            StartRoutine(Click());
        }

        ItemData Card(ItemKind type, int count) => new()
        {
            ItemType = type,
            Count = count,
            BesBasicId = IdsOf(type).First(id => CardFace.Of(TableManager.Instance, (CardType)type, id).Grade == Grade),
        };

        static IEnumerable<int> IdsOf(ItemKind type) => type switch
        {
            ItemKind.Batter => TableManager.Instance.BatterBasicTable.Container.Keys,
            ItemKind.Equipment => TableManager.Instance.EquipmentBasicTable.Container.Keys,
            _ => TableManager.Instance.SkillBasicTable.Container.Keys,
        };

        IEnumerator<Wait> Click()
        {
            yield return Wait.Seconds(FirstClick);
            for (var i = 0; i < Clicks; i++)
            {
                App.Scenes.Get<BoxOpenEffectUI>()?.OnTabToOpen();
                yield return Wait.Seconds(BetweenClicks);
            }
        }
    }
}
