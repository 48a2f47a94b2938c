/*
 * Collects a Markdown page in one StringBuilder. Headings, paragraphs and tables each end with an
 * empty line and return the builder, so calls can be chained until ToString gives the page.
 */
using System.Text;

sealed class MarkdownBuilder
{
    readonly StringBuilder text = new();

    public MarkdownBuilder Heading(string heading, int depth = 2) => Line($"{new string('#', depth)} {heading}");

    public MarkdownBuilder Paragraph(string paragraph) => Line(paragraph);

    /// <summary>Adds a table with aligned columns, which is readable as plain text, too.</summary>
    public MarkdownBuilder Table(string[] columns, IEnumerable<object[]> rows)
    {
        // The list reads the rows just once. They may run simulations while they are read, and
        // measuring each column would repeat those.
        var cells = rows.Select(row => row.Select(cell => $"{cell}").ToArray()).Prepend(columns).ToList();
        // Each row needs a cell for every column, or the index fails.
        var widths = columns.Select((_, column) => cells.Max(row => row[column].Length)).ToArray();
        for (var i = 0; i < cells.Count; i++)
        {
            text.AppendLine($"| {string.Join(" | ", cells[i].Zip(widths, (cell, width) => cell.PadRight(width)))} |");
            if (i == 0)
                text.AppendLine($"| {string.Join(" | ", widths.Select(width => new string('-', width)))} |");
        }
        text.AppendLine();
        return this;
    }

    public MarkdownBuilder Append(string page)
    {
        text.Append(page);
        return this;
    }

    public override string ToString() => text.ToString();

    MarkdownBuilder Line(string line)
    {
        text.AppendLine(line).AppendLine();
        return this;
    }
}
