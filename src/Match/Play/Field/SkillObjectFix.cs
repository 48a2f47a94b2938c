using System.Numerics;
using Engine;
using SwingvaleTable;

/// <summary>
/// Hovers in front of the wall, and the ball flies through it. Now and then it turns and gleams, to be noticed.
/// </summary>
public sealed class SkillObjectFix : SkillObject
{
    const float RestTime = 5;
    const float GleamTime = 0.8f;
    const float LeaveTime = 0.2f;

    Routine? idle;
    float size = 1;

    /// <summary>What is seen of it.</summary>
    public required SceneObject Main { get; init; }

    public required float MainSize { get; init; }

    /// <summary>A look for each kind of skill.</summary>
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

    /// <summary>
    /// The view follows a ball up to the wall, and would be full of this. So it makes room once the ball is past, until the view
    /// is back at the plate: that takes it a moment of the next turn.
    /// </summary>
    protected override void OnFrame()
    {
        var isPast = InGame.Batted is { } ball
            && (ball.Frame >= ball.BoundFrame || ball.Position[ball.Frame].Z > Owner.Position.Z);
        if (!isPast && App.Cameras.Main is { Owner.Position.Z: > 0 })
            return;
        var next = Math.Clamp(size + (App.Time.Delta / LeaveTime * (isPast ? -1 : 1)), 0.01f, 1);
        if (next != size)
            Main.LocalScale = new Vector3(MainSize * (size = next));
    }

    protected override void Struck(HittingBall ball, Vector3 point)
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
        idle = StartRoutine(DrawEyes());
    }

    protected override void Break()
    {
        Vanish();
        Stage.ShowEffect(StageEffect.MissionHit, Owner.Position, layer: 0);
        Stage.PlayFXSound(SoundType.Effect_InGame_BoxObj);
    }

    protected override void Vanish()
    {
        idle?.Stop();
        Effect.Hide();
        Main.Hide();
    }

    IEnumerator<Wait> DrawEyes()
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
