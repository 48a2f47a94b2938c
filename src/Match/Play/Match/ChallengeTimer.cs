using System.Numerics;
using Engine;

/// <summary>The countdown of the challenge. It uses game time, so it slows down and speeds up with the match.</summary>
public sealed class ChallengeTimer : InGameMember
{
    const int WarningBelow = 10;

    Coroutine? running;

    /// <summary>Called once when the time is up.</summary>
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
        running = StartCoroutine(Run());
    }

    /// <summary>Adds time, up to the full length of the countdown.</summary>
    /// <param name="hitPosition">The position of the target that gave the time, or null.</param>
    public void AddTime(int seconds, Vector3? hitPosition = null)
    {
        var time = Match.RemainTime.TotalSeconds + seconds;
        Match.RemainTime = TimeSpan.FromSeconds(Math.Min(time, BasicTime));
        Stage.PlayFXSound(SoundType.UI_ChallengeInGame_TimeUp);
        UiInGame.ShowScuffleAddedTime(seconds, hitPosition);
    }

    IEnumerator<Wait> Run()
    {
        while (Match.RemainTime > TimeSpan.Zero)
        {
            if (InGame.IsOver)
                yield break;
            var seconds = (int)Match.RemainTime.TotalSeconds;
            UiInGame.SetScuffleTime(seconds, isWarning: seconds < WarningBelow);
            yield return Wait.Frame;
        }
        UiInGame.SetScuffleTime(0, isWarning: true);
        yield return Wait.Frame;
        Ended?.Invoke();
    }
}
