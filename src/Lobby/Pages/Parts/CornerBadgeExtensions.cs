using Engine;

public static class CornerBadgeExtensions
{
    extension(SceneObject parent)
    {
        /// <summary>Adds a gift icon to the corner of a widget, which shows that a reward can be claimed there.</summary>
        public Widget GiftMark(float x, float y)
        {
            const float size = 40;
            var mark = parent.Sprite("Gift", "badge_coral", x, y, size, size);
            mark.Sprite("Sign", "sign_gift", 0, 0, size * 0.62f, size * 0.62f);
            return mark;
        }

        /// <summary>Adds a small lock icon to a locked item. The item's picture stays visible.</summary>
        public Widget LockMark(string name, float x, float y, float size = 40)
        {
            var mark = parent.Sprite(name, "round_stone", x, y, size, size);
            mark.Sprite("Sign", "sign_lock", 0, 1, size * 0.56f, size * 0.56f).Color = Palette.Ink;
            return mark;
        }
    }
}
