using System.Numerics;
using Engine;
using Server;
using Swingvale;
using SwingvaleTable;

/// <summary>Plays a match on real servers, in which the events happen that achievements and quests count.</summary>
public sealed class ScriptedAchievementMatch
{
    const float LongestMatch = 400;

    /// <summary>Time before the end of a daily challenge at which the player stops batting, in seconds.</summary>
    const float LastSwing = 3;

    /// <summary>Number of points that the test takes from each opponent, so that the player is always ahead.</summary>
    const int Lead = 1000;

    /// <summary>The conditions for each home run, in order. Each is repeated until the player hits a home run.</summary>
    static readonly HomeRunScenario[] scenes =
    [
        new(PitchingBallType.BallType_S_TwoSeamFastball, "Ink") { HasToy = true },
        new(PitchingBallType.BallType_S_CircleChange, "Glue") { HasLandmark = true },
        new(PitchingBallType.BallType_S_CurveBall, "Ice") { IsCalled = true },
        new(PitchingBallType.BallType_S_Slider) { HasActiveSkills = true },
        new(PitchingBallType.BallType_S_ForkBall),
        new(null, "FireflyBall"), new(null, "TennisBall"), new(null, "NinjaBall"),

        // Matches often have time for more than eight home runs, so use the remaining time to test more opponent skills.
        new(null, "SteelBall"), new(null, "PingPong"), new(null, "PhantomBall"),
    ];

    /// <summary>How far the ball is from the plate, in metres, when a swing sends it to the left, centre or right.</summary>
    static readonly float[] depths = [3.3f, 2, 1];

    readonly OnlinePlayer player;
    readonly Dictionary<HittableObject, Vector3> moved = [];
    readonly TouchBattingBot[] batters;
    readonly InGameController play;
    readonly MatchEventRecorder observer;
    readonly MatchStatistics matchRecord;
    HomeRunScenario scene = scenes[0];
    BallData? last;

    ScriptedAchievementMatch(OnlinePlayer player, GameMode mode)
    {
        this.player = player;
        play = App.Current.Scenes.Get<InGameController>()!;
        last = play.BattedBall;
        matchRecord = new() { Mode = mode, Park = Match.SelectBaseballStadium! };
        observer = new(play, matchRecord);
        batters = Array.ConvertAll(depths, depth => new TouchBattingBot(play, swingAtZ: depth));
    }

    static InGameManager Match => InGameManager.Instance;

    /// <summary>Plays a match from its first pitch until the servers have recorded the result.</summary>
    public static MatchStatistics Play(OnlinePlayer player, GameMode mode)
    {
        player.Play(static () => App.Current.Scenes.Get<InGameController>() is { Playing: true }, atMost: 120);
        var test = new ScriptedAchievementMatch(player, mode);
        var (trophies, stars) = (User.Trophy, User.WinBoxStarCount);
        var boxes = User.RewardBoxes.Select(static box => box.Seq).ToHashSet();
        player.Play(() => test.play.State == IngameState.GameResult, LongestMatch, test.Act);
        player.Run(seconds: 2); // waits until the result is shown
        test.LookAtResult(
            User.Trophy - trophies, User.WinBoxStarCount - stars, User.RewardBoxes.Find(box => !boxes.Contains(box.Seq)));
        return test.matchRecord;
    }

    /// <summary>Plays a rematch after a duel. Both players ask for it.</summary>
    public static MatchStatistics PlayAgain(OnlinePlayer player)
    {
        player.Play(static () => Result is { BtnRematch.IsActiveSelf: true }, atMost: 30);
        var match = player.Servers.Matches.MatchWith(User.Suid)!;
        match.Handle(match.Seats.Single(static seat => seat.IsBot), new SwingvaleBattle.GameRetryQ());
        player.Click(Result!.BtnRematch);
        player.Play(static () => Result is null, atMost: 30);
        var matchRecord = Play(player, GameMode.PVP);
        matchRecord.IsRematch = true;
        matchRecord.WonInARow++;
        return matchRecord;
    }

    static DuelResultPanel? Result => UIManager.Instance.GetPopupComponent<LobbyBattlePopupUI>()?.Result;

    void LookAtResult(int trophies, int stars, UserRewardBox? box)
    {
        player.RecordEquipment(matchRecord);
        matchRecord.IsWon = Match.Rules.HasOpponent; // the player is always ahead of the opponents, if there are any
        matchRecord.WonInARow = matchRecord.IsWon ? 1 : 0;
        matchRecord.Stars = matchRecord.Mode == GameMode.BattleRoyale ? Match.Rules.Players - 1 : stars;
        matchRecord.Trophies = trophies;
        matchRecord.Box = box is null ? null : AchievementAndQuestTestAccount.GetBoxType(box.BasicId);
    }

