/// <summary>Checks the results of the numbers in content/tables.</summary>
static class Balance
{
    public static void AssertShare(string what, double share, double least, double most) => Assert.True(
        share >= least && share <= most,
        $"{what}: {share:0%}, but {least:0%} to {most:0%} are good. A number in content/tables has changed too much.");
}
