using Native;

/// <summary>Tests the game on computers without a sound device, where it regularly searches for a new device.</summary>
public sealed class MissingSoundDeviceTests
{
    /// <summary>SDL would crash if one thread read the window's input while another thread starts a sound device.</summary>
    [Fact]
    public void SearchForSoundDevice_DoesNotCrashWhileInputIsRead()
    {
        using var shop = new TwoButtonWindow();
        var end = DateTime.UtcNow.AddSeconds(4);
        var looking = Task.Run(() =>
        {
            while (DateTime.UtcNow < end)
                new SoundOutput().Dispose();
        });
        while (!looking.IsCompleted)
            shop.Window.ReadInput(shop.App.Input);
        Assert.True(looking.IsCompletedSuccessfully);
    }
}
