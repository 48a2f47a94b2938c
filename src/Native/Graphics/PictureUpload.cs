namespace Native;

/// <summary>Uploads a picture to the graphics card, some rows per frame, and then frees the decoded pixels.</summary>
sealed unsafe class PictureUpload
{
    readonly DecodedPicture picture;
    readonly int levelCount;
    int level;
    int row;

    public PictureUpload(DecodedPicture picture)
    {
        this.picture = picture;
        levelCount = picture.LevelCount;
        Texture = Gl.NewTexture();
        Gl.BindTexture(Gl.Texture2D, Texture);
        Gl.TextureParameter(Gl.Texture2D, Gl.MagFilter, Gl.Linear);
        Gl.TextureParameter(Gl.Texture2D, Gl.MinFilter, Gl.LinearMipmaps);
        Gl.TextureParameter(Gl.Texture2D, Gl.MaxLevel, levelCount - 1);
        Gl.TextureParameter(Gl.Texture2D, Gl.WrapS, Gl.ClampToEdge);
        Gl.TextureParameter(Gl.Texture2D, Gl.WrapT, Gl.ClampToEdge);
        for (var i = 0; i < levelCount; i++) // BGRA is the fastest format for software rendering
        {
            Gl.TextureImage(
                Gl.Texture2D, i, (int)Gl.Rgba, picture.Width >> i, picture.Height >> i, 0, Gl.Bgra, Gl.UnsignedByte, null);
        }
    }

    public uint Texture { get; }

    public bool IsReduced => picture.IsReduced;

    public bool IsDone => level == levelCount;

    /// <summary>Uploads about the given number of pixels, and returns the actual number.</summary>
    public int Continue(int pixels = int.MaxValue)
    {
        var limit = pixels;
        Gl.BindTexture(Gl.Texture2D, Texture);
        while (pixels > 0 && !IsDone)
        {
            var (width, height) = (picture.Width >> level, picture.Height >> level);
            var rows = Math.Min(height - row, Math.Max(1, pixels / width));
            fixed (uint* first = picture[level])
                Gl.TexturePart(Gl.Texture2D, level, 0, row, width, rows, Gl.Rgba, Gl.UnsignedByte, first + row * width);
            pixels -= rows * width;
            row += rows;
            if (row == height)
                (level, row) = (level + 1, 0);
        }
        if (IsDone)
            picture.Dispose();
        return limit - pixels;
    }
}
