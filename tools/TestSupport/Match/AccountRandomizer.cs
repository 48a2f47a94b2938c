/*
 * Rewrites an account in one store change so that the next duel meets edge cases. Apply draws
 * everything from the given Random, so the order of the draws is part of what a seed reproduces.
 * Trophies decide which ballparks the account has, and gold is set around an entry fee.
 */
using Server;
using SwingvaleTable;

/// <summary>Changes a player's account at random before duels, to test cases such as full box slots.</summary>
static class AccountRandomizer
{
    /// <summary>About as many trophies as a single victory brings.</summary>
    const int SomeTrophies = 32;

    public static void Apply(OnlinePlayer player, Random random)
    {
        player.Change(account =>
        {
            var parks = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp);
            SetTrophies(account, parks[..random.Next(1, parks.Count + 1)], random);
            // This picks from all the parks, so the fee may belong to one that the account hasn't
            // opened.
            SetGold(account, parks[random.Next(parks.Count)], random);
            account.Boxes.Held.Clear();
            // Draws from zero boxes up to every slot filled, because the upper bound of Next is
            // exclusive.
            for (var boxes = random.Next(RewardBoxInventory.Slots + 1); boxes > 0; boxes--)
                RewardBoxService.Add(new(player.Servers.Services, account), parks[0].RewardBasicId1, parks[0].StadiumId);
            account.Profile.Streak = random.Next(4);
            account.Boxes.WinBox.Stars = random.Next(DuelWinBoxLimits.StarsPerBox + 1);
            account.League.Grade = (Swingvale.LeagueGrade)random.Next(
                (int)Swingvale.LeagueGrade.Rookie, (int)Swingvale.LeagueGrade.World3 + 1);
            // Without any balls this gives 0, which the next check skips.
            account.Collection.Ball = account.Collection.Balls.Keys.OrderBy(_ => random.Next()).FirstOrDefault();
            if (account.Collection.Ball > 0)
                account.Collection.Balls[account.Collection.Ball] = random.Next(1, 6); // few enough to run out during the match
        });
    }

    /// <summary>Sets trophies near a limit, such as the maximum of a ballpark or the number that opens the next one.</summary>
    static void SetTrophies(Account account, List<BaseballStadium> parks, Random random)
    {
        var (all, own) = (Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp), account.Parks.Trophies);
        foreach (var park in all)
            own.Remove(park.StadiumId);
        // One time in three the park gets 0 to 31 trophies, otherwise its maximum or up to 31
        // fewer.
        foreach (var park in parks)
            own[park.StadiumId] = random.Next(3) == 0 ? random.Next(SomeTrophies) : park.MaxTrophy - random.Next(SomeTrophies);
        if (parks.Count == all.Count)
            return;
        var (last, next) = (parks[^1], all[parks.Count]);
        // Cleared first, so that the total read next leaves this park out. If the next park opens
        // at 400 and the others hold 300, a draw of 10 gives 90 here, ending 10 short.
        own[last.StadiumId] = 0;
        own[last.StadiumId] = Math.Clamp(
            next.StadiumOpenTrophy - account.Parks.AllTrophies - random.Next(1, SomeTrophies), 0, last.MaxTrophy);
        if (account.Parks.AllTrophies >= next.StadiumOpenTrophy)
            own[next.StadiumId] = 0;
    }

    static void SetGold(Account account, BaseballStadium park, Random random)
    {
        account.Wallet.Pay(WalletChangeReason.Mail, gold: account.Wallet.AllGold);
        // A fee of 100 gives between 99 and 301, so one coin can decide whether the duel is
        // affordable.
        var gold = park.EntranceFee * random.Next(1, 4) + random.Next(-1, 2);
        account.Wallet.Earn(WalletChangeReason.Mail, gold: random.Next(4) == 0 ? 0 : gold);
        account.Wallet.AddBought(WalletChangeReason.Mail, gold: random.Next(3) == 0 ? random.Next(100) : 0);
    }
}
