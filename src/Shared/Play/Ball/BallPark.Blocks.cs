using System.Numerics;

/// <summary>Blocks that make parts of the fence higher.</summary>
public partial record BallPark
{
    /// <summary>The height of a block in metres.</summary>
    public const float BlockHeight = 3;

    /// <summary>The number of blocks on top of each segment of the fence. They make the fence higher.</summary>
    int[] Blocks { get; init; }

    /// <summary>Returns a copy of the ballpark in which one segment of the fence is higher by a block.</summary>
    public BallPark SetFenceHigh(int segment)
    {
        int[] blocks = [.. Blocks];
        blocks[segment]++;
        return this with { Blocks = blocks };
    }

    /// <summary>Returns a copy of the ballpark without blocks on the fence.</summary>
    public BallPark DestroyFenceBlock() => this with { Blocks = new int[fence.Length] };

    /// <summary>Returns the left and right end of a fence segment's top edge, including the blocks on top of it.</summary>
    public (Vector3 Left, Vector3 Right) GetTopEdge(int segment)
    {
        var rise = new Vector3(0, Blocks[segment] * BlockHeight, 0);
        return (fence[segment] + rise, fence[segment + 1] + rise);
    }
}
