using Engine;

/// <summary>Loads its image's picture when that is first seen: much of what hides is never shown.</summary>
public sealed class LatePicture(string path) : Component
{
    protected override void OnCreated() => ((Image)Owner).SetPicture(path);
}
