using System.Globalization;
using Engine;

namespace Tamrik;

/// <summary>Hands words, and perhaps a picture, to somebody outside of the game.</summary>
public static class Share
{
    /// <param name="image">A picture with a file of its own; none when there is only text.</param>
    public static void OpenShareDialog(string dialogTitle, string text, Picture? image = null) =>
        SharePopupUI.Open(dialogTitle, text, image);
}

/// <summary>A desktop has no place of its own for sharing: this window copies, mails or saves.</summary>
public sealed class SharePopupUI : Component
{
    public const string Path = "UI/Prefabs/SharePopupUI";

    public required Label Title { get; init; }
    public required Label Text { get; init; }
    public required Label Link { get; init; }
    public required Button BtnCopy { get; init; }
    public required Button BtnMail { get; init; }
    public required Button BtnSave { get; init; }

    public static void Open(string title, string text, Picture? image) =>
        UIManager.Instance.Create<SharePopupUI>(UIPanelName.Popup, Path)!.Setting(title, text, image);

    /// <param name="text">May end in a friend's link, which stands in a field of its own.</param>
    public void Setting(string title, string text, Picture? image)
    {
        var link = text.IndexOf(ProjectSettings.UrlScheme, StringComparison.OrdinalIgnoreCase);
        var end = link < 0 ? text.Length : link;
        (Title.Text, Text.Text, Link.Text) = (title, text[..end].TrimEnd(), text[end..]);
        Link.Parent!.SetActive(link >= 0);
        BtnSave.SetActive(image is not null);
        BtnCopy.Clicked = () =>
        {
            App.Platform.Clipboard = text;
            UIManager.Instance.Tell(SysMessageType.Share_Copied);
        };
        BtnMail.Clicked = () => App.Platform.OpenAddress(
            $"mailto:?subject={Uri.EscapeDataString(title)}&body={Uri.EscapeDataString(text)}");
        BtnSave.Clicked = () => Save(image!);
    }

    static void Save(Picture image)
    {
        var folder = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.Create);
        try
        {
            var bytes = image.ReadFile?.Invoke() ?? throw new IOException($"The picture {image.Name} has gone.");
            File.WriteAllBytes(System.IO.Path.Combine(folder, "Swingvale" + PictureFile.EndingOf(bytes)), bytes);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"A picture can't be saved: {e.Message}");
            UIManager.Instance.Tell(SysMessageType.Operation_SaveFails);
            return;
        }
        UIManager.Instance.Tell(TextOf(SysMessageType.Share_Saved, folder));
    }
}

static class ShareLayout
{
    [Template(SharePopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("SharePopupUI", 840, 430);
        frame.AddHost("Wanda");
        frame.Box.LocalPosition = new(0, -30, 0); // her hat is high
        return frame.Root.Attach(new SharePopupUI
        {
            Title = frame.Title,
            Text = frame.Box.Label("Text", 0, 88, 700, Style.Message with { Size = 25 }, lines: 2),
            Link = frame.Box.Tile("Address", 0, -24, 700, 72, "white").Label(
                "Link", 0, 3, 650,
                Style.Heavy(26, Palette.RivalShade) with { IsPlain = true, IsCapitals = false, SmallestShare = 0.75f }),
            BtnCopy = MakeWay(frame.Box, "Copy", -252, ButtonLook.Confirm, SysMessageType.Share_Copy),
            BtnMail = MakeWay(frame.Box, "Mail", 0, ButtonLook.Plain, SysMessageType.Share_Mail),
            BtnSave = MakeWay(frame.Box, "Save", 252, ButtonLook.Plain, SysMessageType.Share_SavePicture),
        }).Owner;
    }

    static Button MakeWay(Widget box, string name, float x, ButtonLook look, SysMessageType text)
    {
        var button = box.Button(name, x, -142, look, text, width: 236);
        button.Caption.Lines = 1;
        button.Caption.Style = button.Caption.Style with { SmallestShare = 0.75f };
        return button;
    }
}
