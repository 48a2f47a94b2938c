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
        var pictures = Tables.ProfilePicTable.Container;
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
