using System.Globalization;
using Engine;

namespace Tamrik;

/// <summary>Shares a text, and optionally a picture, with people outside the game.</summary>
public static class Share
{
    /// <param name="image">The picture to share, which must come from a file, or null.</param>
    public static void OpenShareDialog(string dialogTitle, string text, Picture? image = null) =>
        SharePopupUI.Open(dialogTitle, text, image);
}

/// <summary>A popup in which the player can copy a text, send it by mail or save a picture.</summary>
public sealed class SharePopupUI : Component
{
    public const string Path = "UI/Prefabs/SharePopupUI";

    public required Label Title { get; init; }
    public required Label Text { get; init; }

    /// <summary>The beginning of an invitation link. The code at its end isn't shown.</summary>
    public required Label Link { get; init; }
    public required Button CopyButton { get; init; }
    public required Button BtnMail { get; init; }
    public required Button SaveButton { get; init; }

    public static void Open(string title, string text, Picture? image) =>
        UIManager.Instance.Create<SharePopupUI>(UIPanelName.Popup, Path)!.Setting(title, text, image);

    /// <param name="text">The text to share. It may end with an invitation link.</param>
    public void Setting(string title, string text, Picture? image)
    {
        var link = text.IndexOf(ProjectSettings.UrlScheme, StringComparison.OrdinalIgnoreCase);
        (Title.Text, Text.Text) = (title, (link < 0 ? text : text[..link]).TrimEnd());
        Link.Text = link < 0 ? "" : text[link..].Split('?')[0] + "…";
        Link.Parent!.SetActive(link >= 0);
        SaveButton.SetActive(image is not null);
        SaveButton.Parent!.Get<Grid>()!.Arrange();
        CopyButton.Clicked = () =>
        {
            App.Platform.Clipboard = text;
            UIManager.Instance.ShowMessage(SysMessageType.Share_Copied);
        };
        BtnMail.Clicked = () => App.Platform.OpenAddress(
            $"mailto:?subject={Uri.EscapeDataString(title)}&body={Uri.EscapeDataString(text)}");
        SaveButton.Clicked = () => Save(image!);
    }

    static void Save(Picture image)
    {
        var folder = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.Create);
        try
        {
            var bytes = image.ReadFile?.Invoke() ?? throw new IOException($"The file of the picture {image.Name} is missing.");
            File.WriteAllBytes(System.IO.Path.Combine(folder, "Swingvale" + PictureHeaderReader.GetExtension(bytes)), bytes);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"A picture can't be saved: {e.Message}");
            UIManager.Instance.ShowMessage(SysMessageType.Operation_SaveFails);
            return;
        }
        UIManager.Instance.ShowMessage(TextOf(SysMessageType.Share_Saved, folder));
    }
}

static class ShareLayout
{
    const float ButtonWidth = 222, ButtonStep = 252, ButtonsWidth = ButtonStep * 2 + ButtonWidth;

    [Template(SharePopupUI.Path)]
    static SceneObject Build()
    {
        const float photo = 148, left = photo + 34 - (ButtonsWidth / 2), textWidth = (ButtonsWidth / 2) - left - 26;
        var frame = new PopupFrame("SharePopupUI", 860, 444);
        frame.AddHost("Hopper");
        frame.Title.Width = 560;
        var message = frame.Box.SmallPanel("Message", 0, 46, ButtonsWidth, 184, "white");
        message.Photo("Sender", (photo - ButtonsWidth) / 2 + 16, 3, photo).SettingOwn();
        var link = message.Group("Link", left + (textWidth / 2), -50, textWidth, 36);
        link.Attach(new HorizontalStack { Align = TextAlign.Left });
        link.Sprite("Back", "round_mint", 0, 0, 36, 36).Sprite("Sign", "sign_link", 0, 1, 22, 22);
        var buttons = frame.Box.Group("Ways", 0, frame.ButtonsY);
        buttons.Attach(new Grid { CellWidth = ButtonStep, IsCentred = true });
        return frame.Root.Attach(new SharePopupUI
        {
            Title = frame.Title,
            Text = message.Label("Text", left, 26, textWidth, Style.Message, "", TextAlign.Left, lines: 3),
            Link = link.Label("Address", 0, 0, 0, Style.Text with { Size = 21, Color = Palette.OpponentShade }),
            CopyButton = AddButton(buttons, "Copy", ButtonLook.Confirm, SysMessageType.Share_Copy),
            BtnMail = AddButton(buttons, "Mail", ButtonLook.Plain, SysMessageType.Share_Mail),
            SaveButton = AddButton(buttons, "Save", ButtonLook.Plain, SysMessageType.Share_SavePicture),
        }).Owner;
    }

    static Button AddButton(Widget buttons, string name, ButtonLook look, SysMessageType text)
    {
        var button = buttons.Button(name, 0, 0, look, text, width: ButtonWidth);
        button.Caption.Lines = 1;
        button.Caption.Style = button.Caption.Style with { MinScale = 0.75f };
        return button;
    }
}
