using Engine;

/// <summary>Plays duels in a row, with random breaks, and checks that the displayed results match the accounts.</summary>
public sealed partial class RandomMatchRunner
{
    const float Timeout = 60;

    /// <summary>The result of the duel, or null until its buttons can be pressed.</summary>
    static DuelResultPanel? DuelResult =>
        Popup<LobbyBattlePopupUI>() is { Result: { BtnExit.IsActiveSelf: true } result } ? result : null;

    void PlayDuel()
    {
        AccountRandomizer.Apply(player, random);
        if (random.Next(2) == 0)
            player.Sleep(TimeSpan.FromHours(random.Next(1, 60)));
        player.Run(seconds: 3);
        var card = GoToCard();
        for (var leaves = random.Next(4); leaves > 0 && card.BtnNext.IsActiveSelf; leaves--)
            player.Click(card.BtnNext);

        var textCheck = new DuelRewardDisplayChecker(player, fault => Find(GameMode.PVP, fault));
        textCheck.ReadGold();
        do
        {
            if (!Enter(textCheck))
                return;
            do
                PlayTo(textCheck);
            while (GoesOn() || !GoesHome());
        }
        while (HurriesBack());
        textCheck.ReadNews(GoToCard());
    }

    DuelStartPanel GoToCard()
    {
        ComeHome();
        if (LobbyController.Current!.CurrentPage != LobbyPage.Home)
            LobbyController.Current.ChangePage(LobbyPage.Home);
        player.Play(
            static () => LobbyController.IsHomeVisible && NewPlayerSetup.IsLobbyReady, Timeout,
            () => NewPlayerSetup.ClosePopups(player.App));
        return LobbyController.Current.Home!.Card;
    }

    bool Enter(DuelRewardDisplayChecker textCheck)
    {
        var card = LobbyController.Current!.Home!.Card;
        textCheck.ReadOffer(card);
        player.Click(card.StartButton);
        if (Screens.GetPopupCount() == 0)
        {
            player.Run(seconds: 1); // the game was still loading data and ignored the click
            player.Click(card.StartButton);
        }
        if (Popup<LobbyBattlePopupUI>() is not null)
            return true;
        textCheck.ReadRefusal();
        return false;
    }

    void PlayTo(DuelRewardDisplayChecker textCheck)
    {
        player.Play(
            static () => Popup<LobbyBattlePopupUI>() is { Prize.Owner.IsActiveSelf: true } || Play is { Playing: true }, Timeout);
        if (Popup<LobbyBattlePopupUI>() is not null)
            textCheck.ReadStakes();
        Bat(GameMode.PVP, static () => DuelResult is not null);
        textCheck.ReadResult();
    }

    /// <summary>Stays on the result for a while and may ask for another match. Returns whether another match follows.</summary>
    bool GoesOn()
    {
        if (random.Next(4) == 0)
            player.Sleep(TimeSpan.FromMinutes(random.Next(1, 2000)));
        player.Run(random.Next(5));
        if (random.Next(2) == 0 || DuelResult is not { } result)
            return false;
        var (screen, isNext) = (result.Owner, result.NextOpponentButton.IsActiveSelf);
        player.Click(isNext ? result.NextOpponentButton : result.BtnRematch);
        if (Popup<DefaultPopupUI>() is { } shortage)
        {
            shortage.ClickClose();
            player.Run(seconds: 1);
            return false;
        }
        if (isNext)
        {
            // Waits for the next matchmaking screen. If the computer has slept for long, the title screen appears instead.
            player.Play(
                () => !screen.Alive()
                    && (Popup<LobbyBattlePopupUI>() is not null || ControllerManager.Instance.CurrentState == GameState.Title),
                Timeout);
            return Popup<LobbyBattlePopupUI>() is not null;
        }
        if (random.Next(4) == 0)
            player.Run(random.NextSingle() * 3); // the player may leave before the opponent answers the request for a rematch
        else
            player.Play(() => !result.Alive() || !result.BtnExit.IsActiveSelf || result.NextOpponentButton.IsActiveSelf, Timeout);
        return DuelResult is null && !IsLeavingPlay;
    }

    /// <summary>Leaves the result. Returns false if a rematch starts, because the opponent accepted it just before.</summary>
    bool GoesHome()
    {
        if (DuelResult is not { } result)
            return true;
        player.Click(result.BtnExit);
        player.Play(static () => IsLeavingPlay || DuelResult is null, Timeout);
        return IsLeavingPlay;
    }

    /// <summary>Decides whether the player starts another duel right after this one, before any announcements.</summary>
    bool HurriesBack()
    {
        if (random.Next(3) > 0)
            return false;
        player.Play(
            static () => ScreenFadeManager.Instance.IsFadeEnd && ControllerManager.Instance.CurrentState != GameState.InGame,
            Timeout);
        player.Run(random.NextSingle());
        return LobbyController.Current?.Home?.Card.StartButton is { IsActiveInTree: true } start
            && player.App.PointerEvents.FindUnder(start.ScreenPosition) == start;
    }
}
