using System.Numerics;
using Engine;

/// <summary>What stands in a mode's window, before the park behind it.</summary>
static class ModePictures
{
    /// <summary>The player's own batter against another one.</summary>
    public static void Duel(Widget window)
    {
        const string rival = "H_Rocco";
        var own = User.GetCurrentBatterCard()?.GetBasic()?.BatterResource ?? "H_Pippa";
        Side(window, -1, "Own", own);
        Side(window, 1, "Other", own == rival ? "H_Pippa" : rival);
        window.Sprite("Seam", "white", 0, 0, 6, window.Height - 10).Color = Palette.Ink;
        window.Sprite("Wheel", "logo_pinwheel", 0, 14, 130, 130);
        window.Label("VS", 0, 16, 160, Style.Title with { Size = 56, LowerColor = null }, "VS");
    }

    /// <summary>A sign of the mode, large.</summary>
    public static void Sign(Widget window, string sprite) => window.Sprite("Sign", sprite, 0, 30, 170, 170);

    static void Side(Widget window, int side, string ground, string batter)
    {
        var (width, height) = (window.Width / 2 - 6, window.Height - 10);
        var back = window.AddChild(new Image(ground, "", side * width / 2, 0, width, height));
        back.SetPicture("Texture/Screen/" + ground);
        back.PictureBox = new Vector4(0.22f, 0, 0.78f, 1);
        const float size = 236;
        window.AddChild(new Image(batter, "", side * 138, (size - height) / 2, size, size)).SetPicture(
            $"Texture/CardThumnail/Thu_{batter}_L");
    }
}
