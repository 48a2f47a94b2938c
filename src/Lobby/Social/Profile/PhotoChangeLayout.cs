using Engine;

/// <summary>On the left how the player will look, on the right all pictures.</summary>
static class PhotoChangeLayout
{
    const int PerRow = 7;

    [Template(PhotoChangePopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("PhotoChangePopupUI", 1180, 712, SysMessageType.Userprofile_ChoosePicture);
        var preview = frame.Box.LookPreview(SysMessageType.Userprofile_PictureNote);
        var pictures = App.Current.Service<TableManager>().ProfilePicTable.Container;
        var items = new PhotoChangeItemUI[pictures.Count + 1];
        for (var i = 0; i < items.Length; i++)
            items[i] = Item(frame.Box, i, i == 0 ? 0 : pictures[i - 1].PicId);
        frame.Root.Attach(new PhotoChangePopupUI
        {
            Preview = preview.Photo,
            PreviewName = preview.Words,
            BtnConfirm = preview.Back.Button(
                "Confirm", 0, KitLooks.ActionY, ButtonLook.Main, SysMessageType.Common_Change, width: KitLooks.ActionWidth),
            InUse = preview.InUse(),
            Items = items,
        });
        return frame.Root;
    }

    static PhotoChangeItemUI Item(Widget box, int place, int id)
    {
        var (x, y) = (place % PerRow * 119f - 212, 196 - place / PerRow * 186f);
        const float nameRoom = 64; // a click on the name means its picture
        var button = box.PressArea($"Picture{id}", x, y - nameRoom / 2, 116, 104 + nameRoom);
        var photo = button.Photo("Photo", 0, nameRoom / 2, 104, "stone");
        button.Refused = () => photo.Owner.Shake(new(6, 0, 0), 0.2f);
        var name = box.Label(
            $"Name{id}", x, y - 70, 116, Style.Heavy(17, Palette.Ink) with { LineHeight = 1.4f, SmallestShare = 0.88f },
            lines: 2);
        name.Pivot = new(0.5f, 1); // a second line stands below the first, not on the picture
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

/// <summary>The plate that shows how the player will look with a new picture or flag.</summary>
public readonly record struct LookPreview(Image Back, PhotoUI Photo, Label Words, Label Note)
{
    /// <summary>In place of the button while nothing else is chosen.</summary>
    public Label InUse() => Back.Label(
        "InUse", 0, KitLooks.ActionY, KitLooks.ActionWidth, Style.Heavy(26, Palette.Sun), SysMessageType.CardManage_InUse);
}

public static class KitLooks
{
    const float Height = 592;

    /// <summary>What takes the choice stands at the foot, clear of the stitches.</summary>
    public const float ActionWidth = 204, ActionY = 86 - Height / 2;

    extension(Widget box)
    {
        /// <param name="note">What the choice means.</param>
        public LookPreview LookPreview(SysMessageType note)
        {
            var back = box.Frame("Preview", -420, -8, 260, Height, "night");
            return new(
                back,
                back.Photo("Photo", 0, 152, 204, hasFlag: true),
                back.Label(
                    "Words", 0, 8, 210, Style.Heavy(30, Color.White) with { SmallestShare = 0.6f }, "", lines: 2),
                back.Label("Note", 0, -92, 214, Style.TextLight with { LineHeight = 1.5f }, note, lines: 5));
        }
    }
}
