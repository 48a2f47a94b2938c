using Engine;

/// <summary>The credits, with the makers and licences of the fonts and libraries that the game uses.</summary>
public sealed class CreditPopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/CreditPopupUI";

    static readonly (string Work, string Makers, string Licence)[] credits =
    [
        ("Noto Sans", "The Noto Project Authors", "SIL Open Font License 1.1"),
        ("Noto Sans KR, JP, Hant", "Adobe", "Apache License 2.0"),
        ("SDL", "Sam Lantinga and contributors", "zlib License"),
        ("SDL3-CS", "ppy Pty Ltd and contributors", "MIT License"),
        ("MessagePack for C#", "Yoshifumi Kawai and contributors", "MIT License"),
        ("Tmds.DBus.Protocol", "Tom Deseyn", "MIT License"),
        (".NET, ASP.NET Core, Microsoft.Data.Sqlite", ".NET Foundation and contributors", "MIT License"),
        ("SQLitePCLRaw", "SourceGear, LLC", "Apache License 2.0"),
        ("SQLite", "D. Richard Hipp and contributors", "Public domain"),
        ("StbImageSharp, StbTrueTypeSharp", "Roman Shapiro, Sean Barrett", "Public domain"),
    ];

    public required VirtualizedList<CreditsRow> List { get; init; }

    protected override void OnStarted() => List.Show(credits.Length, static (row, index) =>
        (row.WorkLabel.Text, row.AuthorsLabel.Text, row.LicenceLabel.Text) = credits[index]);
}

public sealed class CreditsRow : Component
{
    public required Label WorkLabel { get; init; }
    public required Label AuthorsLabel { get; init; }
    public required Label LicenceLabel { get; init; }
}

static class CreditPopupLayout
{
    const float Width = 960, Height = 790, Step = 100, RowWidth = Width - 156, PageX = -22, SignHeight = 160;

    [Template(CreditPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("CreditPopupUI", Width, Height, SysMessageType.Settings_Credits);
        const float pageHeight = Height - 98 - SignHeight, pageY = -8 - SignHeight / 2;
        const float signY = Height / 2 - 44 - SignHeight / 2;
        Team(frame.Box, signY);
        frame.Box.Frame("Page", PageX, pageY, RowWidth + 14, pageHeight, "white", hasSeam: false);
        var list = frame.Box.VirtualizedList<CreditsRow>("List", PageX, pageY, RowWidth, pageHeight - 12, Step, BuildRow);
        frame.Box.AddChild(new Panel("Front", depth: 13)).AddChild(
            new ScrollEdgeFade("More", PageX, pageY - pageHeight / 2 + 20, RowWidth - 4, 28, Color.White) { List = list.List });
        frame.Box.ScrollBar("Track", Width / 2 - 56, pageY, pageHeight - 46, list.List);
        frame.Root.Attach(new CreditPopupUI { List = list });
        return frame.Root;
    }

    /// <summary>Adds a picture of some pitchers between the logos of the game and its maker.</summary>
    static void Team(Widget box, float y)
    {
        const float height = SignHeight + 10, size = 150, step = 84;
        string[] team = ["Willow", "Hopper", "Gus", "Maple"];
        var park = box.CroppedPicture("Team", 0, y + 4, Width - 86, height);
        park.Show(PicturePathExtensions.GetBackdrop(PicturePathExtensions.FirstPark));
        var window = park.Owner;
        window.Sprite("Game", "", -304, 2, 240, 112).SetPicture("Texture/Title/Logo");
        for (var i = 0; i < team.Length; i++)
        {
            window.Sprite(team[i], "", 14 + (i - (team.Length - 1) / 2f) * step, park.GetFigureY(size), size, size)
                .SetPicture("Texture/OpponentView/P_" + team[i]);
        }
        window.SmallPanel("Plate", 308, 0, 224, 92, "white").Sprite("Maker", "", 0, 2, 200, 75)
            .SetPicture("Texture/Title/Tamrik");
        park.Outline.MoveToFront();
    }

    static SceneObject BuildRow()
    {
        const float left = 24 - RowWidth / 2, tag = 280, room = RowWidth - tag - 60;
        var row = new Widget("Credit", width: RowWidth, height: Step);
        row.AddChild(new StitchedDivider("Stitches", 0, -Step / 2, RowWidth - 30));
        return row.Attach(new CreditsRow
        {
            WorkLabel = row.Label(
                "Work", left, 18, room, Style.Bold(23, Palette.Ink) with { IsCapitals = false, MinScale = 0.7f }, "",
                TextAlign.Left),
            AuthorsLabel = row.Label("Makers", left, -18, room, Style.Text with { MinScale = 0.8f }, "", TextAlign.Left),
            LicenceLabel = row.Label(
                "Licence", RowWidth / 2 - 24, 0, tag, Style.Text with { Color = Palette.OpponentShade, MinScale = 0.8f }, "",
                TextAlign.Right),
        }).Owner;
    }
}
