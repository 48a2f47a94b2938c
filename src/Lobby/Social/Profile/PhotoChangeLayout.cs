using Engine;

/// <summary>The layout of the popup for choosing a profile picture: a preview on the left, the pictures on the right.</summary>
static class PhotoChangeLayout
{
    const int PerRow = 7;

    [Template(PhotoChangePopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("PhotoChangePopupUI", 1180, 712, SysMessageType.Userprofile_ChoosePicture);
        var preview = frame.Box.ProfilePreview(SysMessageType.Userprofile_PictureNote);
        var pictures = App.Current.Service<TableManager>().ProfilePicTable.Container;
        var items = new PhotoChangeItemUI[pictures.Count + 1];
        for (var i = 0; i < items.Length; i++)
            items[i] = Item(frame.Box, i, i == 0 ? 0 : pictures[i - 1].PicId);
        frame.Root.Attach(new PhotoChangePopupUI
        {
            Preview = preview.Photo,
            PreviewNameLabel = preview.Words,
            BtnConfirm = preview.Back.Button(
                "Confirm", 0, ProfilePreviewExtensions.ActionY, ButtonLook.Main, SysMessageType.Common_Change,
                width: ProfilePreviewExtensions.ActionWidth),
            InUseLabel = preview.InUse(),
            Items = items,
        });
        return frame.Root;
    }

    static PhotoChangeItemUI Item(Widget box, int index, int id)
    {
        var (x, y) = (index % PerRow * 119f - 212, 196 - index / PerRow * 186f);
        const float nameRoom = 64;
        var button = box.ClickArea($"Picture{id}", x, y - nameRoom / 2, 116, 104 + nameRoom);
        var photo = button.Photo("Photo", 0, nameRoom / 2, 104, "stone");
        button.Refused = () => photo.Owner.Shake(new(6, 0, 0), 0.2f);
        var name = box.Label(
            $"Name{id}", x, y - 70, 116, Style.Bold(17, Palette.Ink) with { LineHeight = 1.4f, MinScale = 0.88f },
            lines: 2);
        name.Pivot = new(0.5f, 1);
        return button.Attach(new PhotoChangeItemUI
        {
            Id = id,
            Button = button,
            Photo = photo,
            Name = name,
            LockObject = button.LockMark("Lock", 38, nameRoom / 2 - 38),
            SelectedObject = button.Sprite("Selected", "mark_used", 42, nameRoom / 2 + 42, 40, 40),
            Tooltip = button.Tooltip(0, nameRoom / 2 + 56, width: 240),
        });
    }
}

/// <summary>The preview of a new profile picture or flag.</summary>
public readonly record struct ProfilePreview(Image Back, PhotoUI Photo, Label Words, Label NoteLabel)
{
    /// <summary>Creates the text that replaces the button while the current picture or flag is selected.</summary>
    public Label InUse() => Back.Label(
        "InUse", 0, ProfilePreviewExtensions.ActionY, ProfilePreviewExtensions.ActionWidth, Style.Bold(26, Palette.Sun),
        SysMessageType.CardManage_InUse);
}

public static class ProfilePreviewExtensions
{
    const float Height = 592;

    /// <summary>Width and vertical position of the button that confirms the choice.</summary>
    public const float ActionWidth = 204, ActionY = 86 - Height / 2;

    extension(Widget box)
    {
        /// <summary>Creates the preview for a popup in which players choose a profile picture or a flag.</summary>
        /// <param name="note">The text below the preview, which explains the effect of a change.</param>
        public ProfilePreview ProfilePreview(SysMessageType note)
        {
            var back = box.Frame("Preview", -420, -8, 260, Height, "night");
            return new(
                back,
                back.Photo("Photo", 0, 152, 204, hasFlag: true),
                back.Label(
                    "Words", 0, 8, 210, Style.Bold(30, Color.White) with { MinScale = 0.6f }, "", lines: 2),
                back.Label("Note", 0, -92, 214, Style.TextLight with { LineHeight = 1.5f }, note, lines: 5));
        }
    }
}
