using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Unicode;

sealed record JsonSourceProperty(string Name, JsonNode? Value, SourceLocation Place);

/// <summary>A JSON object in a source file.</summary>
sealed record JsonSourceObject(SourceLocation Place, IReadOnlyList<JsonSourceProperty> Entries)
{
    /// <summary>The name by which other sources refer to this row. It isn't written to the game's files.</summary>
    public string? Name => (string?)Find(nameof(Name))?.Value;

    public JsonSourceProperty? Find(string name) => Entries.FirstOrDefault(entry => entry.Name == name);
}

/// <summary>
/// Reads JSON source files with the line numbers of objects and their properties. Comments and trailing commas are allowed.
/// </summary>
ref struct SourceFileReader
{
    const string Remedy = "Names and texts need straight quotes, and a comma before the next entry. "
        + "Within a text, write \\\" for a quote and \\n for a new line.";

    static readonly JsonSerializerOptions strict = new() { AllowDuplicateProperties = false };

    readonly string file;
    readonly ReadOnlySpan<byte> bytes;
    Utf8JsonReader reader;
    int line = 1;
    int lineStart;

    SourceFileReader(string file, ReadOnlySpan<byte> bytes)
    {
        this.file = file;
        this.bytes = bytes;
        reader = new(bytes, new JsonReaderOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
    }

    /// <summary>
    /// Reads a JSON file that contains an object or a list of objects. If the file is invalid, reports an error and returns an
    /// empty list.
    /// </summary>
    public static List<JsonSourceObject> Read(ContentBuild build, string file)
    {
        if (!TryRead(build, file, out var bytes))
            return [];
        var source = new SourceFileReader(file, bytes);
        try
        {
            return source.ReadRows();
        }
        catch (JsonException error)
        {
            // Remove the position from the message. It is reported separately, because editors count lines from 1.
            var problem = error.Message.Split([" Path:", " LineNumber:"], StringSplitOptions.None)[0];
            build.ReportUnreadableFile(
                new(file, (int)(error.LineNumber ?? 0) + 1), $"This JSON cannot be read: {problem} {Remedy}");
            return [];
        }
    }

    /// <summary>Reads a text file, or reports an error if it isn't in UTF-8.</summary>
    public static bool TryRead(ContentBuild build, string file, out ReadOnlySpan<byte> bytes)
    {
        bytes = File.ReadAllBytes(Path.Combine(build.Sources, file));
        if (bytes.StartsWith(Encoding.UTF8.Preamble)) // skips the byte order mark that some editors write
            bytes = bytes[Encoding.UTF8.Preamble.Length..];
        if (Utf8.IsValid(bytes))
            return true;
        build.ReportUnreadableFile(new(file, 1), "This file isn't in UTF-8: save it with that encoding.");
        return false;
    }

    List<JsonSourceObject> ReadRows()
    {
        var rows = new List<JsonSourceObject>();
        reader.Read();
        if (reader.TokenType == JsonTokenType.StartArray)
        {
            while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                rows.Add(ReadRow());
        }
        else
        {
            rows.Add(ReadRow());
        }
        reader.Read(); // throws an exception if the file continues after the last row
        return rows;
    }

    JsonSourceObject ReadRow()
    {
        var start = Here();
        if (reader.TokenType != JsonTokenType.StartObject)
            throw new JsonException("write an object here, { \"Name\": value }.", null, start.Line - 1, null);
        var entries = new List<JsonSourceProperty>();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            var (name, place) = (reader.GetString()!, Here());
            reader.Read();
            try
            {
                entries.Add(new(name, JsonSerializer.Deserialize<JsonNode>(ref reader, strict), place));
            }
            catch (ArgumentException)
            {
                throw new JsonException($"\"{name}\" has two entries of the same name: delete one.", null, place.Line - 1, null);
            }
        }
        return new(start, entries);
    }

    /// <summary>
    /// Returns the file and line of the current token. To save time, only the lines since the previous call are counted.
    /// </summary>
    SourceLocation Here()
    {
        var start = (int)reader.TokenStartIndex;
        line += bytes[lineStart..start].Count((byte)'\n');
        lineStart = start;
        return new(file, line);
    }
}
