using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>Samples of match displays and loading screens, usually with large numbers and long texts.</summary>
static class MatchHudSamples
{
    /// <summary>The daily maximum of gold from challenges in these samples. The real maximum is lower.</summary>
    const int MostGold = 50_000;

    /// <summary>The gold that the player has won in the challenge that a sample shows.</summary>
    const int RunGold = 30_000;

    const int MostGems = 999, Places = 500;

    /// <summary>The names of the players. The first is the longest possible, the second is a long one in Latin letters.</summary>
    static readonly string[] names = [SampleUserData.LongestName, "Maximiliana", "Malia", "Wren"];

    /// <summary>The names on loading screens. One long name is enough there, because all names have the same space.</summary>
    static readonly string[] fewerLong = ["Pippa", "Rocco", "Maximiliana", "Wren"];

    /// <summary>The full time of a daily challenge in seconds, which bonus time can't exceed.</summary>
    static int FullClock => Tables.GameModifier.GetInt(GMType.ChallengeScuffleTime_BasicTime);

    static readonly string[] countries = ["KR", "BR", "US", "GB"];
    static readonly string[] batters = ["Pippa", "Rocco", "Malia", "Wren"];

    [SampleScreen("Match/challenge")]
    static void Challenge()
    {
        var display = Show(GameMode.Challenge);
        display.SetScuffleTime(FullClock, isWarning: false);
        var most = Tables.GameModifier.GetInt(GMType.ChallengeScuffleTime_CyclingIncreaseTime);
        display.ShowScuffleAddedTime(most, new Vector3(0, 2, 20));
        display.ShowGoldZone(PredictedHomerunArea.Left);
        Win();
        display.SetScore();
        display.ShowMoney();
        display.ChallengeCheckRank();
    }

    [SampleScreen("Match/challenge, start")]
    static void ChallengeBegins()
    {
        var display = Show(GameMode.Challenge);
        display.SetScuffleTime(FullClock, isWarning: false);
        display.ShowScuffle(isOn: true);
    }

    [SampleScreen("Match/challenge, best result", Duration = 4)]
    static void ChallengeEnds()
    {
        var display = Show(GameMode.Challenge);
        Win();
        Match.CountHit(metres: 168);
        display.ShowChallengeResult();
    }

    /// <summary>Shows a challenge result below the player's best, when the player can play once more today.</summary>
    [SampleScreen("Match/challenge, weaker result", Duration = 4)]
    static void WeakerChallengeEnds()
    {
        var display = Show(GameMode.Challenge);
        (Match.MyInfo.Score, Match.BestScore) = (8_450, 36_900);
        (Match.PlayGold, Match.PlayCash, Match.BonusGold, Match.ChallengeGold) = (1_800, 3, 0.25f, 6_200);
        Match.CountHit(metres: 128);
        User.DailyChallenge.Info!.EnterTickets = [new() { Type = PriceType.Gold, Count = 100 }];
        display.ShowChallengeResult();
    }

    [SampleScreen("Match/practice, result", Duration = 2)]
    static void PracticeEnds()
    {
        var display = Show(GameMode.Single);
        Win();
        display.SetScore();
        display.SkillIcons.Owner.Hide();
        display.ShowPracticeResult();
    }

    [SampleScreen("Match/practice, result without a hit", Duration = 2)]
    static void PracticeFails()
    {
        var display = Show(GameMode.Single);
        display.SkillIcons.Owner.Hide();
        display.ShowPracticeResult();
    }

    /// <summary>Shows a duel in which the border of the score bar crosses the opponent's long name.</summary>
    [SampleScreen("Match/duel, clear lead")]
    static void OneSidedDuel()
    {
        var display = Show(GameMode.PVP);
        (Match.MyInfo.Score, Match.OpponentInfo.Score) = (7_793, 2_007);
        display.SetScore();
    }

    [SampleScreen("Match/booster roulette", Duration = 3)]
    static void Roulette()
    {
        var display = Show(GameMode.PVP);
        App.Current.Scenes.GetTemplate(BoosterRoulette.Path).Create(display.Center).Get<BoosterRoulette>()!
            .PlayStart(static _ => { }, [4, 3, 3]);
    }

    [SampleScreen("Match/battle royale")]
    static void Royale()
    {
        var display = Show(GameMode.BattleRoyale);
        int[] scores = [8260, 4780, 3640, 2920]; // as in a real match, the scores have the same sum as at the start
        foreach (var (player, score) in Match.UserInfos.Prepend(Match.MyInfo).Zip(scores))
            player.Score = score;
        Match.SetUserRank(reset: true);
        display.TopGauge.Init(); // skips the animation of the scores
        display.PlayEnemyScreen(Match.UserInfos[0].PlayerId, EnemyScreenType.Homerun);
        display.SetCombo(12, wasSaved: false);
        display.AnnouncePredictedHomerun(PredictedHomerunArea.Left);
    }

