using System.Diagnostics;
using System.Xml.Linq;

/// <summary>A test that failed, with what it said.</summary>
sealed record Red(string Project, string Method, string Words);

/// <summary>
/// A copy of the tables, the game's files and the tests, where numbers change while others work with the real ones: tests find
/// the game's files above themselves.
/// </summary>
sealed class Ground : IDisposable
{
    static readonly string[] projects = ["Content.Tests", "Shared.Tests", "Server.Tests", "Game.Tests"];

    /// <summary>Some wait for what a number has made impossible.</summary>
    static readonly TimeSpan patience = TimeSpan.FromHours(1);

    readonly string top, configuration, folder;

    /// <param name="top">The folder with all of the game.</param>
    /// <param name="configuration">How it was built, such as "debug".</param>
    public Ground(string top, string configuration, string name)
    {
        (this.top, this.configuration, folder) = (top, configuration, Path.Combine(top, "artifacts/numbers", name));
        if (Directory.Exists(folder))
            Dispose(); // somebody has had enough of waiting
        Directory.CreateDirectory(Path.Combine(folder, "temporary"));
        Link("", except: ["artifacts", "content"]);
        Link("content", except: ["tables"]);
        foreach (var part in (string[])["content/tables", "artifacts/content"])
            Copy(part);
        foreach (var program in (string[])["ContentBuilder", .. projects])
            Copy($"artifacts/bin/{program}");
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>A table's source.</summary>
    public string this[string table]
    {
        get => File.ReadAllText(PathOf(table));
        set => File.WriteAllText(PathOf(table), value);
    }

    /// <returns>What is wrong with the tables, in the words of the build.</returns>
    public string[] Build() =>
        Run("ContentBuilder", "content", "artifacts/content").Split('\n', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Runs all tests.</summary>
    public List<Red> Test() => Confirm([.. projects.SelectMany(tests => Test(tests))]);

    /// <summary>Runs some tests again, twice where they fail: on a busy computer some run out of time.</summary>
    public List<Red> Test(List<Red> suspects) => Confirm(Confirm(suspects));

    List<Red> Confirm(List<Red> reds) =>
    [
        .. reds.GroupBy(static red => red.Project).SelectMany(
            tests => Test(tests.Key, [.. tests.Select(static red => red.Method).Distinct()])),
    ];

    List<Red> Test(string project, params string[] methods)
    {
        var results = Path.Combine(folder, "temporary", "results.xml");
        File.Delete(results);
        Run(project, [
            "-maxThreads", "1", "-result-xml", results, .. methods.SelectMany(static method => new[] { "-method", method }),
        ]);
        if (!File.Exists(results))
            return [.. methods.Select(method => new Red(project, method, "The tests didn't come to an end."))];
        return
        [
            .. XDocument.Load(results).Descendants("test").Where(static test => test.Attribute("result")!.Value == "Fail")
                .Select(test => new Red(project, $"{test.Attribute("type")!.Value}.{test.Attribute("method")!.Value}",
                    string.Join(' ', test.Descendants("message").First().Value.Split('\n', StringSplitOptions.TrimEntries)))),
        ];
    }

    /// <returns>What it says of errors.</returns>
    string Run(string program, params string[] arguments)
    {
        var file = Path.Combine(folder, "artifacts/bin", program, configuration, $"Swingvale.{program}.dll");
        using var running = Process.Start(new ProcessStartInfo("dotnet", [file, .. arguments])
        {
            WorkingDirectory = folder,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment = { ["TMPDIR"] = Path.Combine(folder, "temporary") },
        })!;
        _ = running.StandardOutput.ReadToEndAsync();
        var errors = running.StandardError.ReadToEndAsync();
        if (!running.WaitForExit(patience))
            running.Kill(entireProcessTree: true);
        return errors.Result;
    }

    string PathOf(string table) => Path.Combine(folder, "content/tables", $"{table}.json");

    /// <summary>Shows what lies in a folder of the game, without copying it.</summary>
    void Link(string part, string[] except)
    {
        Directory.CreateDirectory(Path.Combine(folder, part));
        foreach (var thing in new DirectoryInfo(Path.Combine(top, part)).EnumerateFileSystemInfos())
        {
            if (!except.Contains(thing.Name))
                File.CreateSymbolicLink(Path.Combine(folder, part, thing.Name), thing.FullName);
        }
    }

    void Copy(string part)
    {
        foreach (var file in Directory.EnumerateFiles(Path.Combine(top, part), "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(folder, Path.GetRelativePath(top, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }
}
