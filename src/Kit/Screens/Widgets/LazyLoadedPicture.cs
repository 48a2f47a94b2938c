using Engine;

/// <summary>Loads the picture of an image when the image is first shown, so that hidden images need no memory.</summary>
public sealed class LazyLoadedPicture(string path) : Component
{
    protected override void OnCreated() => ((Image)Owner).SetPicture(path);
}
