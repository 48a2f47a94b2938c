/// <summary>Checks values that depend on the numbers in content/tables.</summary>
static class GameplayBalanceAssert
{
    public static void AssertShare(string name, double share, double least, double most) => Assert.True(
        share >= least && share <= most,
        $"{name}: {share:0%}, expected {least:0%} to {most:0%}. A value in content/tables has changed too much.");
}
