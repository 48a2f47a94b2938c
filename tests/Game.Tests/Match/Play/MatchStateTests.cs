using Swingvale;
using SwingvaleTable;

public sealed class MatchStateTests : IDisposable
{
    readonly HeadlessMatch rehearsal = new(GameMode.BattleRoyale);

    InGameManager Match => rehearsal.Match;

    public void Dispose() => rehearsal.Dispose();

    [Fact]
    public void PlayersWithEqualScores_ShareTheSameRank()
    {
        for (var i = 0; i < 3; i++)
            Match.UserInfos[i].PlayerId = 10 + i;
        SetScores(mine: 300, 500, 300, 300);
        Assert.Equal((2, 10L), (Match.MyInfo.Rank, Match.PriorityPlayerId));
        Assert.Equal([(1, 1), (2, 2), (2, 3)], Match.UserInfos.Select(user => (user.Rank, user.MyDeincludeRank)));

        SetScores(mine: 700, 0, 400, 0);
        Assert.Equal([true, false, true], Match.UserInfos.Select(user => user.IsGameEnd));
        Match.SetUserScore([new() { PlayerId = 99, Score = 900 }]);
        Assert.Equal((700, 400), (Match.MyInfo.Score, Match.UserInfos[1].Score));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(0.6f, false)]
    [InlineData(0.4f, true)]
    public void PlayerBelowHalfOfGoalScore_IsRatedAsFarBehind(float share, bool isBehind)
    {
        Match.SelectBaseballStadium = new BaseballStadium { GoalScore = 5000 };
        Match.MyInfo.Score = (int)(5000 * share);
        Assert.Equal(isBehind, Match.CheckBerserk());
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void SkillThatSavesCombo_HasNoEffectWithoutCombo(int row, bool isSaved)
    {
        Match.Combo = row;
        Match.EndStreaks(comboIsSafe: true);
        Assert.Equal((row, isSaved), (Match.Combo, Match.ComboBlock));
    }

    [Theory]
    [InlineData(0.9f, 0.1f)]
    [InlineData(0, 0)]
    public void BallparkWithZeroPitcherProbabilities_UsesOneOfItsPitchers(float first, float third)
    {
        var pitchers = Tables.PitcherBasicTable.Container.Keys.ToList();
        Match.SelectBaseballStadium = new BaseballStadium
        {
            PitcherId1 = pitchers[0],
            PitcherId1Ratio = first,
            PitcherId3 = pitchers[1],
            PitcherId3Ratio = third,
            Pitcher3Difficulty = 4,
        };
        for (var i = 0; i < 50; i++)
        {
            Match.SetSelectPitcherId();
            Assert.Contains(Match.SelectPitcher!.PitcherBasicId, pitchers[..2]);
        }
    }

    [Fact]
    public void NewMatch_StartsWithoutDataFromPreviousOne()
    {
        var pitcher = Tables.PitcherBasicTable.Container.Keys.First();
        Match.Begin(GameMode.PVP, new SwingvaleBattle.BattleMatch
        {
            PitcherId = pitcher,
            BallPower = 800,
            PitchingBalls = [new() { BallType = 2, StrikeZoneId = 4 }],
            GameTime = TimeSpan.FromSeconds(90),
        });
        Assert.Equal((pitcher, 800), (Match.SelectPitcher!.PitcherBasicId, Match.BallPower));
        Match.CountGame();

        foreach (var mode in new[] { GameMode.Single, GameMode.Tournament, GameMode.Opening, GameMode.Challenge })
        {
            Match.Begin(mode);
            Assert.Equal((0, 0, null, null), (Match.BallPower, Match.GameCount, Match.PitchingBalls, Match.SelectPitcher));
        }
    }

    void SetScores(int mine, params ReadOnlySpan<int> others)
    {
        var scores = new List<UserScore> { new() { PlayerId = 1, Score = mine } };
        for (var i = 0; i < others.Length; i++)
            scores.Add(new() { PlayerId = 10 + i, Score = others[i] });
        Match.SetUserScore(scores);
    }
}
