namespace Native;

/// <summary>Uploads a picture to the graphics card, at once or over several frames, and then frees the decoded pixels.</summary>
sealed unsafe class TextureUpload
{
    readonly DecodedPicture picture;
    readonly int levelCount;
    int level;
    int row;

    public TextureUpload(DecodedPicture picture)
    {
        this.picture = picture;
        levelCount = picture.LevelCount;
        Texture = OpenGl.NewTexture();
        OpenGl.BindTexture(OpenGl.Texture2D, Texture);
        OpenGl.TextureParameter(OpenGl.Texture2D, OpenGl.MagFilter, OpenGl.Linear);
        OpenGl.TextureParameter(OpenGl.Texture2D, OpenGl.MinFilter, OpenGl.LinearMipmaps);
        OpenGl.TextureParameter(OpenGl.Texture2D, OpenGl.MaxLevel, levelCount - 1);
        OpenGl.TextureParameter(OpenGl.Texture2D, OpenGl.WrapS, OpenGl.ClampToEdge);
        OpenGl.TextureParameter(OpenGl.Texture2D, OpenGl.WrapT, OpenGl.ClampToEdge);
        for (var i = 0; i < levelCount; i++) // allocates all mipmap levels as BGRA, the fastest format for software rendering
        {
            OpenGl.TextureImage(
                OpenGl.Texture2D, i, (int)OpenGl.Rgba, picture.Width >> i, picture.Height >> i, 0, OpenGl.Bgra,
                OpenGl.UnsignedByte, null);
        }
    }

    public uint Texture { get; }

    public bool IsReduced => picture.IsReduced;

    public bool IsDone => level == levelCount;

    /// <summary>Uploads about the given number of pixels, and returns the actual number.</summary>
    public int Continue(int pixels = int.MaxValue)
    {
        var limit = pixels;
        OpenGl.BindTexture(OpenGl.Texture2D, Texture);
        while (pixels > 0 && !IsDone)
        {
            var (width, height) = (picture.Width >> level, picture.Height >> level);
            var rows = Math.Min(height - row, Math.Max(1, pixels / width));
            fixed (uint* first = picture[level])
            {
                OpenGl.TexturePart(
                    OpenGl.Texture2D, level, 0, row, width, rows, OpenGl.Rgba, OpenGl.UnsignedByte, first + row * width);
            }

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
