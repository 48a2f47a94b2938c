/*
 * Fills the output's font folder if something is missing there. Build first tries npm through
 * Fetch and copies files out of the installed packages. If that fails, it cuts single fonts out of
 * the installed collection with FontCollection. With neither, it prints a hint and lets the build
 * go on without these letters.
 */
using System.ComponentModel;
using System.Diagnostics;

/// <summary>
/// Fetches the letters of other scripts: from the npm packages that content/fonts/package.json names,
/// or from Debian's font collection where there is no npm. Our own letters are copied with the rest of the art.
/// </summary>
sealed class FontStep : IBuildStep
{
    const string Collection = "/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc";

    /// <param name="InCollection">Its number in Debian's collection.</param>
    sealed record Font(string Output, string Package, int InCollection);

    /// <summary>
    /// The package path starts below the npm scope's folder. A number of -1 marks a file that the
    /// collection doesn't contain.
    /// </summary>
    static readonly Font[] Fonts =
    [
        new("Latin.ttf", "fonts-latin/fonts/NotoSans-Bold.ttf", 0),
        new("Korean.otf", "fonts-kr/fonts/NotoSansKR-Bold.otf", 1),
        new("Japanese.otf", "fonts-jp/fonts/NotoSansJP-Bold.otf", 0),
        new("Chinese.otf", "fonts-tc/fonts/NotoSansHant-Bold.otf", 3),
        new("Licence.txt", "fonts-kr/LICENSE", -1),
    ];

    public void Build(Workshop workshop)
    {
        var folder = Path.Combine(workshop.Output, "Font");
        // Comes before the early return, so the files are also registered in a build that fetches
        // nothing.
        foreach (var font in Fonts)
            workshop.Keep(Path.Combine(folder, font.Output));
        // Only looks at whether the files exist. A changed package.json has no effect until one of
        // them is deleted.
        if (Array.TrueForAll(Fonts, font => File.Exists(Path.Combine(folder, font.Output))))
            return;
        Directory.CreateDirectory(folder);
        var packages = Path.Combine(workshop.Output, "..", "fonts");
        if (Fetch(Path.Combine(workshop.Sources, "fonts"), packages))
        {
            foreach (var font in Fonts)
            {
                File.Copy(
                    Path.Combine(packages, "node_modules", "@embedpdf", font.Package), Path.Combine(folder, font.Output),
                    overwrite: true);
            }
        }
        else if (File.Exists(Collection))
        {
            var collection = File.ReadAllBytes(Collection);
            foreach (var font in Fonts.Where(font => font.InCollection >= 0))
                File.WriteAllBytes(Path.Combine(folder, font.Output), FontCollection.Extract(collection, font.InCollection));
        }
        else
        {
            Console.WriteLine("Korean, Japanese and Chinese letters are missing. Install npm, or on Debian and Ubuntu "
                + "fonts-noto-cjk, and build again.");
        }
    }

    static bool Fetch(string list, string packages)
    {
        Directory.CreateDirectory(packages);
        // npm installs next to the package.json it finds, so working on a copy keeps node_modules
        // out of the sources.
        File.Copy(Path.Combine(list, "package.json"), Path.Combine(packages, "package.json"), overwrite: true);
        // On Windows, npm is a script, which is only found by its full name when started without a
        // shell.
        var start = new ProcessStartInfo(
            OperatingSystem.IsWindows() ? "npm.cmd" : "npm", ["install", "--no-audit", "--no-fund", "--no-package-lock"])
        {
            WorkingDirectory = packages,
            RedirectStandardOutput = true,
        };
        try
        {
            using var npm = Process.Start(start)!;
            // Has to come before the wait: if nobody read the output, npm could block on a full
            // pipe and never exit. The text itself is dropped, while errors still reach the
            // console.
            npm.StandardOutput.ReadToEnd();
            npm.WaitForExit();
            return npm.ExitCode == 0;
        }
        catch (Win32Exception)
        {
            // Process.Start throws this when it can't find the program. A failed download instead
            // shows in the exit code, and both lead Build to the collection.
            return false; // there is no npm
        }
    }
}
