using Engine;
using SwingvaleBattle;
using SwingvaleGame;

/// <summary>The part of the duel screen that shows the search for an opponent.</summary>
public partial class LobbyBattlePopupUI
{
    const float FoundTime = 0.3f, RevealTime = 0.4f, VersusTime = 0.4f, StepTime = 0.25f;

    DuelMatchmaking? matching;

    public void ShowOpponent() => StartCoroutine(MatchingEnd());

    void OpenMatching()
    {
        LobbyController.Current?.HideBars();
        EmoticonBtn.Owner.Hide();
        My.Show(new UserSlimData(User));
        ShowTrophyMax();
        My.ShowGold(Park.EntranceFee);
        Prize.Owner.Hide();
        VS.PlayVsAni();
        Opp.ShowUnknown();
        SearchPanel.Begin();
        matching = Owner.Attach(new DuelMatchmaking
        {
            Searching = urls => SearchPanel.Portraits.Play([.. urls.Where(url => url.Length > 0 && url != User.PhotoUrl)]),
            Matched = ShowOpponent,
            Failed = MatchingFail,
            Refused = RefuseEntry,
            NoConnection = NetworkFailGameLobby,
            SearchCancelled = Owner.Destroy,
            LeaveRefused = () => BtnBack.Appear(),
        });
        this.Ask(
            new BattleConnectReq(), matching.BattleConnect, failed: Owner.Destroy, showIndicator: false);
    }

    /// <summary>Asks the server to cancel the search. If an opponent was just found, the match starts anyway.</summary>
    void OnClickBack()
    {
        if (matching is null || Client.State != G.Network.TcpState.Connected)
            return;
        BtnBack.Hide();
        matching.TryLeave();
    }

    void MatchingFail(int stadiumId)
    {
        SearchPanel.End();
        var park = Tables.BaseballStadiumTable.Get(stadiumId);
        if (park is null)
        {
            Fail(SysMessageType.Match_FailMaxTrophyUnder);
        }
        else
        {
            Fail(
                SysMessageType.Match_FailMaxTrophyOver,
                TextOf(park.StadiumNameId));
        }
    }

    void RefuseEntry(Swingvale.Result reason) => Fail(reason switch
    {
        Swingvale.Result.BattleInsufficientGold => SysMessageType.Match_GoldShortage,
        _ => MatchRejectionMessages.GetMessage(reason),
    });

    IEnumerator<Wait> MatchingEnd()
    {
        isMatching = true;
        BtnBack.Hide();
        RewardBoxNone.Hide();
        ScreenShake.Begin();
        SearchPanel.ShowFound();
        AudioManager.Instance.PlayBGMNotLoop("Sound/BGM/BGM_GameMatching");
        yield return Wait.Seconds(FoundTime);

        var opponent = Match.OpponentInfo.UserSlimData!;
        var hasStopped = false;
        SearchPanel.Portraits.Stop(opponent.BatterCard?.GetBasic()?.Style ?? "", () => hasStopped = true);
        while (!hasStopped)
            yield return Wait.Frame;
        yield return Wait.Seconds(RevealTime);
        SearchPanel.End();
        Opp.Show(opponent);
        Opp.ShowMatchPose(StepTime);
        ShowEntrance();
        StartCoroutine(GoInGame(VersusTime));
    }

    void ShowEntrance()
    {
        My.ShowGold(Park.EntranceFee);
        Opp.ShowGold(Park.EntranceFee);
    }
}
