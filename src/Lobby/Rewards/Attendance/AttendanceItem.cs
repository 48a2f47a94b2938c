using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>A day in the attendance calendar, with its gift.</summary>
public sealed class AttendanceItem : Component
{
    const float StampTime = 0.2f, PulseTime = 0.9f, PulseScale = 1.1f;

    /// <summary>Scale for pictures of balls, which would look too large because they have no margin.</summary>
    const float BallScale = 0.75f;

    public required Image Back { get; init; }
    public required Label DayLabel { get; init; }
    public required Image ItemIcon { get; init; }
    public required Label CountLb { get; init; }
    public required Widget StampObj { get; init; }
    public required TooltipButtonUI Tooltip { get; init; }

    /// <summary>Whether this is the last day of the calendar, which has the main prize.</summary>
    public bool IsLast { get; init; }

    /// <param name="day">The index of the day, starting at 0.</param>
    public void Setting(AttendanceInfo gift, int day, bool isTaken, bool isToday)
    {
        var isDark = IsLast && !isTaken && !isToday;
        Back.SpriteName = isTaken ? "tile_cream" : isToday ? "tile_sun" : isDark ? "tile_night" : "tile_white";
        DayLabel.Show(SysMessageType.Attendance_Day, day + 1);
        ItemIcon.SetPicture(PictureOf(gift));
        ItemIcon.LocalScale = new Vector3(gift.AttendanceRewardType == AttendanceRewardType.Ball ? BallScale : 1);
        CountLb.Text = Currency.Of(SingleRewardPresenter.GetKind(gift)) is null ? $"×{gift.Count:n0}" : gift.Count.ToString("n0");
        ShowTaken(isTaken, isDark);
        Tooltip.SetTooltip(TextOf(gift.NameId));
        App.Tweens.StopAllOf(Back);
        Back.LocalScale = Vector3.One;
        if (isToday)
            Back.ScaleTo(PulseScale, PulseTime).With(Ease.SineInOut).Loop(backAndForth: true);
    }

    public void PlayStamp()
    {
        App.Tweens.StopAllOf(Back);
        Back.LocalScale = Vector3.One;
        Back.SpriteName = "tile_cream";
        ShowTaken(true);
        StampObj.Pop(2, StampTime).OnDone(() => Back.Shake(new Vector3(5, 5, 0), 0.15f));
        AudioManager.Instance.PlaySFX("Sound/FX/Effect_WinStarMatch");
    }

    void ShowTaken(bool isTaken, bool isDark = false)
    {
        ItemIcon.Color = Color.White.Fade(isTaken ? 0.4f : 1);
        StampObj.SetActive(isTaken);
        DayLabel.Style =
            DayLabel.Style with { Color = isTaken ? Palette.StoneShade : isDark ? Palette.Cream : Palette.OpponentShade };
        CountLb.Style = CountLb.Style.WithColor(isTaken ? Palette.StoneShade : isDark ? Color.White : Palette.Ink);
    }

    static string PictureOf(AttendanceInfo gift) => gift.AttendanceRewardType switch
    {
        AttendanceRewardType.NormalCard => "Texture/Quest/Q_Icon_normal",
        AttendanceRewardType.MinorCard => "Texture/Quest/Q_Icon_minor",
        AttendanceRewardType.MajorCard => "Texture/Quest/Q_Icon_major",
        AttendanceRewardType.AllStarCard => "Texture/Quest/Q_Icon_allstar",
        _ => Common.GetItemResource(SingleRewardPresenter.GetKind(gift), gift.RewardId),
    };
}
