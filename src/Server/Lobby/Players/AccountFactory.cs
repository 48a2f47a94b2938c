/*
 * Builds a new account in memory: money, first ballparks, a batter with equipment and picture, and
 * a welcome box. The RequestContext wraps the unfinished account, so the services called with it
 * read and change that same object.
 */
using Swingvale;

namespace Server;

/// <summary>Creates new accounts, with everything that players start with.</summary>
static class AccountFactory
{
    public static Account Make(LobbyServices services, long suid)
    {
        var account = new Account { Suid = suid, Created = services.Clock.GetUtcNow() };
        var context = new RequestContext(services, account);
        account.Profile.Country = services.Country;
        account.Wallet.Earn(WalletChangeReason.Start, context.Rules.StartGold, context.Rules.StartGems);
        // With 0 trophies, this opens the enabled duel ballparks that require 0. It must precede
        // GetLastParkId below, which would otherwise return 0.
        ParkProgression.UnlockParks(context);

        var batter = GetStarterBatter(services.Tables);
        account.Collection.Cards.Add(new() { Type = CardType.Batter, Id = batter, Level = 1, Count = 1 });
        account.Collection.Batter = batter;
        StarterEquipment.Give(services.Tables, account.Collection);
        account.Profile.PicId = services.Tables.ProfilePicTable.GetForBatter(batter)!.PicId;

        // In the tutorial, the player opens this box at once, so it has no countdown.
        var welcome = RewardBoxService.GetBoxId(context, RewardBoxType.Start_Box, RewardBoxOccasion.General);
        RewardBoxService.Add(context, welcome, ParkProgression.GetLastParkId(context))!.OpensAt = context.Now;
        return account;
    }

    /// <summary>
    /// The order of the table decides between several matches. First throws if no enabled batter of
    /// Normal grade exists.
    /// </summary>
    public static int GetStarterBatter(TableManager tables) => tables.BatterBasicTable.Container.Values
        .First(card => card is { Enable: true, GradeType: (int)GradeType.Normal })!.BatterBasicId;
}
