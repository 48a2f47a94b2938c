using System.Xml.Linq;

/// <summary>Data that <see cref="FileObjectManager"/> can store in a file.</summary>
public interface IFileStorable<T> where T : IFileStorable<T>
{
    XElement Write();

    /// <summary>
    /// Reads the data from XML. Throws a FormatException or OverflowException if a value is invalid, and an ArgumentNullException
    /// if a required value is missing.
    /// </summary>
    static abstract T Read(XElement root);
}
