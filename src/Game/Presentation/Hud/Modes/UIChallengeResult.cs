using System.Numerics;
using Engine;

/// <summary>What a challenge brought: the score, and the gold of the whole day, row by row. Empty rows stay away.</summary>
public sealed class UIChallengeResult : Component
{
    const float CountTime = 0.7f, Pause = 0.35f;
    const float RowStep = 50, ButtonRoom = 86;

    /// <summary>The box's upper edge, and the first row.</summary>
    const float TopY = 280, FirstRow = 44, FirstWithoutPlace = 80;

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
    public required Label GoldLb { get; init; }
    public required Label BonusLb { get; init; }

    /// <summary>What the day's other runs have brought.</summary>
    public required Label EarlierLb { get; init; }

    /// <summary>The sum of the rows above it.</summary>
    public required Label DailyGoldLb { get; init; }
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
        NumberCounter.Begin(ScoreLb, 0, score, CountTime);
        ScoreNew.SetActive(score > 0 && score >= Match.BestScore);
        NumberCounter.Begin(GoldLb, 0, Match.PlayGold - bonus, CountTime, delay: Pause);
        NumberCounter.Begin(BonusLb, 0, bonus, CountTime, "+{0:n0}", Pause * 2);
        NumberCounter.Begin(EarlierLb, 0, Match.ChallengeGold, CountTime, "+{0:n0}", Pause * 3);
        NumberCounter.Begin(DailyGoldLb, 0, Match.ChallengeGold + Match.PlayGold, CountTime, delay: Pause * 4);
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
        (Label Row, bool IsThere)[] rows = [(GoldLb, true), (BonusLb, hasBonus), (EarlierLb, hasEarlier), (DailyGoldLb, hasSum)];
        var y = Place.Parent!.ActiveSelf ? FirstRow : FirstWithoutPlace;
        foreach (var (label, isThere) in rows)
        {
            label.Parent!.SetActive(isThere);
            label.Parent.LocalPosition = new Vector3(0, y, 0);
            y -= isThere ? RowStep : 0;
        }
        Sum.SetActive(hasSum);
        Sum.LocalPosition = DailyGoldLb.Parent!.LocalPosition + new Vector3(0, RowStep / 2, 0);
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
