using Engine;

/// <summary>Plays the whole game in one session as a new player. `browse --evening` shows the same session.</summary>
public sealed class FullPlaythroughTests
{
    /// <summary>The volume is low at first, and off from the cup on.</summary>
    [Fact]
    public void FirstEvening_RunsWithoutLeaksOrLoudSounds()
    {
        using var player = new OnlinePlayer(new() { HasTutorial = true });
        var (stations, loud) = (new List<string>(), new SortedSet<string>());
        SetVolume(0.2f);
        player.Watch = () => loud.UnionWith(player.App.Sound.Voices
            .Where(static voice => voice.IsPlaying && voice.Volume > SaveData.Instance.SFXVolume)
            .Select(static voice => $"{voice.Clip!.Name} is louder than {SaveData.Instance.SFXVolume}, the player's volume"));
        new FullPlaythrough(player)
        {
            Reached = station =>
            {
                stations.Add(station);
                if (station == "cup")
                    SetVolume(0);
            },
        }.Play();
        Assert.Equal(FullPlaythrough.End, stations[^1]);
        var faults = ScreenFaults.FindLeakedObjects(player).Concat(loud).ToList();
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        static void SetVolume(float volume) => SaveData.Instance.BGMVolume = SaveData.Instance.SFXVolume = volume;
    }
}
