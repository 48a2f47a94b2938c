using Engine;

/// <summary>An object that is hidden when the match ends for the player. A part of the object can blink.</summary>
public sealed class OnOffObject : Component
{
    /// <summary>The part of the object that can blink.</summary>
    public required SceneObject Root { get; init; }

    /// <summary>Time for which a blinking part is visible, in seconds, or 0 if the part doesn't blink.</summary>
    public float LoopTime { get; init; }

    /// <summary>Time for which a blinking part is hidden, in seconds.</summary>
    public float WaitTime { get; init; }

    protected override void OnCreated() => App.Scenes.Get<InGameController>()?.ZoneMgr.AddOnOff(Owner);

    protected override void OnShown()
    {
        if (LoopTime > 0)
            StartCoroutine(Blink());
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
