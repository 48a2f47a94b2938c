using System.Numerics;
using Engine;

/// <summary>What a challenge brought: the score, and the gold of the whole day, row by row. Empty rows stay away.</summary>
public sealed class UIChallengeResult : Component
{
    const float CountTime = 0.7f, Pause = 0.35f;
    const float RowStep = 50, ButtonRoom = 78;

    /// <summary>The box's upper edge, and the first row.</summary>
    const float TopY = 280, FirstRow = 14, FirstWithoutPlace = 74;

    /// <summary>Half of a row's width: one that stands alone holds together, several make columns.</summary>
    const float HalfAlone = 112, HalfTogether = 212;

    /// <summary>The mark of a new best score, from the end of the score, and at most from the box's middle.</summary>
    const float NewAside = 44, NewAtMost = 250;

    bool isLeaving;

    public required Widget Box { get; init; }
    public required Widget Back { get; init; }
    public required Label ScoreLb { get; init; }

    /// <summary>The player's best score.</summary>
    public required Widget ScoreNew { get; init; }

    /// <summary>Which place of the day it is worth.</summary>
    public required Label Place { get; init; }

    /// <summary>The line above the sum.</summary>
    public required Widget Sum { get; init; }

    /// <summary>What the player did best in this run.</summary>
    public required ResultRow Longest { get; init; }
    public required ResultRow Streak { get; init; }

    public required ResultRow Gold { get; init; }
    public required ResultRow Bonus { get; init; }

    /// <summary>What the day's other runs have brought.</summary>
    public required ResultRow Earlier { get; init; }

    /// <summary>The sum of the rows above it.</summary>
    public required ResultRow Total { get; init; }
    public required Button LeaveBtn { get; init; }

    /// <summary>Goes back to the lobby. It gets what to call when that has failed, so that the player can try again.</summary>
    public Action<Action>? Leaving { get; set; }

    public void Show()
    {
        var score = Match.MyInfo.Score;
        var bonus = BonusOf(Match.PlayGold, Match.BonusGold);
        var place = PlaceOf(Math.Max(score, Match.BestScore));
        Place.Parent!.SetActive(place is not null);
        Place.Show(SysMessageType.Challenge_Place, Common.GetRankingStr(place ?? 0));
        PlaceRows(hasBonus: bonus > 0, hasEarlier: Match.ChallengeGold > 0);
        Box.Appear(0.3f);
        ScoreNew.SetActive(score > 0 && score >= Match.BestScore);
        ScoreLb.Show(score);
        var end = MathF.Min((ScoreLb.PrintedSize.X / 2) + NewAside, NewAtMost);
        ScoreNew.LocalPosition = ScoreNew.LocalPosition with { X = end };
        NumberCounter.Begin(ScoreLb, 0, score, CountTime);
        NumberCounter.Begin(Longest.Amount, 0, Match.LongestHit, CountTime, TextOf(SysMessageType.Userprofile_Feet, "{0:n0}"));
        NumberCounter.Begin(Streak.Amount, 0, Match.BestCombo, CountTime);
        NumberCounter.Begin(Gold.Amount, 0, Match.PlayGold - bonus, CountTime, delay: Pause);
        NumberCounter.Begin(Bonus.Amount, 0, bonus, CountTime, "+{0:n0}", Pause * 2);
        NumberCounter.Begin(Earlier.Amount, 0, Match.ChallengeGold, CountTime, "+{0:n0}", Pause * 3);
        NumberCounter.Begin(Total.Amount, 0, Match.ChallengeGold + Match.PlayGold, CountTime, delay: Pause * 4);
    }

    /// <summary>The bonus is part of the gold.</summary>
    public static long BonusOf(long gold, float rate) => (long)(gold * rate);

    protected override void OnCreated() => LeaveBtn.Clicked = OnClickLeave;

    static int? PlaceOf(long best) => best <= 0 || Match.ChallengeInfoGetRes?.CurrentRank is not { } others
        ? null
        : 1 + others.Count(row => row.Suid != User.Suid && row.Point >= best);

    void PlaceRows(bool hasBonus, bool hasEarlier)
    {
        var hasSum = hasBonus || hasEarlier;
        var hasRecords = Match.Hits > 0;
        (ResultRow Row, bool IsThere)[] rows =
        [
            (Longest, hasRecords), (Streak, Match.BestCombo > 0), (Gold, true), (Bonus, hasBonus), (Earlier, hasEarlier),
            (Total, hasSum),
        ];
        var y = Place.Parent!.ActiveSelf ? FirstRow : FirstWithoutPlace;
        foreach (var (row, isThere) in rows)
        {
            row.Owner.SetActive(isThere);
            row.Owner.LocalPosition = new Vector3(0, y, 0);
            row.Spread(hasSum || hasRecords ? HalfTogether : HalfAlone);
            y -= isThere ? RowStep : 0;
        }
        Sum.SetActive(hasSum);
        Sum.LocalPosition = Total.Owner.LocalPosition + new Vector3(0, RowStep / 2, 0);
        LeaveBtn.LocalPosition = new Vector3(0, y + RowStep - ButtonRoom, 0);
        var bottom = LeaveBtn.LocalPosition.Y - ButtonRoom;
        var middle = new Vector3(0, (TopY + bottom) / 2, 0);
        Back.Height = TopY - bottom;
        Back.LocalPosition = middle;
        Box.LocalPosition = -middle;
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
    public required Widget Word { get; init; }

    /// <summary>Holds the amount, which ends where the row does, and before it a coin if it is gold.</summary>
    public required Widget Place { get; init; }
    public required Label Amount { get; init; }

    public void Spread(float half)
    {
        Word.LocalPosition = new Vector3(-half, 0, 0);
        Place.LocalPosition = new Vector3(half, 0, 0);
    }
}
