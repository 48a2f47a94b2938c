using Engine;

public sealed class SpecialBallTests : IDisposable
{
    const int PlainBall = 300001;
    const int SpecialBall = 300002;

    readonly TestPlayer player = new();

    public void Dispose() => player.Dispose();

    [Theory]
    [InlineData(BallMaterialType.Normal, 0, "Pitch_Normal")]
    [InlineData(BallMaterialType.Normal, PlainBall, "Pitch_Normal")]
    [InlineData(BallMaterialType.Normal, SpecialBall, "Ball_Rubber")]
    [InlineData(BallMaterialType.Tennis, SpecialBall, "Pitch_Tennis")]
    public void SelectedBall_IsShownExceptInSpecialPitches(BallMaterialType type, int ball, string model)
    {
        Assert.EndsWith(model, BallMaterial.GetModel(type, ball));
        Assert.True(File.Exists(Path.Combine(ContentFolder.Find(), BallMaterial.GetModel(type, ball) + ".model")));
    }

    [Fact]
    public void Ball_CanOnlyBeBoughtWhileShopOffersIt()
    {
        var ball = new UserBallItem(SpecialBall);
        Assert.False(ball.BuyAble());
        Sell(TimeSpan.FromHours(1));

        Assert.True(ball.BuyAble(12));
        Assert.False(new UserBallItem(PlainBall).BuyAble(12));
        ball.TotalCount = int.MaxValue - 7;
        Assert.False(ball.BuyAble(12));
        ball.TotalCount = 0;
        Sell(TimeSpan.Zero);
        Assert.False(ball.BuyAble(12));
    }

    static void Sell(TimeSpan time) => Global.Instance.ShopData = new(new()
    {
        ShopBallInfos = [new() { BasicId = SpecialBall, RemainTime = time }],
    });
}
