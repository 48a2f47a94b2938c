/// <summary>The effects of skills on one turn of the batter.</summary>
public sealed class TurnBuffs
{
    readonly List<(int Zone, float Value)> hotZones = [];
    readonly List<(PitchingBallType Type, float Value)> killerBalls = [];

    /// <summary>The share by which the hit area grows.</summary>
    public float BigBatBuff { get; private set; }

    /// <summary>Added to the speed of the hit, in metres per second.</summary>
    public float MonsterBat { get; private set; }

    /// <summary>The share by which the hit area shrinks.</summary>
    public float BatterHeckle { get; private set; }

    public float CircleGrowth => BigBatBuff - BatterHeckle;

    /// <summary>How far the cursor shakes, in centimetres at the plate.</summary>
    public float GreatStrain { get; private set; }

    /// <summary>The share by which the speed of the hit is reduced.</summary>
    public float Exhaustion { get; private set; }

    /// <summary>The factor by which an opponent's glue skill changes the speed of the cursor.</summary>
    public float Glue { get; private set; } = 1;

    public float Ice { get; private set; } = 1;

    public bool HasGlue { get; private set; }
    public bool HasIce { get; private set; }

    public bool Ink { get; private set; }

    /// <summary>Whether a series of home runs continues even if this turn ends without a home run.</summary>
    public bool ComboBlock { get; private set; }

    /// <summary>The additional points for the booster gauge if the turn results in a good hit.</summary>
    public int PHRPointAdd { get; private set; }

    /// <summary>A factor on the points for the hit.</summary>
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

    /// <summary>Adds an effect to this turn. Returns false if this class doesn't support the type of effect.</summary>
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

    /// <summary>Returns the speed that skills add to hits in a cell of the strike zone, or null without such a skill.</summary>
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

    /// <summary>Returns the speed that skills add to hits of a type of pitch, or null without such a skill.</summary>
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
