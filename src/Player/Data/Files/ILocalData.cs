using System.Xml.Linq;

/// <summary>Data that <see cref="FileObjectManager"/> can store in a file.</summary>
public interface ILocalData<T> where T : ILocalData<T>
{
    XElement Write();

    /// <exception cref="FormatException">The XML doesn't have the expected format.</exception>
    static abstract T Read(XElement root);
}
