using System.Numerics;
using Engine;

/// <summary>A batter. In a match, it has the abilities of its card and the skills that are active in this turn.</summary>
public sealed partial class Hitter : InGameMember, IAnimationEventHandler
{
    const float PlaceBesidePlate = 1.1f;

    static readonly BatterSkills noSkills = new([]);

    PlayerSceneObjects side = null!;
    bool isMine;
    float size = 1;

    public BatterStats Stats { get; private set; } = new();

    public BatterSkills Skills { get; private set; } = noSkills;

    /// <summary>The circles around the cursor in which the bat hits the ball, including the effects of skills.</summary>
    public HitArea HitArea { get; private set; }

    /// <summary>The ID of an opponent's skill that affects the batter's next turn, or 0.</summary>
    public int InstantSkill { get; set; }

    public int BoosterPoint { get; set; }

    public int BoosterGauge { get; set; } = BoosterPointCalculator.FullGauge;

    public bool IsCharged => BoosterPoint >= BoosterGauge;

    /// <summary>The part of the field where a home run earns extra points or fulfils a mission in this turn, or null.</summary>
    public PredictedHomerunArea? PredictedHomerun { get; private set; }

    public void Init(bool myHitter, int index)
    {
        Init();
        isMine = myHitter;
        side = myHitter ? InGame.Mine : InGame.Opponents[index]!;
        var batter = (myHitter ? Match.MyInfo : Match.UserInfos[index]).Batter
            ?? throw new InvalidOperationException("Every player of a match needs a batter card.");

        Stats = Match.Rules.HasStatLimit ? batter.Stats.LimitedTo(Match.LimitStatus) : batter.Stats;
        Skills = new(batter.Passives) { ShowEffect = ShowSkillEffect };
        Stage.ClearSkillEffects(this, wholeMatch: true);
        foreach (var effect in Skills.GameEffects)
            ShowSkillEffect(effect);

        InitHand(batter.IsRightHanded);
        BoosterPoint = 0;
        BoosterGauge = BoosterPointCalculator.FullGauge;
        PredictedHomerun = null;
        InstantSkill = 0;
        StatCalculate();
        ChangeState(HitterState.Stand_01);
    }

    /// <summary>Moves the batter to the plate. Left-handed batters are mirrored and stand on the other side.</summary>
    public void SetInGamePosition()
    {
        Owner.Position = new Vector3(RightHand ? -PlaceBesidePlate : PlaceBesidePlate, 0, 0);
        Owner.Rotation = Quaternion.Identity;
        SetSize(size);
    }

    public void SetSize(float scale)
    {
        size = scale;
        Owner.LocalScale = new Vector3(RightHand ? scale : -scale, scale, scale);
    }

    /// <summary>Prepares the local player's batter for a pitch.</summary>
    public void TurnStart()
    {
        Match.ComboBlock = false;
        TakeStance();
        var opponentSkill = OpponentSkill.Of(Tables, InstantSkill);
        Skills.TurnStart(Match.CheckBerserk(), Random, opponentSkill);
        InstantSkill = 0;
        ShowTurnSkills();
        PredictHomeRun();
        StatCalculate();
        InGame.Sensitivity = Skills.Turn.Glue * Skills.Turn.Ice;
        InGame.HitCursor.SetActiveHitCur(true);
        InGame.Operation.StartOperation();
        if (opponentSkill?.Ball is { } ball)
            side.Pitcher.Pattern.Force(ball);
    }

    /// <summary>Prepares another player's batter for a pitch and shows the active skills.</summary>
    public void TurnStart(IEnumerable<int> effectEnumIds)
    {
        TakeStance();
        foreach (var effect in effectEnumIds)
            ShowSkillEffect(effect);
    }

    public void TurnEnd()
    {
        Stage.ClearSkillEffects(this, wholeMatch: false);
        if (isMine && PredictedHomerun is not null && Match.Rules.ScoringMode != ScoringMethod.Challenge)
            UiInGame.HidePredictedHomerun();
        if (!isMine)
            SetStand(crossFade: false);
    }

    void StatCalculate() => HitArea = HitArea.Of(Stats, Skills.Turn.CircleGrowth, Tuning);

    void ShowTurnSkills()
    {
        foreach (var effect in Skills.EffectEnumIds)
            ShowSkillEffect(effect);

        var turn = Skills.Turn;
        InGame.StrikeZone.Glue = turn.HasGlue;
        InGame.StrikeZone.Ice = turn.HasIce;
        if (turn.BatterHeckle > 0)
            Stage.PlayFXSound(SoundType.Voice_Skill_OBJ_BatterHeckle);
        if (turn.GreatStrain > 0)
            Stage.PlayFXSound(SoundType.Voice_Skill_OBJ_GreatStrain);
        if (turn.HasGlue)
            Stage.PlayFXSound(SoundType.Effect_OBJ_Sbatter_de_Glue, delay: 0.5f);
        if (turn.HasIce)
            Stage.PlayFXSound(SoundType.Effect_OBJ_Sbatter_de_Ice, delay: 0.5f);
    }

    void ShowSkillEffect(int effectId) => Stage.ShowSkillEffect(effectId, this);

    /// <summary>Predicts a home run to one part of the field if the booster gauge is full or a mission needs it.</summary>
    void PredictHomeRun()
    {
        PredictedHomerun = null;
        if (Match.MissionGoal == OpeningMissionType.Predicted)
        {
            PredictedHomerun = Match.OpeningCount switch
            {
                1 => PredictedHomerunArea.Left,
                2 => PredictedHomerunArea.Right,
                _ => PredictedHomerunArea.Center,
            };
        }
        else if (IsCharged)
        {
            PredictedHomerun = (PredictedHomerunArea)App.Random.Next((int)PredictedHomerunArea.End);
            BoosterPoint = Match.Rules.ScoringMode == ScoringMethod.Challenge ? 0 : BoosterPoint - BoosterGauge;
        }
    }
}
