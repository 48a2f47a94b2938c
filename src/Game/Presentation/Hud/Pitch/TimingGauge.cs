using System.Numerics;
using Engine;

/// <summary>Shows whether a swing came early, in time or late.</summary>
public sealed class TimingGauge : Component
{
    const float ShowTime = 2.5f, SwayTime = 0.35f, Reach = 100;
    static readonly string[] glows = ["timing_glow_early", "timing_glow_good", "timing_glow_late"];
    static readonly SysMessageType[] words =
        [SysMessageType.Ingame_Early, SysMessageType.Ingame_OnTime, SysMessageType.Ingame_Late];

    public required Widget CursorObj { get; init; }
    public required Image Effect { get; init; }
    public required Label Word { get; init; }

    /// <param name="timing">0 in time, -100 far too early, 100 far too late.</param>
    public void Show(int timing, bool noSwing)
    {
        CursorObj.SetActive(!noSwing);
        Effect.SetActive(!noSwing);
        Word.Parent!.SetActive(!noSwing);
        if (!noSwing)
        {
            var part = timing < -Swing.OffTime ? 0 : timing > Swing.OffTime ? 2 : 1;
            Effect.SpriteName = glows[part];
            Effect.LocalPosition = Effect.LocalPosition with { X = timing };
            Word.Show(words[part]);
            Sway(timing);
        }
        Widget.Appear(0.15f);
        Widget.Vanish(delay: ShowTime);
    }

    /// <summary>The needle swings in from the early end and settles.</summary>
    void Sway(int timing)
    {
        App.Tweens.StopAllOf(CursorObj);
        var home = CursorObj.LocalPosition;
        CursorObj.Animate(SwayTime, share => CursorObj.LocalPosition = home with { X = float.Lerp(-Reach, timing, share) })
            .With(Ease.BackOut);
    }
}
