using Engine;
using SwingvaleGame;
using SwingvaleTable;

/// <summary>Chooses the player's picture: the plain face or one of those that came with a batter.</summary>
public sealed class PhotoChangePopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/PhotoChangePopupUI";

    ProfilePopupUI? pop;
    PhotoChangeItemUI chosen = null!;

    public required PhotoUI Preview { get; init; }
    public required Label PreviewName { get; init; }
    public required Button BtnConfirm { get; init; }

    /// <summary>In place of the button under the player's own picture.</summary>
    public required Label InUse { get; init; }

    /// <summary>The account's photo comes first, then a choice for each picture, in the table's order.</summary>
    public required IReadOnlyList<PhotoChangeItemUI> Items { get; init; }

    public static void Open(ProfilePopupUI? profile) =>
        UIManager.Instance.Create<PhotoChangePopupUI>(UIPanelName.Popup, Path)!.Setting(profile);

    /// <param name="profile">The popup that this one was opened from: it shows the new picture.</param>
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
        PreviewName.Text = item.PictureName;
        BtnConfirm.SetActive(item.Id != User.PicId);
        InUse.SetActive(item.Id == User.PicId);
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

/// <summary>One picture to choose. Those of batters whom the player doesn't have carry a lock.</summary>
public sealed class PhotoChangeItemUI : Component
{
    /// <summary>0 is the account's photo.</summary>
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
        Button.IsOff = isLocked;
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

    /// <summary>Who is on the picture, which park it is the sign of, or that it is gold.</summary>
    static string NameOf(ProfilePic picture)
    {
        var who = picture.PicResourceId.Replace("Face_", "");
        var name = Tables.BatterBasicTable.Called(who)?.BatterNameId
            ?? Tables.PitcherBasicTable.Container.Values.FirstOrDefault(row => row?.PitcherResource == "P_" + who)?.PitcherNameId
            ?? Tables.BaseballStadiumTable.Container.Find(row => row.StadiumResource == who)?.StadiumNameId
            ?? (int)SysMessageType.Common_Gold;
        return TextOf(name);
    }
}
