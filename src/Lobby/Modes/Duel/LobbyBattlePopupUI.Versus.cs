using Engine;

/// <summary>One against the other: the stakes fly together, and the match begins.</summary>
public partial class LobbyBattlePopupUI
{
    const float StakeTime = 1, PrizeTime = 0.5f, ReadTime = 1.4f, FadeTime = 0.5f;

    IEnumerator<Wait> GoInGame(float delay)
    {
        VS.PlayVsMatchAni();
        yield return Wait.Seconds(VersusEmblem.WhirlTime);
        My.Batter.Play("Lobby_Provoke"); // the bats point at each other when the coins fly
        Opp.Batter.Play("Lobby_Provoke");
        yield return Wait.Seconds(delay);

        Pot.Owner.Show();
        Pot.Empty();
        PutIn(My);
        PutIn(Opp);
        yield return Wait.Seconds(ReadTime);

        if (!IsInGame)
            Play(); // also without the opponent: whoever has gone loses, and the match says so
        else if (isMatching)
            PlayAgain();
        else
            NetworkFailGameLobby(); // there is no other game
    }

    void PutIn(VersusSide player)
    {
        var isOwn = player == My;
        if (isOwn)
            AudioManager.Instance.PlaySFX(SFXType.Effect_EntranceFeeGold);
        NumberCounter.Begin(player.EntryGold, Park.EntranceFee, 0, StakeTime);
        Coins.Fly(player.GoldObject, Pot.Pile, () =>
        {
            player.GoldObject.Vanish(FadeTime); // nothing is left in it
            if (isOwn)
                Pot.Fill(Park.WinGold, PrizeTime);
        });
    }

    static void Play()
    {
        MatchReturn.Instance.Watch(BattingCoach.Join);
        Global.GoInGame();
        Global.Instance.LastPlayStadiumId = Park.StadiumId;
        ParkChoice.Meet(Park);
    }

    /// <summary>The park still stands: play starts over after a short darkness.</summary>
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
