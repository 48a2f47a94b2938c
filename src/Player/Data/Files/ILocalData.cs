using System.Xml.Linq;

/// <summary>Something small that the game keeps on the player's disk.</summary>
public interface ILocalData<T> where T : ILocalData<T>
{
    XElement Write();

    /// <exception cref="FormatException">The text is none of ours.</exception>
    static abstract T Read(XElement root);
}
