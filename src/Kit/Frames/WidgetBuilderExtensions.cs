using Engine;

public static class WidgetBuilderExtensions
{
    extension(SceneObject parent)
    {
        /// <summary>Adds an image that shows a sprite. If no size is given, the image has the size of the sprite.</summary>
        public Image Sprite(string name, string sprite, float x = 0, float y = 0, float width = 0, float height = 0) =>
            parent.AddChild(new Image(name, sprite, x, y, width, height));

        /// <summary>Adds an invisible widget that serves as the parent of other widgets.</summary>
        public Widget Group(string name, float x = 0, float y = 0, float width = 0, float height = 0) =>
            parent.AddChild(new Widget(name, x, y, width, height));
    }

    public static Image WithColor(this Image image, Color color)
    {
        image.Color = color;
        return image;
    }
}
