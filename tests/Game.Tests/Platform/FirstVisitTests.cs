using SwingvaleGame;

public sealed class FirstVisitTests : IDisposable
{
    readonly OnlinePlayer player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void AGuestGetsAnAccountAndIsShownToTheDuels()
    {
        player.LogIn();
        UserData.Instance.SetUserData(player.Ask<UserDataLoadRes>(new UserDataLoadReq()));
        Assert.NotNull(UserData.Instance.GetCurrentBatterCard());
        Assert.True(UserData.Instance.Gold > 0);

        var duel = player.Ask<BattleConnectRes>(new BattleConnectReq());
        Assert.NotEqual(0, duel.BattlePort);
    }
}
