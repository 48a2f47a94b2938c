using System.Collections.Immutable;
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;

/// <summary>Generates the enum SysMessageType from the keys of the game's texts, such as "112 MainLobby_Shop".</summary>
[Generator]
public sealed class TextKeyEnumGenerator : IIncrementalGenerator
{
    static readonly Regex Head = new(@"""(\d+) (\w+)""\s*:\s*\{");

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var texts = context.AdditionalTextsProvider.Where(static file => file.Path.EndsWith(".json", StringComparison.Ordinal))
            .SelectMany(static (file, cancel) => ReadHeads(file.GetText(cancel)?.ToString() ?? "")).Collect();
        context.RegisterSourceOutput(texts, static (output, all) => output.AddSource("SysMessageType.g.cs", Write(all)));
    }

    static IEnumerable<(int Number, string Name)> ReadHeads(string file) => Head.Matches(file).Cast<Match>()
        .Select(static head => (int.Parse(head.Groups[1].Value, CultureInfo.InvariantCulture), head.Groups[2].Value));

    static string Write(ImmutableArray<(int Number, string Name)> texts)
    {
        var code = new StringBuilder("/// <summary>The texts of content/texts/game.</summary>\npublic enum SysMessageType\n{\n"
            + "    None = 0,\n");
        // Ignore duplicate names here. The content builder reports them, but it can only run if this code compiles.
        foreach (var (number, name) in texts.GroupBy(static text => text.Name, static (_, same) => same.First())
            .OrderBy(static text => text.Number))
        {
            code.Append("    ").Append(name).Append(" = ").Append(number.ToString(CultureInfo.InvariantCulture)).Append(",\n");
        }
        return code.Append("}\n").ToString();
    }
}
