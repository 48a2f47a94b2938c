/*
 * Follows a player through a duel and reports each mismatch between the server's account and the
 * labels on screen through the find callback, without throwing. ReadOffer must come first, because
 * it stores the account, fee and prizes that the later checks compare with. ReadStakes and
 * ReadResult then check the versus screen and the outcome, and ReadResult moves the baseline on
 * for another duel. ReadGold and ReadNews check the home page afterwards.
 */
using System.Globalization;
using Engine;
using Server;
using Swingvale;
using SwingvaleTable;

/// <summary>Compares the numbers shown before and after a duel with the player's account.</summary>
sealed class DuelRewardDisplayChecker(OnlinePlayer player, Action<string> find)
{
    /// <summary>Time until the numbers in the result have stopped counting up, in seconds.</summary>
    const float CountTime = 2;

    /// <summary>Maximum time until the home page shows everything that was won, in seconds.</summary>
    const int MaxDelay = 10;

    AccountSnapshot before;
    HashSet<int> known = [];
    long fee, prize, trophies;

    static LobbyBattlePopupUI Screen => UIManager.Instance.GetPopupComponent<LobbyBattlePopupUI>()!;

    static BaseballStadium Park => InGameManager.Instance.SelectBaseballStadium!;

    /// <summary>Reads the entry fee and the prizes on the home page, before the player starts a duel.</summary>
    public void ReadOffer(DuelStartPanel card)
    {
        before = Now();
        // Keeps its own set of park ids, which ReadNews needs to recognise a newly opened park.
        // ReadResult doesn't renew it, so parks opened over several duels still count as new.
        known = [.. before.Parks.Keys];
        (fee, prize) = (NumberIn(card.EntranceFee), NumberIn(card.WinGold));
        trophies = card.WinTrophy.Text == TextOf(SysMessageType.Common_Max) ? 0 : NumberIn(card.WinTrophy);
    }

    public void ReadGold()
    {
        // The account is read once, before the wait, so only the labels are expected to change. If
        // they never match, the checks below report it after MaxDelay seconds.
        var (now, topBar) = (Now(), LobbyController.Current!.TopUI);
        for (var left = MaxDelay; left > 0 && !IsShown(); left--)
            player.Run(seconds: 1); // waits for the animation of the prizes
        Expect("gold at home", now.Gold, NumberIn(topBar.Gold));
        Expect("trophies at home", now.Trophies, NumberIn(topBar.Trophy));

        bool IsShown() => (NumberIn(topBar.Gold), NumberIn(topBar.Trophy)) == (now.Gold, now.Trophies);
    }

