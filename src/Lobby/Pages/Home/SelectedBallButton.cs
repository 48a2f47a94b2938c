using Engine;

/// <summary>Shows the kind of ball for the next match, and how many of these balls are left.</summary>
public sealed class SelectedBallButton : Component, IHomePageElement
{
    public required Button Button { get; init; }
    public required Image BallImage { get; init; }

    /// <summary>Number of balls left. Hidden for balls with an unlimited supply.</summary>
    public required Label Count { get; init; }

    public void Setting()
    {
        var ball = User.CurrentBallItem;
        var row = ball?.GetData();
        Owner.SetActive(row is not null);
        if (ball is null || row is null)
            return;
        BallImage.SetPicture("Texture/BallThumnail/" + row.ConsumableBallIcon);
        Count.Parent!.SetActive(row.KeepType != BallAvailability.Unlimited);
        Count.Show(ball.TotalCount);
    }

    protected override void OnCreated() => Button.Clicked = static () =>
    {
        LobbyPopupQueue.Instance.GoCardTab = LobbyCardUI.Tab.BallItem;
        LobbyController.Current?.ChangePage(LobbyPage.Card);
    };

    public static SelectedBallButton Build(Widget parent, float x, float y)
    {
        var button = parent.TileButton("Ball", x, y, 84, 84, "round_cream");
        return button.Attach(new SelectedBallButton
        {
            Button = button,
            BallImage = button.Content.Sprite("Picture", "", 0, 2, 62, 62),
            Count = button.Content.FramedLabel("Count", 0, -38, 48, 32, "chip_night", 70, 26, Style.Bold(19, Color.White)),
        });
    }
}
