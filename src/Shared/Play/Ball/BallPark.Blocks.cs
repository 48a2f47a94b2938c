using System.Numerics;

/// <summary>Blocks that raise parts of the fence. They wait for a park that wants them.</summary>
public partial record BallPark
{
    /// <summary>Metres by which a block raises its segment.</summary>
    public const float BlockHeight = 3;

    /// <summary>How many stand on each segment.</summary>
    int[] Blocks { get; init; }

    /// <summary>The same park with one more block on a segment of its fence.</summary>
    public BallPark SetFenceHigh(int segment)
    {
        int[] blocks = [.. Blocks];
        blocks[segment]++;
        return this with { Blocks = blocks };
    }

    /// <summary>The same park with its fence as it was built.</summary>
    public BallPark DestroyFenceBlock() => this with { Blocks = new int[fence.Length] };

    /// <summary>The ends of a segment's upper edge, on its blocks.</summary>
    public (Vector3 Left, Vector3 Right) EdgeOf(int segment)
    {
        var rise = new Vector3(0, Blocks[segment] * BlockHeight, 0);
        return (fence[segment] + rise, fence[segment + 1] + rise);
    }
}
