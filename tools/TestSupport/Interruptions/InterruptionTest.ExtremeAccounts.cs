/*
 * Tests the lobby with an account in which one property has been emptied or filled up. InDuelWith
 * enters the lobby and has Give edit the account inside Player.Change. It then returns to the
 * lobby, records the differences that the page comparison finds as faults, and finally presses the
 * start button of a duel. Give contains the amounts and the rules that keep the edited account
 * consistent.
 */
using Server;
using Swingvale;
using SwingvaleGame;

public sealed partial class InterruptionTest
{
    /// <summary>
    /// Friends has no case of its own in Give and is handled by the default branch, so a new value
    /// without a case would change the friends instead.
    /// </summary>
    public enum PlayerProperty { Gold, Gems, Levels, SpareCards, Balls, Trophies, League, Streak, Quests, ToyMoney, Friends }

    public enum PropertyAmount { None, Maximum }

    /// <summary>Gives the player none or very much of something, such as gold, checks all pages and starts a duel.</summary>
    [SetupStep]
    void InDuelWith(PropertyAmount extent, PlayerProperty thing)
    {
        EnterLobbyWithProgress();
        Player.Change(account => Give(account, thing, extent == PropertyAmount.Maximum));
        ReturnToLobby($"{extent} {thing}");
        foreach (var difference in OutdatedLobbyPageFinder.FindDifferences(Player))
            AddFault(difference);
        // The start button belongs to the home page, so that page must be open before the button
        // is pressed.
        GoTo(LobbyPage.Home);
        Press(static () => Lobby?.Home?.Card.StartButton);
        Player.Run(Moment);
    }

    static void Give(Account account, PlayerProperty thing, bool isMost)
    {
        // This exceeds the range of an int, so the constant and the wallet amounts made from it
        // have to be long.
        const long maxAmount = 9_999_999_999;
        var (wallet, own) = (account.Wallet, account.Collection);
        switch (thing)
        {
            case PlayerProperty.Gold:
                // Paying out the whole balance first makes the result exact: 500 gold becomes 0,
                // and then 9,999,999,999 or nothing is added.
                wallet.Pay(WalletChangeReason.Mail, gold: wallet.AllGold);
                wallet.Earn(WalletChangeReason.Mail, gold: isMost ? maxAmount : 0);
                break;
            case PlayerProperty.Gems:
                wallet.Pay(WalletChangeReason.Mail, cash: wallet.AllCash);
                wallet.Earn(WalletChangeReason.Mail, cash: isMost ? maxAmount : 0);
                break;
            case PlayerProperty.Levels:
                foreach (var card in own.Cards)
                {
                    var highest = CardLevelCalculator.GetMaxLevel(Tables, CardInfo.Of(Tables, card.Type, card.Id).Grade);
                    (card.Level, card.Count) = isMost ? (Math.Max(1, highest), 0) : (1, 1);
                }
                // A card whose highest level is 1 has just become level 1 with 0 copies, which
                // this line sorts out. It runs after the loop because a list can't be changed
                // while it is being enumerated.
                own.Cards.RemoveAll(static card => !card.IsUsable); // a level 1 card without a copy isn't owned
                break;
            case PlayerProperty.SpareCards:
                foreach (var card in own.Cards)
                {
                    // This reads as three cases: the copies needed to reach the highest level, 0
                    // for a card above level 1, and 1 for a level 1 card, which would otherwise no
                    // longer be owned.
                    card.Count = isMost
                        ? CardLevelCalculator.GetCardsToMaxLevel(Tables, card.Type, card.Id, card.Level) : card.Level > 1
                        ? 0 : 1;
                }

                break;
            case PlayerProperty.Balls:
                foreach (var ball in Tables.ConsumableBallBasicTable.Container.Keys)
                    own.Balls[ball] = isMost ? 1_000_000 : 0;
                own.Ball = isMost ? own.Balls.Keys.Max() : 0;
                break;
            case PlayerProperty.Trophies:
                foreach (var park in Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp))
                {
                    // The maximum also adds stadiums that the account doesn't have yet, whereas
                    // the minimum only resets existing ones and unlocks nothing.
                    if (isMost || account.Parks.Has(park.StadiumId))
                        account.Parks.Trophies[park.StadiumId] = isMost ? park.MaxTrophy : 0;
                }
                break;
            case PlayerProperty.League: account.League.Grade = isMost ? LeagueGrade.World3 : LeagueGrade.Rookie; break;
            case PlayerProperty.Streak: account.Profile.Streak = account.Profile.BestStreak = isMost ? 9999 : 0; break;
            case PlayerProperty.Quests: account.Quests.Quests.ForEach(place => place.Value = isMost ? 1000 : 0); break;
            case PlayerProperty.ToyMoney: account.Customer.Cents = isMost ? 100_000 : 0; break;
            default:
                account.Friends = isMost
                    ? [.. Enumerable.Range(0, 100).Select(static number => SimulatedPlayers.SuidOf(number))]
                    : [];
                break;
        }
    }
}