    [SampleScreen("Match/loading screen, duel")]
    static void LoadingDuel() => Load(GameMode.PVP);

    [SampleScreen("Match/loading screen, battle royale")]
    static void LoadingRoyale() => Load(GameMode.BattleRoyale);

    [SampleScreen("Match/mission, name")]
    static void MissionName() => ShowMission(number: 0, mission => mission.NameId);

    [SampleScreen("Match/mission, task")]
    static void MissionTask() => ShowMission(number: 1, mission => mission.InfoId);

    [SampleScreen("Match/mission, completed")]
    static void MissionGain()
    {
        var display = Show(GameMode.Opening, Tables.OpeningmissionTable.Container[0]);
        Win(); // makes the batter cheer
        display.TopGauge.Owner.Hide();
        display.SkillIcons.Owner.Hide();
        App.Current.Scenes.GetTemplate(MissionComplete.Path).Create(display.OpenSide).Get<MissionComplete>()!
            .Setting(MissionZoneType.MissionZoneHittingGoldData3);
    }

    static void ShowMission(int number, Func<SwingvaleTable.Openingmission, int> text)
    {
        var tables = Tables;
        var longest = tables.OpeningmissionTable.Container.MaxBy(mission => tables.SysMessageTable.GetText(text(mission)).Length);
        var display = Show(GameMode.Opening, longest);
        display.SkillIcons.Owner.Hide(); // a match hides these icons while the mission card is open
        display.Owner.GetInChildren<UIOpeningMission>()!.UIStart(number, static () => { });
    }

    static void Load(GameMode mode)
    {
        Prepare(mode);
        var players = fewerLong.Take(Match.Rules.Players).Select((name, seat) => Player(seat, name, batters[seat])).ToArray();
        Match.SetPlayers(players[0], players[1..]);
        var scenes = App.Current.Scenes;
        var screen = scenes.GetTemplate("Manager/LoadingManager").Create<LoadingScreen>(scenes.ScreenRoot);
        screen.ShowTip((SysMessageType)15002);
        screen.ShowMatch();
        screen.Gauge.Value = 0.62f;
    }

    /// <summary>Sets a result that is better than any real one.</summary>
    static void Win() =>
        (Match.MyInfo.Score, Match.PlayGold, Match.PlayCash, Match.BonusGold) = (int.MaxValue, RunGold, MostGems, 0.5f);

    /// <summary>Shows the display of a match that isn't running.</summary>
    internal static UIInGame Show(GameMode mode, SwingvaleTable.Openingmission? mission = null)
    {
        Prepare(mode);
        Match.SelectOpeningmission = mission;
        var play = MatchLogicFactory.Build();
        play.Hide();
        App.Current.Scenes.Enter(play);
        var display = UIManager.Instance.Create<UIInGame>(UIPanelName.Default, UIInGame.Path)!;
        display.Init(isRematch: false);
        return display;
    }

    static void Prepare(GameMode mode)
    {
        Match.Begin(mode);
        Match.SelectBaseballStadiumId = Tables.BaseballStadiumTable.GetStadiumType(mode switch
        {
            GameMode.BattleRoyale => StadiumType.BattleRoyale,
            GameMode.Opening => StadiumType.OpeningMission,
            GameMode.PVP => StadiumType.Pvp,
            _ => StadiumType.ChallengeMode,
        })[0].StadiumId;
        Match.SetStadiumData();
        var players = Enumerable.Range(0, 4).Select(Player).ToArray();
        Match.SetPlayers(players[0], players[1..]);
        Match.PvpTime = Match.RemainTime = TimeSpan.FromSeconds(184);
        (Match.BestScore, Match.ChallengeGold) = (0, MostGold - RunGold);
        User.DailyChallenge.Info = new()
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
        Country = countries[seat],
        Batter = new() { BesBasicId = SampleUserData.GetBatterId(batter), Level = 1, Equipments = [], Skills = [] },
    };

    /// <summary>Returns a row of the challenge's ranking. The row with the last rank belongs to the player.</summary>
    static ChallengeRank Rank(int place)
    {
        var who = place == Places ? 0 : 1 + (place % (names.Length - 1));
        return new()
        {
            Rank = place,
            Suid = who == 0 ? SampleUserData.Suid : 1000 + place,
            Nickname = names[who],
            Country = countries[who],
            PhotoUrl = SampleUserData.GetPhotoUrl(batters[who], place),
            Point = 900_000 - place,
        };
    }
}
