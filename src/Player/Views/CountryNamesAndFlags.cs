using Engine;

public static class CountryNamesAndFlags
{
    extension(CountriesFlags)
    {
        /// <summary>Returns the country's name in the player's language, or an empty string for an unknown code.</summary>
        public static string GetName(string? code) =>
            CountriesFlags.GetNameId(code) is { } text ? TextOf(text) : "";

        /// <summary>Returns the country's flag, or null for an unknown code.</summary>
        public static Picture? LoadFlagTexture(string? code) =>
            CountriesFlags.Exists(code) ? App.Current.Assets.FindPicture($"Texture/WorldFlags/{code}") : null;
    }

    extension(Image flag)
    {
        /// <summary>Shows the flag of a country. Players without a country get a white flag with a question mark.</summary>
        public void SetFlag(string? country)
        {
            flag.SpriteName = "";
            flag.Picture = CountriesFlags.LoadFlagTexture(country);
            flag.SetBlankFlag(flag.Picture is null);
        }

        public void SetBlankFlag(bool isBlank)
        {
            const string name = "Blank";
            var blankFlag = flag.Find(name);
            if (isBlank && blankFlag is null)
            {
                var (width, height) = (flag.Width, flag.Height);
                blankFlag = flag.Group(name, 0, 0, width, height);
                var lineWidth = MathF.Max(5, height * 0.07f);
                blankFlag.Sprite("Line", "box_small_white", 0, 0, width, height).Color = Palette.Ink;
                blankFlag.Sprite("Cloth", "box_small_white", 0, 0, width - lineWidth, height - lineWidth);
                if (height > 100)
                    blankFlag.AddChild(new StitchedBorder(Palette.ClayLight, 15, 6));
                blankFlag.Sprite("Sign", "sign_question", 0, 0, height * 0.68f, height * 0.68f).Color = Palette.Opponent;
            }
            blankFlag?.SetActive(isBlank);
        }
    }
}
