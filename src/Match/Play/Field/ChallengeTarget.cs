using System.Numerics;
using Engine;
using Swingvale;

/// <summary>A target in the challenge mode that a batted ball can break.</summary>
public sealed class ChallengeTarget : HittableObject
{
    const float Beat = 0.35f;

    public required ChallengeObjectType Type { get; init; }

    public required SceneObject Main { get; init; }

    public required SoundType Sound { get; init; }

    public void Appear()
    {
        Main.Show();
        Main.LocalScale = Vector3.Zero;
        Main.Animate(Beat, share => Main.LocalScale = Vector3.One * Ease.BackOut(share));
    }

    public void Scuffle(RewardType reward, int amount)
    {
        Match.AddAchievCount(AchievementType.ObjectDestroy);
        Main.Hide();
        Stage.ShowReward(reward, amount, Owner.Position);
        Stage.PlayFXSound(Sound);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        InGame.ZoneMgr.Targets[Type] = this;
        Main.Hide();
    }

    protected override void OnHit(HittingBall ball, Vector3 point)
    {
        if (!Main.IsActiveSelf || !ball.IsMine || !ball.Data.IsBatted)
            return;
        ball.HittingCollision();
        InGame.ZoneMgr.ReportHit(Type, point);
    }
}
