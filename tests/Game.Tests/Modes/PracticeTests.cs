using Engine;

public sealed class PracticeTests : IDisposable
{
    readonly OnlinePlayer player = new();

    public void Dispose() => player.Dispose();

    /// <summary>Alone in a park full of toys: good hits strike some, and the lobby comes back by itself.</summary>
    [Fact]
    public void GoodHitsStrikeToysAndPay()
    {
        player.ComeIn();
        var match = InGameManager.Instance;
        match.GameMode = GameMode.Single;
        match.MyInfo.UserSlimData = new(UserData.Instance);
        match.OpponentInfo.UserSlimData = new(UserData.Instance);
        ControllerManager.Instance.ChangeState(GameState.InGame);
        player.Play(() => Play is { Playing: true }, atMost: 60);
        var batter = new ScriptedBatter(Play!);
        var best = 0;
        player.Play(() => LobbyController.Current is not null, atMost: 400, () =>
        {
            best = Math.Max(best, match.MyInfo.Score);
            if (Play is not null)
                batter.Act();
        });
        Assert.InRange(best / batter.Swings, 300, 3000);
    }

    static InGameController? Play => App.Current.Scenes.Get<InGameController>();
}
