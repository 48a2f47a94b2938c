/*
 * Builds a scene with a column of buttons, each with a label beside it that shows the result.
 * Build attaches the test screen and a ScreenContent, whose OnCreated calls Prepare to start the
 * app and make the panel, and then the fill callback to add the buttons. Add needs that panel, so
 * it can't be called before Prepare. Other code can find a button by its name, click it and read
 * its answer.
 */
using Desktop;
using Engine;
using Server;
using Tamrik;

/// <summary>A test screen for the platform's services, with a button for each operation and its result.</summary>
public sealed class GameServiceTestScreen : Component
{
    const float Top = 330, Step = 82, ButtonX = -560, AnswerX = -390, AnswerWidth = 560;

    readonly Dictionary<string, (Button Button, Label Answer)> operations = [];
    Panel screen = null!;

    public IReadOnlyCollection<string> Names => operations.Keys;

    public static SceneObject Build(string scene, Action<GameServiceTestScreen> fill)
    {
        var root = new SceneObject(scene);
        var bench = root.Attach(new GameServiceTestScreen());
        root.Attach(new ScreenContent { Bench = bench, Fill = fill });
        return root;
    }

    public void Add(string name, Action<Label> run)
    {
        // Rows go down from the top, so the third button is at 330 - 2 * 82 = 166. Names have to
        // be unique, because a repeated name wouldn't raise the count that gives the next row its
        // place.
        var y = Top - operations.Count * Step;
        var button = screen.Button(name, ButtonX, y, ButtonLook.Plain, size: ButtonSize.S, width: 300);
        button.Caption.Text = name;
        var answer = screen.Label($"{name} answer", AnswerX, y, AnswerWidth, Style.Text, "", TextAlign.Left, lines: 3);
        button.Clicked = () =>
        {
            // Removes the previous result, as the operation may only answer later and AnswerOf
            // would return the old text until then.
            answer.Text = "";
            run(answer);
        };
        operations[name] = (button, answer);
    }

    /// <summary>The root of the test screen, to which scenes can add their own widgets.</summary>
    public Panel Screen => screen;

    public Button ButtonOf(string name) => operations[name].Button;

    public string AnswerOf(string name) => operations[name].Answer.Text;

    public static void GoTo(string scene) => App.Current.Scenes.Load(scene);

    void Prepare()
    {
        AppStarter.AppStart();
        UIManager.Instance.Clear();
        // Keeps sign-in services that are already registered, so that moving between test scenes
        // doesn't replace the servers and accounts in use.
        if (App.ServiceOrNull<SignInServices>() is null)
            App.SetService(new TemporaryServices());
        screen = App.Scenes.ScreenRoot.AddChild(new Panel("Bench", depth: 1));
        screen.AddChild(new Image("Back", "panel_cream", 0, 0, 1560, 860));
    }

    protected override void OnFrame()
    {
        // While a popup is open, the back key is left to it.
        if (App.Input.IsBackPressed && UIManager.Instance.GetPopupCount() == 0)
            Global.Instance.AskToQuit();
    }

    protected override void OnDestroyed()
    {
        // The panel is a child of the screen root and not of this scene object, so it has to be
        // removed separately.
        if (screen.Alive())
            screen.Destroy();
    }

    sealed class ScreenContent : Component
    {
        public required GameServiceTestScreen Bench { get; init; }
        public required Action<GameServiceTestScreen> Fill { get; init; }

        protected override void OnCreated()
        {
            Bench.Prepare();
            Fill(Bench);
        }
    }

    /// <summary>Servers and accounts for a test screen that was opened without any.</summary>
    sealed class TemporaryServices : IDisposable
    {
        readonly LocalServers servers;
        readonly string files = Directory.CreateTempSubdirectory("bench").FullName;

        public TemporaryServices()
        {
            // The servers, the sign-in and the social platform share this list, so that they all
            // know the same players.
            var book = new LocalProfileList();
            book.Add("Wren");
            servers = new(new()
            {
                ContentFolder = GameFiles.Folder,
                Settings = GameFiles.Settings,
                PatchFolder = GameFiles.PatchFolder,
                LocalPlayers = book,
            });
            App.Current.SetService(LocalSignInService.MakeServices(book));
            App.Current.SetService<ISocialPlatform>(new InMemorySocialPlatform(book));
            // The address is only known once the servers exist.
            GameConfig.SetGate(servers.GateAddress);
            servers.Events.Add(new() { Image = "Texture/Banner/Pack_Festival", Uri = "https://swingvale.example/" });
            // Without a session bus there is nothing to show notifications with, so no scheduler
            // is registered here.
            if (LinuxNotifier.SessionBusAddress is { } bus)
            {
                var notes = new LinuxNotifier(bus, Path.Combine(AppContext.BaseDirectory, "Swingvale256.png"));
                App.Current.SetService<INotificationScheduler>(
                    new DesktopNotificationScheduler(
                        new ScheduledNotificationStore(Path.Combine(files, "reminders.txt")), notes, static _ => true));
            }
        }

        public void Dispose()
        {
            servers.Dispose();
            Directory.Delete(files, recursive: true);
        }
    }
}
