using System.Text;
using Engine;

/// <summary>Checks that the fonts contain every character of the texts, because missing ones aren't drawn.</summary>
sealed class FontCoverageValidator : IContentValidator
{
    static readonly string[] folders = ["texts", "tables", "pages"], unprinted = ["README.md", "ForbiddenWords.json"];

    public void Check(GameTablesAndTexts content)
    {
        var fonts = new FontFallbackChain(new FolderAssetSource(Path.Combine(content.Folder, "art")));
        var known = new HashSet<Rune>();
        foreach (var file in folders.SelectMany(content.SourcesIn))
        {
            if (unprinted.Contains(Path.GetFileName(file)))
                continue;
            foreach (var (index, line) in File.ReadLines(file).Index())
            {
                foreach (var letter in line.EnumerateRunes().Where(known.Add).Where(IsMissing))
                {
                    content.Report(new(Path.GetRelativePath(content.Folder, file), index + 1),
                        $"No font prints \"{letter}\" ({letter.Value:X4}): write another letter, or add a font to "
                            + $"{nameof(FontFallbackChain)}.");
                }
            }
        }

        bool IsMissing(Rune letter) => !Rune.IsControl(letter)
            && Array.Exists(Enum.GetValues<FontStyle>(), style => fonts.Find(style, letter.Value) is null);
    }
}
