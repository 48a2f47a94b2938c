using System.Globalization;
using System.Xml;
using System.Xml.Linq;

/// <summary>A page of text, such as the help. The files use a subset of HTML, so that browsers can display them, too.</summary>
public sealed record Page(string Title, IReadOnlyList<WebPageSection> Sections)
{
    const int MaxLength = 200_000;

    /// <summary>The date of the last change to the text, or null if the page doesn't contain it.</summary>
    public DateTime? Changed { get; init; }

    static readonly XmlReaderSettings readerSettings = new()
    {
        DtdProcessing = DtdProcessing.Ignore,
        XmlResolver = null,
        MaxCharactersInDocument = MaxLength,
    };

    /// <summary>The text of the page without formatting, images and links.</summary>
    public string PlainText => string.Join("\n\n", Sections.SelectMany(section => section.Blocks)
        .Where(block => block.Kind is not (WebPageElementKind.Picture or WebPageElementKind.Link)).Select(block => block.Text));

    /// <summary>Reads a page from its HTML file.</summary>
    /// <param name="language">A two-letter code. Parts of the page that are marked as another language are left out.</param>
    /// <exception cref="InvalidDataException">Thrown if the page is invalid, with the line and the reason.</exception>
    public static Page Read(string text, string? language = null)
    {
        try
        {
            using var reader = XmlReader.Create(new StringReader(text), readerSettings);
            var html = XDocument.Load(reader, LoadOptions.SetLineInfo).Root!;
            if (language is not null)
                html.Descendants().Where(part => IsForeign(part, language)).Remove();
            var title = html.Element("head")?.Element("title")?.Value;
            var body = html.Element("body");
            return title is null || body is null
                ? throw new InvalidDataException("Line 1: A page needs a title in its head, and a body.")
                : new Page(title, [.. ReadChildren(body).Select(ReadSection)]) { Changed = ReadDate(html) };
        }
        catch (XmlException e)
        {
            throw new InvalidDataException(
                $"Line {e.LineNumber}: {e.Message} Each <p> ends with </p>, and & is written as &amp;.", e);
        }
    }

    static bool IsForeign(XElement part, string language) =>
        (string?)part.Attribute("lang") is { } partLanguage && !partLanguage.StartsWith(language, StringComparison.Ordinal);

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

    static WebPageSection ReadSection(XElement element) => element.Name.LocalName == "section"
        ? new(
            (string?)element.Attribute("title") ?? "", (string?)element.Attribute("data-icon") ?? "",
            [.. ReadChildren(element).SelectMany(ReadBlocks)])
        : throw Unsupported(element);

    static IEnumerable<WebPageElement> ReadBlocks(XElement element) => element.Name.LocalName switch
    {
        "h1" => [new(WebPageElementKind.Heading, ReadText(element))],
        "h2" => [new(WebPageElementKind.Subheading, ReadText(element))],
        "p" when element.Element("a") is { } link => element.Value.Trim() == link.Value.Trim()
            ? [ReadLink(link)]
            : throw Error(link, "A link must be alone in its <p>: put the text beside it into another."),
        "p" => [new(WebPageElementKind.Paragraph, ReadText(element))],
        "footer" => [new(WebPageElementKind.SmallPrint, ReadText(element))],
        "ul" => ReadChildren(element).Select(static item => item.Name.LocalName == "li"
            ? new WebPageElement(WebPageElementKind.Item, ReadText(item), (string?)item.Attribute("data-icon") ?? "")
            : throw Unsupported(item)),
        "img" =>
            [new(WebPageElementKind.Picture, (string?)element.Attribute("class") ?? "", (string?)element.Attribute("src") ?? "")],
        _ => throw Unsupported(element),
    };

    /// <summary>Reads a link. Links for contacting support get their address when the page is displayed.</summary>
    static WebPageElement ReadLink(XElement link) => new(
        WebPageElementKind.Link, ReadText(link),
        (string?)link.Attribute("id") == WebPageElement.Support ? WebPageElement.Support : (string?)link.Attribute("href") ?? "");

    /// <summary>Returns the child elements. Text between them is an error, because the game wouldn't display it.</summary>
    static IEnumerable<XElement> ReadChildren(XElement element) =>
        element.Nodes().OfType<XText>().FirstOrDefault(static node => !string.IsNullOrWhiteSpace(node.Value)) is { } text
            ? throw Error(text, $"\"{text.Value.Trim()}\" is outside of any paragraph: put it into a <p>.")
            : element.Elements();

    /// <summary>Returns the text of an element. Line breaks, images, links, paragraphs and lists in it are errors.</summary>
    static string ReadText(XElement element) =>
        element.Descendants()
            .FirstOrDefault(static part => part.Name.LocalName is "br" or "img" or "a" or "p" or "ul") is { } unsupported
            ? throw Unsupported(unsupported)
            : string.Join(' ', element.Value.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));

    static InvalidDataException Unsupported(XElement element) => Error(
        element, $"<{element.Name.LocalName}> isn't supported here. Use section, h1, h2, p, ul, img, a or footer.");

    static InvalidDataException Error(XObject node, string message) => new($"Line {((IXmlLineInfo)node).LineNumber}: {message}");
}

/// <param name="Title">The title in the table of contents.</param>
/// <param name="Icon">The name of a sprite.</param>
public sealed record WebPageSection(string Title, string Icon, IReadOnlyList<WebPageElement> Blocks);

public enum WebPageElementKind { Heading, Subheading, Paragraph, SmallPrint, Item, Link, Picture }

/// <param name="Target">The URL of a link, the path of an image, or the sprite in front of a list item.</param>
public readonly record struct WebPageElement(WebPageElementKind Kind, string Text, string Target = "")
{
    /// <summary>The target of links for contacting support.</summary>
    public const string Support = "tamriksupport";
}
