/// <summary>A job that converts or copies source art to the game's files.</summary>
sealed record ArtConversionJob(string[] Sources, string Output, Action Make);

/// <summary>Runs art jobs in parallel, except for those whose output is up to date.</summary>
static class ArtJobRunner
{
    /// <summary>When the builder or a file format last changed, taken from the builder's assemblies.</summary>
    static readonly DateTime BuilderTime =
        Directory.GetFiles(AppContext.BaseDirectory, "Swingvale.*.dll").Max(File.GetLastWriteTimeUtc);

    public static void RunAll(ContentBuild build, IEnumerable<ArtConversionJob> jobs)
    {
        var all = jobs.ToArray();
        foreach (var job in all)
            build.Keep(job.Output);
        var gate = new Lock();
        Parallel.ForEach(all.Where(IsDue), job =>
        {
            Directory.CreateDirectory(Path.GetDirectoryName(job.Output)!);
            try
            {
                job.Make();
            }
            catch (Exception e) when (e is InvalidDataException or System.Text.Json.JsonException or KeyNotFoundException)
            {
                File.Delete(job.Output);
                lock (gate)
                    build.Report(new SourceLocation(Path.GetRelativePath(build.Sources, job.Sources[0]), 1), e.Message);
            }
        });
    }

    static bool IsDue(ArtConversionJob job)
    {
        if (!File.Exists(job.Output))
            return true;
        var outputTime = File.GetLastWriteTimeUtc(job.Output);
        return outputTime < BuilderTime || Array.Exists(job.Sources, source => File.GetLastWriteTimeUtc(source) > outputTime);
    }
}
