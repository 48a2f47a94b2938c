using Engine;

public static class KitMarks
{
    extension(SceneObject parent)
    {
        /// <summary>A gift on the corner of something: a reward waits there.</summary>
        public Widget GiftMark(float x, float y)
        {
            const float size = 40;
            var mark = parent.Sprite("Gift", "badge_coral", x, y, size, size);
            mark.Sprite("Sign", "sign_gift", 0, 0, size * 0.62f, size * 0.62f);
            return mark;
        }

        /// <summary>On the corner of something that the player does not have yet: its picture stays visible.</summary>
        public Widget LockMark(string name, float x, float y, float size = 40)
        {
            var mark = parent.Sprite(name, "round_stone", x, y, size, size);
            mark.Sprite("Sign", "sign_lock", 0, 1, size * 0.56f, size * 0.56f).Color = Palette.Ink;
            return mark;
        }
    }
}
