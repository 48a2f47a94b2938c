/// <summary>Every sound that comes with the game, by the path under which code asks for it.</summary>
static class ContentSounds
{
    public static IReadOnlyList<string> All()
    {
        var sounds = Path.Combine(ContentFolder.Find(), "..", "..", "content", "art", "Sound");
        return
        [
            .. Directory.EnumerateFiles(sounds, "*.ogg", SearchOption.AllDirectories)
                .Select(file => "Sound/" + Path.ChangeExtension(Path.GetRelativePath(sounds, file), null).Replace('\\', '/')),
        ];
    }
}
