/// <summary>The effects of a batter's skills on the points and on the pitcher's strength, for the whole match.</summary>
public sealed class SkillScoreBonus
{
    readonly float[] homerun = new float[(int)PredictedHomerunArea.End];
    readonly float[] cycling = new float[(int)PredictedHomerunArea.End];

    public float ComboPointUP { get; private set; }
    public float CyclingPointUP { get; private set; }
    public float PredictedHRPointUP { get; private set; }
    public float CriticalPointUP { get; private set; }
    public float HitPointUP { get; private set; }

    /// <summary>The share by which skills reduce the pitcher's strength. 0.1 means 10 % less.</summary>
    public float FriendlyPitcherRate { get; private set; }

    public float HomerunPointUP(PredictedHomerunArea area) => IsSide((int)area) ? homerun[(int)area] : 0;

    public float CyclingHRPointUP(PredictedHomerunArea area) => IsSide((int)area) ? cycling[(int)area] : 0;

    /// <summary>Adds an effect that applies to the whole match. Returns false for all other effects.</summary>
    public bool Add(HitterEffect effect)
    {
        switch (effect.Type)
        {
            case SkillEFBatterType.SEbatter_bf_ComboPointUP: ComboPointUP += effect.Value; break;
            case SkillEFBatterType.SEbatter_bf_CyclingPointUP: CyclingPointUP += effect.Value; break;
            case SkillEFBatterType.SEbatter_bf_PredictedHRPointUP: PredictedHRPointUP += effect.Value; break;
            case SkillEFBatterType.SEbatter_bf_CriticalPointUP: CriticalPointUP += effect.Value; break;
            case SkillEFBatterType.SEbatter_bf_HitPointUP: HitPointUP += effect.Value; break;
            case SkillEFBatterType.SEbatter_bf_FriendlyPitcher: FriendlyPitcherRate += effect.Value; break;
            case SkillEFBatterType.SEbatter_bf_LCRHRPointUP when IsSide(effect.SeparationId):
                homerun[effect.SeparationId] += effect.Value;
                break;
            case SkillEFBatterType.SEbatter_bf_LCRCyclingHRPointUP when IsSide(effect.SeparationId):
                cycling[effect.SeparationId] += effect.Value;
                break;
            default: return false;
        }
        return true;
    }

    static bool IsSide(int area) => area is >= 0 and < (int)PredictedHomerunArea.End;
}
