using Engine;
using Server;

/// <summary>Words of the servers to everybody, which come with the signs of life.</summary>
public sealed class NoticeBandTests : IDisposable
{
    const float SignOfLife = 32;

    readonly LobbyVisitor visitor = new();

    static UINotice? Notice => App.Current.Scenes.Get<UINotice>();

    static string State => $"{Notice?.State}";

    public void Dispose() => visitor.Dispose();

    [Fact]
    public void AClosedWordStaysClosedUntilThereIsANewerOne()
    {
        Announce(5, "Mowing");
        Assert.Equal(("Show", "Mowing"), (State, Notice!.Band.Title.Text));
        Assert.StartsWith("Noon\n1:", Notice.TimeLabel.Text);
        visitor.Game.Click(Notice.OffBtn);
        visitor.Run(1);
        Assert.Equal("Hide", State);

        visitor.Run(SignOfLife);
        Assert.Equal("Hide", State);
        Announce(6, "Watering");
        Assert.Equal(("Show", "Watering"), (State, Notice.Band.Title.Text));

        visitor.Game.Servers.Announcement = null;
        visitor.Run(SignOfLife);
        Assert.Equal("Hide", State);
    }

    [Fact]
    public void AnUrgentWordCannotBeClosedAndOutlivesTheScene()
    {
        Announce(1, "Now", isUrgent: true);
        Assert.False(Notice!.OffBtn.ActiveSelf);
        ControllerManager.Instance.ChangeState(GameState.Title);
        visitor.Run(3);
        Assert.Equal("Show", State);
    }

    void Announce(int number, string title, bool isUrgent = false)
    {
        var noon = visitor.Game.Clock.GetUtcNow() + TimeSpan.FromMinutes(90) + TimeSpan.FromSeconds(30);
        visitor.Game.Servers.Announcement = new(number, title, "Back soon.", noon, "Noon", isUrgent);
        visitor.Run(SignOfLife);
    }
}
