/*
 * Tests saving and loading of table data, with a key or, when the key is null, as plain
 * MessagePack. The constructor registers the formatters of the row types, which DataLoader needs
 * before it can read them. Handwritten bytes cover input that Save wouldn't produce, such as
 * duplicate IDs.
 */
using G.MessagePack;
using G.Util;
using MessagePack;
using Swingvale;
using SwingvaleTable;

public class DataLoaderTests
{
    static readonly string key = ConvertEx.ToBase62([1, 2, 3, 4]);

    public DataLoaderTests()
    {
        DataResolver.Add(TableFormatterResolver<PitchingBall>.Instance);
        DataResolver.Add(TableFormatterResolver<SingleGoodsBasic>.Instance);
    }

    [Fact]
    public void TableRows_KeepTheirOrder()
    {
        var rows = new OrderedDictionary<int, PitchingBall>();
        foreach (var id in new[] { 30, 10, 20 })
            rows.Add(id, new PitchingBall { PitchingBallId = id });
        var read = DataLoader.Load<OrderedDictionary<int, PitchingBall>>(DataLoader.Save(rows, key), key);
        Assert.Equal([30, 10, 20], read.Values.Select(row => row.PitchingBallId));
    }

    /// <summary>
    /// The bytes are a map of two entries (0x82), both with key 5 and a nil row (0xC0).
    /// </summary>
    [Fact]
    public void DuplicateRowId_IsRejected() =>
        Assert.Throws<MessagePackSerializationException>(
            () => DataLoader.Load<OrderedDictionary<int, PitchingBall>>([0x82, 5, 0xC0, 5, 0xC0], null));

    /// <summary>
    /// The first case holds the rows [1, 2], nil and [3], so the last lacks a column. The second
    /// holds one row with four columns, of which the string and the map are skipped.
    /// </summary>
    [Theory]
    [InlineData("93920102C09103", 1, 0, 3)]
    [InlineData("91940102A163810102", 1)]
    public void TableRows_CanBeNullOrHaveMissingOrExtraColumns(string bytes, params int[] stadiums)
    {
        var rows = DataLoader.Load<List<SingleGoodsBasic?>>(Convert.FromHexString(bytes), null);
        Assert.Equal(stadiums, rows.Select(row => row?.StadiumId ?? 0));
    }

    [Fact]
    public void TableRows_CanOnlyBeLoadedAfterTheirTypeIsRegistered()
    {
        // Registration lasts for the whole process, so no other test may register ChallengeObject.
        // The failed attempt must not be remembered either, because the same load succeeds after
        // Add.
        Assert.Throws<MessagePackSerializationException>(Load);
        DataResolver.Add(TableFormatterResolver<ChallengeObject>.Instance);
        Assert.Empty(Load());

        static OrderedDictionary<int, ChallengeObject> Load() =>
            DataLoader.Load<OrderedDictionary<int, ChallengeObject>>([0x80], null);
    }

    [Fact]
    public void TableRows_CanBeReadAsArraysInsteadOfObjects()
    {
        var bytes = DataLoader.Save(new List<SingleGoodsBasic> { new() { StadiumId = 7, OpenGoodsCount = 300 } }, key);
        var row = Assert.IsType<object[]>(Assert.Single(DataLoader.Load<object[]>(bytes, key)));
        // Untyped numbers come back in types that depend on their size, so 7 and 300 are converted
        // before they are compared.
        Assert.Equal([7, 300], row.Select(Convert.ToInt32));
    }

    [Fact]
    public void Save_CreatesMissingFolders()
    {
        // The folder is new and empty, so a and b don't exist until Save creates them.
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            var path = $"{folder.FullName}/a/b/Tip.bytes";
            DataLoader.Save(path, new SysMessage { Message = "Swing!" }, key);
            Assert.Equal("Swing!", DataLoader.Load<SysMessage>(path, key).Message);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
