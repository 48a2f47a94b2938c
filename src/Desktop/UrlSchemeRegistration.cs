using System.Diagnostics;
using System.Runtime.Versioning;
using Engine;

namespace Desktop;

/// <summary>Registers the game as the program that opens its links on Linux and Windows.</summary>
public static class UrlSchemeRegistration
{
    const string EntryName = "swingvale.desktop";

    /// <summary>Registers the game for its links, or updates the registration if the game has moved.</summary>
    /// <param name="scheme">The URL scheme without "://", such as "swingvale".</param>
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
            Exec={Quote(IsSafeUnquoted(program) ? program : CreateSymbolicLink(program, Path.Combine(folder, "swingvale")))} %u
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

    static bool IsSafeUnquoted(string program) =>
        program.All(static character => char.IsLetterOrDigit(character) || "/._-+".Contains(character));

    /// <summary>
    /// Creates a symbolic link to the program, and returns the path of the link. This path usually needs no quotes. Some
    /// lightweight desktops cut off quoted paths at the first space.
    /// </summary>
    static string CreateSymbolicLink(string program, string link)
    {
        if (new FileInfo(link).LinkTarget == program)
            return link;
        System.IO.File.Delete(link);
        System.IO.File.CreateSymbolicLink(link, program);
        return link;
    }

    /// <summary>Returns a path for a desktop entry. If it contains special characters, it is quoted and escaped.</summary>
    static string Quote(string program)
    {
        if (IsSafeUnquoted(program))
            return program;
        foreach (var character in (string[])["\\", "\"", "`", "$"])
            program = program.Replace(character, $"\\{character}");
        return $"\"{program.Replace("\\", @"\\").Replace("%", "%%")}\""; // in desktop entries, "\" and "%" must be doubled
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
