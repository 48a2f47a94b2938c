using Server;
using Swingvale;

/// <summary>Gives players batters and equipment that would take months to collect.</summary>
public static class RandomEquipmentExtensions
{
    extension(OnlinePlayer player)
    {
        /// <summary>Gives the player gold and all batters, and chooses a batter, equipment and other items at random.</summary>
        public void EquipAtRandom(Random random) => player.Change(account =>
        {
            var (tables, own) = (Tables, account.Collection);
            foreach (var id in BattersOf(grade: null).Where(id => own.Find(CardType.Batter, id) is null))
                own.Cards.Add(new() { Type = CardType.Batter, Id = id, Level = 1, Count = 1 });
            own.Batter = Own(own, CardType.Batter, Draw(BattersOf(grade: null)), random.Next(1, 13));
            var outfit = own.GetOrAddOutfit(own.Batter);
            for (var place = 0; place < BatterLoadout.Places; place++)
            {
                outfit.Equipments[place] = Own(
                    own, CardType.Equipment, Draw(GearOf((EquipType)(place + 1), grade: null)), random.Next(1, 13));
                outfit.Skills[place] = Own(own, CardType.Skill, Draw(tables.SkillBasicTable.Container.Values
                    .Where(row => row is { Enable: true } && !outfit.Skills.Contains(row.SkillBasicId))
                    .Select(static row => row!.SkillBasicId)), random.Next(1, 13));
            }
            foreach (var ball in tables.ConsumableBallBasicTable.Container.Keys)
                own.Balls[ball] = random.Next(6);
            own.Ball = Draw(own.Balls.Where(static ball => ball.Value > 0).Select(static ball => ball.Key).Append(0));
            foreach (var park in tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp).Take(random.Next(1, 6)))
                account.Parks.Trophies[park.StadiumId] = random.Next(park.MaxTrophy);
            account.Wallet.Earn(WalletChangeReason.Mail, gold: 100_000);

            int Draw(IEnumerable<int> ids) => ids.ToArray() is { Length: > 0 } all ? all[random.Next(all.Length)] : 0;
        });

        /// <summary>Gives the player most cards at random levels, some balls, and much gold and many gems.</summary>
        public void Collect(Random random) => player.Change(account =>
        {
            var own = account.Collection;
            foreach (var card in User.AllCards)
            {
                if (card.Lock && random.Next(4) == 0)
                    continue;
                var level = random.Next(1, card.GetMaxLevel() + 1);
                var copies = random.Next(
                    LeastCopies(level), 1 + CardLevelCalculator.GetCardsToMaxLevel(Tables, card.CardType, card.BasicId, level));
                Put(own, card.CardType, card.BasicId, level, copies);
            }
            foreach (var ball in User.BallItems)
                own.Balls[ball.Id] = random.Next(30);
            account.Wallet.Earn(WalletChangeReason.Mail, gold: 300_000, cash: 5_000);
        });

        /// <summary>Gives the player a batter and equipment of a grade and the given skills, all at the highest level.</summary>
        public void Equip(GradeType grade, params int[] skills) => player.Change(account =>
        {
            const int highest = 99;
            var own = account.Collection;
            own.Batter = Own(own, CardType.Batter, BattersOf(grade).Last(), highest);
            var outfit = own.GetOrAddOutfit(own.Batter);
            for (var place = 0; place < BatterLoadout.Places; place++)
            {
                outfit.Equipments[place] =
                    Own(own, CardType.Equipment, GearOf((EquipType)(place + 1), grade).LastOrDefault(), highest);
                outfit.Skills[place] = place < skills.Length ? Own(own, CardType.Skill, skills[place], highest) : 0;
            }
        });

        /// <summary>Records the grades of the player's batter and equipment, and the skills.</summary>
        public void RecordEquipment(MatchStatistics record)
        {
            var own = player.Servers.Store.Find(User.Suid)!.Collection;
            var outfit = own.GetOutfit(own.Batter);
            record.Skills = outfit.Skills;
            record.EquipmentGrades = new Dictionary<string, GradeType>
            {
                ["Batter"] = CardInfo.Of(Tables, CardType.Batter, own.Batter).Grade,
                ["Bat"] = GradeOf(EquipType.Bat),
                ["Hat"] = GradeOf(EquipType.Hat),
                ["Goggles"] = GradeOf(EquipType.Goggles),
            };

            GradeType GradeOf(EquipType place) => CardInfo.Of(Tables, CardType.Equipment, outfit.Gear(place)).Grade;
        }

        /// <summary>Opens all ballparks for duels, each with half of its maximum trophies, and gives the player gold.</summary>
        public void OpenParks() => player.Change(static account =>
        {
            foreach (var park in Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp))
                account.Parks.Trophies[park.StadiumId] = park.MaxTrophy / 2;
            account.Wallet.Earn(WalletChangeReason.Mail, gold: 100_000);
        });
    }

    static IEnumerable<int> BattersOf(GradeType? grade) => Tables.BatterBasicTable.Container.Values
        .Where(row => row is { Enable: true, GradeType: not 0 } && (grade is null || row.GradeType == (int)grade))
        .Select(static row => row!.BatterBasicId);

    static IEnumerable<int> GearOf(EquipType place, GradeType? grade) => Tables.EquipmentBasicTable.Container.Values
        .Where(row => row is { Enable: true, GradeType: not 0 } && row.EquipType == (int)place
            && (grade is null || row.GradeType == (int)grade))
        .Select(static row => row!.EquipBasicId);

    /// <summary>Gives the player a card at a level, or at the highest lower level that exists.</summary>
    static int Own(CardCollection own, CardType type, int id, int level)
    {
        while (level > 1 && !HasLevel(type, id, level))
            level--;
        Put(own, type, id, level, LeastCopies(level));
        return id;
    }

    /// <summary>Returns the lowest number of copies that a player with this card can have. Above level 1, it is 0.</summary>
    static int LeastCopies(int level) => level == 1 ? 1 : 0;

    static void Put(CardCollection own, CardType type, int id, int level, int copies)
    {
        own.Cards.RemoveAll(card => card.Type == type && card.Id == id);
        own.Cards.Add(new() { Type = type, Id = id, Level = level, Count = copies });
    }

    static bool HasLevel(CardType type, int id, int level) => type switch
    {
        CardType.Batter => Tables.BatterTable.Get(id, level) is not null,
        CardType.Equipment => Tables.EquipmentTable.Get(id, level) is not null,
        _ => Tables.SkillTable.Get(id, level) is not null,
    };
}
