/// <summary>Damages files in the way that disks, power cuts and other programs do.</summary>
public static class FileDamage
{
    const int LongestNoise = 600;

    /// <returns>A description of the damage.</returns>
    public static string Do(string file, Random chance)
    {
        var bytes = File.ReadAllBytes(file);
        var place = chance.Next(bytes.Length + 1);
        var length = Math.Min(chance.Next(1, LongestNoise), bytes.Length - place);
        var deed = chance.Next(6);
        switch (deed)
        {
            case 0 or 1 when length > 0:
                bytes[place] ^= (byte)(1 << chance.Next(8));
                break;
            case 2:
                chance.NextBytes(bytes.AsSpan(place, length));
                break;
            case 3:
                bytes = bytes[..place];
                break;
            case 4:
                bytes.AsSpan(place).Clear();
                break;
            default:
                File.Delete(file);
                return "deleted";
        }
        File.WriteAllBytes(file, bytes);
        return $"{new[] { "a bit", "a bit", "noise", "cut", "zeros", "" }[deed]} from byte {place}";
    }
}
