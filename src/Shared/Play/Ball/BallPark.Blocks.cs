using System.Numerics;

/// <summary>Blocks that make parts of the fence higher.</summary>
public partial record BallPark
{
    /// <summary>The height of a block in metres.</summary>
    public const float BlockHeight = 3;

    /// <summary>The number of blocks on each segment of the fence.</summary>
    int[] Blocks { get; init; }

    /// <summary>Returns a copy of the ballpark with another block on a segment of the fence.</summary>
    public BallPark SetFenceHigh(int segment)
    {
        int[] blocks = [.. Blocks];
        blocks[segment]++;
        return this with { Blocks = blocks };
    }

    /// <summary>Returns a copy of the ballpark without any blocks.</summary>
    public BallPark DestroyFenceBlock() => this with { Blocks = new int[fence.Length] };

    /// <summary>Returns the ends of a segment's top edge, including the blocks on it.</summary>
    public (Vector3 Left, Vector3 Right) GetTopEdge(int segment)
    {
        var rise = new Vector3(0, Blocks[segment] * BlockHeight, 0);
        return (fence[segment] + rise, fence[segment + 1] + rise);
    }
}
