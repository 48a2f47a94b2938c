namespace Native;

/// <summary>
/// Uploads a picture to the graphics card, some rows per frame, so that no frame takes long. The decoded pixels are freed after
/// the last row.
/// </summary>
sealed unsafe class PictureUpload
{
    readonly DecodedPicture picture;
    readonly int sizes;
    int size;
    int row;

    public PictureUpload(DecodedPicture picture)
    {
        this.picture = picture;
        sizes = picture.Sizes;
        Texture = Gl.NewTexture();
        Gl.BindTexture(Gl.Texture2D, Texture);
        Gl.TextureParameter(Gl.Texture2D, Gl.MagFilter, Gl.Linear);
        Gl.TextureParameter(Gl.Texture2D, Gl.MinFilter, Gl.LinearMipmaps);
        Gl.TextureParameter(Gl.Texture2D, Gl.MaxLevel, sizes - 1);
        Gl.TextureParameter(Gl.Texture2D, Gl.WrapS, Gl.ClampToEdge);
        Gl.TextureParameter(Gl.Texture2D, Gl.WrapT, Gl.ClampToEdge);
        for (var i = 0; i < sizes; i++) // BGRA is the fastest format for software rendering
        {
            Gl.TextureImage(
                Gl.Texture2D, i, (int)Gl.Rgba, picture.Width >> i, picture.Height >> i, 0, Gl.Bgra, Gl.UnsignedByte, null);
        }
    }

    public uint Texture { get; }

    public bool IsReduced => picture.IsReduced;

    public bool IsDone => size == sizes;

    /// <summary>Uploads about the given number of pixels.</summary>
    /// <returns>The number of pixels that were uploaded.</returns>
    public int Continue(int pixels = int.MaxValue)
    {
        var most = pixels;
        Gl.BindTexture(Gl.Texture2D, Texture);
        while (pixels > 0 && !IsDone)
        {
            var (width, height) = (picture.Width >> size, picture.Height >> size);
            var rows = Math.Min(height - row, Math.Max(1, pixels / width));
            fixed (uint* first = picture[size])
                Gl.TexturePart(Gl.Texture2D, size, 0, row, width, rows, Gl.Rgba, Gl.UnsignedByte, first + row * width);
            pixels -= rows * width;
            row += rows;
            if (row == height)
                (size, row) = (size + 1, 0);
        }
        if (IsDone)
            picture.Dispose();
        return most - pixels;
    }
}
