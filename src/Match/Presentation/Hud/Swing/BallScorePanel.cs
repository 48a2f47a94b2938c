using System.Numerics;
using Engine;

/// <summary>What became of the batted ball, in large letters, and its points counting up beside them.</summary>
public sealed class BallScorePanel : Component
{
    /// <summary>Until all points are counted.</summary>
    public const float CountTime = 0.5f;

    const float BonusStep = 0.2f;

    /// <summary>Between the word and the points.</summary>
    const float Gap = 32;

    /// <summary>What to do better with the next ball, for each <see cref="Shortfall"/>.</summary>
    static readonly SysMessageType[] advice =
    [
        SysMessageType.None, SysMessageType.Ingame_TooLow, SysMessageType.Ingame_TooHigh, SysMessageType.Ingame_SwingLater,
        SysMessageType.Ingame_SwingEarlier, SysMessageType.Ingame_TooShort, SysMessageType.Ingame_AimRight,
        SysMessageType.Ingame_AimLeft,
    ];

    public required Label Banner { get; init; }
    public required Label Points { get; init; }

    /// <summary>A third of the field was announced, and the ball went there.</summary>
    public required Label Predicted { get; init; }

    /// <summary>The round of the three fields is complete.</summary>
    public required Label Cycling { get; init; }

    /// <summary>Why a well met ball came down in the field.</summary>
    public required Label Reason { get; init; }

    /// <summary>What a swing lacked that was praised. It is told when the ball has come down, not beside the praise.</summary>
    public Shortfall Shortfall { get; set; }

    /// <summary>What the shown ball has brought.</summary>
    public int Total { get; set; }

    public void Show(BallScoreBanner banner, int points, in BallPoints parts)
    {
        Total = points;
        Widget.Appear(); // as one: parts that grow for themselves drift apart
        Banner.Show(banner switch
        {
            BallScoreBanner.Foul => SysMessageType.Ingame_Foul,
            BallScoreBanner.Hit => SysMessageType.Ingame_BannerHit,
            _ => SysMessageType.Ingame_BannerHomerun,
        });
        Banner.Style = Points.Style = banner == BallScoreBanner.Homerun ? Style.Cheer : Style.Title;
        Points.SetActive(points > 0);
        Place(points);
        if (points > 0)
            NumberCounter.Begin(Points, 0, points, CountTime, "+{0:n0}");
        Reason.Parent!.SetActive(banner == BallScoreBanner.Hit && Shortfall != Shortfall.None);
        Reason.Show(AdviceFor(Shortfall));
        ShowBonus(Predicted, SysMessageType.Ingame_PredictedHR, parts.PredictedHR, CountTime);
        ShowBonus(Cycling, SysMessageType.Ingame_CyclingHR, parts.CyclingHR, CountTime + BonusStep);
    }

    public void Hide()
    {
        Total = 0;
        Widget.Shrink();
    }

    public static SysMessageType AdviceFor(Shortfall shortfall) => advice[(int)shortfall];

    /// <summary>Both together stand in the middle, as wide as they will be when all points are counted.</summary>
    void Place(int points)
    {
        Points.Show(points, "+#,0");
        var (word, number) = (Banner.PrintedSize.X, points > 0 ? Gap + Points.PrintedSize.X : 0);
        Banner.LocalPosition = Banner.LocalPosition with { X = -number / 2 };
        Points.LocalPosition = Points.LocalPosition with { X = ((word - number) / 2) + Gap };
    }

    static void ShowBonus(Label label, SysMessageType text, int bonus, float delay)
    {
        var frame = (Widget)label.Parent!;
        frame.SetActive(bonus > 0);
        if (bonus <= 0)
            return;
        label.Show(text, bonus);
        frame.LocalScale = Vector3.Zero;
        frame.ScaleTo(1, 0.2f).With(Ease.BackOut).AfterDelay(delay);
    }
}
