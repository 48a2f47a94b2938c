using System.Numerics;
using Engine;

/// <summary>
/// The next home run's prize: a sign on a mast before the announced third, which turns a little in the wind. An arrow over it
/// says that the ball has to go there.
/// </summary>
public sealed class PrizeSign : Visual
{
    const float Size = 3.7f, Raised = -0.6f, Line = 3;
    const float Sway = 0.35f, SwaysPerSecond = 0.25f;

    /// <summary>Width of the arrow, and how it hops over the sign.</summary>
    const float ArrowWidth = 2.7f, ArrowHeight = 5, Hop = 0.5f, HopsPerSecond = 1.4f;

    /// <summary>How far before the wall its mast stands: no edge of the sign turns into wall or seats.</summary>
    const float Before = 2, MastRoom = 0.4f;

    Vector3 place;
    float alongWall;

    /// <summary>Whether its mast hides what is on the wall here.</summary>
    public bool IsBefore(Vector3 onWall) => Common.DistanceXZ(place, onWall) < Before + MastRoom;

    /// <summary>Stands before the fence of this park, where its object is.</summary>
    public void Stand(BallPark park)
    {
        var at = Owner.Position;
        var wall = park.FenceTop(Common.Angle(at.X, at.Z));
        var into = Stands.WayInto(wall, park);
        place = (wall - (into * Before)) with { Y = at.Y + Raised };
        alongWall = MathF.Atan2(into.X, into.Z);
    }

    protected override void DrawInto(View view, Camera camera)
    {
        var turn = alongWall + (Sway * MathF.Sin((float)(App.Time.Now % 1000) * SwaysPerSecond * MathF.Tau));
        FieldModels.Draw(view, "Model/Field/PrizeTarget", Matrix4x4.CreateRotationY(turn), Size, place, Line);
        if (App.Assets.FindSprite("br_ballcursor_yellow") is not { } arrow)
            return;
        var hop = Hop * MathF.Abs(MathF.Sin((float)(App.Time.Now % 1000) * HopsPerSecond * MathF.PI));
        var (width, height) = (ArrowWidth, ArrowWidth * arrow.Size.Y / arrow.Size.X);
        var tip = place + new Vector3(0, ArrowHeight + hop, 0);
        view.Quads.Add(arrow, tip, camera.Owner.Right * width, camera.Owner.Up * height, Color.White);
    }
}

/// <summary>
/// The part of the fence over which the next home run has to fly is golden: it says what that brings, between stars that light
/// up in turn.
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

    /// <summary>Height of a star's middle and its size, on every other step.</summary>
    const float StarHeight = 2, StarSize = 2.3f, StarGrowth = 0.3f, StarBefore = 0.06f;
    const float StepsPerSecond = 8;

    /// <summary>
    /// Height of the prize's figures, and on which steps beside the mast it stands: seen from the plate, the pitcher is between.
    /// No star comes nearer than so many steps.
    /// </summary>
    const float FigureHeight = 3.1f;
    const int PrizeOnLeft = 5, PrizeOnRight = 4, PrizeRoom = 3, LeastFromEnd = 2;

    static readonly Color low = Color.Hex("F09A14");

    readonly Vector3[] edge = new Vector3[Steps + 1];
    readonly List<string> figures = [];
    readonly List<int> prizes = [];

    /// <summary>Stands on the fence of this park, over a third of the field.</summary>
    /// <param name="points">What a home run there brings; none: gold, and nobody knows how much.</param>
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
        var mast = (int)(Math.Clamp((Common.Angle(Owner.Position.X, Owner.Position.Z) - from) / (to - from), 0, 1) * Steps);
        if (mast - PrizeOnLeft >= LeastFromEnd)
            prizes.Add(mast - PrizeOnLeft);
        if (mast + PrizeOnRight <= Steps - LeastFromEnd)
            prizes.Add(mast + PrizeOnRight);
        figures.Clear();
        if (points is null)
            figures.Add("coin_spin0");
        else
            figures.AddRange(["number_plus", .. $"{points}".Select(static digit => $"number{digit}")]);
    }

    protected override void DrawInto(View view, Camera camera)
    {
        view.Quads.Use(picture: null);
        for (var i = 0; i < Steps; i++)
            Paint(view, i);
        PaintPost(view, edge[0], edge[1]);
        PaintPost(view, edge[Steps], edge[Steps - 1]);
        foreach (var step in prizes)
            PaintPrize(view, step);
        if (App.Assets.FindSprite("star_piece") is not { } star || Owner.Get<PrizeSign>() is not { } sign)
            return;
        var lit = (float)(App.Time.Now % 1000) * StepsPerSecond % Steps;
        for (var i = 2; i < Steps - 1; i += 2)
        {
            if (sign.IsBefore(edge[i]) || IsBesidePrize(i))
                continue;
            var size = StarSize * (1 + (StarGrowth * MathF.Max(0, 1 - (MathF.Abs(i - lit) / 2))));
            view.Quads.Add(star, OnWall(i), Along(i) * size, Vector3.UnitY * size, Color.White);
        }
    }

    bool IsBesidePrize(int step)
    {
        foreach (var prize in prizes)
        {
            if (Math.Abs(step - prize) < PrizeRoom)
                return true;
        }
        return false;
    }

    /// <summary>Its figures stand side by side, with their middle on that step.</summary>
    void PaintPrize(View view, int step)
    {
        var width = 0f;
        foreach (var figure in figures)
            width += WidthOf(figure);
        var (along, place) = (Along(step), OnWall(step));
        var left = -width / 2;
        foreach (var figure in figures)
        {
            if (App.Assets.FindSprite(figure) is not { } sprite)
                continue;
            width = WidthOf(figure);
            view.Quads.Add(
                sprite, place + (along * (left + (width / 2))), along * width, Vector3.UnitY * FigureHeight, Color.White);
            left += width;
        }
    }

    float WidthOf(string figure) =>
        App.Assets.FindSprite(figure) is { } sprite ? FigureHeight * sprite.Size.X / sprite.Size.Y : 0;

    Vector3 Along(int step) => Vector3.Normalize((edge[step + 1] - edge[step - 1]) with { Y = 0 });

    Vector3 OnWall(int step) =>
        (edge[step] - (Vector3.Normalize(edge[step] with { Y = 0 }) * StarBefore)) with { Y = StarHeight };

    void Paint(View view, int step) => Add(view, edge[step], edge[step + 1], Over, Palette.Sun, low);

    /// <summary>Cream, with an ink line about it.</summary>
    static void PaintPost(View view, Vector3 end, Vector3 next)
    {
        const float line = 0.14f;
        var along = Vector3.Normalize((next - end) with { Y = 0 });
        var forward = Vector3.Normalize(end with { Y = 0 }) * -StarBefore;
        Add(view, end + forward, end + forward + (along * PostWidth), PostHeight, Palette.Ink, Palette.Ink);
        end += forward * 2;
        Add(view, end + (along * line), end + (along * (PostWidth - line)), PostHeight - line, Palette.Cream, Palette.Cream);
    }

    /// <summary>From the ground to so far over those two points.</summary>
    static void Add(View view, Vector3 left, Vector3 right, float over, Color top, Color bottom)
    {
        var quad = view.Quads.Add();
        quad[0] = new() { Position = left with { Y = 0 }, Color = bottom };
        quad[1] = new() { Position = right with { Y = 0 }, Color = bottom };
        quad[2] = new() { Position = right with { Y = right.Y + over }, Color = top };
        quad[3] = new() { Position = left with { Y = left.Y + over }, Color = top };
    }
}
