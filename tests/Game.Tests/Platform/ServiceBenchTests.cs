using Engine;
using Tamrik;

/// <summary>Presses every button of every bench and reads what has come of it.</summary>
public sealed class ServiceBenchTests
{
    const float Longest = 120;

    [Fact]
    public void EveryServiceAnswersOnItsBench()
    {
        var book = new PlayerBook();
        book.Add("Wren");
        using var player = new OnlinePlayer(new() { Book = book });
        player.App.SetService<IGameRecords>(new BookRecords(book));
        player.App.Scenes.AddBuilders(typeof(ServiceBench).Assembly);
        player.App.Scenes.Load("SceneStart");

        Assert.StartsWith("http://", Press(player, "Gate"));
        Assert.Equal("LATEST", Press(player, "Handshake"));
        Assert.StartsWith("Player ", Press(player, "Login"));
        Assert.Contains("to accept", Press(player, "Terms"));
        Assert.Contains("in a minute", Press(player, "Notes"));
        Assert.Equal("10 files are there", Press(player, "Patch", until: "files"));
        Assert.EndsWith("[7]", Press(player, "Link"));
        GoOn(player);

        Assert.Equal("SUCCESS", Press(player, "Guest"));
        Assert.Equal("SUCCESS Wren", Press(player, "Game account", act: () => Choose("Wren")));
        GoOn(player);

        Assert.Equal("Wren", Press(player, "UserName"));
        Assert.Equal("0 players", Press(player, "Friends"));
        book.Add("Bram");
        Assert.Equal("1 players", Press(player, "Friends"));
        Assert.Equal("Succeeded", Press(player, "Achievement"));
        Assert.Equal(
            "5/10", UIManager.Instance.GetPopupComponent<ServiceListPopupUI>()!.Owner.GetBelow<ServiceRow>()!.Value.Text);
        Assert.Equal("Succeeded", Press(player, "Leaderboard"));
        GoOn(player, "Invite");

        Assert.Equal("LoginRequired", Press(player, "Friends to invite"));
        Assert.Equal("Opened", Press(player, "Share"));
        GoOn(player);
        GoOn(player);

        Assert.Contains("US$", Press(player, "ProductInfoLabel"));
        Assert.EndsWith("PURCHASE_SUCCESS", Press(player, "PurchaseLabel", until: "PURCHASE", act: Pay));
        Assert.EndsWith("English.html", Press(player, "Help"));
        Assert.Contains("ToS", Press(player, "Terms"));
        Assert.StartsWith("mailto:", Press(player, "Mail"));
    }

    static ServiceBench Bench => App.Current.Scenes.Get<ServiceBench>()!;

    /// <summary>Time stands still for downloads, which take their own.</summary>
    static string Press(OnlinePlayer player, string name, string until = "", Action? act = null)
    {
        Bench.ButtonOf(name).Clicked!();
        player.Play(() => Bench.AnswerOf(name) is { Length: > 0 } answer && answer.Contains(until), Longest, () =>
        {
            act?.Invoke();
            Thread.Sleep(1);
        });
        return Bench.AnswerOf(name);
    }

    static void Choose(string name)
    {
        if (UIManager.Instance.GetPopupComponent<PlayerBookPopupUI>() is { } popup)
            popup.List.Content.Children.OfType<Button>().First(row => row.Caption.Text == name).Clicked!();
        else if (UIManager.Instance.GetPopupComponent<DefaultPopupUI>() is { } question)
            question.ClickOK();
    }

    static void Pay() => UIManager.Instance.GetPopupComponent<TillPopupUI>()?.Pay.Clicked!();

    static void GoOn(OnlinePlayer player, string name = "Next")
    {
        UIManager.Instance.ClearPopup();
        var before = Bench;
        before.ButtonOf(name).Clicked!();
        player.Play(() => App.Current.Scenes.Get<ServiceBench>() is { } next && next != before);
    }
}
