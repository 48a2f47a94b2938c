/// <summary>Damages files in the way that disks, power cuts and other programs do.</summary>
public static class FileDamageSimulator
{
    const int LongestNoise = 600;

    public static string Apply(string file, Random random)
    {
        var bytes = File.ReadAllBytes(file);
        var place = random.Next(bytes.Length + 1);
        var length = Math.Min(random.Next(1, LongestNoise), bytes.Length - place);
        var kind = random.Next(6);
        switch (kind)
        {
            case 0 or 1 when length > 0:
                bytes[place] ^= (byte)(1 << random.Next(8));
                break;
            case 2:
                random.NextBytes(bytes.AsSpan(place, length));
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
        return $"{new[] { "a bit", "a bit", "noise", "cut", "zeros", "" }[kind]} from byte {place}";
    }
}
