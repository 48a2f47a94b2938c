using System.Numerics;
using Engine;

/// <summary>Draws the pictures on the cards of the game modes.</summary>
static class GameModePictures
{
    /// <summary>Draws the player's batter against an opponent.</summary>
    public static void Duel(Widget window)
    {
        window.Attach(new DuelFaces { Own = Side(window, -1, "Own"), Other = Side(window, 1, "Other") });
        window.Sprite("Seam", "white", 0, 0, 6, window.Height - 10).Color = Palette.Ink;
        window.Sprite("Wheel", "logo_pinwheel", 0, 0, 130, 130);
        window.Label("VS", 0, 2, 160, Style.Title with { Size = 56, LowerColor = null }, "VS");
    }

    /// <summary>Draws a batter next to a clock.</summary>
    public static void Challenge(Widget window)
    {
        Bust(window, "June", -112);
        window.Sprite("Clock", "", 112, 2, 184, 184).SetPicture("Texture/StadiumImage/Mode_Clock");
    }

    /// <summary>Draws four batters, each on a background of its own.</summary>
    public static void Royale(Widget window)
    {
        (string Ground, string Batter)[] places =
            [("Coral", "Zora"), ("Sun", "Wren"), ("Mint", "Tobi"), ("Other", "Suki")];
        var (width, height) = ((window.Width - 12) / places.Length, window.Height - 10);
        for (var i = 0; i < places.Length; i++)
        {
            var x = (i - (places.Length - 1) / 2f) * width;
            Ground(window, places[i].Ground, x, width, crop: 0.34f);
            var bust = Bust(window, places[i].Batter, x);
            var share = width / height / 2;
            bust.Width = width;
            bust.PictureBox = new Vector4(0.5f - share, 0, 0.5f + share, 1);
            if (i > 0)
                window.Sprite("Seam", "white", x - width / 2, 0, 6, height).Color = Palette.Ink;
        }
    }

    public static void SinglePicture(Widget window, string picture, float size) =>
        window.Sprite("Thing", "", 0, 0, size, size).SetPicture(picture);

    static Image Side(Widget window, int side, string ground)
    {
        var width = window.Width / 2 - 6;
        Ground(window, ground, side * width / 2, width, crop: 0.22f);
        return Bust(window, DuelFaces.Starter, side * 138);
    }

    /// <summary>Adds a background picture to a part of the card.</summary>
    /// <param name="crop">Share of the picture's width to cut off on the left, and again on the right.</param>
    static void Ground(Widget window, string ground, float x, float width, float crop)
    {
        var back = window.Sprite(ground, "", x, 0, width, window.Height - 10);
        back.SetPicture("Texture/Screen/" + ground);
        back.PictureBox = new Vector4(crop, 0, 1 - crop, 1);
    }

    static Image Bust(Widget window, string batter, float x)
    {
        var size = window.Height - 10;
        var bust = window.Sprite(batter, "", x, 0, size, size);
        bust.SetPicture(PictureOf(batter));
        return bust;
    }

    static string PictureOf(string batter) =>
        Common.GetItemResource(ItemKind.Batter, Tables.BatterBasicTable.FindByName(batter)!.BatterBasicId);

    /// <summary>The faces on the duel's card. They are updated whenever the card appears, to show the player's batter.</summary>
    sealed class DuelFaces : Component
    {
        public const string Starter = "Pippa";
        const string Rival = "Rocco";

        public required Image Own { get; init; }
        public required Image Other { get; init; }

        protected override void OnShown()
        {
            var own = User.GetCurrentBatterCard()?.GetBasic()?.Style ?? Starter;
            Own.SetPicture(PictureOf(own));
            Other.SetPicture(PictureOf(own == Rival ? Starter : Rival));
        }
    }
}
