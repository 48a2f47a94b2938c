using Engine;

/// <summary>The layout of the popup for choosing a country: a preview on the left, and all countries on the right.</summary>
static class FlagChangeLayout
{
    const float RowWidth = 336, RowHeight = 72, Step = 97;
    const float ListHeight = 6 * Step; // a multiple of the distance between rows, so that only whole rows are visible

    public static readonly TextStyle Name = Style.Bold(22, Palette.Ink) with { MinScale = 0.7f };
    public static readonly TextStyle ChosenName = Style.Outlined(22) with { MinScale = 0.7f };

    [Template(FlagChangePopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("NationalFlagPopupUI", 1180, 712, SysMessageType.Userprofile_ChooseFlag)
        {
            IsPopupBelowHidden = true,
        };
        var preview = frame.Box.ProfilePreview(SysMessageType.Userprofile_FlagRestart);
        var list = frame.Box.VirtualizedList<FlagBarUI>(
            "List", 122, -16, 712, ListHeight, Step, BuildBar, columns: 2, columnWidth: 356, RankingItemLayout.ListMargin);
        frame.Box.ScrollBar("Track", 536, -10, 540, list.List);
        frame.Root.Attach(new FlagChangePopupUI
        {
            List = list,
            Preview = preview.Photo,
            PreviewNameLabel = preview.Words,
            NoteLabel = preview.NoteLabel,
            BtnCharge = preview.Back.PriceButton(
                "Charge", 0, ProfilePreviewExtensions.ActionY, width: ProfilePreviewExtensions.ActionWidth),
            BtnFree = preview.Back.Button(
                "Free", 0, ProfilePreviewExtensions.ActionY, ButtonLook.Confirm, SysMessageType.Common_Change,
                width: ProfilePreviewExtensions.ActionWidth),
            InUseLabel = preview.InUse(),
        });
        return frame.Root;
    }

    static SceneObject BuildBar()
    {
        var row = new Widget("FlagBarUI", width: RowWidth, height: RowHeight);
        var bar = row.TileButton("Bar", 0, 0, RowWidth, RowHeight, "c_bar_you");
        row.Attach(new FlagBarUI
        {
            Bar = bar,
            Flag = bar.Content.Sprite("Flag", "", -120, 1, 66, 45),
            Country = bar.Content.Label("Country", -74, 1, 232, Name, "", TextAlign.Left, lines: 2),
        });
        return row;
    }
}
