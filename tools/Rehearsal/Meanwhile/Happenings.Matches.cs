using Server;
using Swingvale;

/// <summary>What happens around a match: to its line, to the purse, and to the places for boxes.</summary>
public sealed partial class Meanwhile
{
    /// <summary>Gold that the player has for the next match.</summary>
    public enum Funds { JustEnough, OneTooLittle }

    /// <returns>False where there is none.</returns>
    [Happening]
    bool LoseTheMatchsLine()
    {
        var line = ServerLines.OfMatch;
        line?.Close();
        return line is not null;
    }

    /// <summary>The next match is wished with it.</summary>
    [Happening]
    bool PlayOnWith(Funds funds)
    {
        if (InGameManager.Instance.SelectBaseballStadium is not { EntranceFee: > 0 and var fee })
            return false;
        var gold = funds == Funds.JustEnough ? fee : fee - 1;
        Player.Change(account =>
        {
            account.Wallet.Pay(Reason.Purchase, gold: account.Wallet.AllGold);
            account.Wallet.Earn(Reason.Mail, gold: gold);
        });
        if (Popup<LobbyBattlePopupUI>()?.Result is { } result
            && Array.Find([result.BtnRematch, result.BtnNextRival], static way => way.ActiveInTree) is { } next)
        {
            Player.Click(next);
            Player.Run(Moment);
        }
        return true;
    }

    /// <summary>Every place for a box is taken when the next one is won.</summary>
    [Happening]
    void FillAllPlaces()
    {
        for (var place = 0; place < UserData.BoxSlots; place++) // the title doesn't know yet which are taken
            Player.WinDuel();
        Player.LookAgain();
    }
}
