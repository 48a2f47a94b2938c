public class InGameRandomTests
{
    readonly InGameRandom random = new(seed: 1);

    [Fact]
    public void DrawsAreThoseOfTheSeed()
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
    public void EqualBoundsStillTakeADraw()
    {
        Assert.Equal(0, random.RandomRange(5, 5));
        Assert.Equal(2f, random.RandomRange(2f, 2f));
        Assert.Equal(15020814084792310518ul, random.GetRandom());
    }

    [Theory]
    [InlineData(1610975)]
    [InlineData(22158686)]
    public void ADrawWithoutBitsIsZero(ulong seed) => Assert.Equal(0, new InGameRandom(seed).GetRandomF());
}
