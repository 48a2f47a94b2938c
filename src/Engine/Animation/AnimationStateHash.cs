using System.IO.Hashing;
using System.Text;

namespace Engine;

/// <summary>Hashes names of animation states. All computers must get the same hash, because match messages contain it.</summary>
public static class AnimationStateHash
{
    public const string BaseLayer = "Base Layer.";

    /// <summary>Returns the CRC-32 checksum of a text in UTF-8.</summary>
    public static int Of(string text) => (int)Crc32.HashToUInt32(Encoding.UTF8.GetBytes(text));

    /// <summary>Returns the hash of a state's name, which can be given with or without the layer.</summary>
    public static int GetHash(string state) =>
        Of(state.StartsWith(BaseLayer, StringComparison.Ordinal) ? state : BaseLayer + state);
}
