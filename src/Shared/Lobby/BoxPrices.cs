using SwingvaleTable;

/// <summary>What it costs to open a box before its time.</summary>
public static class BoxPrices
{
    /// <summary>The gems for the time that is left: the full price for the full time, and never less than one.</summary>
    public static int OpenCash(RewardBasic box, TimeSpan left) =>
        box.BoxCoolTime <= 0 || left <= TimeSpan.Zero
            ? 0
            : (int)MathF.Ceiling((float)left.TotalSeconds * box.BoxOpenCash / box.BoxCoolTime);
}
