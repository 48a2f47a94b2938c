using System.Numerics;
using Engine;

public sealed class VirtualizedListTests : IDisposable
{
    const int Items = 500;
    readonly LocalizedTestGame game = new();
    readonly VirtualizedList<RankingRow> list;
    int filled;

    public VirtualizedListTests()
    {
        list = game.App.Scenes.ScreenRoot.VirtualizedList<RankingRow>("List", 0, 0, 700, 400, step: 80, () =>
        {
            var row = new Widget("Row");
            row.RankingRow("Rank", 0, 0, 600);
            return row;
        });
        list.Show(Items, (row, item) =>
        {
            filled++;
            row.RankLabel.Show(item);
        });
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void VirtualizedList_CreatesOnlyVisibleRows()
    {
        Assert.InRange(list.List.Content.Children.Count, 5, 8);
        list.ScrollTo(250, atOnce: true);
        Assert.Equal("250", list.FindRow(250)!.RankLabel.Text);
        Assert.Null(list.FindRow(0));
        Assert.InRange(list.List.Content.Children.Count, 5, 9);

        Assert.Equal(0, list.FindRow(250)!.Back.ScreenPosition.Y, 0.5f);
        list.ScrollTo(Items - 1, atOnce: true);
        Assert.Equal(list.List.MaxOffset, list.List.Offset);
        Assert.NotNull(list.FindRow(Items - 1));
    }

    [Fact]
    public void RefillingTheList_RestoresNormalSizeOfEnlargedRows()
    {
        var rows = list.List.Content.Children.OfType<Widget>().ToArray();
        foreach (var row in rows)
            row.Pop(1.5f);
        game.App.Run(seconds: 0.05f);
        list.Refill();
        Assert.All(rows, row => Assert.Equal(Vector3.One, row.LocalScale));
    }

    [Fact]
    public void UnchangedList_DoesNotUpdateItsRowsEveryFrame()
    {
        game.App.Run(seconds: 0.1f);
        var before = filled;
        game.App.Run(seconds: 1);
        Assert.Equal(before, filled);
        list.Show(2, (row, item) => row.RankLabel.Show(item));
        Assert.Equal(2, list.List.Content.Children.Count(row => row.IsActiveSelf));
    }
}
