using Engine;

/// <summary>On the left how the player will look, on the right all countries in two columns.</summary>
static class FlagChangeLayout
{
    const float RowWidth = 340, Step = 84, ListHeight = 7 * Step; // whole rows, also where it begins in the middle

    /// <summary>How far above the price stands what is missing of it.</summary>
    public const float AbovePrice = 68;

    public static readonly TextStyle Name = Style.Heavy(20, Palette.Ink) with { SmallestShare = 0.75f };
    public static readonly TextStyle ChosenName = Style.Lined(20) with { SmallestShare = 0.75f };

    [Template(FlagChangePopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("NationalFlagPopupUI", 1180, 712, SysMessageType.Userprofile_ChooseFlag);
        var preview = frame.Box.LookPreview(SysMessageType.Userprofile_FlagRestart);
        var action = 76 - (preview.Back.Height / 2);
        var list = frame.Box.RowList<FlagBarUI>(
            "List", 122, -16, 712, ListHeight, Step, BuildBar, columns: 2, columnWidth: 356, RankingItemLayout.ListMargin);
        frame.Box.ScrollTrack("Track", 536, -10, 540, list.List);
        frame.Root.Attach(new FlagChangePopupUI
        {
            List = list,
            Preview = preview.Photo,
            PreviewName = preview.Words,
            Note = preview.Note,
            BtnCharge = preview.Back.PriceButton("Charge", 0, action, width: 220),
            BtnFree = preview.Back.Button("Free", 0, action, ButtonLook.Confirm, SysMessageType.Common_Free, width: 220),
            InUse = preview.InUse(action),
        });
        return frame.Root;
    }

    static SceneObject BuildBar()
    {
        var row = new Widget("FlagBarUI", width: RowWidth, height: 68);
        var bar = row.TileButton("Bar", 0, 0, RowWidth, 68, "c_bar_you");
        row.Attach(new FlagBarUI
        {
            Bar = bar,
            Flag = bar.Content.Sprite("Flag", "", -120, 1, 66, 45),
            Country = bar.Content.Label("Country", -74, 1, 232, Name, "", TextAlign.Left, lines: 2),
        });
        return row;
    }
}
