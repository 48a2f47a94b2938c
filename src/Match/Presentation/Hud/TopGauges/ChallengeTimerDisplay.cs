using System.Numerics;
using Engine;

/// <summary>A countdown. The clock is large at first, so that players notice the time limit.</summary>
public sealed class ChallengeTimerDisplay : InGameMember
{
    public const float LargeScale = 3;

    public const float FontSize = 39;

    const float GrowTime = 0.3f, ReadTime = 1.8f, FlyTime = 0.3f;

    /// <summary>Position of the large clock, relative to the upper edge of the screen.</summary>
    static readonly Vector3 middle = new(0, -556, 0);

    static readonly TextStyle calm = Style.Bold(FontSize, Palette.Ink);
    static readonly TextStyle warning = Style.Outlined(FontSize);
    static readonly TextStyle announced = Style.Outlined(FontSize * LargeScale) with { LowerColor = Palette.Sun, Shadow = 0.12f };

    Vector3 home;
    float width;
    int shown;

    /// <summary>Whether the clock is large and in the middle of the screen, to announce the time limit.</summary>
    bool isAnnounced;

    public required Image Disc { get; init; }
    public required Label Seconds { get; init; }

    public required Label CaptionLabel { get; init; }

    public void Show(int seconds, bool isWarning)
    {
        if (seconds == shown)
            return;
        shown = seconds;
        Seconds.Show(seconds, "0");
        if (isAnnounced)
            return;
        Seconds.Style = isWarning ? warning : calm;
        Disc.SpriteName = isWarning ? "round_coral" : "round_cream";
        if (!isWarning || seconds == 0)
            return;
        Pulse();
        Stage.PlayFXSound(SoundType.Effect_InGame_GameOverCount);
    }

    public void Pulse() => Disc.Pop(1.18f, 0.25f);

    /// <param name="arrived">Called when the clock has reached its normal position.</param>
    public void Announce(Action arrived)
    {
        isAnnounced = true;
        CaptionLabel.Show();
        Disc.SpriteName = "";
        Print(announced, LargeScale);
        Owner.LocalPosition = middle;
        Owner.Animate(GrowTime, share => Owner.LocalScale = new Vector3(LargeScale * share)).With(Ease.BackOut);
        After(GrowTime + ReadTime, () =>
        {
            isAnnounced = false;
            CaptionLabel.Hide();
            Disc.SpriteName = "round_cream";
            Print(calm, 1);
            Owner.Animate(FlyTime, share =>
            {
                Owner.LocalPosition = Vector3.Lerp(middle, home, share);
                Owner.LocalScale = new Vector3(float.Lerp(LargeScale, 1, share));
            }).With(Ease.QuadIn).OnDone(arrived);
        });
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        home = Owner.LocalPosition;
        width = Seconds.Width;
        CaptionLabel.Hide();
    }

    /// <summary>Changes the font size instead of scaling the text, because scaled letters would look blurred.</summary>
    void Print(TextStyle style, float size)
    {
        Seconds.Style = style;
        Seconds.Width = width * size;
        Seconds.LocalScale = new Vector3(1 / size);
    }
}
