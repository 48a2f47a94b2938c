using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Tests the servers' clock when the computer's date is changed.</summary>
public sealed class ClockTests : IDisposable
{
    readonly string accounts = LobbyFixture.NewFile();
    LobbyFixture ground;

    public ClockTests() => ground = new(accounts: accounts);

    public void Dispose() => ground.Dispose();

    [Fact]
    public async Task DailyGift_IsPaidOncePerDate()
    {
        using var player = await ground.Enter();
        var paid = 0;
        for (var change = 0; change < 10; change++)
        {
            ground.DateError = TimeSpan.FromDays(change % 2);
            var answer = await player.Send(new ProtocolReq(player.Suid, new AttendanceRewardGetReq()));
            paid += answer!.Result == Result.OK ? 1 : 0;
        }
        Assert.Equal(2, paid);
    }

    [Fact]
    public async Task QuickDateChanges_PayOnlyOneExtraGift()
    {
        using var player = await ground.Enter();
        var paid = 0;
        for (var change = 0; change < 365; change++)
        {
            ground.DateError = TimeSpan.FromDays(change);
            var answer = await player.Send(new ProtocolReq(player.Suid, new AttendanceRewardGetReq()));
            paid += answer!.Result == Result.OK ? 1 : 0;
        }
        Assert.Equal(2, paid);
        ground.Clock.Advance(TimeSpan.FromMinutes(1));
        Assert.Equal(Result.OK, (await player.Send(new ProtocolReq(player.Suid, new AttendanceRewardGetReq())))!.Result);
    }

    /// <summary>The countdown keeps its length, although it started in a wrong year.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task BoxCountdown_KeepsItsLengthAfterDateCorrection(bool startsAnew)
    {
        var player = await ground.Enter();
        await player.FinishTutorial(ground);
        ground.PlayDuel(player);
        ground.DateError = TimeSpan.FromDays(3650);
        var box = (await player.Load()).Player!.RewardBoxes!.Last().RewardBoxSeq;
        await player.Ask<RewardBoxUnlockRes>(new RewardBoxUnlockReq { RewardBoxSeq = box });

        if (startsAnew)
        {
            ground.Dispose();
            ground = new(accounts: accounts);
            player = await ground.Enter(player.Pass);
        }
        else
        {
            ground.DateError = TimeSpan.Zero;
        }
        await player.Refuse(Result.RewardBoxCoolTime, new RewardBoxOpenReq { RewardBoxSeq = box });
        ground.Clock.Advance(TimeSpan.FromHours(24));
        await player.Ask<RewardBoxOpenRes>(new RewardBoxOpenReq { RewardBoxSeq = box });
    }

    /// <summary>Only the date shows that a computer has slept, and the wrong date was years ahead.</summary>
    [Fact]
    public async Task DailyGift_IsPaidAfterSleepDespiteWrongYear()
    {
        using var player = await ground.Enter();
        ground.DateError = TimeSpan.FromDays(3650);
        await player.Ask<AttendanceRewardGetRes>(new AttendanceRewardGetReq());
        ground.DateError = TimeSpan.Zero;
        ground.Clock.Advance(TimeSpan.FromHours(1));
        await player.Refuse(Result.DailyPresentCoolTime, new AttendanceRewardGetReq());
        ground.DateError = TimeSpan.FromDays(1); // the monotonic clock stops during sleep
        await player.Ask<AttendanceRewardGetRes>(new AttendanceRewardGetReq());
    }

    /// <summary>A traveller sets the clock back instead of the time zone and closes the laptop for a night.</summary>
    [Theory]
    [InlineData(0, 8)]
    [InlineData(6, 8)]
    [InlineData(9, 8)]
    public void ComputerSleep_CountsInFullAfterDateWasSetBack(int hoursBack, int hoursOfSleep)
    {
        var computer = new OffsetClock(ground.Clock);
        var clock = new MonotonicClock(computer, last: null);
        computer.Error = TimeSpan.FromHours(-hoursBack);
        var evening = clock.GetUtcNow();
        computer.Error += TimeSpan.FromHours(hoursOfSleep); // the monotonic clock stops during sleep
        Assert.Equal(TimeSpan.FromHours(hoursOfSleep), clock.GetUtcNow() - evening);
    }

    /// <summary>The date was set back by mistake and is corrected later.</summary>
    [Theory]
    [InlineData(10, 0, false)]
    [InlineData(10, 0, true)]
    [InlineData(23 * 24, 12, false)]
    [InlineData(23 * 24, 12, true)]
    public void DateCorrection_IsNotCountedAsSleep(int hoursBack, int hoursOfSleep, bool startsAnew)
    {
        var computer = new OffsetClock(ground.Clock);
        var clock = new MonotonicClock(computer, last: null);
        computer.Error = TimeSpan.FromHours(-hoursBack);
        var last = clock.State;
        computer.Error = TimeSpan.FromHours(hoursOfSleep); // the monotonic clock stops during sleep
        if (startsAnew)
            clock = new(computer, last);
        Assert.Equal(computer.GetUtcNow(), clock.GetUtcNow());
    }
}
