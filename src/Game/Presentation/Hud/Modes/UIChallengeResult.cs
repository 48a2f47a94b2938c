using System.Numerics;
using Engine;

/// <summary>
/// What a challenge brought: the score, the two best things of the run, the gold of the whole day, and the run's gems. It stands
/// below the scoreboard; what there is nothing to say about stays away.
/// </summary>
public sealed class UIChallengeResult : Component
{
    const float CountTime = 0.7f, Pause = 0.35f;

    /// <summary>The box's upper edge, unless it would leave the window below, which it may reach as far as that.</summary>
    const float TopY = 156, BottomY = -416;

    /// <summary>Above and below the parts: the title's ribbon lies on the upper edge.</summary>
    const float MarginAbove = 40, MarginBelow = 28;

    /// <summary>From the end of the place's words to the middle of the mark of a new best score.</summary>
    const float NewAside = 80;

    bool isLeaving;

    public required Widget Box { get; init; }
    public required Widget Back { get; init; }
    public required ParticleWidget Confetti { get; init; }
    public required Label ScoreLb { get; init; }

    /// <summary>The player's best score.</summary>
    public required Widget ScoreNew { get; init; }

    /// <summary>Which place of the day it is worth.</summary>
    public required Label Place { get; init; }

    /// <summary>A weaker run takes nothing away.</summary>
    public required Label BestStays { get; init; }

    /// <summary>What the player did best in this run, side by side.</summary>
    public required Widget Records { get; init; }
    public required Label Longest { get; init; }
    public required Label Streak { get; init; }

    // What the sum below them is made of, when it is made of several things.
    public required ResultRow Gold { get; init; }
    public required ResultRow Bonus { get; init; }

    /// <summary>What the day's other runs have brought.</summary>
    public required ResultRow Earlier { get; init; }

    public required ResultRow Total { get; init; }

    /// <summary>Found in this run.</summary>
    public required ResultRow Gems { get; init; }

    public required Button LeaveBtn { get; init; }

    /// <summary>Goes back to the lobby. It gets what to call when that has failed, so that the player can try again.</summary>
    public Action<Action>? Leaving { get; set; }

    public void Show()
    {
        var score = Match.MyInfo.Score;
        var bonus = BonusOf(Match.PlayGold, Match.BonusGold);
        var isBest = score > 0 && score >= Match.BestScore;
        var place = isBest ? PlaceOf(score) : null; // a weaker run changes nothing there
        Place.Show(SysMessageType.Challenge_Place, Common.GetRankingStr(place ?? 0));
        BestStays.Show(SysMessageType.Challenge_BestStays, Match.BestScore);
        PlaceParts(
            hasPlace: place is not null, hasBetter: score < Match.BestScore, hasBonus: bonus > 0,
            hasEarlier: Match.ChallengeGold > 0);
        Box.Appear(0.3f);
        if (place is not null)
            Confetti.Play();
        ScoreNew.SetActive(isBest);
        ScoreLb.Show(score);
        NumberCounter.Begin(ScoreLb, 0, score, CountTime);
        NumberCounter.Begin(Longest, 0, Match.LongestHit, CountTime, Feet.Form);
        NumberCounter.Begin(Streak, 0, Match.BestCombo, CountTime);
        NumberCounter.Begin(Gold.Amount, 0, Match.PlayGold - bonus, CountTime, delay: Pause);
        NumberCounter.Begin(Bonus.Amount, 0, bonus, CountTime, "+{0:n0}", Pause * 2);
        NumberCounter.Begin(Earlier.Amount, 0, Match.ChallengeGold, CountTime, "+{0:n0}", Pause * 3);
        NumberCounter.Begin(Total.Amount, 0, Match.ChallengeGold + Match.PlayGold, CountTime, delay: Pause * 4);
        NumberCounter.Begin(Gems.Amount, 0, Match.PlayCash, CountTime, "+{0:n0}", Pause * 5);
    }

    /// <summary>The bonus is part of the gold.</summary>
    public static long BonusOf(long gold, float rate) => (long)(gold * rate);

    protected override void OnCreated() => LeaveBtn.Clicked = OnClickLeave;

    static int? PlaceOf(long score) => Match.ChallengeInfoGetRes?.CurrentRank is { } others
        ? 1 + others.Count(row => row.Suid != User.Suid && row.Point >= score)
        : null;

    /// <summary>From the upper edge down, each with the room that it needs.</summary>
    void PlaceParts(bool hasPlace, bool hasBetter, bool hasBonus, bool hasEarlier)
    {
        Longest.Parent!.SetActive(Match.Hits > 0);
        Streak.Parent!.SetActive(Match.BestCombo > 0);
        var hasSum = hasBonus || hasEarlier;
        Total.Word.Show(hasSum ? SysMessageType.Challenge_TotalScore : SysMessageType.Common_Gold);
        (Widget Part, float Room, bool IsThere)[] parts =
        [
            (ScoreLb, 112, true), ((Widget)Place.Parent!, 68, hasPlace), ((Widget)BestStays.Parent!, 62, hasBetter),
            (Records, 116, Match.Hits > 0),
            ((Widget)Gold.Owner, 44, hasSum), ((Widget)Bonus.Owner, 44, hasBonus), ((Widget)Earlier.Owner, 44, hasEarlier),
            ((Widget)Total.Owner, 100, true), ((Widget)Gems.Owner, 44, Match.PlayCash > 0), (LeaveBtn, 102, true),
        ];
        var y = -MarginAbove;
        foreach (var (part, room, isThere) in parts)
        {
            part.SetActive(isThere);
            if (!isThere)
                continue;
            part.LocalPosition = part.LocalPosition with { Y = y - (room / 2) };
            y -= room;
        }
        ScoreNew.LocalPosition = new((Place.PrintedSize.X / 2) + NewAside, Place.Parent!.LocalPosition.Y + 6, 0);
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

/// <summary>What a run brought, and how much of it.</summary>
public sealed class ResultRow : Component
{
    public required Label Word { get; init; }
    public required Label Amount { get; init; }
}
