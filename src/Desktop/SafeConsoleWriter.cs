using System.Text;

namespace Desktop;

/// <summary>
/// Writes to the console and ignores all errors. If the output goes to a file and the disk is full, only the text is lost. The
/// operation that has written it, such as saving the result of a match, continues.
/// </summary>
public sealed class SafeConsoleWriter(TextWriter terminal) : TextWriter
{
    public override Encoding Encoding => terminal.Encoding;

    /// <summary>Replaces the console's output and error streams for the whole process.</summary>
    public static void Begin()
    {
        Console.SetOut(new SafeConsoleWriter(Console.Out));
        Console.SetError(new SafeConsoleWriter(Console.Error));
    }

    public override void Write(char value) => Write(value.ToString());

    public override void Write(string? value)
    {
        try
        {
            terminal.Write(value);
        }
        catch (IOException)
        {
            // There is nowhere else to report the error.
        }
    }

    public override void WriteLine(string? value) => Write(value + NewLine);
}
