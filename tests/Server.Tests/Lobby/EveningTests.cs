using Swingvale;
using SwingvaleGame;

/// <summary>What awaits somebody who comes once a day.</summary>
public sealed class EveningTests : IDisposable
{
    readonly LobbyGround ground = new();

    public void Dispose() => ground.Dispose();

    [Fact]
    public async Task EachEveningHasItsGiftsAlsoALittleEarlierThanTheLast()
    {
        ground.Clock.Advance(TimeSpan.FromHours(1));
        using var player = await ground.Enter();
        for (var evening = 0; evening < 3; evening++)
        {
            await player.Ask<AttendanceRewardGetRes>(new AttendanceRewardGetReq());
            await player.Ask<ShopDailyFreeGoodsBuyRes>(new ShopDailyFreeGoodsBuyReq());
            ground.Clock.Advance(TimeSpan.FromHours(23));
        }
    }

    [Fact]
    public async Task BoxesGoOnOneAfterTheOtherWhileNobodyIsThere()
    {
        using var player = await ground.Enter();
        await player.FinishTutorial(ground);
        for (var i = 0; i < 3; i++)
            ground.PlayDuel(player);
        var boxes = await Boxes();
        await player.Ask<RewardBoxUnlockRes>(new RewardBoxUnlockReq { RewardBoxSeq = boxes[0].RewardBoxSeq });
        ground.Clock.Advance(boxes[0].RemainTime + (boxes[1].RemainTime / 2));
        boxes = await Boxes();
        Assert.Equal((TimeSpan.Zero, true), (boxes[0].RemainTime, boxes[2].IsLocked));
        ground.Clock.Advance(boxes[1].RemainTime + boxes[2].RemainTime);
        foreach (var box in boxes.Skip(1)) // the first one that is taken doesn't cost the next one its time
            await player.Ask<RewardBoxOpenRes>(new RewardBoxOpenReq { RewardBoxSeq = box.RewardBoxSeq });

        async Task<List<RewardBoxData>> Boxes() => (await player.Load()).Player!.RewardBoxes!;
    }
}
