using System.Numerics;
using Engine;
using SwingvaleTable;

/// <summary>A target in front of the fence with a skill against opponents. Balls fly through the target.</summary>
public sealed class SkillObjectFix : SkillObject
{
    const float RestTime = 5;
    const float GleamTime = 0.8f;

    readonly FieldObjectScaler scale = new();
    Coroutine? idle;

    /// <summary>The visible part of the object.</summary>
    public required SceneObject Main { get; init; }

    public required float MainSize { get; init; }

    /// <summary>The models for the different kinds of skills.</summary>
    public required IReadOnlyList<SceneObject> Mains { get; init; }

    public required Animator Anim { get; init; }

    public required SceneObject Effect { get; init; }

    protected override void OnCreated()
    {
        base.OnCreated();
        InGame.ZoneMgr.SkillObjectFix = this;
        Main.Hide();
        Effect.Hide();
    }

    protected override void OnFrame()
    {
        scale.Update(Owner.Position, InGame.BattedBall);
        if (Main.LocalScale.X != MainSize * scale.Value)
            Main.LocalScale = new Vector3(MainSize * scale.Value);
    }

    protected override void OnHit(HittingBall ball, Vector3 point)
    {
        if (ball.IsMine)
            Report();
    }

    protected override void Appear(SkillBasic? skill)
    {
        Main.Show();
        for (var i = 0; i < Mains.Count; i++)
            Mains[i].SetActive(i + 1 == skill?.SkillitemResourceFixType);
        idle?.Stop();
        idle = StartCoroutine(AttractAttention());
    }

    protected override void Break()
    {
        Vanish();
        Stage.ShowEffect(BallparkEffect.MissionHit, Owner.Position, layer: 0);
        Stage.PlayFXSound(SoundType.Effect_InGame_BoxObj);
    }

    protected override void Vanish()
    {
        idle?.Stop();
        Effect.Hide();
        Main.Hide();
    }

    IEnumerator<Wait> AttractAttention()
    {
        const string turn = "AttackItem_Ani";
        Effect.Hide();
        while (true)
        {
            yield return Wait.Seconds(RestTime);
            Anim.Play(turn);
            yield return Wait.Seconds(Anim.GetClipLength(turn));
            Effect.Show();
            yield return Wait.Seconds(GleamTime);
            Effect.Hide();
        }
    }
}
