using Engine;
using SwingvaleGame;

public sealed class PracticeTests : IDisposable
{
    readonly OnlinePlayer player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void WhoHasPractisedComesBackToTheModes()
    {
        player.LogIn();
        player.Ask(new NicknameChangeReq { Nickname = "Pippa" });
        player.App.Scenes.Load("Title");
        player.Play(() => LobbyController.Current is not null && ScreenFadeManager.Instance.IsFadeEnd);
        player.Play(() => LobbyController.Current!.Entry.IsDataCheck);
        LobbyController.Current!.OpenModes();
        player.Play(() => LobbyController.Current!.CurrentPage == LobbyPage.GameModeSelect);
        player.Play(() => player.App.Scenes.Get<LobbyModeSelectUI>() is not null);
        var practice = player.App.Scenes.Get<LobbyModeSelectUI>()!.Items[^1];
        practice.BtnPlay.Clicked!();
        player.Play(() => player.App.Scenes.Get<InGameController>() is { Playing: true }, atMost: 60);
        var batter = new ScriptedBatter(player.App.Scenes.Get<InGameController>()!);
        player.Play(() => LobbyController.Current is not null, atMost: 400, batter.Act);
        Assert.Equal(LobbyPage.GameModeSelect, LobbyController.Current!.CurrentPage);
    }
}
