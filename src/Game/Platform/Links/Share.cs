using System.Globalization;
using Engine;

namespace Tamrik;

/// <summary>Hands words, and perhaps a picture, to somebody outside of the game.</summary>
public static class Share
{
    /// <param name="image">Saves the picture to a file; none when there is only text.</param>
    public static void OpenShareDialog(string dialogTitle, string text, Action<string>? image = null) =>
        UIManager.Instance.Create<SharePopupUI>(UIPanelName.Popup, SharePopupUI.Path)!.Setting(dialogTitle, text, image);
}

/// <summary>A desktop has no place of its own for sharing: this window copies, mails or saves.</summary>
public sealed class SharePopupUI : Component
{
    public const string Path = "UI/Prefabs/SharePopupUI";
    const string PictureName = "Swingvale.png";

    public required Label Title { get; init; }
    public required Label Text { get; init; }
    public required Button BtnCopy { get; init; }
    public required Button BtnMail { get; init; }
    public required Button BtnSave { get; init; }

    public void Setting(string title, string text, Action<string>? savePicture)
    {
        (Title.Text, Text.Text) = (title, text);
        BtnSave.SetActive(savePicture is not null);
        BtnCopy.Clicked = () =>
        {
            App.Platform.Clipboard = text;
            UIManager.Instance.Tell(SysMessageType.Share_Copied);
        };
        BtnMail.Clicked = () => App.Platform.OpenAddress(
            $"mailto:?subject={Uri.EscapeDataString(title)}&body={Uri.EscapeDataString(text)}");
        BtnSave.Clicked = () =>
        {
            var folder = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.Create);
            savePicture!(System.IO.Path.Combine(folder, PictureName));
            UIManager.Instance.Tell(string.Format(
                CultureInfo.InvariantCulture, TableManager.Instance.SysMessageTable.GetText(SysMessageType.Share_Saved), folder));
        };
    }
}

static class ShareLayout
{
    [Template(SharePopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("SharePopupUI", 760, 430);
        var box = frame.Box;
        frame.Title.Style = frame.Title.Style with { SmallestShare = 0.6f };
        var save = box.Button("Save", 226, -142, ButtonLook.Plain, SysMessageType.Share_SavePicture, width: 208);
        save.Caption.Lines = 1;
        return frame.Root.Attach(new SharePopupUI
        {
            Title = frame.Title,
            Text = box.Label("Text", 0, 62, 640, Style.Message, lines: 5),
            BtnCopy = box.Button("Copy", -226, -142, ButtonLook.Confirm, SysMessageType.Share_Copy, width: 208),
            BtnMail = box.Button("Mail", 0, -142, ButtonLook.Plain, SysMessageType.Share_Mail, width: 208),
            BtnSave = save,
        }).Owner;
    }
}
