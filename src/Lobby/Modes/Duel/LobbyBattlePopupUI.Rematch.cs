using Engine;
using SwingvaleBattle;
using Protocol = SwingvaleBattle.Protocol;

/// <summary>After the match: the players talk about another one, or go.</summary>
public partial class LobbyBattlePopupUI
{
    const float RematchTime = 0.9f;

    /// <summary>Both want another match.</summary>
    bool retryAll;

    /// <summary>A player has gone for good.</summary>
    public void Leave(long playerId)
    {
        if (playerId != Match.OpponentInfo.PlayerId || !isMatching)
            return;
        isMatching = false;
        Match.OpponentExist = false;
        if (resultProtocol is null || retryAll)
            return; // the way into the match knows what becomes of it
        Opp.Say(SysMessageType.Match_MatchPlayerOut);
        if (Result.BtnExit.ActiveSelf)
            Result.ShowWayOn(isRivalHere: false, Park.EntranceFee);
    }

    void OnProcessingBattle(Protocol message)
    {
        if (!Owner.ActiveInTree || resultProtocol is null)
            return;
        switch (message)
        {
            case GameRetryA wish: OnGameRetryA(wish.PlayerId); break;
            case GameRetryAll when isMatching && !retryAll: StartRoutine(RematchEnd()); break;
            case GameOutA gone: Leave(gone.PlayerId); break;
        }
    }

    void OnClickRematch() => IfRich(Client.SendGameRetryQ);

    /// <summary>The lobby opens this screen again, to look for somebody.</summary>
    void OnClickNextRival() => IfRich(() =>
    {
        LobbyAgenda.Instance.NextPopups.Add(new(Path, Back: false)
        {
            Opened = static screen => screen.Get<LobbyBattlePopupUI>()!.Setting(null),
        });
        Exit(LobbyPage.StadiumSelect);
    });

    void IfRich(Action then)
    {
        if (User.Gold >= Park.EntranceFee)
            then();
        else
            UIManager.Instance.Offer(SysMessageType.Match_GoldShortage, SysMessageType.Shop_Title, GoShop);
    }

    void OnGameRetryA(long playerId)
    {
        var isMine = playerId == Match.MyInfo.PlayerId;
        var (speaker, other) = isMine ? (My, Opp) : (Opp, My);
        speaker.WantsMore = true;
        speaker.Say(other.WantsMore ? SysMessageType.Match_PartyRematch : SysMessageType.Match_RematchPlayer);
        if (isMine)
            Result.BtnRematch.SetOff(true); // until the other one has made up their mind
    }

    IEnumerator<Wait> RematchEnd()
    {
        retryAll = true;
        User.Pay(gold: Park.EntranceFee); // the next result brings the purse
        MatchInProgress.Remember(Park.EntranceFee);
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
        Ground.Light(isOwnLit: true, isOtherLit: true);
        Ground.MoveSeam(SeamPlace.Even, SlideTime);
        My.StandAgain(SlideTime);
        ShowTrophyMax();
        Opp.StandAgain(SlideTime);
        StadiumTexture.Owner.Show();
        ShowEntrance();
        StartRoutine(GoInGame(RematchTime));
    }

    void OnClickExit() => Exit(LobbyPage.Home);

    /// <summary>The lobby then opens where gold is sold.</summary>
    void GoShop()
    {
        LobbyAgenda.Instance.GoShopItem = ShopItemType.Gold;
        Exit(LobbyPage.Shop);
    }

    void Exit(LobbyPage page)
    {
        if (retryAll)
            return; // the next match has begun
        isMatching = false;
        if (Client.GetDisconnect())
            Global.Instance.AwaitBooking(); // the fee for a rematch comes back once the servers miss the player
        Client.SendGameOutQ();
        MatchReturn.Leave(page);
    }
}
