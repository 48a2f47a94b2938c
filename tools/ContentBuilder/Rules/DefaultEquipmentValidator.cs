/// <summary>Checks that each of the four kinds of equipment has exactly one default.</summary>
sealed class DefaultEquipmentValidator : IContentValidator
{
    public void Check(GameTablesAndTexts content)
    {
        for (var kind = EquipType.None + 1; kind < EquipType.End; kind++)
        {
            var defaults = content.Tables.DefaultEquipmentTable.Container.Where(row => row.EquipType == (int)kind).ToList();
            if (defaults.Count != 1)
                content.ReportTable("DefaultEquipment", $"There must be one row for {kind}, but there are {defaults.Count}.");
            foreach (
                var row in defaults.Where(row => content.Tables.EquipmentBasicTable.Item(row.EquipId)?.EquipType != (int)kind))
            {
                content.Report(row, $"This gear is not of the kind {kind}: choose gear of that kind.");
            }
        }
    }
}
