using System.Text;

namespace Desktop;

/// <summary>
/// What the game says to the terminal. That may be a file, and its disk full: then words are lost, and not what was being done
/// while they were said, such as the booking of a match.
/// </summary>
public sealed class UnfailingWriter(TextWriter terminal) : TextWriter
{
    public override Encoding Encoding => terminal.Encoding;

    /// <summary>From here on nobody in this process stumbles over the terminal.</summary>
    public static void Begin()
    {
        Console.SetOut(new UnfailingWriter(Console.Out));
        Console.SetError(new UnfailingWriter(Console.Error));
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
            // There is no other place to tell it.
        }
    }

    public override void WriteLine(string? value) => Write(value + NewLine);
}
