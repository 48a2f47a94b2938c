using Engine;
using SwingvaleGame;
using SwingvaleTable;

/// <summary>The popup in which the player chooses a profile picture. Each new batter unlocks at least one picture.</summary>
public sealed class PhotoChangePopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/PhotoChangePopupUI";

    ProfilePopupUI? pop;
    PhotoChangeItemUI chosen = null!;

    public required PhotoUI Preview { get; init; }
    public required Label PreviewNameLabel { get; init; }
    public required Button BtnConfirm { get; init; }

    /// <summary>The note that the selected picture is already in use, shown instead of the button.</summary>
    public required Label InUseLabel { get; init; }

    /// <summary>All pictures, beginning with the default picture.</summary>
    public required IReadOnlyList<PhotoChangeItemUI> Items { get; init; }

    public static void Open(ProfilePopupUI? profile) =>
        UIManager.Instance.Create<PhotoChangePopupUI>(UIPanelName.Popup, Path)!.Setting(profile);

    /// <param name="profile">The profile popup to update after a change, or <c>null</c> if there is none.</param>
    public void Setting(ProfilePopupUI? profile)
    {
        pop = profile;
        foreach (var item in Items)
        {
            item.Setting();
            item.Button.Clicked = () => Choose(item);
        }
        Choose(Items.FirstOrDefault(item => item.Id == User.PicId) ?? Items[0]);
    }

    protected override void OnCreated() => BtnConfirm.Clicked = OnClickConfirm;

    void Choose(PhotoChangeItemUI item)
    {
        chosen = item;
        foreach (var other in Items)
            other.Mark(other == item);
        Preview.Setting(User.Country, User.ProfileData.IsNationalTeam, photo: null, User.DefaultPhotoUrl);
        Preview.SetPhoto(item.Id);
        PreviewNameLabel.Text = item.PictureName;
        BtnConfirm.SetActive(item.Id != User.PicId);
        InUseLabel.SetActive(item.Id == User.PicId);
    }

    void OnClickConfirm()
    {
        this.Ask(new PhotoChangeReq { PicId = chosen.Id }, _ => PhotoChange(), failed: PhotoChange);
    }

    void PhotoChange()
    {
        LobbyController.Current?.TopUI.SetPhoto();
        if (pop.Alive())
            pop.PhotoSetting();
        Owner.Destroy();
    }
}

/// <summary>A profile picture in the list. All except the default one must be unlocked by owning a certain batter.</summary>
public sealed class PhotoChangeItemUI : Component
{
    /// <summary>The picture's ID, or 0 for the default picture.</summary>
    public required int Id { get; init; }

    public required Button Button { get; init; }
    public required PhotoUI Photo { get; init; }
    public required Label Name { get; init; }
    public required Widget LockObject { get; init; }
    public required Image SelectedObject { get; init; }
    public required TooltipButtonUI Tooltip { get; init; }

    public string PictureName { get; private set; } = "";

    public void Setting()
    {
        Photo.SetPhoto(photo: null, User.DefaultPhotoUrl);
        Photo.SetPhoto(Id);
        var picture = Tables.ProfilePicTable.Get(Id);
        PictureName = Name.Text = picture is null
            ? TextOf(SysMessageType.Userprofile_Plain)
            : NameOf(picture);
        var isLocked = picture is not null && User.BatterCards.Find(picture.BatterBasicId) is null or { Lock: true };
        Button.IsUnavailable = isLocked;
        LockObject.SetActive(isLocked);
        Name.Style = Name.Style with { Color = isLocked ? Palette.StoneShade : Palette.Ink };
        if (isLocked && Tables.BatterBasicTable.Item(picture!.BatterBasicId) is { } batter)
            Tooltip.Label.Show(SysMessageType.Userprofile_PictureLocked, TextOf(batter.BatterNameId));
    }

    public void Mark(bool isChosen)
    {
        SelectedObject.SetActive(isChosen);
        Photo.Ring.SpriteName = isChosen ? "photo_ring_tangerine" : "photo_ring_stone";
    }

    protected override void OnCreated() => Button.Refused += Tooltip.OnClickTooltip;

    /// <summary>Returns the name of the batter, pitcher or park on the picture, or "gold" for the picture of a coin.</summary>
    static string NameOf(ProfilePic picture)
    {
        var key = picture.PicResourceId.Replace("Face_", "");
        var name = Tables.BatterBasicTable.FindByName(key)?.BatterNameId
            ?? Tables.PitcherBasicTable.Container.Values.FirstOrDefault(row => row?.PitcherResource == "P_" + key)?.PitcherNameId
            ?? Tables.BaseballStadiumTable.Container.Find(row => row.StadiumResource == key)?.StadiumNameId
            ?? (int)SysMessageType.Common_Gold;
        return TextOf(name);
    }
}
