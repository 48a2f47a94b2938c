using Engine;

/// <summary>Duels, one after the other, on any day of a month: whatever the player reads on the way is what is booked.</summary>
public sealed partial class MatchTrial
{
    const float Patience = 60;

    /// <summary>Whose ways on can be chosen.</summary>
    static DuelResultPanel? DuelResult =>
        Popup<LobbyBattlePopupUI>() is { Result: { BtnExit.ActiveSelf: true } result } ? result : null;

    void PlayDuel()
    {
        Fortune.Turn(player, chance);
        if (chance.Next(2) == 0)
            player.Sleep(TimeSpan.FromHours(chance.Next(1, 60)));
        player.Run(seconds: 3);
        var card = GoToCard();
        for (var leaves = chance.Next(4); leaves > 0 && card.BtnNext.ActiveSelf; leaves--)
            player.Click(card.BtnNext);

        var receipt = new DuelReceipt(player, fault => Find(GameMode.PVP, fault));
        receipt.ReadPurse();
        do
        {
            if (!Enter(receipt))
                return;
            do
                PlayTo(receipt);
            while (GoesOn() || !GoesHome());
        }
        while (HurriesBack());
        receipt.ReadNews(GoToCard());
    }

    PlayCard GoToCard()
    {
        ComeHome();
        if (LobbyController.Current!.CurrentPage != LobbyPage.Home)
            LobbyController.Current.ChangePage(LobbyPage.Home);
        player.Play(
            static () => LobbyController.ShowsHome && Newcomer.IsFree, Patience, () => Newcomer.CloseNews(player.App));
        return LobbyController.Current.Home!.Card;
    }

    /// <returns>False for a purse that is too small.</returns>
    bool Enter(DuelReceipt receipt)
    {
        var card = LobbyController.Current!.Home!.Card;
        receipt.ReadOffer(card);
        player.Click(card.BtnStart);
        if (Screens.GetPopupCount() == 0)
        {
            player.Run(seconds: 1); // the game was asking for news, and took no press
            player.Click(card.BtnStart);
        }
        if (Popup<LobbyBattlePopupUI>() is not null)
            return true;
        receipt.ReadRefusal();
        return false;
    }

    void PlayTo(DuelReceipt receipt)
    {
        player.Play(
            static () => Popup<LobbyBattlePopupUI>() is { Pot.Owner.ActiveSelf: true } || Play is { Playing: true }, Patience);
        if (Popup<LobbyBattlePopupUI>() is not null)
            receipt.ReadStakes();
        Bat(GameMode.PVP, static () => DuelResult is not null);
        receipt.ReadResult();
    }

    /// <summary>
    /// The player stays a while, even for a night, and may want another match. Not every rival does, and not every purse allows
    /// it.
    /// </summary>
    bool GoesOn()
    {
        if (chance.Next(4) == 0)
            player.Sleep(TimeSpan.FromMinutes(chance.Next(1, 2000)));
        player.Run(chance.Next(5));
        if (chance.Next(2) == 0 || DuelResult is not { } result)
            return false;
        var (screen, isNext) = (result.Owner, result.BtnNextRival.ActiveSelf);
        player.Click(isNext ? result.BtnNextRival : result.BtnRematch);
        if (Popup<DefaultPopupUI>() is { } shortage)
        {
            shortage.ClickClose();
            player.Run(seconds: 1);
            return false;
        }
        if (isNext)
        {
            player.Play(
                () => !screen.Alive()
                    && (Popup<LobbyBattlePopupUI>() is not null || ControllerManager.Instance.CurrentState == GameState.Title),
                Patience); // a night leads to the title
            return Popup<LobbyBattlePopupUI>() is not null;
        }
        if (chance.Next(4) == 0)
            player.Run(chance.NextSingle() * 3); // and changes their mind
        else
            player.Play(() => !result.Alive() || !result.BtnExit.ActiveSelf || result.BtnNextRival.ActiveSelf, Patience);
        return DuelResult is null && !IsLeavingPlay;
    }

    /// <returns>False when a rival has just agreed to another match.</returns>
    bool GoesHome()
    {
        if (DuelResult is not { } result)
            return true;
        player.Click(result.BtnExit);
        player.Play(static () => IsLeavingPlay || DuelResult is null, Patience);
        return IsLeavingPlay;
    }

    /// <summary>Into the next duel as soon as the button is there, before the lobby has told what is new.</summary>
    bool HurriesBack()
    {
        if (chance.Next(3) > 0)
            return false;
        player.Play(
            static () => ScreenFadeManager.Instance.IsFadeEnd && ControllerManager.Instance.CurrentState != GameState.InGame,
            Patience);
        player.Run(chance.NextSingle());
        return LobbyController.Current?.Home?.Card.BtnStart is { ActiveInTree: true } start
            && player.App.Pointers.Under(start.ScreenPosition) == start;
    }
}
