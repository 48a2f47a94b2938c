using System.Globalization;
using System.Xml;
using System.Xml.Linq;

/// <summary>
/// A page of text, such as the help. The files use a subset of HTML, so that browsers can display them too: sections with
/// headings, paragraphs, lists, images from the game, and links in separate paragraphs.
/// </summary>
public sealed record Page(string Title, IReadOnlyList<PageSection> Sections)
{
    const int LongestPage = 200_000;

    /// <summary>The date of the last change to the text, or null if the page doesn't contain it.</summary>
    public DateTime? Changed { get; init; }

    static readonly XmlReaderSettings strict = new()
    {
        DtdProcessing = DtdProcessing.Ignore,
        XmlResolver = null,
        MaxCharactersInDocument = LongestPage,
    };

    /// <summary>The text of the page without formatting, images and links.</summary>
    public string PlainText => string.Join("\n\n", Sections.SelectMany(section => section.Blocks)
        .Where(block => block.Kind is not (PageBlockKind.Picture or PageBlockKind.Link)).Select(block => block.Text));

    /// <param name="language">
    /// A two-letter language code. Parts of the page that are marked as another language are left out.
    /// </param>
    /// <exception cref="InvalidDataException">The page is invalid. The message contains the line and the reason.</exception>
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
            : throw Mistake(link, "A link must be alone in its <p>: put the text beside it into another."),
        "p" => [new(PageBlockKind.Paragraph, Words(element))],
        "footer" => [new(PageBlockKind.SmallPrint, Words(element))],
        "ul" => Parts(element).Select(static item => item.Name.LocalName == "li"
            ? new PageBlock(PageBlockKind.Item, Words(item), (string?)item.Attribute("data-icon") ?? "")
            : throw Unknown(item)),
        "img" => [new(PageBlockKind.Picture, (string?)element.Attribute("class") ?? "", (string?)element.Attribute("src") ?? "")],
        _ => throw Unknown(element),
    };

    /// <summary>Reads a link. Links for contacting support get their address when the page is displayed.</summary>
    static PageBlock ReadLink(XElement link) => new(
        PageBlockKind.Link, Words(link),
        (string?)link.Attribute("id") == PageBlock.Support ? PageBlock.Support : (string?)link.Attribute("href") ?? "");

    /// <summary>
    /// Returns the child elements. Text between them is an error, because a browser would display it, but the game wouldn't.
    /// </summary>
    static IEnumerable<XElement> Parts(XElement element) =>
        element.Nodes().OfType<XText>().FirstOrDefault(static words => !string.IsNullOrWhiteSpace(words.Value)) is { } lost
            ? throw Mistake(lost, $"\"{lost.Value.Trim()}\" is outside of any paragraph: put it into a <p>.")
            : element.Elements();

    /// <summary>
    /// Returns the text of an element. Bold text is displayed normally. Line breaks, images and links within a text aren't
    /// supported.
    /// </summary>
    static string Words(XElement element) =>
        element.Descendants()
            .FirstOrDefault(static part => part.Name.LocalName is "br" or "img" or "a" or "p" or "ul") is { } lost
            ? throw Unknown(lost)
            : string.Join(' ', element.Value.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));

    static InvalidDataException Unknown(XElement element) => Mistake(
        element, $"<{element.Name.LocalName}> isn't supported here. Use section, h1, h2, p, ul, img, a or footer.");

    static InvalidDataException Mistake(XObject place, string words) => new($"Line {((IXmlLineInfo)place).LineNumber}: {words}");
}

/// <param name="Title">The title in the table of contents.</param>
/// <param name="Icon">The name of a sprite.</param>
public sealed record PageSection(string Title, string Icon, IReadOnlyList<PageBlock> Blocks);

public enum PageBlockKind { Heading, Subheading, Paragraph, SmallPrint, Item, Link, Picture }

/// <param name="Target">The URL of a link, the path of an image, or the sprite in front of a list item.</param>
public readonly record struct PageBlock(PageBlockKind Kind, string Text, string Target = "")
{
    /// <summary>The target of links for contacting support.</summary>
    public const string Support = "tamriksupport";
}
