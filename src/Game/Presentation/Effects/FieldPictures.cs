using System.Numerics;
using Engine;

/// <summary>Draws pictures that stand in the park and always face the player.</summary>
static class FieldPictures
{
    /// <param name="width">In metres; the height follows from the sprite.</param>
    public static void Draw(View view, Camera camera, string sprite, Vector3 place, float width, Color color)
    {
        if (App.Current.Assets.FindSprite(sprite) is not { } image)
            return;
        var height = width * image.Size.Y / image.Size.X;
        view.Quads.Add(image, place, camera.Owner.Right * width, camera.Owner.Up * height, color);
    }
}
