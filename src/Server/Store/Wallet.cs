using System.Text.Json.Serialization;

namespace Server;

/// <summary>A player's gold and gems. Bought and earned amounts are separate, and the ledger records every change.</summary>
sealed class Wallet
{
    readonly List<WalletLedgerEntry> entries = [];

    [JsonInclude] public long Gold { get; internal set; }
    [JsonInclude] public long FreeGold { get; internal set; }
    [JsonInclude] public long Cash { get; internal set; }
    [JsonInclude] public long FreeCash { get; internal set; }

    [JsonIgnore] public long AllGold => Gold + FreeGold;

    /// <summary>All gems, bought and earned.</summary>
    [JsonIgnore] public long AllCash => Cash + FreeCash;

    /// <summary>The contents of the wallet as a single ledger entry, to compare them with the sum of all changes.</summary>
    internal WalletLedgerEntry Content => new(default, Gold, FreeGold, Cash, FreeCash);

    /// <summary>The changes since the account was loaded.</summary>
    internal IReadOnlyList<WalletLedgerEntry> Entries => entries;

    public void Earn(WalletChangeReason reason, long gold = 0, long cash = 0) => Apply(new(reason, 0, gold, 0, cash));

    /// <summary>Adds gold or gems that were bought for money.</summary>
    public void AddBought(WalletChangeReason reason, long gold = 0, long cash = 0) => Apply(new(reason, gold, 0, cash, 0));

    /// <summary>Pays a price. Earned gold and gems are spent before bought ones.</summary>
    /// <returns>Returns false and takes nothing if the player can't afford the price.</returns>
    public bool Pay(WalletChangeReason reason, long gold = 0, long cash = 0)
    {
        if (gold < 0 || cash < 0)
            throw new ArgumentOutOfRangeException(nameof(gold), "A price can't be negative.");
        if (gold > AllGold || cash > AllCash)
            return false;
        var freeGold = Math.Min(gold, FreeGold);
        var freeCash = Math.Min(cash, FreeCash);
        Apply(new(reason, freeGold - gold, -freeGold, freeCash - cash, -freeCash));
        return true;
    }

    void Apply(WalletLedgerEntry entry)
    {
        if (entry is { Gold: 0, FreeGold: 0, Cash: 0, FreeCash: 0 })
            return;
        checked
        {
            (Gold, FreeGold) = (Gold + entry.Gold, FreeGold + entry.FreeGold);
            (Cash, FreeCash) = (Cash + entry.Cash, FreeCash + entry.FreeCash);
        }
        entries.Add(entry);
    }
}

/// <summary>Why a wallet was changed. The names are stored in the ledger.</summary>
enum WalletChangeReason
{
    Start, Duel, Entrance, EntranceBack, Box, BoxOpening, SpareCards, LevelUp, Purchase, RealMoney, Quest, DailyGift, Attendance,
    Achievement, Mission, Mail, Video, Nickname, Flag, Tournament, Royale, Challenge, League, Friends,
}

/// <summary>A change of a wallet. Negative amounts were spent.</summary>
readonly record struct WalletLedgerEntry(WalletChangeReason Reason, long Gold, long FreeGold, long Cash, long FreeCash);
