using System.Numerics;
using Engine;
using Swingvale;

/// <summary>Tests what happens in the game when the server reports that the player has hit a target in a challenge.</summary>
public sealed class ChallengeTargetHitTests : IDisposable
{
    readonly HeadlessMatch match = new(GameMode.Challenge);
    readonly RewardRecorder recorder = new();

    public ChallengeTargetHitTests()
    {
        match.Controller.Stage = recorder;
        match.Controller.Challenge.Init();
    }

    public void Dispose() => match.Dispose();

    [Theory]
    [InlineData(20)]
    [InlineData(0)]
    public void BoxHitByBall_IsDestroyedEvenIfItContainsNoGold(int gold)
    {
        var box = new SceneObject("Box");
        var main = box.AddChild(new SceneObject("Main"));
        box.Attach(new ChallengeTarget
        {
            Type = ChallengeObjectType.RandomBox,
            Trigger = box.Attach(new Trigger { HalfSize = Vector3.One }),
            Main = main,
            Sound = SoundType.Effect_InGame_BoxObj,
        });
        match.App.Scenes.Enter(box);
        match.Controller.Challenge.PlaceObject(new() { ObjectType = ChallengeObjectType.RandomBox });
        Assert.True(main.IsActiveSelf);
        match.Controller.Challenge.OnObjectHit(ChallengeObjectType.RandomBox, RewardType.Gold, gold, score: 500);
        Assert.False(main.IsActiveSelf);
        Assert.Equal((gold, 500), (match.Match.PlayGold, match.Match.MyInfo.Score));
    }

    [Fact]
    public void GoldForHittingLandmarkOrPole_AppearsAtPointOfImpact()
    {
        var place = new Vector3(30, 12, 70);
        foreach (var (type, gold) in new[] { (ChallengeObjectType.Pole, 8), (ChallengeObjectType.Statue, 15) })
        {
            match.Controller.ZoneMgr.ReportHit(type, place);
            match.Controller.Challenge.OnObjectHit(type, RewardType.Gold, gold, score: 500);
            Assert.Equal((gold, place), recorder.Last);
            match.Controller.Challenge.OnObjectHit(type, RewardType.None, amount: 0, score: 500);
            Assert.Equal((gold, place), recorder.Last);
        }
    }

    [Fact]
    public void HomeRunIntoGoldZone_AdvancesQuestEvenIfItPaysNoGold()
    {
        foreach (var gold in new[] { 0, 120 })
            match.Controller.Challenge.OnObjectHit(ChallengeObjectType.GoldZone, RewardType.Gold, gold, score: 500);
        Assert.Equal(2, match.Match.QuestCounts.GetValueOrDefault(QuestType.ChallengeGoldZoneHomerun));
    }

    sealed class RewardRecorder : IMatchPresentation
    {
        public (int Amount, Vector3 Place) Last { get; private set; }

        public void ShowReward(RewardType reward, int amount, Vector3 position) => Last = (amount, position);
    }
}
