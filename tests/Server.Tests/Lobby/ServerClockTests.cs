using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Tests the servers' clock when the date of the computer is changed.</summary>
public sealed class ServerClockTests : IDisposable
{
    readonly string accounts = LobbyFixture.NewFile();
    LobbyFixture fixture;

    public ServerClockTests() => fixture = new(accounts: accounts);

    public void Dispose() => fixture.Dispose();

    [Fact]
    public async Task SwitchingComputerDateRepeatedly_PaysEachDailyGiftOnce()
    {
        using var player = await fixture.Enter();
        var paid = 0;
        for (var change = 0; change < 10; change++)
        {
            fixture.DateError = TimeSpan.FromDays(change % 2);
            var answer = await player.Send(new ProtocolReq(player.Suid, new AttendanceRewardGetReq()));
            paid += answer!.Result == Result.OK ? 1 : 0;
        }
        Assert.Equal(2, paid);
    }

    [Fact]
    public async Task RepeatedDateChanges_GiveAtMostOneExtraDailyGift()
    {
        using var player = await fixture.Enter();
        var paid = 0;
        for (var change = 0; change < 365; change++)
        {
            fixture.DateError = TimeSpan.FromDays(change);
            var answer = await player.Send(new ProtocolReq(player.Suid, new AttendanceRewardGetReq()));
            paid += answer!.Result == Result.OK ? 1 : 0;
        }
        Assert.Equal(2, paid);
        fixture.Clock.Advance(TimeSpan.FromMinutes(1));
        Assert.Equal(Result.OK, (await player.Send(new ProtocolReq(player.Suid, new AttendanceRewardGetReq())))!.Result);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task CorrectingComputerDate_KeepsRewardBoxCountdowns(bool startsAnew)
    {
        var player = await fixture.Enter();
        await player.FinishTutorial(fixture);
        fixture.PlayDuel(player);
        fixture.DateError = TimeSpan.FromDays(3650);
        var box = (await player.Load()).Player!.RewardBoxes!.Last().RewardBoxSeq;
        await player.Ask<RewardBoxUnlockRes>(new RewardBoxUnlockReq { RewardBoxSeq = box });

        if (startsAnew)
        {
            fixture.Dispose();
            fixture = new(accounts: accounts);
            player = await fixture.Enter(player.Pass);
        }
        else
        {
            fixture.DateError = TimeSpan.Zero;
        }
        await player.Refuse(Result.RewardBoxCoolTime, new RewardBoxOpenReq { RewardBoxSeq = box });
        fixture.Clock.Advance(TimeSpan.FromHours(24));
        await player.Ask<RewardBoxOpenRes>(new RewardBoxOpenReq { RewardBoxSeq = box });
    }

    [Fact]
    public async Task CorrectedComputerDate_DoesNotDelayNextDailyGift()
    {
        using var player = await fixture.Enter();
        fixture.DateError = TimeSpan.FromDays(3650);
        await player.Ask<AttendanceRewardGetRes>(new AttendanceRewardGetReq());
        fixture.DateError = TimeSpan.Zero;
        fixture.Clock.Advance(TimeSpan.FromHours(1));
        await player.Refuse(Result.DailyPresentCoolTime, new AttendanceRewardGetReq());
        fixture.DateError = TimeSpan.FromDays(1); // simulates a day of sleep, which stops timers but not the date
        await player.Ask<AttendanceRewardGetRes>(new AttendanceRewardGetReq());
    }

    /// <summary>Some travellers set the computer's date and time back instead of changing its time zone.</summary>
    [Theory]
    [InlineData(0, 8)]
    [InlineData(6, 8)]
    [InlineData(9, 8)]
    public void ComputerSleep_AdvancesServerClockAfterDateWasSetBack(int hoursBack, int hoursOfSleep)
    {
        var computerClock = new WrongDateClock(fixture.Clock);
        var clock = new MonotonicClock(computerClock, last: null);
        computerClock.Error = TimeSpan.FromHours(-hoursBack);
        var evening = clock.GetUtcNow();
        computerClock.Error += TimeSpan.FromHours(hoursOfSleep); // simulates sleep, which stops timers but not the date
        Assert.Equal(TimeSpan.FromHours(hoursOfSleep), clock.GetUtcNow() - evening);
    }

    [Theory]
    [InlineData(10, 0, false)]
    [InlineData(10, 0, true)]
    [InlineData(23 * 24, 12, false)]
    [InlineData(23 * 24, 12, true)]
    public void DateSetBackAndRestored_IsNotMistakenForComputerSleep(int hoursBack, int hoursOfSleep, bool startsAnew)
    {
        var computerClock = new WrongDateClock(fixture.Clock);
        var clock = new MonotonicClock(computerClock, last: null);
        computerClock.Error = TimeSpan.FromHours(-hoursBack);
        var last = clock.State;
        computerClock.Error = TimeSpan.FromHours(hoursOfSleep); // simulates sleep, which stops timers but not the date
        if (startsAnew)
            clock = new(computerClock, last);
        Assert.Equal(computerClock.GetUtcNow(), clock.GetUtcNow());
    }
}
