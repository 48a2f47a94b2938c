using SwingvaleTable;

/// <summary>The day on which a player reached something for the first time.</summary>
sealed record PlayerMilestone(string What, int Day);

/// <summary>A player's progress at the end of a day.</summary>
/// <param name="Levels">The level of the player's best card of each grade, or 0 if there is none.</param>
sealed record PlayerProgressSnapshot(int Day, string Park, double Trophies, double Gold, double Gems, int[] Levels);

/// <summary>Simulates a player's progress day by day, with average results instead of random ones.</summary>
sealed class PlayerProgressSimulation
{
    /// <summary>Number of entry fees that the player keeps in reserve when choosing a ballpark and paying for cards.</summary>
    const int FeesKept = 20;

    static readonly GradeType[] grades =
        [GradeType.Normal, GradeType.Minor, GradeType.Major, GradeType.Allstar, GradeType.Legend];

    readonly TableManager tables;
    readonly LobbyRules rules;
    readonly SimulatedPlayerHabits habits;
    readonly List<BaseballStadium> parks;
    readonly List<SimulatedCard> cards;

    double gold;
    double gems;
    double trophies;

    public PlayerProgressSimulation(TableManager tables, LobbyRules rules, SimulatedPlayerHabits habits)
    {
        (this.tables, this.rules, this.habits) = (tables, rules, habits);
        (gold, gems) = (rules.StartGold, rules.StartGems);
        parks = tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp);
        cards =
        [
            .. tables.BatterBasicTable.Container.Values
                .Where(row => row.Enable).Select(row => NewCard(row.GradeType, row.GetPosition)),
            .. tables.EquipmentBasicTable.Container.Values
                .Where(row => row.Enable).Select(row => NewCard(row.GradeType, row.GetPosition)),
            .. tables.SkillBasicTable.Container.Values
                .Where(row => row.Enable).Select(row => NewCard(row.GradeType, row.GetPosition)),
        ];

