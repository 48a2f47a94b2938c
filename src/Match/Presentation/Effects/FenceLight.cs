using System.Numerics;
using Engine;

/// <summary>
/// The part of the fence over which the next home run has to fly has a golden edge, and says below it what that brings, between
/// golden stars that light up in turn. There it is dark: a pitcher stands out before it in whatever they wear. Where the prize is
/// gold, all of it is golden but for the part behind the pitcher, and coins hang on it.
/// </summary>
public sealed class FenceLight : Visual
{
    const int Steps = 16;

    /// <summary>The paint lies so far before the wall, which has signs of its own, and reaches over its edges.</summary>
    const float Before = 0.5f, Over = 0.12f;

    /// <summary>At both ends stands a post.</summary>
    const float PostWidth = 0.9f, PostHeight = 0.7f;

    /// <summary>Degrees by which it ends before its third does: there the wall has a plain panel, and no badge is cut.</summary>
    const float Inset = 1.75f;

    /// <summary>Size of a star, on every other step.</summary>
    const float StarSize = 2.2f, StarGrowth = 0.3f, StarBefore = 0.06f;
    const float StepsPerSecond = 8;

    /// <summary>Height of the prize's figures.</summary>
    const float FigureHeight = 2.7f;

    /// <summary>
    /// On which steps beside the mast the prize stands: seen from the plate, the pitcher is between. Stars keep so many from it.
    /// </summary>
    const int PrizeOnLeft = 5, PrizeOnRight = 3, PrizeRoom = 3, LeastFromEnd = 2;

    /// <summary>In films nobody is between: it stands right beside the mast, in a gap of the pennants.</summary>
    const int PrizeInFilms = 2, GapInPennants = 1;

    /// <summary>So near, figures are wider than the wall is straight: they hang so far before it.</summary>
    const float BeforeCorner = 0.8f;

    /// <summary>Metres to both sides of the middle in which no star is: the pitcher would stand on it.</summary>
    const float BehindPitcher = 6;

    /// <summary>On the batter's side there is none up to here: the peak of a cap would cover half of it.</summary>
    const float BehindCap = 27;

    /// <summary>Figures nearer to the picture's sides would be cut: this share of its width. Coins need less room.</summary>
    const float AtSide = 0.07f, CoinAtSide = 0.015f;

    /// <summary>Height of the golden edge.</summary>
    const float Edge = 1.1f;

    const int PennantsPerStep = 3;
    const float PennantHeight = 0.75f;

    /// <summary>More than any wall is high.</summary>
    const float ToGround = 99;

    /// <summary>On a golden wall every so many steps, and how large.</summary>
    const int CoinStep = 2;
    const float CoinHeight = 2;

    static readonly Color low = Color.Hex("F09A14"), dark = Color.Hex("34306E");

    static readonly Color[] pennants = [Palette.Coral, Palette.Cream, Palette.Mint, Palette.Sun, Palette.Sky];

    static readonly string[] coin = ["coin_spin0"];

    readonly Vector3[] edge = new Vector3[Steps + 1];
    readonly List<int> prizes = [], prizesInFilms = [];
    string[] figures = coin;
    bool isGolden;

    /// <summary>Stands on the fence of this park, over a third of the field.</summary>
    /// <param name="points">What a home run there brings; 0 isn't told; none: gold, and nobody knows how much.</param>
    public void Stand(BallPark park, PredictedHomerunArea area, int? points)
    {
        var (from, to) = FieldAreas.DirectionsOf(area);
        (from, to) = (from - Inset, to + Inset);
        for (var i = 0; i <= Steps; i++)
        {
            var top = park.FenceTop(float.Lerp(from, to, i / (float)Steps));
            edge[i] = top - (Vector3.Normalize(top with { Y = 0 }) * Before);
        }

        prizes.Clear();
        prizesInFilms.Clear();
        isGolden = points is null;
        if (points is { } won)
        {
            figures = FieldPoints.FiguresOf(won);
            if (won > 0)
                HangBesideMast(from, to, area);
            return;
        }
        figures = coin;
        for (var i = 1; i < Steps; i += CoinStep)
        {
            if (!IsBehindPitcher(i))
                prizes.Add(i);
        }
        prizesInFilms.AddRange(prizes);
    }

    void HangBesideMast(float from, float to, PredictedHomerunArea area)
    {
        var mast = (int)(Math.Clamp((Common.Angle(Owner.Position.X, Owner.Position.Z) - from) / (to - from), 0, 1) * Steps);
        if (mast - PrizeOnLeft >= LeastFromEnd)
            prizes.Add(mast - PrizeOnLeft);
        if (mast + PrizeOnRight <= Steps - LeastFromEnd)
            prizes.Add(mast + PrizeOnRight);
        prizesInFilms.Add(mast + (area == PredictedHomerunArea.Right ? PrizeInFilms : -PrizeInFilms));
    }

