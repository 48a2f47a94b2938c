using System.Numerics;
using Engine;

/// <summary>The ground behind four players: a field in the colour of each place, with leather seams between them.</summary>
public sealed class FourGrounds() : Widget("Grounds")
{
    const float Step = 408;

    /// <summary>How far the borders lean to the right for each unit of height.</summary>
    const float Lean = 0.14f;

    /// <summary>At this height, where the players' plates are, the borders part the window evenly.</summary>
    public const float PlateY = -272;

    const string Folder = "Texture/Screen/", Dark = Folder + "Night";

    /// <summary>By place, for whoever stands there.</summary>
    static readonly string[] lit = Array.ConvertAll(LoadingMatch.RoyaleGrounds, static name => Folder + name);

    readonly float[] lights = new float[lit.Length];

    /// <summary>Where somebody stands, from the window's middle.</summary>
    public static float StandOf(int place) => (place - 1.5f) * Step;

    /// <summary>Where a border is at half the window's height: on the right of this place.</summary>
    public static float BorderOf(int place) => StandOf(place) + (Step / 2) - (Lean * PlateY);

    /// <summary>They fill the screen as soon as somebody enters a room: read before, they hold no frame up.</summary>
    public static void ReadAhead()
    {
        foreach (var picture in lit.Prepend(Dark))
            App.Current.Assets.FindPicture(picture);
    }

    /// <summary>A place where somebody stands shows its colour.</summary>
    public void Light(int place, bool isOn, float seconds)
    {
        var (from, to) = (lights[place], isOn ? 1f : 0f);
        if (seconds <= 0 || from == to)
            lights[place] = to;
        else
            this.Animate(seconds, share => lights[place] = float.Lerp(from, to, share));
    }

    protected override void Paint(in Brush brush)
    {
        for (var place = 0; place < lit.Length; place++)
        {
            if (lights[place] < 1)
                PaintField(brush, Dark, place, 1);
            if (lights[place] > 0)
                PaintField(brush, lit[place], place, lights[place]);
        }
    }

    void PaintField(in Brush brush, string path, int place, float alpha)
    {
        if (App.Current.Assets.FindPicture(path) is not { } picture)
            return;
        brush.Use(picture);
        var (half, high) = (Width / 2, Height / 2);
        var shift = high * Lean;
        var left = place == 0 ? -half - shift : BorderOf(place - 1);
        var right = place == lit.Length - 1 ? half + shift : BorderOf(place);
        var uv = new Vector4(Math.Clamp(left / Width + 0.5f, 0, 1), 0, Math.Clamp(right / Width + 0.5f, 0, 1), 1);
        brush.Quad(new Vector4(left, -high, right, high), uv, Color.White.WithAlpha(alpha), lean: Lean);
    }
}

/// <summary>The seams between four grounds. They lie over the figures.</summary>
public sealed class GroundSeams(FourGrounds ground) : Widget("Seams")
{
    const float TopShift = 62;

    protected override void Paint(in Brush brush)
    {
        for (var place = 0; place < 3; place++)
        {
            var middle = FourGrounds.BorderOf(place);
            LeatherSeam.Paint(brush, new SeamPlace(middle + TopShift, middle - TopShift), ground.Height);
        }
    }
}
