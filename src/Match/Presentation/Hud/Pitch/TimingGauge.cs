using System.Numerics;
using Engine;

/// <summary>Shows whether a swing was early, on time or late.</summary>
public sealed class TimingGauge : Component
{
    const float ShowTime = 2.5f, SwayTime = 0.35f, Reach = 100;
    static readonly string[] glows = ["timing_glow_early", "timing_glow_good", "timing_glow_late"];
    static readonly SysMessageType[] timingTexts =
        [SysMessageType.Ingame_Early, SysMessageType.Ingame_OnTime, SysMessageType.Ingame_Late];

    /// <summary>The advice for each <see cref="AimErrorDirection"/>. It replaces the timing if the player aimed badly.</summary>
    static readonly SysMessageType[] advice =
    [
        SysMessageType.None, SysMessageType.Ingame_TooLow, SysMessageType.Ingame_TooHigh, SysMessageType.Ingame_AimRight,
        SysMessageType.Ingame_AimLeft,
    ];

    public required Widget CursorObj { get; init; }
    public required Image Effect { get; init; }
    public required Label TimingLabel { get; init; }

    /// <param name="swing">The swing, or null if the batter let the ball pass.</param>
    public void Show(Swing? swing)
    {
        CursorObj.SetActive(swing is not null);
        Effect.SetActive(swing is not null);
        TimingLabel.Parent!.SetActive(swing is not null);
        if (swing is not null)
        {
            var timing = Math.Clamp(swing.TimingGauge, -Reach, Reach); // the timing of a foul can lie outside of the gauge
            var part = timing < -Swing.TimingTolerance ? 0 : timing > Swing.TimingTolerance ? 2 : 1;
            Effect.SpriteName = glows[part];
            Effect.LocalPosition = Effect.LocalPosition with { X = timing };
            TimingLabel.Show(swing.AimError == AimErrorDirection.None ? timingTexts[part] : advice[(int)swing.AimError]);
            MoveNeedle(timing);
        }
        Widget.ShowFor(ShowTime, appearSeconds: 0.15f);
    }

    /// <summary>Replaces the timing with a text that explains why the hit was weak.</summary>
    public void Explain(SysMessageType reason) => TimingLabel.Show(reason);

    /// <summary>Fades out the gauge, so that the last swing's timing isn't mistaken for that of the next swing.</summary>
    public void Clear() => Widget.FadeOut();

    void MoveNeedle(float timing)
    {
        App.Tweens.StopAllOf(CursorObj);
        var home = CursorObj.LocalPosition;
        CursorObj.Animate(SwayTime, share => CursorObj.LocalPosition = home with { X = float.Lerp(-Reach, timing, share) })
            .With(Ease.BackOut);
    }
}
