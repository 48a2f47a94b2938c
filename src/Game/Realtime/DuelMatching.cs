using Engine;
using G.Util;
using Swingvale;
using SwingvaleBattle;
using SwingvaleGame;
using Protocol = SwingvaleBattle.Protocol;

/// <summary>
/// Finds an opponent: logs in to the server that the lobby named, waits, and makes the match ready. The screen in front of
/// it only shows what is told here.
/// </summary>
public sealed class DuelMatching : Component
{
    const float LoginPeriod = 3;
    const float LeaveTime = 3;

    Routine? login;
    Routine? leaving;
    bool isWaiting;

    /// <summary>The server looks for an opponent; these faces may pass by meanwhile.</summary>
    public Action<IReadOnlyList<string>> Searching { get; set; } = static _ => { };

    /// <summary>Everything that play needs is set.</summary>
    public required Action<BattleMatch> Matched { get; init; }

    /// <summary>There will be no match. With a ballpark's id: the player has outgrown the chosen one and belongs there.</summary>
    public required Action<int> Failed { get; init; }

    /// <summary>The server can't be reached, or the connection was lost.</summary>
    public required Action NoConnection { get; init; }

    /// <summary>The player has left, as he wished.</summary>
    public Action Left { get; set; } = static () => { };

    static BattleClient Client => Global.Instance.BattleClient;

    static InGameManager Match => InGameManager.Instance;

    /// <summary>Starts with the lobby's answer; the ballpark must be chosen.</summary>
    public void BattleConnect(BattleConnectRes answer)
    {
        Client.Disconnect();
        if (!Client.KeyChain.Set(KeyIndex.Common, answer.BattleKey))
            throw new ArgumentException("The lobby named a server without a key for it.", nameof(answer));
        Client.Processing -= OnProcessingBattle;
        Client.Processing += OnProcessingBattle;
        Client.ConnectCallback = () => login = StartRoutine(LogIn());
        isWaiting = true;
        Client.Connect(answer.BattleHost ?? "", answer.BattlePort);
    }

    /// <summary>Asks to leave. A server that says nothing is left anyway.</summary>
    public void TryLeave()
    {
        Client.Send(new TryLeaveQ());
        leaving ??= After(LeaveTime, Leave);
    }

    protected override void OnFrame()
    {
        if (!isWaiting || !Client.GetDisconnect())
            return;
        End();
        NoConnection();
    }

    protected override void OnHidden() => End();

    void OnProcessingBattle(Protocol message)
    {
        if (!isWaiting)
            return;
        switch (message)
        {
            case AuthA welcome when Client.KeyChain.Set(KeyIndex.Remote, welcome.RemoteKey):
                login?.Stop();
                Match.MyInfo.PlayerId = welcome.PlayerId;
                Searching(welcome.PhotoUrls ?? []);
                break;
            case TryLeaveA { IsOk: true }:
                Leave();
                break;
            case TryLeaveA:
                leaving?.Stop(); // somebody was found in the last moment
                leaving = null;
                break;
            case BattleMatch match:
                End();
                SetUp(match);
                Matched(match);
                break;
            case BattleMatchFail fail:
                End();
                Client.Disconnect();
                Failed(fail.StadiumId == Match.SelectBaseballStadiumId ? 0 : fail.StadiumId);
                break;
        }
    }

    void Leave()
    {
        End();
        Client.Disconnect();
        Left();
    }

    void End()
    {
        isWaiting = false;
        login?.Stop();
        leaving?.Stop();
        leaving = null;
        if (!Global.IsValidInstance())
            return;
        Client.Processing -= OnProcessingBattle;
        Client.ConnectCallback = null;
    }

    static IEnumerator<Wait> LogIn()
    {
        while (true)
        {
            Client.Send(new AuthQ
            {
                AccountPass = UserData.Instance.AccountId,
                Suid = UserData.Instance.Suid,
                StadiumId = Match.SelectBaseballStadiumId,
            });
            yield return Wait.Seconds(LoginPeriod);
        }
    }

    static void SetUp(BattleMatch match)
    {
        Client.BattleId = match.BattleId;
        Client.BattleKey = match.BattleKey;
        Client.KeyChain.Set(KeyIndex.Group1, match.BattleKey);

        var isFirst = match.UserInfo1?.PlayerId == Match.MyInfo.PlayerId;
        SetUp(Match.MyInfo, isFirst ? match.UserInfo1 : match.UserInfo2);
        SetUp(Match.OpponentInfo, isFirst ? match.UserInfo2 : match.UserInfo1);
        Match.OpponentExist = true;
        Match.GameCount = 0;

        Match.GameMode = GameMode.PVP;
        Match.SetSelectPitcherId(match.PitcherId);
        Match.PitcherDifficulty = match.PitcherDifficulty;
        Match.BallPower = match.BallPower;
        Match.PitchingBalls = match.PitchingBalls;
        Match.PvpTime = match.GameTime;

        UserData.Instance.SetGold(match.TotalFreeGold, match.TotalGold); // less the entrance fee
    }

    static void SetUp(PVPUserInfo user, UserSlimInfo? profile)
    {
        user.UserSlimData = profile is null ? null : new(profile);
        user.IsAlive = user.IsOpponentExist = true;
        user.BotOn = false;
    }
}
