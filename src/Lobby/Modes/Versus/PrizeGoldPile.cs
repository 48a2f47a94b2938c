using System.Numerics;
using Engine;

/// <summary>The winner's prize, shown as a pile of gold between the players.</summary>
public sealed class PrizeGoldPile : Component
{
    public required Image Pile { get; init; }
    public required Label RewardGold { get; init; }

    public void Fill(int gold, float seconds)
    {
        Pile.Appear();
        NumberCounter.Begin(RewardGold, 0, gold, seconds);
        Pile.Shake(new Vector3(12, 8, 0), 0.5f);
    }

    public void Empty()
    {
        Pile.Hide();
        NumberCounter.StopCount(RewardGold);
    }
}
