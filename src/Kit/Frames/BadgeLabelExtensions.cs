using System.Numerics;
using Engine;

/// <summary>The reason for a badge, which determines its colour and size.</summary>
public enum NotificationBadgeKind
{
    /// <summary>The player can collect a reward.</summary>
    Claim,

    /// <summary>The player can upgrade a card.</summary>
    Upgrade,

    /// <summary>The player hasn't looked at something yet, such as a new card.</summary>
    New,
}

public static class BadgeLabelExtensions
{
    const float NewBadgeScale = 0.8f;

    extension(Label label)
    {
        /// <summary>Shows a text on a badge, or hides the badge if there is no text.</summary>
        /// <param name="text">The number of items, or "!" to show no number. If the text is empty, the badge is hidden.</param>
        public void ShowBadge(string text, NotificationBadgeKind kind = NotificationBadgeKind.Claim)
        {
            var badge = (Image)label.Parent!;
            var sprite = kind switch
            {
                NotificationBadgeKind.Claim => "badge_coral",
                NotificationBadgeKind.Upgrade => "badge_mint",
                _ => "badge_sun",
            };
            if (badge.IsActiveSelf == text.Length > 0 && label.Text == text && badge.SpriteName == sprite)
                return;
            badge.SetActive(text.Length > 0);
            badge.SpriteName = sprite;
            label.Text = text;
            label.Style = label.Style with { Color = kind == NotificationBadgeKind.Claim ? Color.White : Palette.Ink };
            if (kind == NotificationBadgeKind.New)
                badge.LocalScale = new Vector3(NewBadgeScale);
            else
                badge.Pop();
        }
    }
}
