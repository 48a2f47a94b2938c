using Engine;
using SwingvaleBattle;
using Protocol = SwingvaleBattle.Protocol;

/// <summary>The part of the duel screen that offers a rematch, a new opponent or the return to the lobby after a duel.</summary>
public partial class LobbyBattlePopupUI
{
    const float RematchTime = 0.9f;

    /// <summary>Whether both players have agreed to a rematch.</summary>
    bool retryAll;

    /// <summary>Updates the screen after a player has left. Does nothing if it was not the opponent.</summary>
    public void Leave(long playerId)
    {
        if (playerId != Match.OpponentInfo.PlayerId || !isMatching)
            return;
        isMatching = false;
        Match.OpponentExist = false;
        if (resultProtocol is null || retryAll)
            return;
        Opp.Say(SysMessageType.Match_MatchPlayerOut);
        if (Result.BtnExit.IsActiveSelf)
            Result.ShowNextButton(isRivalHere: false, Park.EntranceFee);
    }

    void OnProcessingBattle(Protocol message)
    {
        if (!Owner.IsActiveInTree || resultProtocol is null)
            return;
        switch (message)
        {
            case GameRetryA retry: OnGameRetryA(retry.PlayerId); break;
            case GameRetryAll when isMatching && !retryAll: StartCoroutine(RematchEnd()); break;
            case GameOutA exit: Leave(exit.PlayerId); break;
        }
    }

    void OnClickRematch() => RunIfAffordable(Client.SendGameRetryQ);

    /// <summary>Returns to the lobby, which opens this screen again to look for a new opponent.</summary>
    void OnClickNextOpponent() => RunIfAffordable(() =>
    {
        LobbyPopupQueue.Instance.NextPopups.Add(new(Path, Back: false)
        {
            Opened = static screen => screen.Get<LobbyBattlePopupUI>()!.Setting(null),
        });
        Exit(LobbyPage.StadiumSelect);
    });

    void RunIfAffordable(Action action)
    {
        if (User.Gold >= Park.EntranceFee)
            action();
        else
            UIManager.Instance.ShowOffer(SysMessageType.Match_GoldShortage, SysMessageType.Shop_Title, GoShop);
    }

    void OnGameRetryA(long playerId)
    {
        var isMine = playerId == Match.MyInfo.PlayerId;
        var (speaker, other) = isMine ? (My, Opp) : (Opp, My);
        speaker.HasRequestedRematch = true;
        speaker.Say(other.HasRequestedRematch ? SysMessageType.Match_PartyRematch : SysMessageType.Match_RematchPlayer);
        if (isMine)
            Result.BtnRematch.SetUnavailable(true);
    }

    IEnumerator<Wait> RematchEnd()
    {
        retryAll = true;
        User.Pay(gold: Park.EntranceFee); // shows the new balance before the server confirms it
        MatchInProgress.Begin(Park.EntranceFee);
        ScreenShake.Begin();
        Result.Clear();
        yield return Wait.Seconds(RematchTime);
        if (!isMatching)
        {
            NetworkFailGameLobby();
            yield break;
        }
        My.Speech.Hide();
        Opp.Speech.Hide();
        EmoticonBtn.Owner.Hide();
        Background.Light(isOwnLit: true, isOtherLit: true);
        Background.MoveSeam(VersusDividerPosition.Even, SlideTime);
        My.ResetPose(SlideTime);
        ShowTrophyMax();
        Opp.ResetPose(SlideTime);
        StadiumTexture.Owner.Show();
        ShowEntrance();
        StartCoroutine(GoInGame(RematchTime));
    }

    void OnClickExit() => Exit(LobbyPage.Home);

    void GoShop()
    {
        LobbyPopupQueue.Instance.GoShopItem = ShopItemType.Gold;
        Exit(LobbyPage.Shop);
    }

    void Exit(LobbyPage page)
    {
        if (retryAll)
            return; // the rematch is already starting
        isMatching = false;
        if (Client.GetDisconnect())
            Global.Instance.ReloadAfterMatch(); // updates the player's gold, because the server may refund the rematch fee
        Client.SendGameOutQ();
        MatchEndHandler.Leave(page);
    }
}
