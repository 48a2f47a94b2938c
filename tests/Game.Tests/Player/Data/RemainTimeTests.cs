using Engine;
using Swingvale;

public sealed class RemainTimeTests : IDisposable
{
    readonly TestPlayer player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void Countdown_StaysAtZeroEvenIfClockIsSetBack()
    {
        var time = new RemainTime();
        Assert.Equal(TimeSpan.MaxValue, time.Time);
        time.Time = TimeSpan.FromSeconds(60);
        Pass(seconds: 20);
        Assert.Equal(40, time.Time.TotalSeconds);
        Pass(seconds: 50);
        Assert.True(time.IsOver);
        Pass(seconds: -60);
        Assert.True(time.IsOver);
        time.Time = TimeSpan.MaxValue;
        Assert.False(time.IsOver);
    }

    [Fact]
    public void RewardBoxCountdown_StartsWhenBoxIsUnlocked()
    {
        var row = GameFiles.Tables.RewardBasicTable.Container.Values.First(box => box is { BoxCoolTime: > 1, BoxOpenCash: > 0 });
        var data = new RewardBoxData
        {
            RewardBasicId = row.RewardBasicId,
            IsLocked = true,
            RemainTime = TimeSpan.FromSeconds(row.BoxCoolTime),
        };
        var locked = new UserRewardBox(data);
        data.IsLocked = false;
        var running = new UserRewardBox(data);

        Assert.Equal(row.BoxOpenCash, running.GetOpenCash());
        Pass(seconds: row.BoxCoolTime);
        Assert.Equal((true, 0), (running.IsOpenAble(), running.GetOpenCash()));
        Assert.Equal((false, row.BoxOpenCash), (locked.IsOpenAble(), locked.GetOpenCash()));
    }

    [Fact]
    public void QuestsGiftsAndBoxes_BecomeAvailableWhenCountdownEnds()
    {
        var wait = TimeSpan.FromHours(1);
        player.Load(new() { WinBoxRemainTime = wait }, new() { QuestSlimInfos = [new() { QuestId = -1, NextQuestTime = wait }] });
        player.Data.SetDailyRewards([new() { State = DailyRewardState.Waiting, RemainTime = wait }], wait * 2);
        Assert.Equal((false, DailyRewardState.Waiting, 0), Look());
        Pass(seconds: 3600);
        Assert.Equal((true, DailyRewardState.CanReward, Global.WinboxBoxMax), Look());

        (bool IsNewQuest, DailyRewardState Gift, int WinBoxes) Look()
        {
            var data = player.Data;
            data.UpdateCountdowns();
            return (data.IsNewQuest, data.DailyRewards[0].State, data.WinBoxRemainCount);
        }
    }

    [Fact]
    public void Countdown_ShowsEverySecondAndReportsEndOnce()
    {
        var owner = player.App.Scenes.Enter(new SceneObject("Clock")).Attach(new EmptyComponent());
        var shown = new List<int>();
        var ends = 0;
        owner.CountDown(new RemainTime(TimeSpan.FromSeconds(3)), left => shown.Add((int)left.TotalSeconds), () => ends++);
        for (var second = 0; second < 5; second++)
        {
            Pass(seconds: 1);
            player.App.Run(seconds: 1.05f);
        }
        Assert.Equal([3, 2, 1, 0], shown);
        Assert.Equal(1, ends);
    }

    void Pass(int seconds) => player.Clock.Now += TimeSpan.FromSeconds(seconds);

    sealed class EmptyComponent : Component;
}