    /// <summary>Checks the numbers on the home page, and that it shows a new ballpark if the player can afford it.</summary>
    public void ReadNews(DuelStartPanel card)
    {
        ReadGold();
        var open = Now().Parks;
        // Takes the last new park in table order, so if two have opened, only the later one is
        // expected on the card.
        var opened = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)
            .FindLast(park => open.ContainsKey(park.StadiumId) && !known.Contains(park.StadiumId));
        if (opened is not null && opened.EntranceFee <= User.Gold)
            Expect("next park", TextOf(opened.StadiumNameId), card.ParkNameLabel.Text);
    }

    /// <summary>Checks that there is a reason why no duel has started: too little gold, or a popup over the button.</summary>
    public void ReadRefusal()
    {
        var word = UIManager.Instance.GetPopupComponent<DefaultPopupUI>()?.Explain.Text;
        // With the gold shortage message, it is a fault if the player had enough: 100 gold for a
        // fee of 100 is reported. With any other message or none, it is a fault only if no popup
        // is open.
        if (word == TextOf(SysMessageType.Match_GoldShortage) ? before.Gold >= fee : UIManager.Instance.GetPopupCount() == 0)
            find($"A duel for {fee} gold didn't start, although the player has {before.Gold}: \"{word}\"");
    }

    /// <summary>Checks the gold and the prize on the versus screen, after both players have paid.</summary>
    public void ReadStakes()
    {
        Expect("gold after the fee", before.Gold - fee, Now().Gold);
        Expect("gold that the game knows", before.Gold - fee, User.Gold);
        Expect("prize in the pot", prize, Park.WinGold);
        ReadPlate("before the match");
    }

    public void ReadResult()
    {
        player.Run(CountTime);
        var (now, screen) = (Now(), Screen);
        var isWon = now.Won > before.Won;
        // A draw is recognised by neither the wins nor the losses having gone up.
        var isDraw = !isWon && now.Lost == before.Lost;
        var word = isWon ? SysMessageType.Match_YouWin : isDraw ? SysMessageType.Match_Draw : SysMessageType.Match_GoodTry;
        Expect("result", TextOf(word), screen.Result.Title.Text);

        var (gold, cups, box) = (screen.Result.Prizes[0], screen.Result.Prizes[1], screen.Result.Prizes[2]);
        var extra = gold.ExtraLabel.IsActiveInTree ? NumberIn(gold.ExtraLabel) : 0;
        // The baseline dates from before the fee, so the fee is added back. With 1000 gold, a fee
        // of 100 and a prize of 180, the account ends at 1080, and 80 + 100 gives 180. After a
        // defeat it ends at 900, which gives 0, and the label is ignored.
        Expect("gold won", now.Gold - before.Gold + fee, isWon || isDraw ? NumberIn(gold.Amount) + extra : 0);
        Expect("gold that the game knows after the match", now.Gold, User.Gold);
        Expect("trophies won", now.Trophies - before.Trophies, NumberIn(cups.Amount));
        if (isWon)
        {
            Expect("promised gold", prize, NumberIn(gold.Amount));
            Expect("promised trophies", trophies, NumberIn(cups.Amount));
            // The last box held counts as won only if its number is higher than the last one
            // before the duel. Otherwise the caption must say that the boxes are full.
            var found = now.Box is { } won && won.Seq > before.LastBox ? won : null;
            Expect(
                "box", TextOf(found is null
                    ? SysMessageType.Match_BoxesFull
                    : (SysMessageType)Tables.RewardBasicTable.Item(found.BoxId)!.BoxNameId),
                box.CaptionLabel.Text);
        }
        ReadPlate("after the match");
        Expect("change on the plate", now.Trophies - before.Trophies, NumberIn(screen.My.Plate.Change));
        Expect("price of another", fee, NumberIn(
            screen.Result.BtnRematch.IsActiveSelf ? screen.Result.RematchPriceLabel : screen.Result.NextOpponentPriceLabel));
        // A rematch starts from this result, so the next ReadStakes must subtract the fee from the
        // new balance. Fee and prize stay as they were read.
        before = now;
        // Only the park without a limit always promises the full prize. Elsewhere the room left
        // caps it: with a maximum of 400, 390 held and a prize of 32, the next win promises 10.
        trophies = Park.StadiumId == Tables.BaseballStadiumTable.GetUnLimitedPvpStadiumId()
            ? Park.WinTrophy
            : Math.Clamp(Park.MaxTrophy - now.Parks[Park.StadiumId], 0, Park.WinTrophy);
    }

    void ReadPlate(string when)
    {
        var (now, plate) = (Now(), Screen.My.Plate);
        Expect($"trophies {when}", now.Trophies, NumberIn(plate.TrophiesLabel));
        // A streak is expected on the plate from two wins on; below that the label must be hidden.
        if (now.Streak > 1)
            Expect($"wins in a row {when}", TextOf(SysMessageType.Match_WinStreak, now.Streak), plate.StreakLabel.Text);
        else if (plate.StreakLabel.IsActiveInTree)
            find($"Wins in a row {when}: \"{plate.StreakLabel.Text}\", but the account has {now.Streak}.");
    }

    AccountSnapshot Now()
    {
        var account = player.Servers.Store.Find(User.Suid)!;
        var profile = account.Profile;
        return new(
            account.Wallet.AllGold, account.Parks.AllTrophies, profile.DuelsWon, profile.DuelsLost, profile.Streak,
            account.Boxes.LastSeq, account.Boxes.Held.LastOrDefault(), account.Parks.Trophies);
    }

    /// <summary>
    /// Drops everything but digits and minus signs, so "1,250" gives 1250 and "+32" gives 32. Text
    /// that leaves no valid number gives 0, so an empty label passes where 0 is expected.
    /// </summary>
    static long NumberIn(Label label) => long.TryParse(
        [.. label.Text.Where(static letter => char.IsAsciiDigit(letter) || letter == '-')],
        CultureInfo.InvariantCulture, out var number)
        ? number
        : 0;

    void Expect<T>(string what, T booked, T shown)
    {
        // Both values are converted to the same T before they get here. An int trophy count
        // therefore equals a long from a label, which it wouldn't if each were boxed as its own
        // type.
        if (!Equals(booked, shown))
            find($"The duel's {what}: the account says {booked}, but the player sees {shown}.");
    }

    readonly record struct AccountSnapshot(
        long Gold, int Trophies, int Won, int Lost, int Streak, long LastBox, OwnedRewardBox? Box, IReadOnlyDictionary<int,
        int> Parks);
}
