using System.Collections.Concurrent;
using System.Diagnostics;
using System.Xml.Linq;

sealed record FailedTest(string Project, string Method, string Message);

/// <summary>A copy of the game's tables and tests, in which numbers can be changed without affecting the originals.</summary>
sealed class DataTableSandbox : IDisposable
{
    /// <summary>Number of threads for tests. It is half of the processors, because two sandboxes run in parallel.</summary>
    static readonly int threads = Math.Max(1, Environment.ProcessorCount / 2);

    static readonly string[] projects = ["Content.Tests", "Shared.Tests", "Server.Tests", "Game.Tests"];

    /// <summary>Time without output after which a run is stopped. A changed number can make tests wait forever.</summary>
    static readonly TimeSpan timeout = TimeSpan.FromMinutes(5);

    /// <summary>Duration above which a test is left out when all tests run again.</summary>
    static readonly TimeSpan slowTestTime = TimeSpan.FromSeconds(5);

    readonly string root, configuration, folder;
    readonly Dictionary<string, string> tables;
    readonly HashSet<(string Project, string Method)> slow = [];

    public DataTableSandbox(string root, string configuration, string name)
    {
        (this.root, this.configuration, folder) = (root, configuration, Path.Combine(root, "artifacts/numbers", name));
        if (Directory.Exists(folder))
            Dispose(); // deletes the files of an earlier run that was cancelled
        Directory.CreateDirectory(Path.Combine(folder, "temporary"));
        Link("", except: ["artifacts", "content"]);
        Link("content", except: ["tables"]);
        foreach (var part in (string[])["content/tables", "artifacts/content"])
            Copy(part);
        foreach (var program in (string[])["ContentBuilder", .. projects])
            Copy($"artifacts/bin/{program}");
        tables = Directory.GetFiles(Path.Combine(folder, "content/tables")).ToDictionary(static file => file, File.ReadAllText);
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    public string[] Build(params IReadOnlyCollection<ColumnValueScaling> changes)
    {
        foreach (var (file, text) in tables)
        {
            var changed = changes.Where(change => change.Column.Table == Path.GetFileNameWithoutExtension(file))
                .Aggregate(text, static (table, change) => change.ApplyTo(table));
            if (File.ReadAllText(file) != changed)
                File.WriteAllText(file, changed);
        }
        var errors = new List<string>();
        Run("ContentBuilder", ["content", "artifacts/content"], static _ => { }, errors.Add);
        return [.. errors.Where(static line => line.Length > 0)];
    }

    /// <summary>Runs all tests, and returns those that fail twice. Slow tests are left out from the second call on.</summary>
    public List<FailedTest> Test() => Confirm([.. projects.SelectMany(project => Test(project, [.. slow
        .Where(test => test.Project == project).Select(static test => test.Method).SelectMany(Filter("-method-"))]))]);

    /// <summary>Runs tests again, and returns those that fail twice. Single failures can be timeouts on busy computers.</summary>
    public List<FailedTest> Test(params IReadOnlyCollection<FailedTest> suspects) => Confirm(Confirm(suspects));

    List<FailedTest> Confirm(IReadOnlyCollection<FailedTest> failures) =>
    [
        .. failures.GroupBy(static failure => failure.Project).SelectMany(
            tests => Test(tests.Key, [.. tests.Select(static test => test.Method).Distinct().SelectMany(Filter("-method"))])),
    ];

    static Func<string, string[]> Filter(string kind) => method => [kind, method];

    List<FailedTest> Test(string project, params string[] filters)
    {
        var results = Path.Combine(folder, "temporary", "results.xml");
        File.Delete(results);
        var running = new ConcurrentDictionary<string, bool>();
        Run(
            project, ["-maxThreads", $"{threads}", "-noColor", "-reporter", "verbose", "-result-xml", results, .. filters],
            line =>
            {
                if (line.EndsWith(" [STARTING]"))
                    running[NameIn(line)] = true;
                else if (line.Contains(" [FINISHED] "))
                    running.Remove(NameIn(line), out _);
            });
        if (!File.Exists(results))
        {
            var others = running.IsEmpty ? [] : Test(project, [.. filters, .. running.Keys.SelectMany(Filter("-method-"))]);
            return [.. running.Keys.Select(method => new FailedTest(project, method, "it doesn't finish.")), .. others];
        }
        var tests = XDocument.Load(results).Descendants("test").ToLookup(
            static test => $"{test.Attribute("type")!.Value}.{test.Attribute("method")!.Value}");
        slow.UnionWith(tests
            .Where(static test => test.Sum(static run => (double)run.Attribute("time")!) > slowTestTime.TotalSeconds)
            .Select(test => (project, test.Key)));
        return
        [
            .. tests.SelectMany(test => test.Where(static run => run.Attribute("result")!.Value == "Fail").Select(
                run => new FailedTest(project, test.Key, string.Join(
                    ' ', run.Descendants("message").First().Value.Split('\n', StringSplitOptions.TrimEntries))))),
        ];

        // Cut off the test's arguments and its state, which follow its name.
        static string NameIn(string line) => line.Trim().Split(' ', '(')[0];
    }

    /// <summary>Runs a program, and stops it if there is no output for too long.</summary>
    void Run(string program, string[] arguments, Action<string> onOutput, Action<string>? onError = null)
    {
        var file = Path.Combine(folder, "artifacts/bin", program, configuration, $"Swingvale.{program}.dll");
        using var running = Process.Start(new ProcessStartInfo("dotnet", [file, .. arguments])
        {
            WorkingDirectory = folder,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment = { ["TMPDIR"] = Path.Combine(folder, "temporary") },
        })!;
        var lastOutput = Stopwatch.GetTimestamp();
        running.OutputDataReceived += (_, output) =>
        {
            lastOutput = Stopwatch.GetTimestamp();
            onOutput(output.Data ?? "");
        };
        running.ErrorDataReceived += (_, output) => onError?.Invoke(output.Data ?? "");
        running.BeginOutputReadLine();
        running.BeginErrorReadLine();
        while (!running.WaitForExit(TimeSpan.FromSeconds(1)))
        {
            if (Stopwatch.GetElapsedTime(lastOutput) > timeout)
                running.Kill(entireProcessTree: true);
        }
        running.WaitForExit(); // waits for the rest of the output
    }

    /// <summary>Makes the contents of a folder available as links, without copying them.</summary>
    void Link(string part, string[] except)
    {
        Directory.CreateDirectory(Path.Combine(folder, part));
        foreach (var entry in new DirectoryInfo(Path.Combine(root, part)).EnumerateFileSystemInfos())
        {
            if (!except.Contains(entry.Name))
                File.CreateSymbolicLink(Path.Combine(folder, part, entry.Name), entry.FullName);
        }
    }

    void Copy(string part)
    {
        foreach (var file in Directory.EnumerateFiles(Path.Combine(root, part), "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(folder, Path.GetRelativePath(root, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }
}
