/*
 * Runs FullPlaythrough from start to end while two callbacks watch it: AfterFrame gathers sounds
 * that exceed the player's volume, and StepReached records the steps. Leaked objects are searched
 * only at the end and reported together with the loud sounds.
 */
using Engine;

/// <summary>Plays the whole game in one session as a new player. `tools/Browser/browse --evening` saves pictures of it.</summary>
public sealed class FullPlaythroughTests
{
    [Fact]
    public void FullPlaythrough_LeaksNoObjectsAndRespectsSoundVolume()
    {
        using var player = new OnlinePlayer(new() { HasTutorial = true });
        var (steps, loudSounds) = (new List<string>(), new SortedSet<string>());
        SetVolume(0.2f);
        // The set keeps one entry per clip and volume, although a loud voice is seen again in many
        // frames.
        player.AfterFrame = () => loudSounds.UnionWith(player.App.Sound.Voices
            .Where(static voice => voice.IsPlaying && voice.Volume > SaveData.Instance.SFXVolume)
            .Select(static voice => $"{voice.Clip!.Name} is louder than {SaveData.Instance.SFXVolume}, the player's volume"));
        new FullPlaythrough(player)
        {
            StepReached = step =>
            {
                steps.Add(step);
                // From this step on the volume is 0, so a playing voice with any volume above 0 is
                // a fault.
                if (step == "cup")
                    SetVolume(0);
            },
        }.Play();
        Assert.Equal(FullPlaythrough.End, steps[^1]);
        var faults = ScreenFaultFinder.FindLeakedObjects(player).Concat(loudSounds).ToList();
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        static void SetVolume(float volume) => SaveData.Instance.BGMVolume = SaveData.Instance.SFXVolume = volume;
    }
}
