// Turns the sources in content/ into the game's files and checks them.
// Usage: ContentBuilder SOURCES OUTPUT

if (args is not [var sources, var output])
{
    Console.Error.WriteLine("Usage: ContentBuilder SOURCES OUTPUT, for example: ContentBuilder content artifacts/content");
    return 2;
}

IBuildStep[] steps =
[
    new SettingsStep(),
    new PlatformTextStep(),
    new PageStep(),
    new CurveStep(),
    new TableStep(),
    new CopyStep(),
    new PictureStep(),
    new SpriteStep(),
    new ModelStep(),
    new PatchStep(),
    new FirstSetStep(),
];

var workshop = new Workshop(sources, output);
foreach (var step in steps)
{
    step.Build(workshop);
}
foreach (var problem in workshop.Problems)
{
    Console.Error.WriteLine(problem);
}
return workshop.Problems.Count == 0 ? 0 : 1;
