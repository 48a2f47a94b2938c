using System.Numerics;
using Engine;

/// <summary>Shows the rating of a swing, and plays the reaction of the crowd.</summary>
public sealed class HitJudge : Component
{
    /// <summary>Distance by which the text for a miss is moved up, to leave space for the name of the pitch.</summary>
    const float MissRise = 64;

    const float ComeTime = 0.16f, StayTime = 0.55f, GoTime = 0.2f;

    static readonly (SysMessageType Word, Color Lower, float Size, SoundType Voice)[] judgements =
    [
        (SysMessageType.Ingame_JudgeCritical, Palette.Coral, 1.15f, SoundType.Voice_InGame_AudienceCritical),
        (SysMessageType.Ingame_JudgePerfect, Palette.Sun, 1.08f, SoundType.Voice_InGame_AudiencePerfect),
        (SysMessageType.Ingame_JudgeGreat, Palette.Tangerine, 1, SoundType.Voice_InGame_AudienceGoodAndGrat),
        (SysMessageType.Ingame_JudgeGood, Palette.Sky, 0.92f, SoundType.Voice_InGame_AudienceGoodAndGrat),
        (SysMessageType.Ingame_JudgeBad, Palette.Stone, 0.8f, SoundType.Voice_InGame_AudienceMiss),
        (SysMessageType.Ingame_JudgeMiss, Palette.Stone, 0.8f, SoundType.Voice_InGame_AudienceMiss),
    ];

    static readonly TextStyle[] styles =
        [.. judgements.Select(static judgement => Style.Celebration with { LowerColor = judgement.Lower, MinScale = 0.5f })];

    public required Label RatingLabel { get; init; }

    /// <param name="spot">A rating from a critical hit to a miss.</param>
    public static SysMessageType GetText(HitSpot spot) => judgements[spot - HitSpot.CRITICAL].Word;

    public void Clear() => Owner.Hide();

    public void PlayHitJudge(HitSpot spot, IMatchPresentation stage)
    {
        if (spot is < HitSpot.CRITICAL or > HitSpot.Miss)
        {
            Clear();
            return;
        }
        var (message, _, size, voice) = judgements[spot - HitSpot.CRITICAL];
        RatingLabel.Style = styles[spot - HitSpot.CRITICAL];
        RatingLabel.Show(message);
        stage.PlayFXSound(voice);

        RatingLabel.LocalPosition = new Vector3(0, spot == HitSpot.Miss ? MissRise : 0, 0);
        App.Tweens.StopAllOf(Owner);
        Owner.Show();
        Widget.Alpha = 1;
        Widget.LocalScale = new Vector3(size * 1.7f);
        Widget.LocalEuler = new Vector3(0, 0, 7);
        Widget.ScaleTo(size, ComeTime).With(Ease.BackOut);
        Widget.TurnTo(new Vector3(0, 0, 2), ComeTime).With(Ease.QuadOut);
        Widget.Shrink(GoTime, delay: ComeTime + StayTime);
    }
}
