using Engine;

/// <summary>The part of the duel screen that introduces both players and combines their entry fees into the prize.</summary>
public partial class LobbyBattlePopupUI
{
    const float StakeTime = 1, PrizeTime = 0.5f, ReadTime = 1.4f, FadeTime = 0.5f;

    IEnumerator<Wait> GoInGame(float delay)
    {
        VS.PlayVsMatchAni();
        yield return Wait.Seconds(VersusEmblem.WhirlTime);
        My.Batter.Play("Lobby_Provoke"); // the batters point their bats at each other
        Opp.Batter.Play("Lobby_Provoke");
        yield return Wait.Seconds(delay);

        Prize.Owner.Show();
        Prize.Empty();
        PayEntryFee(My);
        PayEntryFee(Opp);
        yield return Wait.Seconds(ReadTime);

        if (!IsInGame)
            Play(); // starts the match even if the opponent has left, because the player can still win it
        else if (isMatching)
            PlayAgain();
        else
            NetworkFailGameLobby(); // a rematch isn't possible after the opponent has left
    }

    void PayEntryFee(VersusPlayerPanel player)
    {
        var isOwn = player == My;
        if (isOwn)
            AudioManager.Instance.PlaySFX(SFXType.Effect_EntranceFeeGold);
        NumberCounter.Begin(player.EntryGold, Park.EntranceFee, 0, StakeTime);
        Coins.Fly(player.GoldObject, Prize.Pile, () =>
        {
            player.GoldObject.FadeOut(FadeTime);
            if (isOwn)
                Prize.Fill(Park.WinGold, PrizeTime);
        });
    }

    static void Play()
    {
        MatchEndHandler.Instance.Watch(BattingHints.Join);
        Global.GoInGame();
        Global.Instance.LastPlayStadiumId = Park.StadiumId;
        ParkSelection.MarkAsPlayed(Park);
    }

    /// <summary>Starts a rematch in the park that is still loaded, after a short fade to black.</summary>
    void PlayAgain()
    {
        var fade = ScreenFadeManager.Instance;
        fade.SetFadeOutAndIn(() =>
        {
            App.Scenes.Get<InGameController>()?.GameReStart();
            Owner.Destroy();
            fade.StopWaitingForFadeIn = true;
        }, null, FadeTime, FadeTime);
    }
}
