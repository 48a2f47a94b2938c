/// <summary>What skills change for one turn: the bat, the cursor, the points, and the speed of the hit.</summary>
public sealed class TurnBuffs
{
    readonly List<(int Zone, float Value)> hotZones = [];
    readonly List<(PitchingBallType Type, float Value)> killerBalls = [];

    /// <summary>The circle of the bat grows by this share.</summary>
    public float BigBatBuff { get; private set; }

    /// <summary>Metres per second on top of the hit.</summary>
    public float MonsterBat { get; private set; }

    /// <summary>The circle of the bat shrinks by this share.</summary>
    public float BatterHeckle { get; private set; }

    /// <summary>What both of them make of it.</summary>
    public float CircleGrowth => BigBatBuff - BatterHeckle;

    /// <summary>The cursor shakes by this many centimetres.</summary>
    public float GreatStrain { get; private set; }

    /// <summary>Share of the hit's speed that is lost. No skill raises it today.</summary>
    public float Exhaustion { get; private set; }

    /// <summary>Factors on the cursor's movement.</summary>
    public float Glue { get; private set; } = 1;
    public float Ice { get; private set; } = 1;

    /// <summary>They work, whatever their factors are.</summary>
    public bool HasGlue { get; private set; }
    public bool HasIce { get; private set; }

    public bool Ink { get; private set; }

    /// <summary>A miss doesn't end the combo.</summary>
    public bool ComboBlock { get; private set; }

    /// <summary>Points for the booster gauge with each hit.</summary>
    public int PHRPointAdd { get; private set; }

    /// <summary>Factor on the ball's points.</summary>
    public float BerserkerPointUP { get; private set; } = 1;

    public void Reset()
    {
        hotZones.Clear();
        killerBalls.Clear();
        BigBatBuff = MonsterBat = BatterHeckle = GreatStrain = Exhaustion = 0;
        Glue = Ice = BerserkerPointUP = 1;
        Ink = HasGlue = HasIce = ComboBlock = false;
        PHRPointAdd = 0;
    }

    /// <returns>False for an effect that changes no turn.</returns>
    public bool Add(HitterEffect effect)
    {
        switch (effect.Type)
        {
            case SkillEFBatterType.SEbatter_bf_BigBat: BigBatBuff += effect.Value; break;
            case SkillEFBatterType.SEbatter_bf_MonsterBat: MonsterBat += effect.Value; break;
            case SkillEFBatterType.SEbatter_bf_ComboBlock: ComboBlock = true; break;
            case SkillEFBatterType.SEbatter_bf_Berserk: BerserkerPointUP += effect.Value; break;
            case SkillEFBatterType.SEbatter_bf_PHRCharger: PHRPointAdd += (int)effect.Value; break;
            case SkillEFBatterType.SEbatter_de_BatterHeckle: BatterHeckle += effect.Value; break;
            case SkillEFBatterType.SEbatter_de_GreatStrain: GreatStrain += effect.Value; break;
            case SkillEFBatterType.SEbatter_de_Ink: Ink = true; break;
            case SkillEFBatterType.SEbatter_de_Glue: (Glue, HasGlue) = (effect.Value, true); break;
            case SkillEFBatterType.SEbatter_de_Ice: (Ice, HasIce) = (effect.Value, true); break;
            case SkillEFBatterType.SEbatter_bf_KillerBall:
                killerBalls.Add(((PitchingBallType)effect.SeparationId, effect.Value));
                break;
            case SkillEFBatterType.SEbatter_bf_HotZone:
                hotZones.Add((effect.SeparationId, effect.Value));
                break;
            default: return false;
        }
        return true;
    }

    /// <returns>What all skills for this cell of the strike zone add, or null if there are none.</returns>
    public float? HotZone(int zone)
    {
        float? sum = null;
        foreach (var hot in hotZones)
        {
            if (hot.Zone == zone)
                sum = (sum ?? 0) + hot.Value;
        }
        return sum;
    }

    /// <returns>What all skills against this pitch add, or null if there are none.</returns>
    public float? KillerBall(PitchingBallType type)
    {
        float? sum = null;
        foreach (var killer in killerBalls)
        {
            if (killer.Type == type)
                sum = (sum ?? 0) + killer.Value;
        }
        return sum;
    }
}