    protected override void DrawInto(View view, Camera camera)
    {
        if (edge[0] == edge[Steps])
            return; // it has never stood anywhere
        view.Quads.Use(picture: null);
        for (var i = 0; i < Steps; i++)
            Paint(view, i);
        var isFilm = camera.Owner.Position.Z > 0;
        if (isFilm) // behind a pitcher they would be too much
            HangPennants(view);
        PaintPost(view, edge[0], edge[1]);
        PaintPost(view, edge[Steps], edge[Steps - 1]);
        var (height, side) = isGolden ? (CoinHeight, CoinAtSide) : (FigureHeight, AtSide);
        var shown = isFilm ? prizesInFilms : prizes;
        foreach (var step in shown)
        {
            var place = OnWall(step);
            if (isFilm)
                place -= Vector3.Normalize(place with { Y = 0 }) * BeforeCorner;
            if (MathF.Abs(camera.ToScreen(place).X - 0.5f) < 0.5f - side)
                FieldPoints.Draw(view, figures, place, Along(step), Vector3.UnitY * height);
        }
        if (App.Assets.FindSprite("star_piece") is not { } star || Owner.Get<PrizeSign>() is not { } sign)
            return;
        var lit = (float)(App.Time.Now % 1000) * StepsPerSecond % Steps;
        for (var i = 2; i < Steps - 1; i += 2)
        {
            if (sign.IsBefore(edge[i]) || IsBeside(shown, i, PrizeRoom) || IsBehindPitcher(i) || IsBehindCap(i))
                continue;
            var size = StarSize * (1 + (StarGrowth * MathF.Max(0, 1 - (MathF.Abs(i - lit) / 2))));
            view.Quads.Add(star, OnWall(i), Along(i) * size, Vector3.UnitY * size, Palette.Sun);
        }
    }

    bool IsBehindPitcher(int step) => MathF.Abs(edge[step].X) < BehindPitcher;

    bool IsBehindCap(int step) => edge[step].X * Stands.BoardSide is > -BehindCap and < 0;

    /// <summary>As much of it on both sides of the middle, wherever the steps begin.</summary>
    bool IsDark(int step) => !isGolden || MathF.Abs(edge[step].X + edge[step + 1].X) / 2 < BehindPitcher;

    static bool IsBeside(List<int> prizes, float step, float room)
    {
        foreach (var prize in prizes)
        {
            if (MathF.Abs(step - prize) < room)
                return true;
        }
        return false;
    }

    Vector3 Along(int step) => Vector3.Normalize((edge[step + 1] - edge[step - 1]) with { Y = 0 });

    Vector3 OnWall(int step)
    {
        var top = edge[step];
        var height = isGolden ? top.Y : top.Y - Edge;
        return (top - (Vector3.Normalize(top with { Y = 0 }) * StarBefore)) with { Y = height / 2 };
    }

    void Paint(View view, int step)
    {
        var (top, bottom) = IsDark(step) ? (dark, Palette.Ink) : (Palette.Sun, low);
        Add(view, edge[step], edge[step + 1], -Edge, ToGround, top, bottom);
        Add(view, edge[step], edge[step + 1], Over, Edge, Palette.Sun, low);
    }

    /// <summary>Below the golden edge.</summary>
    void HangPennants(View view)
    {
        for (var i = 0; i < Steps * PennantsPerStep; i++)
        {
            if (!isGolden && IsBeside(prizesInFilms, (i + 0.5f) / PennantsPerStep, GapInPennants))
                continue;
            var (left, right) = (At(i), At(i + 1));
            var tip = ((left + right) / 2) - new Vector3(0, PennantHeight, 0);
            var color = pennants[i % pennants.Length];
            var quad = view.Quads.Add();
            quad[0] = new() { Position = tip, Color = color };
            quad[1] = new() { Position = tip, Color = color };
            quad[2] = new() { Position = right, Color = color };
            quad[3] = new() { Position = left, Color = color };
        }

        Vector3 At(int pennant)
        {
            var (step, part) = (Math.Min(pennant / PennantsPerStep, Steps - 1), (float)pennant / PennantsPerStep);
            var place = Vector3.Lerp(edge[step], edge[step + 1], part - step);
            return place - (Vector3.Normalize(place with { Y = 0 }) * StarBefore) - new Vector3(0, Edge, 0);
        }
    }

    /// <summary>Cream, with an ink line about it.</summary>
    static void PaintPost(View view, Vector3 end, Vector3 next)
    {
        const float line = 0.14f;
        var along = Vector3.Normalize((next - end) with { Y = 0 });
        var forward = Vector3.Normalize(end with { Y = 0 }) * -StarBefore;
        Add(view, end + forward, end + forward + (along * PostWidth), PostHeight, ToGround, Palette.Ink, Palette.Ink);
        end += forward * 2;
        var (left, right) = (end + (along * line), end + (along * (PostWidth - line)));
        Add(view, left, right, PostHeight - line, ToGround, Palette.Cream, Palette.Cream);
    }

    /// <summary>From so far below those two points, at most down to the ground, to so far over them.</summary>
    static void Add(View view, Vector3 left, Vector3 right, float over, float below, Color top, Color bottom)
    {
        var quad = view.Quads.Add();
        quad[0] = new() { Position = left with { Y = MathF.Max(0, left.Y - below) }, Color = bottom };
        quad[1] = new() { Position = right with { Y = MathF.Max(0, right.Y - below) }, Color = bottom };
        quad[2] = new() { Position = right with { Y = right.Y + over }, Color = top };
        quad[3] = new() { Position = left with { Y = left.Y + over }, Color = top };
    }
}
