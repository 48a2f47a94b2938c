using System.Numerics;
using Engine;

/// <summary>How loudly a badge calls for the player.</summary>
public enum NoticeKind
{
    /// <summary>Something waits to be taken.</summary>
    Take,

    /// <summary>Something can be raised.</summary>
    Raise,

    /// <summary>Something is new, and no more: small, and it comes without a jump.</summary>
    New,
}

public static class Notices
{
    const float QuietScale = 0.8f;

    extension(Label mark)
    {
        /// <summary>Writes into a badge, which shows while there is something to say.</summary>
        /// <param name="text">A number, or "!" when only one thing matters; empty for nothing.</param>
        public void Notify(string text, NoticeKind kind = NoticeKind.Take)
        {
            var badge = (Image)mark.Parent!;
            var sprite = kind switch { NoticeKind.Take => "badge_coral", NoticeKind.Raise => "badge_mint", _ => "badge_sun" };
            if (badge.ActiveSelf == text.Length > 0 && mark.Text == text && badge.SpriteName == sprite)
                return;
            badge.SetActive(text.Length > 0);
            badge.SpriteName = sprite;
            mark.Text = text;
            mark.Style = mark.Style with { Color = kind == NoticeKind.Take ? Color.White : Palette.Ink };
            if (kind == NoticeKind.New)
                badge.LocalScale = new Vector3(QuietScale);
            else
                badge.Pop();
        }
    }
}
