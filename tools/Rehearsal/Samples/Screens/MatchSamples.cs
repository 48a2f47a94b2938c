using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>What stands over a park only in some modes, with the largest numbers and the longest words.</summary>
static class MatchSamples
{
    const int MostGold = 50_000, MostGems = 999, Places = 500;

    /// <summary>Longest where the plates differ: the player's own, and the first rival's.</summary>
    static readonly string[] names = [SamplePlayer.LongestName, SamplePlayer.LongestName, "Maximiliana", "Wren"];

    static readonly string[] batters = ["Pippa", "Rocco", "Malia", "Wren"];

    static InGameManager Match => InGameManager.Instance;

    [Sample("Match/challenge")]
    static void Challenge()
    {
        var display = Show(GameMode.Challenge);
        display.SetScuffleTime(188, isWarning: true);
        display.ShowScuffleAddedTime(60, new Vector3(0, 2, 20));
        display.ShowGoldZone(PredictedHomerunArea.Left, MostGold);
        Win();
        display.SetScore();
        display.ShowMoney();
        display.ChallengeCheckRank();
    }

    [Sample("Match/challenge begins")]
    static void ChallengeBegins()
    {
        var display = Show(GameMode.Challenge);
        display.SetScuffleTime(188, isWarning: false);
        display.ShowScuffle(isOn: true);
    }

    [Sample("Match/challenge's end")]
    static void ChallengeEnds()
    {
        var display = Show(GameMode.Challenge);
        Win();
        display.ChallengeResult!.Show();
    }

    [Sample("Match/practice's end")]
    static void PracticeEnds()
    {
        Show(GameMode.Single);
        Win();
        App.Current.Scenes.Get<UIPracticeResult>()!.Show();
    }

    [Sample("Match/battle royale")]
    static void Royale()
    {
        var display = Show(GameMode.BattleRoyale);
        int[] scores = [int.MaxValue, 4880, 3650, 2940];
        foreach (var (player, score) in Match.UserInfos.Prepend(Match.MyInfo).Zip(scores))
            player.Score = score;
        Match.SetUserRank(reset: true);
        display.ResetGauge();
    }

    [Sample("Match/loading a duel")]
    static void LoadingDuel() => Load(GameMode.PVP);

    [Sample("Match/loading a battle royale")]
    static void LoadingRoyale() => Load(GameMode.BattleRoyale);

    [Sample("Match/mission's name")]
    static void MissionName() => ShowMission(number: 0, mission => mission.NameId);

    [Sample("Match/mission's task")]
    static void MissionTask() => ShowMission(number: 1, mission => mission.InfoId);

    static void ShowMission(int number, Func<SwingvaleTable.Openingmission, int> text)
    {
        var tables = TableManager.Instance;
        var longest = tables.OpeningmissionTable.Container.MaxBy(mission => tables.SysMessageTable.GetText(text(mission)).Length);
        Show(GameMode.Opening, longest).Owner.GetBelow<UIOpeningMission>()!.UIStart(number, static () => { });
    }

    static void Load(GameMode mode)
    {
        Prepare(mode);
        if (mode == GameMode.PVP)
            Match.Seat(Player(0, "Pippa", "Pippa"), [Player(1, "Rocco", "Rocco")]);
        var scenes = App.Current.Scenes;
        var screen = scenes.GetTemplate("Manager/LoadingManager").Create<LoadingScreen>(scenes.ScreenRoot);
        screen.ShowTip((SysMessageType)15002);
        screen.ShowMatch();
        screen.Percent = 0.62f;
    }

    /// <summary>A run as good as none ever was.</summary>
    static void Win() =>
        (Match.MyInfo.Score, Match.PlayGold, Match.PlayCash, Match.BonusGold) = (int.MaxValue, MostGold, MostGems, 0.5f);

    /// <summary>The display of a match that doesn't run: nobody pitches.</summary>
    internal static UIInGame Show(GameMode mode, SwingvaleTable.Openingmission? mission = null)
    {
        Prepare(mode);
        Match.SelectOpeningmission = mission;
        var play = InGamePlayLayout.Build();
        play.Hide();
        App.Current.Scenes.Enter(play);
        var display = UIManager.Instance.Create<UIInGame>(UIPanelName.Default, "UI/Prefabs/InGame/UIInGame")!;
        display.Init(isRematch: false);
        return display;
    }

    static void Prepare(GameMode mode)
    {
        Match.Begin(mode);
        Match.SelectBaseballStadiumId = TableManager.Instance.BaseballStadiumTable.GetStadiumType(mode switch
        {
            GameMode.BattleRoyale => StadiumType.BattleRoyale,
            GameMode.Opening => StadiumType.OpeningMission,
            GameMode.PVP => StadiumType.Pvp,
            _ => StadiumType.ChallengeMode,
        })[0].StadiumId;
        Match.SetStadiumData();
        var players = Enumerable.Range(0, 4).Select(Player).ToArray();
        Match.Seat(players[0], players[1..]);
        for (var i = 0; i < Match.UserInfos.Length; i++)
            Match.UserInfos[i].Index = i + 1;
        Match.PvpTime = Match.RemainTime = TimeSpan.FromSeconds(184);
        (Match.BestScore, Match.ChallengeGold) = (0, MostGold);
        Match.ChallengeInfoGetRes = new()
        {
            CurrentMyRank = Rank(Places),
            CurrentRank = [.. Enumerable.Range(1, Places - 1).Select(Rank)],
        };
    }

    static UserSlimInfo Player(int seat) => Player(seat, names[seat], batters[seat]);

    static UserSlimInfo Player(int seat, string name, string batter) => new()
    {
        Nickname = name,
        PlayerId = seat + 1,
        Country = "KR",
        Batter = new() { BesBasicId = SamplePlayer.BatterOf(batter), Level = 1, Equipments = [], Skills = [] },
    };

    static ChallengeRank Rank(int place) => new()
    {
        Rank = place,
        Suid = place == Places ? SamplePlayer.Suid : 1000 + place,
        Nickname = SamplePlayer.LongestName,
        Country = "KR",
        Point = 900_000 - place,
    };
}
