using Engine;
using Native;
using SDL;
using Swingvale;

/// <summary>Tests that graphics memory is released during long sessions.</summary>
public sealed unsafe class GraphicsMemoryTests : IDisposable
{
    /// <summary>Number of frames after which the renderer has released all unused graphics objects.</summary>
    const int FramesUntilRelease = 4800;

    static readonly string[] kinds = ["Texture", "Buffer", "VertexArray", "Framebuffer", "Renderbuffer"];

    readonly NativePlatform window =
        new(new("Swingvale") { IsHidden = true, Width = 320, Height = 180 }, GameFiles.Assets) { FrameLimit = 0 };
    readonly RenderSkippingPlatform platform;
    readonly App empty;
    readonly OnlinePlayer player;

    public GraphicsMemoryTests()
    {
        platform = new(window);
        empty = new(new AppOptions { Platform = window });
        player = new(new() { Platform = platform });
    }

    public void Dispose()
    {
        player.Dispose();
        empty.Dispose();
        window.Dispose();
    }

    [Fact]
    public void ClosedPagesAndMatches_ReleaseTheirGraphicsMemory()
    {
        player.EnterLobby();
        var after = PlayRound();
        Assert.Equal(after, PlayRound());
    }

    /// <summary>Opens the lobby's pages and a duel. Returns how many graphics objects of each kind remain in memory.</summary>
    string PlayRound()
    {
        ComeHome();
        OutdatedLobbyPageFinder.Walk(player, (_, _) => Look());
        ComeHome();
        player.Enter(GameMode.PVP);
        player.Play(static () => App.Current.Scenes.Get<InGameController>() is { Playing: true }, atMost: 60);
        Look();
        Global.Instance.NetworkErrGoLobby();
        ComeHome();
        for (var frame = 0; frame < FramesUntilRelease; frame++)
            window.Draw(empty);
        return string.Join(", ", kinds.Select(static kind => $"{kind}: {Count(kind)}"));
    }

    void ComeHome() =>
        player.Play(static () => NewPlayerSetup.IsLobbyReady, atMost: 60, () => NewPlayerSetup.ClosePopups(player.App));

    void Look()
    {
        platform.DrawsNextFrame = true;
        player.Run(TestGame.Frame * 2);
        platform.DrawsNextFrame = false;
    }

    /// <summary>Counts the graphics objects of one kind. Drivers number them from 1 and reuse free numbers.</summary>
    static int Count(string kind)
    {
        var isThere = (delegate* unmanaged<uint, byte>)SDL3.SDL_GL_GetProcAddress("glIs" + kind);
        var count = 0;
        for (uint number = 1; number < 10_000; number++)
            count += isThere(number);
        return count;
    }
}
