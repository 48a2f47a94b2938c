using Server;
using Swingvale;

/// <summary>Events around matches: a lost connection, scarce gold and full box slots.</summary>
public sealed partial class InterruptionTest
{
    /// <summary>The player's gold compared to the entry fee of the next match.</summary>
    public enum GoldForEntryFee { JustEnough, OneMissing }

    /// <summary>Closes the connection to the match server. Returns false if there is no connection.</summary>
    [InterruptionStep]
    bool LoseMatchConnection()
    {
        var connection = NetworkIdleWaiter.OfMatch;
        connection?.Close();
        return connection is not null;
    }

    /// <summary>Sets the player's gold and, after a duel, tries to start another duel. Returns false for free matches.</summary>
    [InterruptionStep]
    bool PlayAgainWithGold(GoldForEntryFee funds)
    {
        if (InGameManager.Instance.SelectBaseballStadium is not { EntranceFee: > 0 and var fee })
            return false;
        var gold = funds == GoldForEntryFee.JustEnough ? fee : fee - 1;
        Player.Change(account =>
        {
            account.Wallet.Pay(WalletChangeReason.Purchase, gold: account.Wallet.AllGold);
            account.Wallet.Earn(WalletChangeReason.Mail, gold: gold);
        });
        if (Popup<LobbyBattlePopupUI>()?.Result is { } result
            && Array.Find([result.BtnRematch, result.NextOpponentButton], static way => way.IsActiveInTree) is { } next)
        {
            Player.Click(next);
            Player.Run(Moment);
        }
        return true;
    }

    /// <summary>Fills all box slots, so that there is no room for the next box.</summary>
    [InterruptionStep]
    void FillBoxSlots()
    {
        // Win a duel for every slot. On the title screen, the game hasn't loaded yet how many slots are free.
        for (var place = 0; place < UserData.BoxSlotCount; place++)
            Player.WinDuel();
        Player.ReloadData();
    }
}
