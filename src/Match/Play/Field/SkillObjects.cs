using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleTable;
using PlacedObject = Swingvale.SkillObject;

/// <summary>An object in the ballpark that can hold a skill. In online matches, the server places the object.</summary>
public abstract class SkillObject : HittableObject
{
    /// <summary>The ID of the placed object, or 0 if none is placed.</summary>
    public int ObjectId { get; private set; }

    public int SkillId { get; private set; }

    public void MakeSkillObject(PlacedObject placed)
    {
        if (ObjectId == placed.ObjectId)
            return;
        (ObjectId, SkillId) = (placed.ObjectId, placed.SkillId);
        Appear(Tables.GetSkillBasic(SkillId));
    }

    public void Scuffle()
    {
        ObjectId = 0;
        Break();
    }

    /// <summary>Removes the object without a hit.</summary>
    public void Remove()
    {
        ObjectId = 0;
        Vanish();
    }

    protected abstract void Appear(SkillBasic? skill);

    protected abstract void Break();

    protected abstract void Vanish();

    protected void Report()
    {
        if (ObjectId == 0)
            return;
        if (Match.Rules.ObjectsBreakAtOnce)
            Scuffle();
        else
            Match.TcpClient?.SendSkillObjCrashQ(ObjectId);
    }
}

/// <summary>The scoreboard behind the fence. It can show a skill or a reward that the player can win by hitting it.</summary>
public sealed class SkillObjectRandom : SkillObject
{
    const string Pictures = "Texture/StadiumDisplay/";

    bool holdsReward;

    public Vector3 ScufflePosition { get; private set; }

    /// <summary>Plays the animations in which the picture of a skill or a reward appears and, after a hit, breaks.</summary>
    public required Animator Anim { get; init; }

    /// <summary>Shows a skill or a reward on the scoreboard. The argument is the path of its pictures.</summary>
    public required Action<string> ShowPictures { get; init; }

    /// <param name="reward">
    /// The type of the reward. A newer server can send one for which this version of the game has no picture.
    /// </param>
    public void MakeObject(RewardType reward)
    {
        holdsReward = true;
        ShowPictures(Pictures + reward switch
        {
            RewardType.Gold => "Display_Single_Gold",
            RewardType.Jewel => "Display_Single_Gem",
            _ => "",
        });
        Anim.Play("Appear");
    }

    /// <summary>Removes the reward's picture from the scoreboard after a hit, and shows what the player has won.</summary>
    public void Scuffle(RewardType reward, int amount)
    {
        Match.AddAchievCount(AchievementType.ObjectDestroy);
        holdsReward = false;
        Break();
        if (amount > 0)
            Stage.ShowReward(reward, amount, Owner.Position);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        InGame.ZoneMgr.SkillObjectRandom = this;
    }

    protected override void OnHit(HittingBall ball, Vector3 point)
    {
        ScufflePosition = point;
        if (!ball.Data.IsBatted)
            return;
        ball.HittingCollision();
        if (!ball.IsMine)
            return;
        Stage.SetTargetNull();
        Stage.ShowEffect(BallparkEffect.DisplayHit, point, layer: 0);
        if (holdsReward)
        {
            InGame.ZoneMgr.ReportHit(ChallengeObjectType.Scoreboard, point);
            return;
        }

        Stage.PlayFXSound(SoundType.Effect_InGame_ScoreboardObj);
        Report();
    }

    protected override void Appear(SkillBasic? skill)
    {
        ShowPictures(Pictures + skill?.SkillitemResourceRandomType);
        Anim.Play("Appear");
    }

    protected override void Break() => Anim.Play("Break");

    protected override void Vanish() => Anim.Play("Empty");
}
