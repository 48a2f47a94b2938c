/*
 * Tests the static Logger and the escape sequences that Terminal writes. Both work on state shared
 * by the whole process, the log event and Console.Out, so each test puts it back in a finally
 * block.
 */
using G.Util;

public class ConsoleLogTests
{
    [Fact]
    public void FailingLogListener_DoesNotAffectOtherListeners()
    {
        var lines = new List<string>();
        Logger.LogEvent -= Logger.DisplayLog;
        Logger.LogEvent += lines.Add;
        Logger.LogEvent += Fail;
        try
        {
            Logger.Log("{0} of {1}", 3, "balls");
            Logger.Log("Lost", new IOException("The disk is full."));
            // The index {1} has no argument. This must neither throw nor reach the listeners, so
            // the count below stays at 2.
            Logger.Log("{1}", "too few");
        }
        finally
        {
            Logger.LogEvent -= Fail;
            Logger.LogEvent -= lines.Add;
            Logger.LogEvent += Logger.DisplayLog;
        }
        Assert.Equal(2, lines.Count);
        Assert.Matches(@"^\[\d\d/\d\d/\d\d \d\d:\d\d:\d\d\] 3 of balls$", lines[0]);
        Assert.Contains("] Lost\nThe disk is full.\n", lines[1]);

        static void Fail(string line) => throw new InvalidOperationException(line);
    }

    [Fact]
    public void CursorAndColorMethods_WriteTerminalEscapeSequences()
    {
        var (before, written) = (Console.Out, new StringWriter());
        Console.SetOut(written);
        try
        {
            Terminal.MoveLine(-2);
            Terminal.Position(3, 14);
            Terminal.SetTextColor(1, bold: false);
            Terminal.SetTextColor(9, bold: true);
            Terminal.SetBackgroundColor(15);
            Terminal.UnderLine(false);
        }
        finally
        {
            Console.SetOut(before);
        }
        // Colours 0 to 7 count from 30 and 8 to 15 from 90, so 9 becomes 91. Backgrounds lie ten
        // higher, so 15 becomes 107.
        Assert.Equal("\e[2F\e[3;14H\e[31m\e[91;1m\e[107m\e[24m", written.ToString());
    }
}