        SimulatedCard NewCard(int grade, int place) => new((GradeType)grade, parks.FindIndex(park => park.StadiumId == place));
    }

    public List<PlayerMilestone> Milestones { get; } = [];

    public IEnumerable<PlayerProgressSnapshot> Simulate(int days)
    {
        for (var day = 1; day <= days; day++)
        {
            var open = parks.FindAll(park => park.StadiumOpenTrophy <= trophies);
            open.ForEach(park => Reach($"{park.StadiumResource} opens", day));
            var park = open.FindLast(park => park.EntranceFee * FeesKept <= gold) ?? open[0];
            Play(park);
            foreach (var (type, count) in habits.Boxes())
                Open(type, count, park);
            gems += habits.GemsADay;
            BuyBoxes(park);
            var reserve = open[^1].EntranceFee * FeesKept;
            if (RaiseCards(reserve))
                BuyCards(reserve, park);
            NoteCards(day);
            yield return new(
                day, park.StadiumResource, trophies, gold, gems,
                Array.ConvertAll(grades, grade => Of(grade).Max(card => card.Level)));
        }
    }

    IEnumerable<SimulatedCard> Of(GradeType grade) => cards.Where(card => card.Grade == grade);

    void Play(BaseballStadium park)
    {
        var losses = habits.DuelsADay - habits.WinsADay;
        var limit = parks.Take(parks.IndexOf(park) + 1).Sum(each => each.MaxTrophy);
        gold += habits.WinsADay * park.WinGold - habits.DuelsADay * park.EntranceFee;
        trophies = Math.Max(trophies, Math.Min(limit, trophies + habits.WinsADay * park.WinTrophy - losses * park.DefeatTrophy));
    }

    void Open(RewardBoxType type, double count, BaseballStadium park)
    {
        foreach (var reward in tables.RewardTable.Container.Where(reward => reward.RewardBoxType == (int)type))
        {
            var amount = count * reward.RatioValue * (reward.RewardMin + reward.RewardMax) / 2;
            switch ((Swingvale.ItemType)reward.ItemType)
            {
                case Swingvale.ItemType.Gold:
                    gold += amount * park.WinGold / 100;
                    break;
                case Swingvale.ItemType.Cash:
                    gems += amount;
                    break;
                default:
                    Collect((GradeType)reward.GradeType, amount, parks.IndexOf(park));
                    break;
            }
        }
    }

    /// <summary>Divides new copies equally among a grade's cards. Cards from later ballparks are left out if possible.</summary>
    void Collect(GradeType grade, double amount, int park)
    {
        var farthest = Math.Max(park, Of(grade).Min(card => card.Park));
        var found = Of(grade).Where(card => card.Park <= farthest).ToList();
        found.ForEach(card => card.Copies += amount / found.Count);
    }

    /// <summary>Levels up the cards that have enough copies. Returns whether there was enough gold for all of them.</summary>
    bool RaiseCards(double reserve)
    {
        var enough = true;
        foreach (var grade in grades.Reverse())
        {
            var batter = tables.BatterBasicTable.Container.Values.First(row => row.GradeType == (int)grade).BatterBasicId;
            foreach (var card in Of(grade))
            {
                while (tables.BatterTable.Get(batter, card.Level + 1) is { } next
                    && card.Copies >= Math.Max(1, next.BatterUpgradeCard))
                {
                    if (gold - next.BatterUpgradeGold < reserve)
                    {
                        enough = false;
                        break;
                    }
                    card.Copies -= Math.Max(1, next.BatterUpgradeCard);
                    gold -= next.BatterUpgradeGold;
                    card.Level++;
                }
            }
        }
        return enough;
    }

    void BuyBoxes(BaseballStadium park)
    {
        var box = tables.ShopBasicTable.Get(habits.BoxForGems)!;
        var count = Math.Floor(gems / box.PriceValue);
        gems -= count * box.PriceValue;
        int[] cards =
            [box.AcquisitionNormal, box.AcquisitionMinor, box.AcquisitionMajor, box.AcquisitionAllstar, box.AcquisitionLegend];
        foreach (var (grade, amount) in grades.Zip(cards))
            Collect(grade, count * amount, parks.IndexOf(park));
    }

    /// <summary>Buys single cards from the shop, which offers better cards less often.</summary>
    void BuyCards(double reserve, BaseballStadium park)
    {
        var offers = tables.SingleGoodsBasicTable.Get(park.StadiumId)!.OpenGoodsCount;
        foreach (
            var single in tables.ShopBasicTable.Container.Where(single => single.ProductType == (int)Swingvale.ProductType.Card)
                .Reverse())
        {
            var grade = (GradeType)tables.ShopItemTable.Container.First(item => item.ProductId == single.ProductId).GradeType;
            var share = offers * rules.CardPercent[grade - GradeType.Normal] / 100.0;
            var count = Math.Clamp(Math.Floor((gold - reserve) / single.PriceValue), 0, share * single.BuyLimitCount);
            gold -= count * single.PriceValue;
            Collect(grade, count, parks.IndexOf(park));
        }
    }

    void NoteCards(int day)
    {
        foreach (var grade in grades)
        {
            var highest = tables.CardMaxLevelTable.Get(grade)!.MaxLevel;
            if (Of(grade).Sum(card => card.Copies + card.Level) >= 1)
                Reach($"first {grade} card", day);
            if (Of(grade).All(card => card.Level >= 1))
                Reach($"all {grade} cards", day);
            if (Of(grade).Any(card => card.Level == highest))
                Reach($"a {grade} card at the highest level, {highest}", day);
        }
    }

    void Reach(string what, int day)
    {
        if (Milestones.All(milestone => milestone.What != what))
            Milestones.Add(new(what, day));
    }

    sealed class SimulatedCard(GradeType grade, int park)
    {
        public GradeType Grade => grade;

        /// <summary>The index of the first ballpark whose boxes contain the card.</summary>
        public int Park => park;

        public double Copies { get; set; }

        public int Level { get; set; }
    }
}
