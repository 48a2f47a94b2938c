/// <summary>Checks the help pages, terms and notices in all languages and copies them to the game's files.</summary>
sealed class HelpPageBuildStep : IBuildStep
{
    const string Folder = "pages", Output = "Pages";

    /// <summary>
    /// Suffixes after the language name. The empty one requires a page named after the language
    /// alone.
    /// </summary>
    static readonly string[] kinds = ["", "_PP", "_ToS", "_AP", "_News", "_Notice"];

    public void Build(ContentBuild build)
    {
        // Also serves as the list of valid link targets, so the names keep their extension.
        var pages = build.SourcesIn(Folder, "*.html").Select(file => Path.GetFileName(file)).ToHashSet();
        foreach (var missing in SupportedLanguage.All
            .SelectMany(static language => kinds.Select(kind => $"{language.Language}{kind}.html")).Except(pages))
        {
            build.Report(new(Path.Combine(Folder, missing), 1), "This page is missing. It must exist in every language.");
        }

        var sprites = build.SourcesIn("art/Sprite", "*.png").Select(file => Path.GetFileNameWithoutExtension(file))
            .ToHashSet();
        foreach (var name in pages)
        {
            if (!SourceFileReader.TryRead(build, Path.Combine(Folder, name), out var bytes))
                continue;
            foreach (var (line, problem) in Check(build, pages, sprites, System.Text.Encoding.UTF8.GetString(bytes)))
                build.Report(new(Path.Combine(Folder, name), line), problem);
            // Copies the bytes as read, not the decoded text, so the output matches the source
            // exactly.
            build.Write(Path.Combine(Output, name), bytes);
        }
    }

    static IEnumerable<(int Line, string Problem)> Check(
        ContentBuild build, HashSet<string> pages, HashSet<string> sprites, string text)
    {
        Page page;
        try
        {
            page = Page.Read(text);
        }
        catch (InvalidDataException e)
        {
            return [(1, e.Message)];
        }
        // The page is read again for each language, because every page needs text in all of them,
        // whichever language its file name starts with.
        return
        [
            .. SupportedLanguage.All.Where(supported => Page.Read(text, supported.IsoCode).PlainText == "")
                .Select(static supported =>
                    (1, $"There is no text in {supported.Language}: add one with lang=\"{supported.IsoCode}\".")),
            .. page.Sections.SelectMany(IconsOf).Where(icon => icon.Length > 0 && !sprites.Contains(icon))
                .Select(icon => (LineOf(icon), $"There is no sprite \"{icon}\".")),
            .. page.Sections.SelectMany(section => section.Blocks).Where(IsLost)
                .Select(block => (LineOf(block.Target), $"The link target \"{block.Target}\" doesn't exist.")),
        ];

        // The target of an item names a sprite, like the icon of a section. The caller skips empty
        // names, so an icon is optional.
        static IEnumerable<string> IconsOf(WebPageSection section) =>
            [section.Icon, .. section.Blocks.Where(block => block.Kind == WebPageElementKind.Item).Select(block => block.Target)];

        bool IsLost(WebPageElement block) => block.Kind switch
        {
            WebPageElementKind.Picture => !File.Exists(Path.Combine(build.Sources, "art", block.Target + ".png")),
            WebPageElementKind.Link =>
                block.Target != WebPageElement.Support && !block.Target.StartsWith("https://", StringComparison.Ordinal)
                && !pages.Contains(block.Target),
            _ => false,
        };

        int LineOf(string words) => text.AsSpan(0, Math.Max(0, text.IndexOf(words, StringComparison.Ordinal))).Count('\n') + 1;
    }
}
