using System.Numerics;
using Engine;

namespace Tamrik;

/// <summary>A popup in which players choose their name from a list of this computer's players, or add a new one.</summary>
public sealed class PlayerSelectionPopupUI : Component
{
    public const string Path = "UI/Prefabs/PlayerBookPopupUI";
    const float Step = 150, RowHeight = 184;
    const int Columns = 5;

    Action<LocalPlayerProfile?> chosen = static _ => { };
    LocalProfileList playerList = null!;

    public required PopupFrame Frame { get; init; }
    public required Label Question { get; init; }
    public required ScrollList List { get; init; }

    /// <summary>The row in which the player enters a new name.</summary>
    public required Widget Entry { get; init; }

    public required Label EntryLabel { get; init; }
    public required TextInput NewName { get; init; }
    public required Button AddButton { get; init; }

    /// <summary>A note below the input field, for example about unsupported letters in the name.</summary>
    public required Label NoteLabel { get; init; }

    /// <param name="service">The sign-in service for which a player is chosen.</param>
    /// <param name="chosen">Called once with the chosen player, or with null if the popup was closed.</param>
    public static void Open(LocalProfileList playerList, SysMessageType service, Action<LocalPlayerProfile?> chosen)
    {
        var popup = UIManager.Instance.Create<PlayerSelectionPopupUI>(UIPanelName.Popup, Path)!;
        popup.Frame.Title.Show(service);
        popup.Fill(playerList, chosen);
        if (playerList.Players.Length == 0)
            popup.AskForFirst(service);
    }

    void Fill(LocalProfileList players, Action<LocalPlayerProfile?> onChosen)
    {
        (playerList, chosen) = (players, onChosen);
        Owner.Get<PopupBase>()!.SetDestroyCallback(() => chosen(null));
        foreach (var (index, player) in players.Players.Index())
            AddPlayer(index, player);
        List.ContentLength = (players.Players.Length + Columns - 1) / Columns * RowHeight;
        var unusedHeight = MathF.Max(0, List.Height - List.ContentLength);
        List.Height = List.Frame.Height = List.Height - unusedHeight;
        Frame.ReduceHeight(List, unusedHeight);
        Frame.FitHost();
        List.Reset();
        NewName.Activate(true);
    }

    /// <summary>Asks for the name of the first player, because there are no players to choose from yet.</summary>
    void AskForFirst(SysMessageType service)
    {
        var isForFriends = service == SysMessageType.Settings_FriendsAccount;
        Question.Show(isForFriends ? SysMessageType.Login_FirstFriend : SysMessageType.Login_FirstPlayer);
        EntryLabel.Hide();
        Entry.LocalPosition -= new Vector3(PlayerSelectionPopupLayout.LabelWidth / 2, 0, 0);
    }

    protected override void OnCreated()
    {
        AddButton.Clicked = Add;
        NewName.Submitted = _ => Add();
        NewName.Changed += text =>
        {
            var isPrintable = NewName.CanPrint(text);
            NoteLabel.Show(isPrintable ? SysMessageType.Login_BookNote : SysMessageType.Login_Letters);
            AddButton.SetUnavailable(!isPrintable);
        };
    }

    /// <summary>Adds a button with a player's name and its first letter.</summary>
    void AddPlayer(int index, LocalPlayerProfile player)
    {
        const float width = Step - 12, height = RowHeight - 16, photo = 104;
        var (row, column) = Math.DivRem(index, Columns);
        var lastColumn = Math.Min(Columns, playerList.Players.Length - row * Columns) - 1;
        var tile = List.Content.TileButton(
            $"{player.Id}", (column - lastColumn / 2f) * Step, 4 - (row + 0.5f) * RowHeight, width, height, "tile_white");
        tile.Content.LetterAvatar("Badge", 0, 22, photo).Show(player.Name);
        tile.Content.Label(
            "Name", 0, -56, width - 16, Style.Bold(22, Palette.Ink).ForNames(0.7f) with { LineHeight = 1.15f }, player.Name,
            lines: 2);
        tile.Clicked = () => Choose(player);
    }

    void Add()
    {
        if (NewName.Text.Trim().Normalize() is not { Length: > 0 } name || !NewName.CanPrint(name))
            return;
        var known = Array.Find(playerList.Players, player => player.Name.Equals(name, StringComparison.CurrentCultureIgnoreCase));
        try
        {
            known ??= playerList.Add(name); // entering an existing name selects that player
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The new player can't be saved: {e.Message}");
            UIManager.Instance.ShowMessage(SysMessageType.Operation_SaveFails);
            return;
        }
        Choose(known);
    }

    void Choose(LocalPlayerProfile player)
    {
        Owner.Get<PopupBase>()!.SetDestroyCallback(null);
        Owner.Destroy();
        chosen(player);
    }
}

static class PlayerSelectionPopupLayout
{
    const int MaxLetters = 12;
    const float RowWidth = 752;

    /// <summary>Width of the label before the input field, with its margin.</summary>
    public const float LabelWidth = 180;

    [Template(PlayerSelectionPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("PlayerBookPopupUI", 860, 664, SysMessageType.Settings_GameAccount);
        var box = frame.Box;
        var question = box.Label("Question", 0, 258, RowWidth, Style.Message, SysMessageType.Login_WhoPlays);
        var list = box.AddChild(new ScrollList("Players", 0, 34, RowWidth, 368, depth: 12));
        box.AddChild(new Panel("Front", depth: 13)).AddChild(
            new ScrollEdgeFade("More", 0, -130, RowWidth, 40, Palette.Cream) { List = list });
        var entry = box.Group("Entry", 0, -208);
        frame.AddHost("Hopper");
        frame.Root.Attach(new PlayerSelectionPopupUI
        {
            Frame = frame,
            Question = question,
            List = list,
            Entry = entry,
            EntryLabel = entry.Label(
                "New", -RowWidth / 2, 0, LabelWidth - 14, Style.Note, SysMessageType.Login_NewPlayer, TextAlign.Left, lines: 2),
            NewName = entry.TextField("NewName", -16, 0, 360, MaxLetters),
            AddButton = entry.Button("Add", 284, 0, ButtonLook.Confirm, SysMessageType.Common_Confirm, ButtonSize.S, 184),
            NoteLabel = box.Label(
                "Note", 0, -275, RowWidth, Style.Text with { Size = 22 }, SysMessageType.Login_BookNote, lines: 2),
        });
        return frame.Root;
    }
}
