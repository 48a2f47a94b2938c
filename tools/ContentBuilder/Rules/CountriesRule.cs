/// <summary>Checks that every country that players can choose has a flag and a name.</summary>
sealed class CountriesRule : IContentRule
{
    static readonly Place names = new("texts/game/countries.json", 1);

    public void Check(Content content)
    {
        foreach (var code in CountriesFlags.Codes)
        {
            if (content.Texts.Find(CountriesFlags.NameIdOf(code)!.Value)?.Name != $"Country_{code}")
                content.Report(names, $"Text {CountriesFlags.NameIdOf(code)} names the country {code}: call it Country_{code}.");
            if (!content.HasSource($"art/Texture/WorldFlags/{code}.png"))
            {
                content.Report(
                    names, $"{code} has no flag: add its pattern to art/pictures/flag_patterns.txt, and draw the flags anew.");
            }
        }
    }
}
