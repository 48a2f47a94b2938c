/// <summary>Checks that every country that players can choose has a flag and a name.</summary>
sealed class CountriesValidator : IContentValidator
{
    static readonly SourceLocation names = new("texts/game/countries.json", 1);

    public void Check(GameTablesAndTexts content)
    {
        foreach (var code in CountriesFlags.Codes)
        {
            if (content.Texts.Find(CountriesFlags.GetNameId(code)!.Value)?.Name != $"Country_{code}")
                content.Report(names, $"Text {CountriesFlags.GetNameId(code)} names the country {code}: call it Country_{code}.");
            if (!content.HasSource($"art/Texture/WorldFlags/{code}.png"))
            {
                content.Report(
                    names, $"{code} has no flag: add its pattern to art/pictures/flag_patterns.txt, and draw the flags anew.");
            }
        }
    }
}
