/*
 * On a change of controller, AfterFrame notes the voices that are still playing, with a deadline
 * for each, and then checks them frame by frame until they stop or their deadline passes.
 */
using Engine;

/// <summary>Finds looping sounds, except music, that continue after their scene has ended.</summary>
sealed class LeftoverSoundDetector(MonkeySession session) : ProblemDetector(session)
{
    const string Music = "Sound/BGM";

    readonly List<(SoundVoice Voice, SoundClip Clip, double End)> left = [];
    ControllerBase? scene;

    public override void AfterFrame()
    {
        if (ControllerManager.Instance.Controller is var now && now != scene)
        {
            scene = now;
            left.Clear();
            foreach (var voice in Player.App.Sound.Voices)
            {
                // The deadline is the clip's own length plus one second. A clip of 3 s that plays
                // once is over after 4 s, so one that still plays then has started again.
                if (voice is { IsPlaying: true, Clip: { } clip } && !clip.Name.StartsWith(Music, StringComparison.Ordinal))
                    left.Add((voice, clip, Session.Now + clip.Seconds + 1));
            }
        }
        // Backwards, so that RemoveAt doesn't make the loop skip an entry.
        for (var i = left.Count - 1; i >= 0; i--)
        {
            var (voice, clip, end) = left[i];
            var isOver = voice.Clip != clip || !voice.IsPlaying;
            if (!isOver && Session.Now <= end)
                continue;
            left.RemoveAt(i);
            if (!isOver)
                Session.Find($"{clip.Name} still plays after its scene has ended", $"Now it is {CurrentScreen.Name}.");
        }
    }
}
