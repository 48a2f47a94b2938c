using System.Numerics;
using Engine;
using SwingvaleGame;

/// <summary>Shows the result of a challenge match: score, longest hit, gems and gold.</summary>
public sealed class UIChallengeResult : Component
{
    const float CountTime = 0.7f, Pause = 0.35f;

    /// <summary>Usual position of the box's upper edge, and lowest position of its lower edge. Tall boxes are moved up.</summary>
    const float TopY = 156, BottomY = -416;

    /// <summary>Space above and below the content.</summary>
    const float MarginAbove = 46, MarginBelow = 26;

    /// <summary>Heights of the rows for the gold earned in this match and during the whole day.</summary>
    const float GoldHeight = 96, TodayHeight = 40;

    bool isBusy;

    public required Widget Box { get; init; }
    public required Widget Back { get; init; }
    public required ParticleWidget Confetti { get; init; }

    /// <summary>The name of the game mode, or an encouraging text for players without points.</summary>
    public required Label Title { get; init; }
    public required Label ScoreLb { get; init; }

    /// <summary>The praise for the player's best result of the day, with its rank.</summary>
    public required Widget Praise { get; init; }
    public required Label RankLabel { get; init; }
    public required Widget ScoreNew { get; init; }

    /// <summary>A text that says that the player's earlier, better score still counts.</summary>
    public required Label BestResultLabel { get; init; }

    public required Widget RunStatistics { get; init; }
    public required Label LongestHitLabel { get; init; }
    public required Label Gems { get; init; }

    public required Widget GoldPanel { get; init; }
    public required Widget GoldRow { get; init; }
    public required Label Gold { get; init; }
    public required Label Bonus { get; init; }

    /// <summary>The gold earned during the whole day.</summary>
    public required Widget TodayGoldRow { get; init; }
    public required Label Total { get; init; }

    public required Widget Buttons { get; init; }

    public required Button AgainBtn { get; init; }
    public required Image PriceIcon { get; init; }
    public required Button LeaveBtn { get; init; }

    /// <summary>Starts the next match. The argument is called if the match couldn't be started.</summary>
    public Action<Action>? PlayingAgain { get; set; }

    public Action<Action>? Leaving { get; set; }

    public void Show()
    {
        var score = Match.MyInfo.Score;
        var bonus = GetBonus(Match.PlayGold, Match.BonusGold);
        var isBest = score > 0 && score >= Match.BestScore;
        var place = isBest ? PlaceOf(score) : null;
        Title.Show(score > 0 ? SysMessageType.Mode_ChallengeMode : SysMessageType.Match_GoodTry);
        RankLabel.Show(SysMessageType.Challenge_Place, Common.GetRankingStr(place ?? 0));
        BestResultLabel.Show(SysMessageType.Challenge_BestStays, Match.BestScore);
        RankLabel.Parent!.SetActive(place is not null);
        ScoreNew.SetActive(isBest);
        BestResultLabel.SetActive(score < Match.BestScore);
        Praise.SetActive(isBest);
        LongestHitLabel.Parent!.Parent!.SetActive(Match.FairBallCount > 0);
        Gems.Parent!.Parent!.SetActive(Match.PlayCash > 0);
        RunStatistics.SetActive(Match.FairBallCount > 0 || Match.PlayCash > 0);
        ShowGold(hasBonus: bonus > 0, hasMore: bonus > 0 || Match.ChallengeGold > 0);
        ShowButtons(User.DailyChallenge.NextTicket);
        PlaceParts();
        Box.Appear(0.3f);
        if (place is not null)
            Confetti.Play();
        ScoreLb.Show(score);
        NumberCounter.Begin(ScoreLb, 0, score, CountTime);
        NumberCounter.Begin(LongestHitLabel, 0, Match.LongestHit, CountTime, DistanceFormatter.Format);
        NumberCounter.Begin(Gold, 0, Match.PlayGold - bonus, CountTime, "+{0:n0}", Pause);
        NumberCounter.Begin(Bonus, 0, bonus, CountTime, TextOf(SysMessageType.Match_Bonus, "{0:n0}"), Pause * 2);
        NumberCounter.Begin(Total, 0, Match.ChallengeGold + Match.PlayGold, CountTime, delay: Pause * 3);
        NumberCounter.Begin(Gems, 0, Match.PlayCash, CountTime, "+{0:n0}", Pause * 4);
    }

    public static long GetBonus(long gold, float rate) => (long)(gold * rate);

    protected override void OnCreated()
    {
        AgainBtn.Clicked = () => Begin(PlayingAgain);
        LeaveBtn.Clicked = () => Begin(Leaving);
        Owner.Attach(new ButtonShortcutKeys { Enter = [AgainBtn, LeaveBtn], Escape = LeaveBtn });
    }

    static int? PlaceOf(long score) => User.DailyChallenge.Info?.CurrentRank is { } others
        ? 1 + others.Count(row => row.Suid != User.Suid && row.Point >= score)
        : null;

    void ShowGold(bool hasBonus, bool hasMore)
    {
        const float below = 12;
        Bonus.Parent!.SetActive(hasBonus);
        TodayGoldRow.SetActive(hasMore);
        GoldPanel.Height = GoldHeight + (hasMore ? TodayHeight : 0);
        GoldRow.LocalPosition = new(0, (GoldPanel.Height - GoldHeight) / 2, 0);
        TodayGoldRow.LocalPosition = new(0, below + ((TodayHeight - GoldPanel.Height) / 2), 0);
    }

    void ShowButtons(EnterTicketInfo? ticket)
    {
        const float againX = -112, besideAgain = 180;
        AgainBtn.SetActive(ticket is not null);
        AgainBtn.LocalPosition = new(againX, 0, 0);
        LeaveBtn.SetLook(ticket is null ? ButtonLook.Main : ButtonLook.Plain);
        LeaveBtn.LocalPosition = new(ticket is null ? 0 : besideAgain, 0, 0);
        if (ticket is null)
            return;
        var currency = Currency.Of(ticket.Type);
        PriceIcon.SpriteName = currency?.Icon ?? "";
        AgainBtn.ShowPrice(currency is null ? null : ticket.Count);
    }

    void PlaceParts()
    {
        var y = -MarginAbove;
        foreach (var (part, room) in new (Widget, float)[]
        {
            (ScoreLb, 138), (Praise, 74), (BestResultLabel, 52), (RunStatistics, 100), (GoldPanel, GoldPanel.Height + 28),
            (Buttons, 104),
        })
        {
            if (!part.IsActiveSelf)
                continue;
            part.LocalPosition = part.LocalPosition with { Y = y - (room / 2) };
            y -= room;
        }
        Back.Height = MarginBelow - y;
        Back.LocalPosition = new Vector3(0, -Back.Height / 2, 0);
        Box.LocalPosition = new Vector3(0, MathF.Max(TopY, BottomY + Back.Height), 0);
    }

    void Begin(Action<Action>? action)
    {
        if (isBusy || action is null)
            return;
        isBusy = true;
        action(() => isBusy = false);
    }
}
