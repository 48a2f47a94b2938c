using System.Numerics;
using Engine;

namespace Tamrik;

/// <summary>The book of this computer's players: one says who they are, or writes their name into it.</summary>
public sealed class PlayerBookPopupUI : Component
{
    public const string Path = "UI/Prefabs/PlayerBookPopupUI";
    const float RowHeight = 68, Step = 88;
    const int Faces = 15;

    Action<BookedPlayer?> chosen = static _ => { };
    PlayerBook book = null!;

    public required PopupFrame Frame { get; init; }
    public required Widget Host { get; init; }
    public required ScrollList List { get; init; }
    public required TextInput NewName { get; init; }
    public required Button BtnAdd { get; init; }

    /// <summary>Says instead which letters there are, while the new name has others: the field stays blank then.</summary>
    public required Label Note { get; init; }

    /// <param name="service">For which service.</param>
    /// <param name="chosen">Called once with who it is, or null when the player gave it up.</param>
    public static void Open(PlayerBook book, SysMessageType service, Action<BookedPlayer?> chosen)
    {
        var popup = UIManager.Instance.Create<PlayerBookPopupUI>(UIPanelName.Popup, Path)!;
        popup.Frame.Title.Show(service);
        popup.Fill(book, chosen);
    }

    void Fill(PlayerBook players, Action<BookedPlayer?> tell)
    {
        (book, chosen) = (players, tell);
        Owner.Get<PopupBase>()!.SetDestroyCallback(() => chosen(null));
        foreach (var (place, player) in players.Players.Index())
            AddRow(place, player);
        List.ContentLength = players.Players.Length * Step;
        var spare = MathF.Max(0, List.Height - List.ContentLength);
        List.Height = List.Frame.Height = List.Height - spare;
        Frame.CloseUp(List, spare);
        Host.SetActive(Frame.Box.Height < PopupFrame.MostBelowHost);
        List.Reset();
        NewName.Activate(players.Players.Length == 0);
    }

    protected override void OnCreated()
    {
        BtnAdd.Clicked = Add;
        NewName.Submitted = _ => Add();
        NewName.Changed += text =>
            Note.Show(NewName.CanPrint(text) ? SysMessageType.Login_BookNote : SysMessageType.Login_Letters);
    }

    /// <summary>Everybody has a face by their line in the book, so that players find their own at a glance.</summary>
    void AddRow(int line, BookedPlayer player)
    {
        var width = List.Width - 12;
        var row = List.Content.TileButton($"{player.Id}", 0, -RowHeight / 2 - line * Step - 4, width, RowHeight, "tile_white");
        row.Content.Photo("Face", 48 - width / 2, 3, 58, "sun").SetPhoto(1 + line % Faces);
        row.Content.Label(
            "Name", 96 - width / 2, 2, width - 130, Style.Heavy(26, Palette.Ink).ForNames(0.7f), player.Name, TextAlign.Left);
        row.Clicked = () => Choose(player);
    }

    void Add()
    {
        if (NewName.Text.Trim().Normalize() is not { Length: > 0 } name || !NewName.CanPrint(name))
            return;
        var known = Array.Find(book.Players, player => player.Name.Equals(name, StringComparison.CurrentCultureIgnoreCase));
        try
        {
            known ??= book.Add(name); // typing a name instead of pressing it means the same player
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The new player can't be written down: {e.Message}");
            UIManager.Instance.Tell(SysMessageType.Operation_SaveFails);
            return;
        }
        Choose(known);
    }

    void Choose(BookedPlayer player)
    {
        Owner.Get<PopupBase>()!.SetDestroyCallback(null);
        Owner.Destroy();
        chosen(player);
    }
}

static class PlayerBookPopupLayout
{
    const int MostLetters = 12;

    [Template(PlayerBookPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("PlayerBookPopupUI", 700, 796, SysMessageType.Settings_GameAccount);
        var box = frame.Box;
        box.Label("Question", 0, 318, 520, Style.Message, SysMessageType.Login_WhoPlays);
        var list = box.AddChild(new ScrollList("Players", 0, 68, 560, 438, depth: 12));
        box.AddChild(new Panel("Front", depth: 13)).AddChild(
            new EdgeShade("More", 0, -131, 570, 40, Palette.Cream) { List = list });
        box.Label("New", -274, -194, 340, Style.Note, SysMessageType.Login_NewPlayer, TextAlign.Left);
        frame.Root.Attach(new PlayerBookPopupUI
        {
            Frame = frame,
            Host = frame.AddHost("Hopper"),
            List = list,
            NewName = box.Field("NewName", -84, -246, 380, MostLetters),
            BtnAdd = box.Button("Add", 201, -246, ButtonLook.Confirm, SysMessageType.Common_Confirm, ButtonSize.S, 146),
            Note = box.Label("Note", 0, -328, 560, Style.Text with { Size = 23 }, SysMessageType.Login_BookNote, lines: 2),
        });
        return frame.Root;
    }
}
