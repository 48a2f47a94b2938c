// Checks the sources in content/ and converts them to the game's files. Usage: ContentBuilder SOURCES OUTPUT [KIND]. With KIND,
// it also packs all files into a single large one, for games that download everything at once. KIND is the server environment
// that these games connect to, such as "Real".

using Desktop;

if (args is not [var sources, var output, .. { Length: < 2 } kind])
{
    Console.Error.WriteLine("Usage: ContentBuilder SOURCES OUTPUT [KIND], for example: ContentBuilder content artifacts/content");
    return 2;
}

IBuildStep[] steps =
[
    new SettingsBuildStep(),
    new PlatformTextBuildStep(),
    new HelpPageBuildStep(),
    new PitchCurveBuildStep(),
    new TableBuildStep(),
    new CopyFilesBuildStep(),
    new PictureBuildStep(),
    new SpriteBuildStep(),
    new ModelBuildStep(),
    new PatchBuildStep(),
    new InitialDownloadBuildStep(),
];

using var buildLock = WaitForOtherBuilds(output);
var build = new ContentBuild(sources, output);
foreach (var step in steps)
    step.Build(build);
foreach (var problem in build.Problems)
    Console.Error.WriteLine(problem);
if (build.Problems.Count > 0)
    return 1;
if (kind is [var name])
    new PatchArchiveWriter(Path.Combine(output, "..", PublishedPatches.FolderName), build.Settings.WithKind(name)).Write();
return 0;

// Waits until no other build is running, because the builds would overwrite each other's temporary files.
static FileStream WaitForOtherBuilds(string output)
{
    Directory.CreateDirectory(output);
    FileStream? buildLock;
    while ((buildLock = LockFile.AcquireOrNull(Path.TrimEndingDirectorySeparator(output) + ".lock")) is null)
        Thread.Sleep(100);
    return buildLock;
}
