using Engine;

/// <summary>The plainest parts of a screen.</summary>
public static class KitWidgets
{
    extension(SceneObject parent)
    {
        /// <summary>A sprite; without a size it has its own.</summary>
        public Image Sprite(string name, string sprite, float x = 0, float y = 0, float width = 0, float height = 0) =>
            parent.AddChild(new Image(name, sprite, x, y, width, height));

        /// <summary>Holds others at a place; it shows nothing itself.</summary>
        public Widget Group(string name, float x = 0, float y = 0, float width = 0, float height = 0) =>
            parent.AddChild(new Widget(name, x, y, width, height));
    }

    public static Image Tinted(this Image image, Color color)
    {
        image.Color = color;
        return image;
    }
}
