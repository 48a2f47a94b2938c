using Engine;

/// <summary>Countries as screens show them.</summary>
public static class CountryDisplay
{
    extension(CountriesFlags)
    {
        /// <summary>The country's name in the player's language; empty for a code that isn't known.</summary>
        public static string NameOf(string? code) =>
            CountriesFlags.NameIdOf(code) is { } text ? TableManager.Instance.SysMessageTable.GetText(text) : "";

        /// <summary>None for a country that isn't known.</summary>
        public static Picture? LoadFlagTexture(string? code) =>
            CountriesFlags.Exists(code) ? App.Current.Assets.FindPicture($"Texture/WorldFlags/{code}") : null;
    }
}
