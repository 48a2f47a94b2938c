using Engine;
using Server;

/// <summary>Checks in every frame that players get pitches, scores are correct and the match ends by the rules.</summary>
sealed class MatchRuleChecker(OnlinePlayer player, TestMatchStatistics tally, Action<string> find)
{
    /// <summary>Maximum time without a pitch, in seconds. It includes a cutscene and a long flight.</summary>
    const float LongestWait = 15;

    /// <summary>A score that is wrong for this many frames is a fault. The server's message may take a few frames.</summary>
    const int MaxWrongFrames = 10;

    readonly Dictionary<long, float> lastPitches = [];
    readonly Dictionary<long, int> wrong = [];
    readonly HashSet<string> found = [];
    bool wasPitching, hasEnded;

    static InGameManager Match => InGameManager.Instance;

    static IEnumerable<PVPUserInfo> Users => Match.UserInfos.Prepend(Match.MyInfo);

    public void Check(InGameController play)
    {
        CountPitch(play.Mine);
        if (Match.GameMode == GameMode.Challenge)
            return; // there are no opponents
        if (player.Servers.Matches.MatchWith(User.Suid) is not { } match)
            return;
        if (play is not { Playing: true, State: IngameState.HitterView })
        {
            lastPitches.Clear();
            if (play.State == IngameState.MatchOver && !hasEnded)
                CheckEnd(match);
            return;
        }
        foreach (var seat in match.Seats)
        {
            Compare(seat);
            if (play.FindPlayerObjects(seat.PlayerId) is { } side)
                Wait(seat, isServed: side.Pitcher.IsPitchComing || !match.CanStartTurn(seat));
        }
    }

    /// <summary>Checks the scores on the display, after they have stopped counting up.</summary>
    public void CheckDisplay()
    {
        switch (player.App.Scenes.Get<UIInGame>()?.TopGauge)
        {
            case TopGaugePVP pair:
                Expect($"{Match.MyInfo.Score:n0}", pair.MyScore.Text);
                Expect($"{Match.OpponentInfo.Score:n0}", pair.OpponentScore.Text);
                break;
            case TopGaugeBattleRoyal royale:
                var shown = royale.Owner.GetAllInChildren<UserGauge>().ToDictionary(
                    static gauge => gauge.PlayerId, static gauge => gauge.Points.Text);
                foreach (var user in Users)
                    Expect($"{user.Score:n0}", shown.GetValueOrDefault(user.PlayerId, "nothing"));
                break;
        }

        void Expect(string points, string text)
        {
            if (points != text)
                Find($"The display shows {text} instead of {points}.");
        }
    }

    void CountPitch(PlayerSceneObjects own)
    {
        var isPitching = own.Pitcher.IsPitchComing;
        if (isPitching && !wasPitching)
        {
            tally.Pitches++;
            tally.OpponentSkills += own.Hitter.Skills.Debuff is null ? 0 : 1;
        }
        wasPitching = isPitching;
    }

    void Compare(MatchParticipant seat)
    {
        if (!Match.GamePlay || Match.GetPVPUser(seat.PlayerId) is not { } user || user.Score == seat.Score)
            wrong[seat.PlayerId] = 0;
        else if (++wrong[seat.PlayerId] == MaxWrongFrames)
            Find($"{NameOf(seat)} has {seat.Score} points, but the game shows {user.Score}.");
    }

    void Wait(MatchParticipant seat, bool isServed)
    {
        var now = player.App.Time.Now;
        if (isServed)
            lastPitches[seat.PlayerId] = (float)now;
        var wait = (float)now - lastPitches.GetValueOrDefault(seat.PlayerId, (float)now);
        lastPitches.TryAdd(seat.PlayerId, (float)now);
        tally.LongestWait = MathF.Max(tally.LongestWait, wait);
        if (wait > LongestWait)
            Find($"{NameOf(seat)} gets no more pitches.");
    }

    void CheckEnd(Server.Match match)
    {
        hasEnded = true;
        var hasTime = match.RemainTime > TimeSpan.Zero;
        var isDecided = Match.MyInfo.Score == 0 // players who have lost all their points are out
            || match.Seats.Count(static seat => seat.Score > 0 && !seat.HasLeft) < 2;
        tally.EarlyEnds += hasTime ? 1 : 0;
        if (hasTime && !isDecided)
            Find($"The match ended {match.RemainTime.TotalSeconds:0} s before its time.");
        if (Match.Rules.Players > 2)
            return;
        var (own, other) = (Match.MyInfo.Score, Match.OpponentInfo.Score);
        if (Match.OpponentInfo.IsOpponentExist && (Match.Win, Match.Draw) != (own > other, own == other))
            Find($"With {own} to {other} points the game says: won {Match.Win}, draw {Match.Draw}.");
    }

    static string NameOf(MatchParticipant seat) => seat.IsBot ? "An opponent" : "The player";

    /// <summary>Reports each kind of fault only once.</summary>
    void Find(string fault)
    {
        if (found.Add(fault[..Math.Min(12, fault.Length)]))
            find(fault);
    }
}
