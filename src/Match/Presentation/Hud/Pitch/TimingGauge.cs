using System.Numerics;
using Engine;

/// <summary>Shows whether a swing came early, in time or late, and why one that came in time has missed.</summary>
public sealed class TimingGauge : Component
{
    const float ShowTime = 2.5f, SwayTime = 0.35f, Reach = 100;
    static readonly string[] glows = ["timing_glow_early", "timing_glow_good", "timing_glow_late"];
    static readonly SysMessageType[] words =
        [SysMessageType.Ingame_Early, SysMessageType.Ingame_OnTime, SysMessageType.Ingame_Late];

    /// <summary>For each <see cref="AimError"/>.</summary>
    static readonly SysMessageType[] advice =
    [
        SysMessageType.None, SysMessageType.Ingame_TooLow, SysMessageType.Ingame_TooHigh, SysMessageType.Ingame_AimRight,
        SysMessageType.Ingame_AimLeft,
    ];

    public required Widget CursorObj { get; init; }
    public required Image Effect { get; init; }
    public required Label Word { get; init; }

    /// <param name="swing">Null when the batter let the ball pass.</param>
    public void Show(Swing? swing)
    {
        CursorObj.SetActive(swing is not null);
        Effect.SetActive(swing is not null);
        Word.Parent!.SetActive(swing is not null);
        if (swing is not null)
        {
            var timing = Math.Clamp(swing.TimingGauge, -Reach, Reach); // a foul can come earlier than the gauge begins
            var part = timing < -Swing.OffTime ? 0 : timing > Swing.OffTime ? 2 : 1;
            Effect.SpriteName = glows[part];
            Effect.LocalPosition = Effect.LocalPosition with { X = timing };
            Word.Show(swing.AimError == AimError.None ? words[part] : advice[(int)swing.AimError]);
            Sway(timing);
        }
        Widget.ShowFor(ShowTime, coming: 0.15f);
    }

    /// <summary>The moment was right, and yet the hit was weak: that has a reason which says more.</summary>
    public void Explain(SysMessageType reason) => Word.Show(reason);

    /// <summary>Below the word for the next swing it would tell the wrong reason.</summary>
    public void Clear() => Widget.Vanish();

    /// <summary>The needle swings in from the early end and settles.</summary>
    void Sway(float timing)
    {
        App.Tweens.StopAllOf(CursorObj);
        var home = CursorObj.LocalPosition;
        CursorObj.Animate(SwayTime, share => CursorObj.LocalPosition = home with { X = float.Lerp(-Reach, timing, share) })
            .With(Ease.BackOut);
    }
}
