using Native;

/// <summary>Tests the window on computers without a sound device, where the game keeps looking for one.</summary>
public sealed class MissingSoundDeviceTests
{
    /// <summary>Simultaneous access to the input would corrupt memory and crash the process.</summary>
    [Fact]
    public void WindowInput_CanBeReadWhileSoundStarts()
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
