using System.Diagnostics;
using System.Runtime.Versioning;
using Engine;

namespace Desktop;

/// <summary>Registers the game as the program that opens its links. Updates the registration if the game has moved.</summary>
public static class LinkRegistration
{
    const string EntryName = "swingvale.desktop";

    /// <param name="scheme">The URL scheme without any punctuation, such as "swingvale".</param>
    /// <returns>A task that completes when the desktop has stored the registration.</returns>
    public static async Task Register(string scheme, string program, string icon)
    {
        try
        {
            if (OperatingSystem.IsLinux())
                await RegisterOnLinux(scheme, program, icon);
            else if (OperatingSystem.IsWindows())
                RegisterOnWindows(scheme, program);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or System.ComponentModel.Win32Exception)
        {
            Log.Info($"The game's links can't be registered with the desktop: {error.Message}");
        }
    }

    static async Task RegisterOnLinux(string scheme, string program, string icon)
    {
        var folder = Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create),
            "applications");
        var file = Path.Combine(folder, EntryName);
        Directory.CreateDirectory(folder);
        var entry = $"""
            [Desktop Entry]
            Type=Application
            Name=Swingvale
            Exec={Quote(IsPlain(program) ? program : CreateLink(program, Path.Combine(folder, "swingvale")))} %u
            Icon={icon}
            Categories=Game;SportsGame;
            MimeType=x-scheme-handler/{scheme};

            """;
        if (System.IO.File.Exists(file) && System.IO.File.ReadAllText(file) == entry)
            return;
        System.IO.File.WriteAllText(file, entry);
        using var tool = Process.Start(new ProcessStartInfo("xdg-mime", ["default", EntryName, $"x-scheme-handler/{scheme}"]));
        await tool!.WaitForExitAsync();
    }

    /// <summary>Returns whether a path needs no quotes. Some small desktops cut off quoted paths at the first space.</summary>
    static bool IsPlain(string program) =>
        program.All(static character => char.IsLetterOrDigit(character) || "/._-+".Contains(character));

    static string CreateLink(string program, string link)
    {
        if (new FileInfo(link).LinkTarget == program)
            return link;
        System.IO.File.Delete(link);
        System.IO.File.CreateSymbolicLink(link, program);
        return link;
    }

    /// <summary>Adds quotes if the path needs them. The symbolic link can need them because of the player's folder.</summary>
    static string Quote(string program)
    {
        if (IsPlain(program))
            return program;
        foreach (var character in (string[])["\\", "\"", "`", "$"])
            program = program.Replace(character, $"\\{character}");
        return $"\"{program.Replace("\\", @"\\").Replace("%", "%%")}\""; // desktop entries need both characters twice
    }

    [SupportedOSPlatform("windows")]
    static void RegisterOnWindows(string scheme, string program)
    {
        using var key = Microsoft.Win32.Registry.CurrentUser.CreateSubKey($@"Software\Classes\{scheme}");
        key.SetValue("", "URL:Swingvale");
        key.SetValue("URL Protocol", "");
        using var command = key.CreateSubKey(@"shell\open\command");
        command.SetValue("", $"\"{program}\" \"%1\"");
    }
}
