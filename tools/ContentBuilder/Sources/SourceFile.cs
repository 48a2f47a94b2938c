using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Unicode;

/// <summary>A name with its value, and where it stands.</summary>
sealed record SourceEntry(string Name, JsonNode? Value, Place Place);

/// <summary>An object of a source file.</summary>
sealed record SourceRow(Place Place, IReadOnlyList<SourceEntry> Entries)
{
    /// <summary>What other sources call the row; this entry does not go into the game.</summary>
    public string? Name => (string?)Find(nameof(Name))?.Value;

    public SourceEntry? Find(string name) => Entries.FirstOrDefault(entry => entry.Name == name);
}

/// <summary>Reads JSON sources so that every value knows its line. Comments and commas at a list's end are welcome.</summary>
ref struct SourceFile
{
    const string Remedy = "Names and words stand in straight quotes, with a comma before the next ones. "
        + "Inside of them, \\\" is a quote and \\n a new line.";

    static readonly JsonSerializerOptions strict = new() { AllowDuplicateProperties = false };

    readonly string file;
    readonly ReadOnlySpan<byte> bytes;
    Utf8JsonReader reader;
    int line = 1;
    int lineStart;

    SourceFile(string file, ReadOnlySpan<byte> bytes)
    {
        this.file = file;
        this.bytes = bytes;
        reader = new(bytes, new JsonReaderOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
    }

    /// <summary>The objects of a file that holds a list of them, or a single one.</summary>
    public static List<SourceRow> Read(Workshop workshop, string file)
    {
        if (!TryRead(workshop, file, out var bytes))
            return [];
        var source = new SourceFile(file, bytes);
        try
        {
            return source.ReadRows();
        }
        catch (JsonException error)
        {
            // Where it was is said already, and counted from 1, as editors do.
            var problem = error.Message.Split([" Path:", " LineNumber:"], StringSplitOptions.None)[0];
            workshop.ReportUnread(new(file, (int)(error.LineNumber ?? 0) + 1), $"This JSON cannot be read: {problem} {Remedy}");
            return [];
        }
    }

    /// <summary>The letters of a file that people write.</summary>
    public static bool TryRead(Workshop workshop, string file, out ReadOnlySpan<byte> bytes)
    {
        bytes = File.ReadAllBytes(Path.Combine(workshop.Sources, file));
        if (bytes.StartsWith(Encoding.UTF8.Preamble)) // some editors write it, and nobody sees it
            bytes = bytes[Encoding.UTF8.Preamble.Length..];
        if (Utf8.IsValid(bytes))
            return true;
        workshop.ReportUnread(new(file, 1), "This isn't written in UTF-8: save it with that encoding.");
        return false;
    }

    List<SourceRow> ReadRows()
    {
        var rows = new List<SourceRow>();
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
        reader.Read(); // fails if anything stands behind the end, where the game would miss it
        return rows;
    }

    SourceRow ReadRow()
    {
        var start = Here();
        if (reader.TokenType != JsonTokenType.StartObject)
            throw new JsonException("write an object here, { \"Name\": value }.", null, start.Line - 1, null);
        var entries = new List<SourceEntry>();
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
                throw new JsonException($"\"{name}\" has one of its names twice: delete one.", null, place.Line - 1, null);
            }
        }
        return new(start, entries);
    }

    /// <summary>The line of the token just read, counted on from the last one asked for.</summary>
    Place Here()
    {
        var start = (int)reader.TokenStartIndex;
        line += bytes[lineStart..start].Count((byte)'\n');
        lineStart = start;
        return new(file, line);
    }
}
