using System.Xml.Linq;

/// <summary>Data that <see cref="FileObjectManager"/> can store in a file.</summary>
public interface IFileStorable<T> where T : IFileStorable<T>
{
    XElement Write();

    /// <exception cref="FormatException">Thrown if the XML doesn't have the expected format.</exception>
    static abstract T Read(XElement root);
}
