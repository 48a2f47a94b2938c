using Engine;

/// <summary>Those whose letters and code the game is built on.</summary>
public sealed class CreditPopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/CreditPopupUI";

    static readonly (string Work, string Makers)[] credits =
    [
        ("Noto Sans, Noto Sans CJK", "The Noto Project Authors, Adobe; SIL Open Font License 1.1"),
        ("raylib", "Ramon Santamaria and contributors; zlib License"),
        ("Raylib-cs", "Chris Dill and contributors; zlib License"),
        ("MessagePack for C#", "Yoshifumi Kawai and contributors; MIT License"),
        ("Tmds.DBus.Protocol", "Tom Deseyn; MIT License"),
        (".NET, ASP.NET Core, Microsoft.Data.Sqlite", ".NET Foundation and contributors; MIT License"),
        ("SQLitePCLRaw", "SourceGear, LLC; Apache License 2.0"),
        ("SQLite", "D. Richard Hipp and contributors; public domain"),
    ];

    public required RowList<CreditRow> List { get; init; }

    protected override void OnStarted() => List.Show(credits.Length, static (row, place) =>
        (row.Work.Text, row.Makers.Text) = credits[place]);
}

public sealed class CreditRow : Component
{
    public required Label Work { get; init; }
    public required Label Makers { get; init; }
}

static class CreditPopupLayout
{
    const float Width = 860, Height = 620, Step = 84;

    [Template(CreditPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("CreditPopupUI", Width, Height, SysMessageType.Settings_Credits);
        var list = frame.Box.RowList<CreditRow>("List", -14, -14, Width - 110, Height - 96, Step, BuildRow);
        frame.Box.ScrollTrack("Track", Width / 2 - 44, -14, Height - 130, list.List);
        frame.Root.Attach(new CreditPopupUI { List = list });
        return frame.Root;
    }

    static SceneObject BuildRow()
    {
        const float left = 60 - Width / 2, room = Width - 150;
        var row = new Widget("Credit", width: Width - 110, height: Step);
        return row.Attach(new CreditRow
        {
            Work = row.Label(
                "Work", left, 15, room, Style.Heavy(24, Palette.Ink) with { IsCapitals = false }, "", TextAlign.Left),
            Makers = row.Label("Makers", left, -17, room, Style.Text, "", TextAlign.Left),
        }).Owner;
    }
}
