using System.Runtime.InteropServices;
using Engine;
using StbImageSharp;

/// <summary>The pixels of a picture, row by row from the top.</summary>
sealed record PixelImage(int Width, int Height, Color[] Values)
{
    public static PixelImage Load(string path)
    {
        var file = File.ReadAllBytes(path);
        try
        {
            var image = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha);
            return new(image.Width, image.Height, MemoryMarshal.Cast<byte, Color>(image.Data).ToArray());
        }
        catch (Exception error)
        {
            throw new InvalidDataException("This picture cannot be read. Save it as PNG again.", error);
        }
    }

    /// <summary>Saves the picture as QOI, which the game reads four times as fast as PNG.</summary>
    public void Save(string path) => ContentBuild.Replace(path, QoiWriter.Write(this));

    /// <summary>Returns the picture with a transparent border, so that its edges are smooth when it is rotated.</summary>
    public PixelImage AddTransparentBorder()
    {
        var framed = new PixelImage(Width + 2, Height + 2, new Color[(Width + 2) * (Height + 2)]);
        framed.Paste(this, 1, 1, edge: 1);
        for (var y = 0; y < framed.Height; y++)
        {
            for (var x = 0; x < framed.Width; x++)
            {
                if (x == 0 || y == 0 || x == framed.Width - 1 || y == framed.Height - 1)
                    framed.Values[y * framed.Width + x] = framed.Values[y * framed.Width + x] with { A = 0 };
            }
        }

        return framed;
    }

    /// <summary>Copies a picture and repeats its outer pixels around it, so that scaling doesn't mix in other pictures.</summary>
    public void Paste(PixelImage part, int left, int top, int edge)
    {
        for (var y = -edge; y < part.Height + edge; y++)
        {
            if (top + y < 0 || top + y >= Height)
                continue;
            var source = Math.Clamp(y, 0, part.Height - 1) * part.Width;
            for (var x = -edge; x < part.Width + edge; x++)
            {
                if (left + x >= 0 && left + x < Width)
                    Values[(top + y) * Width + left + x] = part.Values[source + Math.Clamp(x, 0, part.Width - 1)];
            }
        }
    }
}