    void Act()
    {
        observer.Update();
        if (player.Servers.Matches.MatchWith(User.Suid) is { } match)
            ContinueMatch(match);
        if (!play.Playing)
            return;
        if (play.BattedBall != last)
        {
            last = play.BattedBall;
            if (last is null)
                PutBack();
            else
                MoveIntoBallPath(last);
        }
        Prepare();
        if (Match.Rules.IsOnline || Match.RemainTime.TotalSeconds > LastSwing || batters.Any(static batter => batter.IsHolding))
            ChooseBatter().Act();
    }

    /// <summary>Keeps the player in the lead and all opponents in the match, and prepares the opponent's next skill.</summary>
    void ContinueMatch(Server.Match match)
    {
        foreach (var seat in match.Seats)
        {
            seat.Score = match.Park.GoalScore + (seat.IsBot ? -Lead : Lead * (match.Seats.Count - 1));
            if (seat.IsBot)
                continue;
            seat.OpponentSkills.Clear();
            if (scene.OpponentSkillName is { } skillName)
                seat.OpponentSkills.Enqueue(IdOf(skillName));
        }
        if (match.RemainTime > TimeSpan.Zero)
            // The servers don't send scores that a test has changed.
            Match.SetUserScore([.. match.Seats.Select(static seat => seat.ToScore())]);
    }

    void Prepare()
    {
        var hitter = play.Mine.Hitter;
        if (!play.Mine.Pitcher.IsPitchComing && play.BattedBall is null)
        {
            scene = scenes[matchRecord.Homeruns.Count() % scenes.Length];
            if (scene.Pitch is { } pitch)
                play.Mine.Pitcher.Pattern.Force(new(BallOf(pitch), BallSpeed: 0));
            if (scene.IsCalled && Match.Rules.CanFillBooster)
                hitter.BoosterPoint = hitter.BoosterGauge;
        }
        else if (scene.HasActiveSkills && Match.Rules.HasSkillCards)
        {
            if (hitter.Skills.Turn.BigBatBuff == 0)
                hitter.Skills.Turn.Add(new(SkillEFBatterType.SEbatter_bf_BigBat, 0.01f, 0));
            if (hitter.Skills.Turn.MonsterBat == 0)
                hitter.Skills.Turn.Add(new(SkillEFBatterType.SEbatter_bf_MonsterBat, 0.01f, 0));
        }
    }

    /// <summary>Returns the batter who hits to the part of the field with a bonus, or to each part in turn.</summary>
    TouchBattingBot ChooseBatter()
    {
        if (Array.Find(batters, static batter => batter.IsHolding) is { } busy)
            return busy;
        var third = (int?)(play.Mine.Hitter.PredictedHomerun ?? play.Challenge.GoldZone)
            ?? (matchRecord.Homeruns.Count() % batters.Length);
        return batters[third]; // each of them hits to another third of the field, even with a left-handed character
    }

    void MoveIntoBallPath(BallData ball)
    {
        if (!ball.IsHomeRun)
            return;
        var things = App.Current.Scenes.Get<MatchSceneBuilder>()!.Owner.GetAllInChildren<HittableObject>();
        if (scene.HasToy && things.FirstOrDefault(IsToy) is { } toy)
            Move(toy, ball.Position[ball.FenceOverFrame / 2]);
        if (scene.HasLandmark && things.OfType<HittingCollider>().FirstOrDefault(IsLandmark) is { } landmark)
            Move(landmark, ball.Position[ball.FenceOverFrame]);

        // Returns whether achievements and quests count a hit on this object. An object that holds no skill doesn't count.
        static bool IsToy(HittableObject thing) => thing is SkillObjectFix { ObjectId: > 0 } or ChallengeTarget;

        static bool IsLandmark(HittingCollider thing) => thing.Type == HittableObjectType.Symbol;
    }

    void Move(HittableObject thing, Vector3 place)
    {
        moved.TryAdd(thing, thing.Owner.Position);
        thing.Owner.Position += place - thing.Trigger.Owner.Position;
    }

    void PutBack()
    {
        foreach (var (thing, place) in moved)
            thing.Owner.Position = place;
        moved.Clear();
    }

    static int IdOf(string skillName)
    {
        var basic = Tables.SkillBasicTable.Container.Values.First(row => row!.SkillIcon == $"Sk_{skillName}")!;
        return Tables.SkillTable.Get(basic.SkillBasicId, 1)!.SkillId;
    }

    static int BallOf(PitchingBallType type) =>
        Tables.PitchingBallTable.Container.Values.First(row => row!.PitchingBallType == (int)type)!.PitchingBallId;

    /// <param name="Pitch">The kind of pitch, or null if the opponent's skill determines it.</param>
    sealed record HomeRunScenario(PitchingBallType? Pitch, string? OpponentSkillName = null)
    {
        public bool HasToy { get; init; }

        public bool HasLandmark { get; init; }

        public bool IsCalled { get; init; }

        public bool HasActiveSkills { get; init; }
    }
}
