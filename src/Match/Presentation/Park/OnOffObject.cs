using Engine;

/// <summary>Shows only while a match is played, and can blink in the meantime.</summary>
public sealed class OnOffObject : Component
{
    /// <summary>What blinks.</summary>
    public required SceneObject Root { get; init; }

    /// <summary>Seconds in sight; 0: always.</summary>
    public float LoopTime { get; init; }

    /// <summary>Seconds out of sight.</summary>
    public float WaitTime { get; init; }

    protected override void OnCreated() => App.Scenes.Get<InGameController>()?.ZoneMgr.AddOnOff(Owner);

    protected override void OnShown()
    {
        if (LoopTime > 0)
            StartRoutine(Blink());
    }

    IEnumerator<Wait> Blink()
    {
        while (true)
        {
            Root.Show();
            yield return Wait.Seconds(LoopTime);
            Root.Hide();
            yield return Wait.Seconds(WaitTime);
        }
    }
}
