using Server;
using Swingvale;
using Tamrik;

/// <summary>Everything about a simulated player that persists between two sessions, such as files and habits.</summary>
sealed class MonkeyPlayer
{
    readonly Action<string, string> find;

    /// <param name="find">Receives a short description and the details of each problem.</param>
    public MonkeyPlayer(int seed, string folder, Action<string, string> find)
    {
        (this.find, Random) = (find, new(seed));
        Accounts = Path.Combine(folder, "accounts.db");
        Settings = Path.Combine(folder, "settings.txt");
        Disk = new(Settings, Settings + ".2");
        Favourite = GameModeOption.All[seed % GameModeOption.All.Count];
    }

    public Random Random { get; }

    public string Accounts { get; }

    public string Settings { get; }

    public SimulatedDisk Disk { get; }

    public GameModeOption Favourite { get; }

    public Dictionary<string, int> Pressed { get; } = [];

    public void Find(string what, string details) => find(what, details);

    /// <summary>Gives a player random progress, because a new player would only see a small part of the game.</summary>
    public void GiveProgress(OnlinePlayer game)
    {
        var isExperienced = Random.Next(2) == 0;
        game.Servers.Store.Change(User.Suid, account =>
        {
            account.Wallet.Earn(WalletChangeReason.Start, gold: Random.Next(100_000), cash: Random.Next(3_000));
            if (isExperienced)
                GiveAlmostAll(account);
        });
        for (var duels = isExperienced ? 10 : Random.Next(40); duels > 0; duels--)
            game.Servers.WinDuel();
    }

    void GiveAlmostAll(Server.Account account)
    {
        var tables = Tables;
        account.Wallet.Earn(WalletChangeReason.Start, gold: Random.Next(1_000_000), cash: Random.Next(30_000));
        account.Customer.Cents = Random.Next(20_000);
        foreach (var park in tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp))
            account.Parks.Trophies[park.StadiumId] = park.MaxTrophy;
        Give(CardType.Batter, tables.BatterBasicTable.Container);
        Give(CardType.Equipment, tables.EquipmentBasicTable.Container);
        Give(CardType.Skill, tables.SkillBasicTable.Container);
        foreach (var ball in tables.ConsumableBallBasicTable.Container.Keys)
            account.Collection.Balls[ball] = Random.Next(30);

        void Give<T>(CardType type, IReadOnlyDictionary<int, T> rows)
        {
            foreach (var id in rows.Keys.Where(id => account.Collection.Find(type, id) is null && Random.Next(10) > 0))
            {
                var count = Math.Min(Random.Next(1, 20), CardLevelCalculator.GetCardsToMaxLevel(tables, type, id, 1));
                account.Collection.Cards.Add(new() { Type = type, Id = id, Level = 1, Count = count });
            }
        }
    }
}
