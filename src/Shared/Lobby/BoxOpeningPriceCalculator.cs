using SwingvaleTable;

/// <summary>Calculates the price for opening a reward box before its countdown ends.</summary>
public static class BoxOpeningPriceCalculator
{
    /// <summary>Returns the price in gems, which is proportional to the remaining time and rounded up.</summary>
    public static int GetOpenPrice(RewardBasic box, TimeSpan left) =>
        box.BoxCoolTime <= 0 || left <= TimeSpan.Zero
            ? 0
            : (int)MathF.Ceiling((float)left.TotalSeconds * box.BoxOpenCash / box.BoxCoolTime);
}
