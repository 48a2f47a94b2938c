using Engine;

/// <summary>Loads the picture of an image when the image is first shown. Many hidden images are never shown.</summary>
public sealed class LazyLoadedPicture(string path) : Component
{
    protected override void OnCreated() => ((Image)Owner).SetPicture(path);
}
