using Engine;
using Swingvale;
using SwingvaleBattle;

/// <summary>The screens around a duel without a server: "matching", "versus", "won", "lost", "draw" and "left".</summary>
static class DuelScene
{
    [Scene("Browser/Duel/{state}")]
    static SceneObject Build(string state)
    {
        var match = Match;
        match.Begin(GameMode.PVP);
        match.SelectBaseballStadiumId = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[0].StadiumId;
        var user = User;
        user.InitUserCardData();
        user.CurrentBatterCardId = SamplePlayer.BatterOf("Pippa");
        user.ProfileData = new() { LeagueGrade = LeagueGrade.Major2, CurrentBattleContinueWinCount = 4 };
        user.NickName = "Pippa";
        user.Stadiums.Add(new() { StadiumId = match.SelectBaseballStadiumId, Trophy = 2340 });
        user.SetGold(free: 128_450, charge: 0);
        for (var box = 0; box < 4 && state is "matching" or "lost"; box++)
        {
            user.AddRewardBox(
                new() { RewardBasicId = Tables.RewardBasicTable.Container.Keys.First(), RewardBoxSeq = box });
        }

        SetPlayer(match.MyInfo, 1, "Pippa", 2340, streak: 4);
        SetPlayer(match.OpponentInfo, 2, "Rocco", 2412, streak: 0);
        (match.Win, match.Draw, match.OpponentExist) = (state == "won", state == "draw", true);
        match.SetStadiumData();
        var (most, start) = (match.SelectBaseballStadium!.Star2Score, match.SelectBaseballStadium.GoalScore);
        (match.MyInfo.Score, match.OpponentInfo.Score) = match.Win ? (most, 2 * start - most) : (2 * start - most, most);
        Web.RequestAble = false; // nobody is there to answer
        var root = new SceneObject("Duel");
        root.Attach(new DuelRehearsal { State = state });
        return root;
    }

    static void SetPlayer(PVPUserInfo player, long id, string name, int trophy, int streak)
    {
        player.UserSlimData = new(new UserSlimInfo
        {
            PlayerId = id,
            Nickname = name,
            Trophy = trophy,
            Country = id == 1 ? "KR" : "ES",
            CurrentLeagueGrade = LeagueGrade.Major2,
            CurrentBattleContinueWinCount = streak,
            Batter = new() { BesBasicId = SamplePlayer.BatterOf(name), Level = 5 },
        });
    }
}

sealed class DuelRehearsal : Component
{
    public required string State { get; init; }

    protected override void OnStarted()
    {
        var match = Match;
        var screen = UIManager.Instance.Create<LobbyBattlePopupUI>(UIPanelName.Popup, LobbyBattlePopupUI.Path, withBack: false)!;
        screen.Setting(State is "matching" or "versus" ? null : new GameResultA
        {
            PlayerId = 1,
            TotalFreeGold = 130_350,
            WinningBonusPrize = match.Win ? 190 : 0,
            Stadiums = [new() { StadiumId = match.SelectBaseballStadiumId, Trophy = match.Win ? 2370 : 2322 }],
            WinBoxStarCount = 3,
            RewardBox = match.Win
                ? new() { RewardBasicId = Tables.RewardBasicTable.Container.Keys.First(), RewardBoxSeq = 9 }
                : null,
            ProfileInfo = new() { LeagueGrade = LeagueGrade.Major2, CurrentBattleContinueWinCount = match.Win ? 5 : 0 },
            EarnedTrophy = match.Draw ? 0 : match.Win ? 30 : -18,
            OpponentEarnedTrophy = match.Draw ? 0 : match.Win ? -18 : 30,
            OpponentTotalTrophy = match.Win ? 2394 : 2442,
        });
        if (State == "versus")
            screen.Meet();
        After(3, () =>
        {
            if (State is "matching" or "versus")
                return;
            screen.PlayEmoticon(match.MyInfo.PlayerId, 0);
            screen.PlayEmoticon(match.OpponentInfo.PlayerId, 1);
            if (State == "left")
                screen.Leave(match.OpponentInfo.PlayerId);
            else
                screen.Opp.Say(SysMessageType.Match_RematchPlayer);
        });
    }
}
