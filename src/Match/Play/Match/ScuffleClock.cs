using System.Numerics;
using Engine;

/// <summary>Counts the challenge's last minute down. It runs on game time, so it slows down and hurries with play.</summary>
public sealed class ScuffleClock : InGameMember
{
    const int WarningBelow = 10;

    Routine? running;

    /// <summary>The time is up. Called once.</summary>
    public Action? Ended { get; set; }

    static int BasicTime => Tuning.GetInt(GMType.ChallengeScuffleTime_BasicTime);

    public override void Init()
    {
        base.Init();
        running?.Stop();
        UiInGame.SetScuffleTime(BasicTime, isWarning: false);
    }

    public void StartClock()
    {
        Match.RemainTime = TimeSpan.FromSeconds(BasicTime);
        running?.Stop();
        running = StartRoutine(Run());
    }

    /// <summary>Gives time back, but never more than the whole.</summary>
    /// <param name="struckAt">The thing in the park that gave it, if one did.</param>
    public void AddTime(int seconds, Vector3? struckAt = null)
    {
        var time = Match.RemainTime.TotalSeconds + seconds;
        Match.RemainTime = TimeSpan.FromSeconds(Math.Min(time, BasicTime));
        Stage.PlayFXSound(SoundType.UI_ChallengeInGame_TimeUp);
        UiInGame.ShowScuffleAddedTime(seconds, struckAt);
    }

    IEnumerator<Wait> Run()
    {
        while (Match.RemainTime > TimeSpan.Zero)
        {
            if (InGame.IsRunOver)
                yield break; // its line was lost
            var seconds = (int)Match.RemainTime.TotalSeconds;
            UiInGame.SetScuffleTime(seconds, isWarning: seconds < WarningBelow);
            yield return Wait.Frame;
        }
        UiInGame.SetScuffleTime(0, isWarning: true);
        yield return Wait.Frame;
        Ended?.Invoke();
    }
}
