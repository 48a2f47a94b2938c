using System.Numerics;
using Engine;

/// <summary>
/// Decorates the part of the wall that the next home run should cross. Usually, this part is dark and shows stars and the points
/// for the home run. If the home run earns gold instead, this part is golden and shows coins.
/// </summary>
public sealed class HomeRunZoneMarker : Visual
{
    /// <summary>Number of segments into which the marked part of the wall is divided.</summary>
    const int Steps = 16;

    /// <summary>Distance from the wall to the strip that marks it, and height of the strip above the wall, in metres.</summary>
    const float Before = 0.5f, Over = 0.12f;

    /// <summary>Width of the posts at both ends of the marked wall, and height of the posts above the wall, in metres.</summary>
    const float PostWidth = 0.9f, PostHeight = 0.7f;

    /// <summary>Angle that stays unmarked at each end, in degrees. Otherwise, emblems on the wall would be cut off.</summary>
    const float Inset = 1.75f;

    /// <summary>Size of a star in metres, and growth of a star when it lights up, relative to its size.</summary>
    const float StarSize = 2.2f, StarGrowth = 0.3f;

    /// <summary>How far the stars are in front of the strip that marks the wall, in metres.</summary>
    const float StarBefore = 0.06f;
    const float StepsPerSecond = 8;

    const float DigitHeight = 2.7f;

    /// <summary>Distance from the sign in front of the wall to the points written to its left, in wall segments.</summary>
    const int PrizeOnLeft = 5;

    /// <summary>Distance from the sign in front of the wall to the points written to its right, in wall segments.</summary>
    const int PrizeOnRight = 3;

    /// <summary>Minimum distance between a star and the text with the points on the wall, in wall segments.</summary>
    const int PrizeRoom = 3;

    /// <summary>Minimum distance from the end of the marked wall to the text with the points, in wall segments.</summary>
    const int MinFromEnd = 2;

    /// <summary>Distance from the sign to the points on the wall while the camera is in the field, in wall segments.</summary>
    const int PrizeInCutScenes = 2;

    /// <summary>Minimum distance between a pennant and the points that are written on the wall, in wall segments.</summary>
    const int GapInPennants = 1;

    /// <summary>How far the points and coins are moved away from the wall while the camera is in the field, in metres.</summary>
    const float BeforeCorner = 0.8f;

    /// <summary>Half the width of the area behind the pitcher in which the wall has no stars or coins, in metres.</summary>
    const float BehindPitcher = 6;

    /// <summary>Width of the area in which the wall has no stars, because the batter's cap would hide them, in metres.</summary>
    const float BehindCap = 27;

    /// <summary>Share of the screen's width at its left and right edge in which the text with the points isn't drawn.</summary>
    const float AtSide = 0.07f;

    /// <summary>Share of the screen's width at its left and right edge in which coins aren't drawn.</summary>
    const float CoinAtSide = 0.015f;

    /// <summary>Height of the golden edge along the top of the wall, in metres.</summary>
    const float Edge = 1.1f;

    const int PennantsPerStep = 3;
    const float PennantHeight = 0.75f;

    /// <summary>A distance that reaches from the top of any wall down to the ground, in metres.</summary>
    const float ToGround = 99;

    /// <summary>Distance from one coin on the wall to the next, in wall segments.</summary>
    const int CoinStep = 2;
    const float CoinHeight = 2;

    static readonly Color low = Color.Hex("F09A14"), dark = Color.Hex("34306E");

    static readonly Color[] pennants = [Palette.Coral, Palette.Cream, Palette.Mint, Palette.Sun, Palette.Sky];

    static readonly string[] coin = ["coin_spin0"];

    readonly Vector3[] edge = new Vector3[Steps + 1];
    readonly List<int> prizes = [], prizesInCutScenes = [];
    string[] digits = coin;
    bool isGolden;

    /// <param name="points">The points for a home run to this area, 0 to show no points, or null to show gold.</param>
    public void PlaceOnFence(BallPark park, PredictedHomerunArea area, int? points)
    {
        var (from, to) = FieldAreaFinder.GetDirections(area);
        (from, to) = (from - Inset, to + Inset);
        for (var i = 0; i <= Steps; i++)
        {
            var top = park.GetFenceTop(float.Lerp(from, to, i / (float)Steps));
            edge[i] = top - (Vector3.Normalize(top with { Y = 0 }) * Before);
        }

        prizes.Clear();
        prizesInCutScenes.Clear();
        isGolden = points is null;
        if (points is { } won)
        {
            digits = FloatingScoreRenderer.GetDigits(won);
            if (won > 0)
                AddPrizesBesideMast(from, to, area);
            return;
        }
        digits = coin;
        for (var i = 1; i < Steps; i += CoinStep)
        {
            if (!IsBehindPitcher(i))
                prizes.Add(i);
        }
        prizesInCutScenes.AddRange(prizes);
    }

