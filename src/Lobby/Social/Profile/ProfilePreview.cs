using Engine;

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
