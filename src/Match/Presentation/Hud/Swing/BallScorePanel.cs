using System.Numerics;
using Engine;

/// <summary>Shows the result of a batted ball in large letters, with the points for the ball.</summary>
public sealed class BallScorePanel : Component
{
    public const float CountTime = 0.5f;

    const float BonusStep = 0.2f;

    const float Gap = 32;

    /// <summary>The advice for each reason why a ball was no home run, such as to swing earlier.</summary>
    static readonly SysMessageType[] advice =
    [
        SysMessageType.None, SysMessageType.Ingame_TooLow, SysMessageType.Ingame_TooHigh, SysMessageType.Ingame_SwingLater,
        SysMessageType.Ingame_SwingEarlier, SysMessageType.Ingame_TooShort, SysMessageType.Ingame_AimRight,
        SysMessageType.Ingame_AimLeft,
    ];

    public required Label Banner { get; init; }
    public required Label Points { get; init; }

    public required Label PredictedLabel { get; init; }

    /// <summary>The bonus for players who have hit home runs to left, centre and right field.</summary>
    public required Label CyclingLabel { get; init; }

    public required Label Reason { get; init; }

    /// <summary>Why a well-hit ball was no home run. Advice based on this reason is shown with the ball's result.</summary>
    public MissedHomeRunReason MissReason { get; set; }

    public int Total { get; set; }

    public void Show(HitResultBannerType banner, int points, in BallPoints parts)
    {
        Total = points;
        Widget.Appear();
        Banner.Show(banner switch
        {
            HitResultBannerType.Foul => SysMessageType.Ingame_Foul,
            HitResultBannerType.Hit => SysMessageType.Ingame_BannerHit,
            _ => SysMessageType.Ingame_BannerHomerun,
        });
        Banner.Style = Points.Style = banner == HitResultBannerType.Homerun ? Style.Celebration : Style.Title;
        Points.SetActive(points > 0);
        Place(points);
        if (points > 0)
            NumberCounter.Begin(Points, 0, points, CountTime, "+{0:n0}");
        Reason.Parent!.SetActive(banner == HitResultBannerType.Hit && MissReason != MissedHomeRunReason.None);
        Reason.Show(GetAdvice(MissReason));
        ShowBonus(PredictedLabel, SysMessageType.Ingame_PredictedHR, parts.PredictedHR, CountTime);
        ShowBonus(CyclingLabel, SysMessageType.Ingame_CyclingHR, parts.CyclingHR, CountTime + BonusStep);
    }

    public void Hide()
    {
        Total = 0;
        Widget.Shrink();
    }

    public static SysMessageType GetAdvice(MissedHomeRunReason reason) => advice[(int)reason];

    /// <summary>Centres the text and the points together.</summary>
    void Place(int points)
    {
        Points.Show(points, "+#,0");
        var (bannerWidth, pointsWidth) = (Banner.PrintedSize.X, points > 0 ? Gap + Points.PrintedSize.X : 0);
        Banner.LocalPosition = Banner.LocalPosition with { X = -pointsWidth / 2 };
        Points.LocalPosition = Points.LocalPosition with { X = ((bannerWidth - pointsWidth) / 2) + Gap };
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
