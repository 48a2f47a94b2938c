using System.Numerics;
using Engine;

/// <summary>A block on top of the fence, which makes home runs harder.</summary>
public sealed class BlockObject : Visual
{
    const float AppearTime = 0.5f;

    /// <summary>Height of the bright band along the block's upper edge, in metres.</summary>
    const float Edge = 0.4f;

    Vector3 left, right;
    float level;

    /// <summary>The segment of the fence on which the block stands. 0 is the leftmost segment.</summary>
    public required int Segment { get; init; }

    protected override void OnCreated()
    {
        var play = App.Scenes.Get<InGameController>()!;
        play.BallPark = play.BallPark.SetFenceHigh(Segment);
        (left, right) = play.BallPark.GetTopEdge(Segment);
        Appear();
    }

    public void Appear() => Owner.Animate(AppearTime, share => level = share);

    protected override void DrawInto(View view, Camera camera)
    {
        view.Quads.Use(picture: null);
        DrawBand(view, BallPark.BlockHeight * level, Palette.Coral);
        DrawBand(view, Edge * level, Palette.Cream);
    }

    /// <summary>Draws a coloured band below the block's upper edge.</summary>
    void DrawBand(View view, float height, Color color)
    {
        var top = new Vector3(0, BallPark.BlockHeight * (level - 1), 0);
        var bottom = top - new Vector3(0, height, 0);
        var quad = view.Quads.Add();
        quad[0] = new() { Position = left + bottom, Color = color };
        quad[1] = new() { Position = right + bottom, Color = color };
        quad[2] = new() { Position = right + top, Color = color };
        quad[3] = new() { Position = left + top, Color = color };
    }
}
