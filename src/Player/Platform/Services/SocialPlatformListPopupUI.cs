using Engine;

namespace Tamrik;

/// <summary>A popup with a list from the game service: achievements, leaderboards, or players with their scores.</summary>
public sealed class SocialPlatformListPopupUI : Component
{
    public const string Path = "UI/Prefabs/ServiceListPopupUI";

    public required Label Title { get; init; }
    public required VirtualizedList<SocialPlatformListRow> Rows { get; init; }

    public static void Open(SysMessageType title, Func<ISocialPlatform, long, IEnumerable<(string? Name, string Value)>> read)
    {
        SocialPlatformClient.RunIfSignedIn(static _ => { }, (records, player) =>
        {
            var popup = UIManager.Instance.Create<SocialPlatformListPopupUI>(UIPanelName.Popup, Path)!;
            var rows = read(records, player).ToArray();
            popup.Title.Show(title);
            popup.Rows.Show(rows.Length, (row, i) => (row.Name.Text, row.Value.Text) = (rows[i].Name ?? "", rows[i].Value));
            return true;
        });
    }
}

public sealed class SocialPlatformListRow : Component
{
    public required Label Name { get; init; }
    public required Label Value { get; init; }
}

static class SocialPlatformListPopupLayout
{
    const float Width = 560, RowHeight = 64;

    [Template(SocialPlatformListPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("ServiceListPopupUI", 680, 560, SysMessageType.Service_Achievements);
        return frame.Root.Attach(new SocialPlatformListPopupUI
        {
            Title = frame.Title,
            Rows = frame.Box.VirtualizedList<SocialPlatformListRow>("Rows", 0, -20, Width, 420, RowHeight, BuildRow),
        }).Owner;
    }

    static SceneObject BuildRow()
    {
        var row = new Widget("Row", 0, 0, Width, RowHeight);
        return row.Attach(new SocialPlatformListRow
        {
            Name = row.Label("Name", 20 - Width / 2, 0, 340, Style.Label.ForNames(0.6f), "", TextAlign.Left),
            Value = row.Label("Value", Width / 2 - 20, 0, 150, Style.Label, "", TextAlign.Right),
        }).Owner;
    }
}
