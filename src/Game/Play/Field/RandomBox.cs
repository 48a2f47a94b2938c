using System.Numerics;
using Engine;
using Swingvale;

/// <summary>A box of the challenge that bursts with gold or gems. Its server places it and says what it held.</summary>
public sealed class RandomBox : FieldObject
{
    public required SceneObject Main { get; init; }

    public void MakeRandomObject() => Main.Show();

    public void Scuffle(RewardType reward, int amount)
    {
        Main.Hide();
        Stage.ShowEffect(StageEffect.SingleBoxHit, Owner.Position, layer: 0);
        if (amount > 0)
            Stage.ShowReward(reward, amount, Owner.Position);
        Stage.PlayFXSound(SoundType.Effect_InGame_BoxObj);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        InGame.ZoneMgr.RandomBox = this;
        Main.Hide();
    }

    protected override void Struck(HittingBall ball, Vector3 point)
    {
        if (!Main.ActiveSelf || !ball.IsMine)
            return;
        ball.HittingCollision();
        InGame.ZoneMgr.ReportCrash(ChallengeObjectType.RandomBox);
    }
}
