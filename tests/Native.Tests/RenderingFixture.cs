using System.Collections.Concurrent;
using System.Numerics;
using Engine;
using Native;

/// <summary>A hidden window that all rendering tests share. Its own thread does all the rendering.</summary>
public sealed class RenderingFixture : IDisposable
{
    public const int Width = 640, Height = 360;

    public static readonly Color Red = new(255, 0, 0), Green = new(0, 255, 0), Blue = new(0, 0, 255);

    readonly BlockingCollection<Action> work = [];
    readonly Thread thread;
    NativePlatform? platform;

    public RenderingFixture()
    {
        thread = new Thread(Serve) { IsBackground = true };
        thread.Start();
    }

    /// <summary>Builds a scene in a new game, runs some frames and returns a screenshot.</summary>
    public Screenshot Capture(
        Action<App> build, IAssetSource? assets = null, int frames = 2, TimeProvider? clock = null) => Run(() =>
    {
        using var app = new App(new AppOptions
        {
            Platform = platform!,
            Assets = assets ?? Content,
            Clock = clock ?? TimeProvider.System,
        });
        build(app);
        for (var i = 0; i < frames; i++)
            app.Step(1f / 60);
        return new Screenshot(platform!.ReadPicture(out _, out _));
    });

    public static IAssetSource Content { get; } = new FolderAssetSource(ContentFolder.Find());

    /// <summary>Adds a camera that looks along the z axis, and turns off haze.</summary>
    public static void AddCamera(App app, Picture? target)
    {
        var eye = new SceneObject("Eye") { LocalPosition = new Vector3(0, 1, -4) };
        eye.Attach(new Camera { Target = target, FieldOfView = 40, Light = Light.Day with { HazeDensity = 0 } });
        app.Scenes.Enter(eye);
    }

    public static void AddMesh(
        App app, Mesh mesh, Vector3 place, float groundHeight = float.NaN, MeshShading shading = MeshShading.Toon)
    {
        var sceneObject = new SceneObject(mesh.Name) { LocalPosition = place };
        sceneObject.Attach(new MeshRenderer { Mesh = mesh, ShadowGround = groundHeight, Shading = shading });
        app.Scenes.Enter(sceneObject);
    }

    public void Dispose()
    {
        Run(() =>
        {
            platform!.Dispose();
            return 0;
        });
        work.CompleteAdding();
        thread.Join();
        work.Dispose();
    }

    T Run<T>(Func<T> action)
    {
        var result = new TaskCompletionSource<T>();
        work.Add(() =>
        {
            try
            {
                platform ??= new NativePlatform(
                    new WindowOptions("Tests") { IsHidden = true, Width = Width, Height = Height }, Content)
                {
                    FrameLimit = 0,
                };
                result.SetResult(action());
            }
            catch (Exception e)
            {
                result.SetException(e);
            }
        });
        return result.Task.GetAwaiter().GetResult();
    }

    void Serve()
    {
        foreach (var action in work.GetConsumingEnumerable())
            action();
    }
}

[CollectionDefinition(nameof(RenderingFixture))]
public sealed class RenderingTestCollection : ICollectionFixture<RenderingFixture>;

/// <summary>A screenshot whose pixels are found by their position on the screen.</summary>
public sealed class Screenshot(Color[] pixels)
{
    public Color[] Pixels => pixels;

    public Color At(float x, float y)
    {
        var scale = RenderingFixture.Height / ScreenSpace.Height;
        var (column, row) = ((int)(RenderingFixture.Width / 2 + x * scale), (int)(RenderingFixture.Height / 2 - y * scale));
        return pixels[row * RenderingFixture.Width + column];
    }

    /// <summary>Counts sample points in a rectangle whose colour differs from that of its upper left corner.</summary>
    public int CountMarkedPixels(Vector2 middle, float width, float height)
    {
        var background = At(middle.X - width / 2, middle.Y + height / 2);
        var marks = 0;
        for (var x = -width / 2; x < width / 2; x += 2.5f)
        {
            for (var y = -height / 2; y < height / 2; y += 2.5f)
            {
                if (At(middle.X + x, middle.Y + y) != background)
                    marks++;
            }
        }

        return marks;
    }
}
