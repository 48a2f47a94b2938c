using Swingvale;
using SwingvaleGame;

/// <summary>Tests that players who only start the game once a day don't miss rewards.</summary>
public sealed class DailyVisitTests : IDisposable
{
    readonly LobbyFixture fixture = new();

    public void Dispose() => fixture.Dispose();

    [Fact]
    public async Task DailyGifts_CanBeClaimedAgainAfter23Hours()
    {
        fixture.Clock.Advance(TimeSpan.FromHours(1));
        using var player = await fixture.Enter();
        for (var evening = 0; evening < 3; evening++)
        {
            await player.Ask<AttendanceRewardGetRes>(new AttendanceRewardGetReq());
            await player.Ask<ShopDailyFreeGoodsBuyRes>(new ShopDailyFreeGoodsBuyReq());
            fixture.Clock.Advance(TimeSpan.FromHours(23));
        }
    }

    [Fact]
    public async Task RewardBoxes_UnlockOneAfterAnotherWhilePlayerIsAway()
    {
        using var player = await fixture.Enter();
        var boxes = await LeaveUntilTheSecondIsHalfDone(player);
        fixture.Clock.Advance(boxes[1].RemainTime + boxes[2].RemainTime);
        foreach (var box in boxes.Skip(1))
            await player.Ask<RewardBoxOpenRes>(new RewardBoxOpenReq { RewardBoxSeq = box.RewardBoxSeq });
    }

    [Fact]
    public async Task OpeningABoxWithGems_DoesNotUnlockTheNextOneEarlier()
    {
        using var player = await fixture.Enter();
        var boxes = await LeaveUntilTheSecondIsHalfDone(player);
        await player.Ask<RewardBoxOpenCashRes>(new RewardBoxOpenCashReq { RewardBoxSeq = boxes[1].RewardBoxSeq });
        Assert.True((await BoxesOf(player))[1].IsLocked);
    }

    /// <summary>Wins three reward boxes, starts the first countdown and waits until half of the second one is over.</summary>
    async Task<List<RewardBoxData>> LeaveUntilTheSecondIsHalfDone(LobbyClient player)
    {
        await player.FinishTutorial(fixture);
        for (var i = 0; i < 3; i++)
            fixture.PlayDuel(player);
        var boxes = await BoxesOf(player);
        await player.Ask<RewardBoxUnlockRes>(new RewardBoxUnlockReq { RewardBoxSeq = boxes[0].RewardBoxSeq });
        fixture.Clock.Advance(boxes[0].RemainTime + (boxes[1].RemainTime / 2));
        boxes = await BoxesOf(player);
        Assert.Equal((TimeSpan.Zero, true), (boxes[0].RemainTime, boxes[2].IsLocked));
        return boxes;
    }

    static async Task<List<RewardBoxData>> BoxesOf(LobbyClient player) => (await player.Load()).Player!.RewardBoxes!;
}
