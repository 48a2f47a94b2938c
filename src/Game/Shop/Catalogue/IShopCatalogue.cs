/// <summary>What the rest of the game asks of the shop.</summary>
public interface IShopCatalogue
{
    /// <summary>Until there are new offers.</summary>
    RemainTime RemainTime { get; }

    /// <summary>How long a ball is still on sale; null when the shop doesn't list it.</summary>
    TimeSpan? GetBallTime(int ballId);

    /// <summary>The picture of a product; null for an unknown one.</summary>
    string? GetProductResource(int productId);
}
