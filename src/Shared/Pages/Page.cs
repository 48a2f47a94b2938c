using System.Globalization;
using System.Xml;
using System.Xml.Linq;

/// <summary>
/// A page to read, such as the help. Its file is a small part of HTML, so that any browser shows it too: sections with headings,
/// paragraphs, lists, pictures of the game, and links that stand alone in their paragraph.
/// </summary>
public sealed record Page(string Title, IReadOnlyList<PageSection> Sections)
{
    const int LongestPage = 200_000;

    /// <summary>The day on which its words were changed last; none where nobody asks for it.</summary>
    public DateTime? Changed { get; init; }

    static readonly XmlReaderSettings strict = new()
    {
        DtdProcessing = DtdProcessing.Ignore,
        XmlResolver = null,
        MaxCharactersInDocument = LongestPage,
    };

    /// <summary>All words without their form.</summary>
    public string PlainText => string.Join("\n\n", Sections.SelectMany(section => section.Blocks)
        .Where(block => block.Kind is not (PageBlockKind.Picture or PageBlockKind.Link)).Select(block => block.Text));

    /// <param name="language">Two letters: parts that say that they are written in another one are left out.</param>
    /// <exception cref="InvalidDataException">It isn't such a page; the text tells where and why.</exception>
    public static Page Read(string text, string? language = null)
    {
        try
        {
            using var reader = XmlReader.Create(new StringReader(text), strict);
            var html = XDocument.Load(reader, LoadOptions.SetLineInfo).Root!;
            if (language is not null)
                html.Descendants().Where(part => IsForeign(part, language)).Remove();
            var title = html.Element("head")?.Element("title")?.Value;
            var body = html.Element("body");
            return title is null || body is null
                ? throw new InvalidDataException("Line 1: A page needs a title in its head, and a body.")
                : new Page(title, [.. Parts(body).Select(ReadSection)]) { Changed = ReadDate(html) };
        }
        catch (XmlException e)
        {
            throw new InvalidDataException(
                $"Line {e.LineNumber}: {e.Message} Each <p> ends with </p>, and & is written as &amp;.", e);
        }
    }

    static bool IsForeign(XElement part, string language) =>
        (string?)part.Attribute("lang") is { } own && !own.StartsWith(language, StringComparison.Ordinal);

    static DateTime? ReadDate(XElement html)
    {
        var date = html.Element("head")!.Elements("meta").FirstOrDefault(meta => (string?)meta.Attribute("name") == "date");
        if (date is null)
            return null;
        return DateTime.TryParseExact(
            (string?)date.Attribute("content"), "yyyy-MM-dd", CultureInfo.InvariantCulture,
            DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var day)
            ? day
            : throw new InvalidDataException($"Line {((IXmlLineInfo)date).LineNumber}: A date is written as 2026-12-31.");
    }

    static PageSection ReadSection(XElement element) => element.Name.LocalName == "section"
        ? new(
            (string?)element.Attribute("title") ?? "", (string?)element.Attribute("data-icon") ?? "",
            [.. Parts(element).SelectMany(ReadBlocks)])
        : throw Unknown(element);

    static IEnumerable<PageBlock> ReadBlocks(XElement element) => element.Name.LocalName switch
    {
        "h1" => [new(PageBlockKind.Heading, Words(element))],
        "h2" => [new(PageBlockKind.Subheading, Words(element))],
        "p" when element.Element("a") is { } link => element.Value.Trim() == link.Value.Trim()
            ? [ReadLink(link)]
            : throw Mistake(link, "A link stands alone in its <p>: give the words beside it another."),
        "p" => [new(PageBlockKind.Paragraph, Words(element))],
        "footer" => [new(PageBlockKind.SmallPrint, Words(element))],
        "ul" => Parts(element).Select(static item => item.Name.LocalName == "li"
            ? new PageBlock(PageBlockKind.Item, Words(item), (string?)item.Attribute("data-icon") ?? "")
            : throw Unknown(item)),
        "img" => [new(PageBlockKind.Picture, (string?)element.Attribute("class") ?? "", (string?)element.Attribute("src") ?? "")],
        _ => throw Unknown(element),
    };

    /// <summary>The link to support is filled in by whoever shows the page.</summary>
    static PageBlock ReadLink(XElement link) => new(
        PageBlockKind.Link, Words(link),
        (string?)link.Attribute("id") == PageBlock.Support ? PageBlock.Support : (string?)link.Attribute("href") ?? "");

    /// <summary>A browser would show words that stand between them, too.</summary>
    static IEnumerable<XElement> Parts(XElement element) =>
        element.Nodes().OfType<XText>().FirstOrDefault(static words => !string.IsNullOrWhiteSpace(words.Value)) is { } lost
            ? throw Mistake(lost, $"\"{lost.Value.Trim()}\" stands in no part of the page: put it into a <p>.")
            : element.Elements();

    /// <summary>Bold words are shown like all others; a break, a picture or a link among them would be lost.</summary>
    static string Words(XElement element) =>
        element.Descendants()
            .FirstOrDefault(static part => part.Name.LocalName is "br" or "img" or "a" or "p" or "ul") is { } lost
            ? throw Unknown(lost)
            : string.Join(' ', element.Value.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));

    static InvalidDataException Unknown(XElement element) => Mistake(
        element, $"Pages don't know <{element.Name.LocalName}> here. Use section, h1, h2, p, ul, img, a or footer.");

    static InvalidDataException Mistake(XObject place, string words) => new($"Line {((IXmlLineInfo)place).LineNumber}: {words}");
}

/// <param name="Title">Names it in the list of subjects.</param>
/// <param name="Icon">A sprite of the game.</param>
public sealed record PageSection(string Title, string Icon, IReadOnlyList<PageBlock> Blocks);

public enum PageBlockKind { Heading, Subheading, Paragraph, SmallPrint, Item, Link, Picture }

/// <param name="Target">Where a link leads, the path of a picture, or the sprite that stands before an item.</param>
public readonly record struct PageBlock(PageBlockKind Kind, string Text, string Target = "")
{
    /// <summary>The target of links that write to support.</summary>
    public const string Support = "tamriksupport";
}
