/// <summary>An increase or decrease of all numbers in a column by a third.</summary>
sealed record ColumnValueScaling(TableColumn Column, bool IsUp)
{
    public string ApplyTo(string table) => Column.ScaleValues(table, IsUp ? 4.0 / 3 : 2.0 / 3);

    public override string ToString() => $"{Column} a third {(IsUp ? "up" : "down")}";
}
