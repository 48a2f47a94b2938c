using Desktop;
using Engine;
using Microsoft.Win32.SafeHandles;
using Native;
using Tamrik;

// This program starts the game. Its arguments are:
//   LINK              Opens one of the game's links.
//   --picture FILE    Saves a picture of the game without showing a window, and exits.
//   --after SECONDS   Takes the picture after this time. The default is 3 seconds.
//   --scene NAME      Takes the picture as soon as this scene is ready, for example "Title".
//   --files FOLDER    Uses another folder for accounts and settings. A second player on this computer needs one.
//   --gate ADDRESS    Joins the servers of another game, which prints this address when it starts. The environment variable
//                     SWINGVALE_GATE does the same, but can't be seen by other users of this computer.

if (IcuLibraryCheck.IsMissing)
{
    // Write to file descriptor 2 directly, because the Console class can't be used without the ICU library.
    using var errors = new FileStream(new SafeFileHandle(2, ownsHandle: false), FileAccess.Write);
    errors.Write("Swingvale needs the library libicu. Please install it, and start again.\n"u8);
    return 1;
}
SafeConsoleWriter.Install();
var options = CommandLineOptions.Read(args);
if (options is null)
{
    Console.Error.WriteLine(
        "Usage: Swingvale [LINK] [--picture FILE] [--after SECONDS | --scene NAME] [--files FOLDER] [--gate http://...]");
    return 2;
}

StartupErrorReporter.Reported += DesktopNotificationService.ShowStartupError;
var dataFolder = options.DataFolder ?? Path.Combine(
    Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
    "Swingvale");
SingleInstanceLock? instance;
FilePreferences settings;
LocalProfileList players;
try
{
    dataFolder = Path.GetFullPath(dataFolder);
    SaveFolder.Open(dataFolder);
    if (options.IsNotificationProcess)
    {
        DesktopNotificationService.RunAfterGame(dataFolder, options.ServerAddress);
        return 0;
    }
    instance = SingleInstanceLock.AcquireOrNotify(dataFolder, options.Link);
    if (instance is null)
        return options.PicturePath is null ? 0 : 1;
    settings = new(Path.Combine(dataFolder, "settings.txt"));
    var playersFile = new MirroredFile(Path.Combine(dataFolder, "players.txt"));
    players = new(playersFile.Read(out _), playersFile.Write);
}
catch (Exception error) when (error is IOException or UnauthorizedAccessException)
{
    StartupErrorReporter.Report(StartupErrorTexts.GetText(StringTag.NoStartFolder, dataFolder, error.Message));
    return 1;
}
catch (TimeoutException)
{
    StartupErrorReporter.Report(StartupErrorTexts.GetText(StringTag.NoStartTwice));
    return 1;
}

int exitCode;
using (instance)
    exitCode = GameRunner.Run(options, dataFolder, settings, players, instance);
DesktopNotificationService.StartInBackground(dataFolder, options.ServerAddress);
return exitCode;
