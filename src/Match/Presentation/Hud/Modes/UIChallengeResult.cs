using System.Numerics;
using Engine;

/// <summary>
/// What a challenge brought: the score, what was best in the run, and the gold of the whole day. It stands below the scoreboard;
/// what there is nothing to say about stays away.
/// </summary>
public sealed class UIChallengeResult : Component
{
    const float CountTime = 0.7f, Pause = 0.35f;

    /// <summary>The box's upper edge, unless it would leave the window below, which it may reach as far as that.</summary>
    const float TopY = 156, BottomY = -416;

    /// <summary>Above and below the parts: the title's ribbon lies on the upper edge.</summary>
    const float MarginAbove = 46, MarginBelow = 26;

    /// <summary>The day's gold, and below it what that is made of.</summary>
    const float SumHeight = 92, PartsHeight = 62;

    bool isLeaving;

    public required Widget Box { get; init; }
    public required Widget Back { get; init; }
    public required ParticleWidget Confetti { get; init; }

    /// <summary>The mode's name, or a kind word to those who have no points.</summary>
    public required Label Title { get; init; }
    public required Label ScoreLb { get; init; }

    /// <summary>For the player's best run of the day: the place that it is worth, and that it is the best.</summary>
    public required Widget Praise { get; init; }
    public required Label Place { get; init; }
    public required Widget ScoreNew { get; init; }

    /// <summary>A weaker run takes nothing away.</summary>
    public required Label BestStays { get; init; }

    /// <summary>What this run was like, side by side.</summary>
    public required Widget Run { get; init; }
    public required Label Longest { get; init; }
    public required Label Streak { get; init; }
    public required Label Gems { get; init; }

    /// <summary>The gold of the whole day.</summary>
    public required Widget Day { get; init; }
    public required Widget Sum { get; init; }
    public required Label Word { get; init; }
    public required Label Total { get; init; }

    /// <summary>What the sum is made of, when it is made of several things.</summary>
    public required Widget Parts { get; init; }
    public required Label Gold { get; init; }
    public required Label Bonus { get; init; }

    /// <summary>What the day's other runs have brought.</summary>
    public required Label Earlier { get; init; }

    public required Button LeaveBtn { get; init; }

    /// <summary>Goes back to the lobby. It gets what to call when that has failed, so that the player can try again.</summary>
    public Action<Action>? Leaving { get; set; }

    public void Show()
    {
        var score = Match.MyInfo.Score;
        var bonus = BonusOf(Match.PlayGold, Match.BonusGold);
        var isBest = score > 0 && score >= Match.BestScore;
        var place = isBest ? PlaceOf(score) : null; // a weaker run changes nothing there
        Title.Show(score > 0 ? SysMessageType.Mode_ChallengeMode : SysMessageType.Match_GoodTry);
        Place.Show(SysMessageType.Challenge_Place, Common.GetRankingStr(place ?? 0));
        BestStays.Show(SysMessageType.Challenge_BestStays, Match.BestScore);
        Place.Parent!.SetActive(place is not null);
        ScoreNew.SetActive(isBest);
        BestStays.SetActive(score < Match.BestScore);
        Praise.SetActive(isBest);
        ShowRun();
        ShowDay(hasBonus: bonus > 0, hasEarlier: Match.ChallengeGold > 0);
        PlaceParts();
        Box.Appear(0.3f);
        if (place is not null)
            Confetti.Play();
        ScoreLb.Show(score);
        NumberCounter.Begin(ScoreLb, 0, score, CountTime);
        NumberCounter.Begin(Longest, 0, Match.LongestHit, CountTime, Feet.Form);
        NumberCounter.Begin(Streak, 0, Match.BestCombo, CountTime);
        NumberCounter.Begin(Gold, 0, Match.PlayGold - bonus, CountTime, delay: Pause);
        NumberCounter.Begin(Bonus, 0, bonus, CountTime, "+{0:n0}", Pause * 2);
        NumberCounter.Begin(Earlier, 0, Match.ChallengeGold, CountTime, "+{0:n0}", Pause * 3);
        NumberCounter.Begin(Total, 0, Match.ChallengeGold + Match.PlayGold, CountTime, delay: Pause * 4);
        NumberCounter.Begin(Gems, 0, Match.PlayCash, CountTime, "+{0:n0}", Pause * 5);
    }

    /// <summary>The bonus is part of the gold.</summary>
    public static long BonusOf(long gold, float rate) => (long)(gold * rate);

    protected override void OnCreated() => LeaveBtn.Clicked = OnClickLeave;

    static int? PlaceOf(long score) => User.DailyChallenge.Info?.CurrentRank is { } others
        ? 1 + others.Count(row => row.Suid != User.Suid && row.Point >= score)
        : null;

    void ShowRun()
    {
        Column(Longest).SetActive(Match.Hits > 0);
        Column(Streak).SetActive(Match.BestCombo > 0);
        Column(Gems).SetActive(Match.PlayCash > 0);
        Run.SetActive(Match.Hits > 0 || Match.PlayCash > 0);
    }

    void ShowDay(bool hasBonus, bool hasEarlier)
    {
        const float below = 10;
        var hasParts = hasBonus || hasEarlier;
        Word.Show(hasParts ? SysMessageType.Challenge_TotalScore : SysMessageType.Common_Gold);
        Column(Bonus).SetActive(hasBonus);
        Column(Earlier).SetActive(hasEarlier);
        Parts.SetActive(hasParts);
        Day.Height = SumHeight + (hasParts ? PartsHeight : 0);
        Sum.LocalPosition = new(0, (Day.Height - SumHeight) / 2, 0);
        Parts.LocalPosition = new(0, below + ((PartsHeight - Day.Height) / 2), 0);
    }

    /// <summary>A figure stands in a line, and that in its column.</summary>
    static SceneObject Column(Label figure) => figure.Parent!.Parent!;

    /// <summary>From the upper edge down, each with the room that it needs.</summary>
    void PlaceParts()
    {
        var y = -MarginAbove;
        foreach (var (part, room) in new (Widget, float)[]
        {
            (ScoreLb, 138), (Praise, 74), (BestStays, 52), (Run, 100), (Day, Day.Height + 28), (LeaveBtn, 104),
        })
        {
            if (!part.ActiveSelf)
                continue;
            part.LocalPosition = part.LocalPosition with { Y = y - (room / 2) };
            y -= room;
        }
        Back.Height = MarginBelow - y;
        Back.LocalPosition = new Vector3(0, -Back.Height / 2, 0);
        Box.LocalPosition = new Vector3(0, MathF.Max(TopY, BottomY + Back.Height), 0);
    }

    void OnClickLeave()
    {
        if (isLeaving || Leaving is null)
            return;
        isLeaving = true;
        Leaving(() => isLeaving = false);
    }
}
