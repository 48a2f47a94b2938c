using System.Numerics;
using Engine;

/// <summary>The background behind four players, with a different colour for each player.</summary>
public sealed class RoyaleBackground() : Widget("Grounds")
{
    const float Step = 408;

    /// <summary>The slope of the borders between the players.</summary>
    const float Lean = 0.14f;

    /// <summary>Vertical position of the players' name plates.</summary>
    public const float PlateY = -272;

    const string Folder = "Texture/Screen/", Dark = Folder + "Night";

    static readonly string[] litPictures = Array.ConvertAll(LoadingScreenMatchPanel.RoyaleGrounds, static name => Folder + name);

    readonly float[] brightness = new float[litPictures.Length];

    /// <summary>Returns the horizontal position of a player, relative to the centre of the window.</summary>
    public static float GetPlayerX(int place) => (place - 1.5f) * Step;

    /// <summary>Returns the horizontal position of the slanted border to the right of a player, halfway up the window.</summary>
    public static float GetBorderX(int place) => GetPlayerX(place) + (Step / 2) - (Lean * PlateY);

    /// <summary>Loads the pictures in advance, so that entering a room doesn't cause a long frame.</summary>
    public static void Preload()
    {
        foreach (var picture in litPictures.Prepend(Dark))
            App.Current.Assets.FindPicture(picture);
    }

    /// <summary>Lights or darkens a player's part of the background.</summary>
    public void Light(int place, bool isOn, float seconds)
    {
        var (from, to) = (brightness[place], isOn ? 1f : 0f);
        if (seconds <= 0 || from == to)
            brightness[place] = to;
        else
            this.Animate(seconds, share => brightness[place] = float.Lerp(from, to, share));
    }

    protected override void Paint(in WidgetCanvas brush)
    {
        for (var place = 0; place < litPictures.Length; place++)
        {
            if (brightness[place] < 1)
                PaintField(brush, Dark, place, 1);
            if (brightness[place] > 0)
                PaintField(brush, litPictures[place], place, brightness[place]);
        }
    }

    void PaintField(in WidgetCanvas brush, string path, int place, float alpha)
    {
        if (App.Current.Assets.FindPicture(path) is not { } picture)
            return;
        brush.Use(picture);
        var (half, high) = (Width / 2, Height / 2);
        var shift = high * Lean;
        var left = place == 0 ? -half - shift : GetBorderX(place - 1);
        var right = place == litPictures.Length - 1 ? half + shift : GetBorderX(place);
        var uv = new Vector4(Math.Clamp(left / Width + 0.5f, 0, 1), 0, Math.Clamp(right / Width + 0.5f, 0, 1), 1);
        brush.Quad(new Vector4(left, -high, right, high), uv, Color.White.WithAlpha(alpha), lean: Lean);
    }
}

/// <summary>The dividing lines between the four players.</summary>
public sealed class RoyalePlayerDividers(RoyaleBackground ground) : Widget("Seams")
{
    const float TopShift = 62;

    protected override void Paint(in WidgetCanvas brush)
    {
        for (var place = 0; place < 3; place++)
        {
            var middle = RoyaleBackground.GetBorderX(place);
            VersusDivider.Paint(brush, new(middle + TopShift, middle - TopShift), ground.Height);
        }
    }
}
