using System.Text;

namespace Desktop;

/// <summary>Writes to the console and ignores errors, so that the game continues if its output goes to a full disk.</summary>
public sealed class SafeConsoleWriter(TextWriter inner) : TextWriter
{
    public override Encoding Encoding => inner.Encoding;

    /// <summary>Replaces the console's output and error streams for the whole process.</summary>
    public static void Install()
    {
        Console.SetOut(new SafeConsoleWriter(Console.Out));
        Console.SetError(new SafeConsoleWriter(Console.Error));
    }

    public override void Write(char value) => Write(value.ToString());

    public override void Write(string? value)
    {
        try
        {
            inner.Write(value);
        }
        catch (IOException)
        {
            // This error is ignored, because a message about it would be written to the same console.
        }
    }

    public override void WriteLine(string? value) => Write(value + NewLine);
}
