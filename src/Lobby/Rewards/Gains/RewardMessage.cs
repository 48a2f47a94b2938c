using Engine;
using Swingvale;

/// <summary>A message with confetti and a picture of items that the player has received.</summary>
public static class RewardMessage
{
    const float PictureHeight = 330, ConfettiY = 480, WindowWidth = 640;

    public static void Show(string title, string text, IEnumerable<ItemDisplayData> goods, Action closed) =>
        AddWindow(Open(title, text, closed), GradeType.Major, 308)
            .ItemGrid("Things", 0, 0, WindowWidth - 20, 280, letters: 40).Fill(goods);

    /// <summary>Opens the message without a picture. Returns the area to which the caller can add a picture.</summary>
    public static Widget Open(string title, string text, Action closed)
    {
        var message = UIManager.Instance.ShowMessage(text, closed);
        message.HasRewardOrResult = true;
        var popup = message.Owner;
        var confetti = ((Panel)popup).Confetti("Confetti", 0, ConfettiY);
        confetti.MoveToBack();
        confetti.Play();
        var box = popup.Get<DefaultPopupUI>()!;
        box.SetTitle(title);
        return box.AddPicture(PictureHeight);
    }

    /// <summary>Adds a coloured background for the items.</summary>
    public static Widget AddWindow(Widget area, GradeType color, float height)
    {
        const float belowRibbon = 10;
        var y = (PictureHeight - height) / 2 - belowRibbon;
        var window = area.Sprite(
            "Window", "wide_window_" + GradeTextsAndSprites.GetSpriteName((int)color), 0, y, WindowWidth, height);
        window.Pop(1.2f, 0.25f);
        return window;
    }
}