    void AddPrizesBesideMast(float from, float to, PredictedHomerunArea area)
    {
        var mast = (int)(Math.Clamp((Common.Angle(Owner.Position.X, Owner.Position.Z) - from) / (to - from), 0, 1) * Steps);
        if (mast - PrizeOnLeft >= MinFromEnd)
            prizes.Add(mast - PrizeOnLeft);
        if (mast + PrizeOnRight <= Steps - MinFromEnd)
            prizes.Add(mast + PrizeOnRight);
        prizesInCutScenes.Add(mast + (area == PredictedHomerunArea.Right ? PrizeInCutScenes : -PrizeInCutScenes));
    }

    protected override void DrawInto(View view, Camera camera)
    {
        if (edge[0] == edge[Steps])
            return;
        view.Quads.Use(picture: null);
        for (var i = 0; i < Steps; i++)
            DrawStep(view, i);
        var isCutScene = camera.Owner.Position.Z > 0;
        if (isCutScene) // pennants behind the pitcher would distract the player during a pitch
            DrawPennants(view);
        DrawPost(view, edge[0], edge[1]);
        DrawPost(view, edge[Steps], edge[Steps - 1]);
        var (height, side) = isGolden ? (CoinHeight, CoinAtSide) : (DigitHeight, AtSide);
        var shown = isCutScene ? prizesInCutScenes : prizes;
        foreach (var step in shown)
        {
            var place = OnWall(step);
            if (isCutScene)
                place -= Vector3.Normalize(place with { Y = 0 }) * BeforeCorner;
            if (MathF.Abs(camera.ToScreen(place).X - 0.5f) < 0.5f - side)
                FloatingScoreRenderer.Draw(view, digits, place, Along(step), Vector3.UnitY * height);
        }
        if (App.Assets.FindSprite("star_piece") is not { } star || Owner.Get<PredictedHomeRunSign>() is not { } sign)
            return;
        var lit = (float)(App.Time.Now % 1000) * StepsPerSecond % Steps;
        for (var i = 2; i < Steps - 1; i += 2)
        {
            if (sign.Covers(edge[i]) || IsBeside(shown, i, PrizeRoom) || IsBehindPitcher(i) || IsBehindCap(i))
                continue;
            var size = StarSize * (1 + (StarGrowth * MathF.Max(0, 1 - (MathF.Abs(i - lit) / 2))));
            view.Quads.Add(star, OnWall(i), Along(i) * size, Vector3.UnitY * size, Palette.Sun);
        }
    }

    bool IsBehindPitcher(int step) => MathF.Abs(edge[step].X) < BehindPitcher;

    bool IsBehindCap(int step) => edge[step].X * SpectatorSeating.ScoreboardSide is > -BehindCap and < 0;

    /// <summary>Returns whether a wall segment is dark. Even a golden wall is dark behind the pitcher, for contrast.</summary>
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

    void DrawStep(View view, int step)
    {
        var (top, bottom) = IsDark(step) ? (dark, Palette.Ink) : (Palette.Sun, low);
        DrawStrip(view, edge[step], edge[step + 1], -Edge, ToGround, top, bottom);
        DrawStrip(view, edge[step], edge[step + 1], Over, Edge, Palette.Sun, low);
    }

    void DrawPennants(View view)
    {
        for (var i = 0; i < Steps * PennantsPerStep; i++)
        {
            if (!isGolden && IsBeside(prizesInCutScenes, (i + 0.5f) / PennantsPerStep, GapInPennants))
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

    static void DrawPost(View view, Vector3 end, Vector3 next)
    {
        const float line = 0.14f;
        var along = Vector3.Normalize((next - end) with { Y = 0 });
        var forward = Vector3.Normalize(end with { Y = 0 }) * -StarBefore;
        DrawStrip(view, end + forward, end + forward + (along * PostWidth), PostHeight, ToGround, Palette.Ink, Palette.Ink);
        end += forward * 2;
        var (left, right) = (end + (along * line), end + (along * (PostWidth - line)));
        DrawStrip(view, left, right, PostHeight - line, ToGround, Palette.Cream, Palette.Cream);
    }

    /// <summary>Draws a vertical strip between two points on the wall. The strip never reaches below the ground.</summary>
    /// <param name="over">The height of the strip's upper edge above the points, in metres.</param>
    /// <param name="below">The depth of the strip's lower edge below the points, in metres.</param>
    static void DrawStrip(View view, Vector3 left, Vector3 right, float over, float below, Color top, Color bottom)
    {
        var quad = view.Quads.Add();
        quad[0] = new() { Position = left with { Y = MathF.Max(0, left.Y - below) }, Color = bottom };
        quad[1] = new() { Position = right with { Y = MathF.Max(0, right.Y - below) }, Color = bottom };
        quad[2] = new() { Position = right with { Y = right.Y + over }, Color = top };
        quad[3] = new() { Position = left with { Y = left.Y + over }, Color = top };
    }
}
