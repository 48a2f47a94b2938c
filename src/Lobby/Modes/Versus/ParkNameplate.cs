using System.Numerics;
using Engine;

/// <summary>The picture and the name of a ballpark.</summary>
public sealed class ParkNameplate : Component
{
    const float PictureAspectRatio = 256f / 92;

    public required Image Picture { get; init; }
    public required Label CaptionLabel { get; init; }

    public void Show(SwingvaleTable.BaseballStadium park)
    {
        Picture.SetPicture(park.Picture);
        if (Picture.Picture is { } picture)
        {
            var high = picture.Size.X / picture.Size.Y / PictureAspectRatio;
            Picture.PictureBox = new Vector4(0, 0.5f - high / 2, 1, 0.5f + high / 2);
        }
        CaptionLabel.Show((SysMessageType)park.StadiumNameId);
    }
}
