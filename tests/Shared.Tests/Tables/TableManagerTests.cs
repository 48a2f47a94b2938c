/// <summary>
/// Loads the full set of shipped tables through TableManager and checks that they hold rows, that a
/// failed reload changes nothing, and that texts follow the chosen language. TestTableFiles
/// supplies the files and can swap one for damaged bytes.
/// </summary>
public class TableManagerTests
{
    [Fact]
    public void AllTables_LoadAndContainRows()
    {
        var tables = new TableManager();
        tables.Load(TestTableFiles.Built);
        // Adding or removing a table means changing this count.
        Assert.Equal(35, tables.Tables.Count);
        var server = new ServerOnlyTables();
        server.Load(TestTableFiles.Built);
        Assert.All(tables.Tables.Concat(server.Tables), table => Assert.True(table.Count > 0, $"{table.Path} is empty"));
    }

    public static TheoryData<string, byte[]?> Damages => new()
    {
        { "missing", null },
        { "empty", [] },
        { "cut off", [1, 2, 3, 4, 5, 6, 7, 8] },
        { "foreign", new byte[4096] },
    };

    [Theory]
    [MemberData(nameof(Damages))]
    public void FailedReloadOfADamagedTable_KeepsAllPreviousTables(string damage, byte[]? bytes)
    {
        var tables = new TableManager();
        tables.Load(TestTableFiles.Built);
        // Remembers one row object per table. A reload would create new objects, so identity
        // reveals a table that was replaced before the error.
        var before = tables.Tables.Select(table => table.Rows.First()).ToList();

        var error = Assert.Throws<TableException>(() => tables.Load(new TestTableFiles().With("Reward", bytes).Source));

        Assert.True(error.Path == "Data/Table/Reward", damage);
        Assert.Contains("Data/Table/Reward", error.Message);
        Assert.All(tables.Tables.Zip(before), pair => Assert.Same(pair.Second, pair.First.Rows.First()));
    }

    [Fact]
    public void Texts_AreLoadedInTheChosenLanguage()
    {
        var tables = new TableManager();
        foreach (var (language, name) in new[] { ("EN", "Windmill Park"), ("KR", "풍차 파크"), ("ES", "Parque del Molino") })
        {
            // The language has to be set before Load, which picks the texts.
            tables.SysMessageTable.Language = language;
            tables.Load(TestTableFiles.Built);
            Assert.Equal(name, tables.SysMessageTable.GetText(2001));
        }
    }
}
