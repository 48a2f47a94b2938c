using Native;

/// <summary>Without anything to play sound on, the game looks for it again and again.</summary>
public sealed class SoundlessWindowTests
{
    /// <summary>Otherwise the process ends with spoilt memory.</summary>
    [Fact]
    public void TheWindowIsReadWhileSoundIsLookedFor()
    {
        using var shop = new ShopWindow();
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
