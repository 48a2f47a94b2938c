using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Text;

public class TextKeyEnumGeneratorTests
{
    [Theory]
    [InlineData("{\n  \"112 Lobby_Shop\": {\n    \"EN\": \"Shop\"\n  }\n}")]
    [InlineData("{\r\n\t\"112 Lobby_Shop\" :\r\n\t{\r\n\t\t\"EN\": \"Shop\"\r\n\t}\r\n}")]
    [InlineData("{\"112 Lobby_Shop\":{\"EN\":\"Shop\"}}")]
    public void Generator_CreatesEnumMembersFromJsonInAnyFormatting(string file)
    {
        var result = CSharpGeneratorDriver.Create([new TextKeyEnumGenerator().AsSourceGenerator()], [new JsonFile(file)])
            .RunGenerators(CSharpCompilation.Create("Game")).GetRunResult();
        Assert.Contains("Lobby_Shop = 112,", Assert.Single(result.GeneratedTrees).ToString());
    }

    sealed class JsonFile(string text) : AdditionalText
    {
        public override string Path => "lobby.json";

        public override SourceText GetText(CancellationToken cancellationToken = default) => SourceText.From(text);
    }
}
