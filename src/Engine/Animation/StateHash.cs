using System.IO.Hashing;
using System.Text;

namespace Engine;

/// <summary>Names of animation states as numbers. They travel in match messages, so they are the same everywhere.</summary>
public static class StateHash
{
    public const string BaseLayer = "Base Layer.";

    /// <summary>CRC-32 of the text in UTF-8.</summary>
    public static int Of(string text) => (int)Crc32.HashToUInt32(Encoding.UTF8.GetBytes(text));

    /// <summary>The hash of a state that is named with or without its layer.</summary>
    public static int OfState(string state) =>
        Of(state.StartsWith(BaseLayer, StringComparison.Ordinal) ? state : BaseLayer + state);
}
