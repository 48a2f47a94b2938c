public class InGameRandomTests
{
    readonly InGameRandom random = new(seed: 1);

    [Fact]
    public void Seed_DeterminesTheRandomNumbers()
    {
        Assert.Equal([7093597896657257ul, 1543160107446937948ul, 15020814084792310518ul],
            [random.GetRandom(), random.GetRandom(), random.GetRandom()]);

        random.InitRandom(1);
        Assert.Equal([0.7230375f, 0.0768741f, 0.9788963f],
            [random.GetRandomF(), random.GetRandomF(), random.GetRandomF()], (a, b) => MathF.Abs(a - b) < 1e-6f);

        random.InitRandom(1);
        Assert.Equal([6, 2, 7, 5, 9], Enumerable.Range(0, 5).Select(_ => random.RandomRange(1, 10)));
    }

    [Fact]
    public void RandomNumberBetweenEqualBounds_StillAdvancesTheSequence()
    {
        Assert.Equal(0, random.RandomRange(5, 5));
        Assert.Equal(2f, random.RandomRange(2f, 2f));
        Assert.Equal(15020814084792310518ul, random.GetRandom());
    }

    [Fact]
    public void RandomEvents_OccurWithTheirGivenProbability()
    {
        var (hits, outcomes) = (0, new int[3]);
        for (var i = 0; i < 1000; i++)
        {
            hits += random.CheckRate(30, 100, out var roll) ? 1 : 0;
            var sum = 0f;
            outcomes[Array.FindIndex([20f, 50f, 30f], share => InGameRandom.CheckRateGroup(share, roll, ref sum))]++;
        }
        Assert.InRange(hits, 270, 330);
        Assert.All(outcomes.Zip([200, 500, 300]), pair => Assert.InRange(pair.First, pair.Second - 40, pair.Second + 40));
    }

    [Fact]
    public void CheckRateMoreThan_AlsoReturnsTrueIfRandomNumberEqualsRate()
    {
        Assert.False(random.CheckRate(0, 0, out var roll));
        Assert.True(random.CheckRateMoreThan(roll, 0));
        Assert.False(random.CheckRateMoreThan(-1, 100));
    }

    [Theory]
    [InlineData(1610975)]
    [InlineData(22158686)]
    public void RandomFloat_CanReturnExactlyZero(ulong seed) => Assert.Equal(0, new InGameRandom(seed).GetRandomF());
}
