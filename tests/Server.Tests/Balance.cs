/// <summary>What content/tables make of the game: designers who change a number read here what is out of range.</summary>
static class Balance
{
    public static void AssertShare(string what, double share, double least, double most) => Assert.True(
        share >= least && share <= most,
        $"{what}: {share:0%}, but {least:0%} to {most:0%} are good. A number in content/tables has changed too much.");
}
