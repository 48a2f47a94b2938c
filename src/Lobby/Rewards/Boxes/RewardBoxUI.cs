using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>One of the home page's four slots for reward boxes.</summary>
public sealed class RewardBoxUI : Component, IHomePageElement
{
    public const string Path = "UI/Prefabs/LobbyUI/RewardBoxUI";

    const float HopPeriod = 1.6f;

    bool isReady;
    bool canStart;

    public required BoxTile Tile { get; init; }

    public required Image Stadium { get; init; }
    public required Label GemPriceLabel { get; init; }

    /// <summary>The duration of the countdown, shown before the countdown is started.</summary>
    public required Label LockTimeLabel { get; init; }

    public UserRewardBox? Data => User.RewardBoxes.Find(box => box.SlotNum.ToString() == Owner.Name);

    /// <summary>
    /// Whether a new box is falling into the slot. The button is disabled during this time. Otherwise, a click on the falling box
    /// and the next click would count as a double click, and the box wouldn't open.
    /// </summary>
    bool IsDropping
    {
        get => !Tile.Button.IsEnabled;
        set => Tile.Button.IsEnabled = !value;
    }

    bool IsFirstEmpty => Owner.Name == $"{Enumerable.Range(0, UserData.BoxSlotCount).FirstOrDefault(
        static slot => !User.RewardBoxes.Exists(box => box.SlotNum == slot))}";

    /// <summary>Updates the slot. A new box isn't shown before its animation starts.</summary>
    public void Setting()
    {
        if (IsDropping)
            return;
        var box = Data is { GetAni: false } here ? here : null;
        isReady = box is { IsReady: true };
        Stadium.Parent!.SetActive(box is not null);
        canStart = box is { IsLock: true } && !RewardBoxRequests.IsOneOpening;
        GemPriceLabel.Parent!.SetActive(box is { IsLock: false } && !isReady);
        LockTimeLabel.Parent!.SetActive(canStart);
        if (box is null)
        {
            Tile.SetEmpty(hasWords: IsFirstEmpty);
            return;
        }
        var picture = Common.GetItemResource(ItemKind.Box, box.BasicId);
        Stadium.SetPicture(Tables.BaseballStadiumTable.Get(box.StadiumId)?.Picture ?? "");
        if (isReady)
        {
            Tile.Set(picture, "mint");
            Tile.CaptionLabel.Show(SysMessageType.Common_Open);
        }
        else if (!box.IsLock)
        {
            Tile.Set(picture, "night", "sign_clock");
            Tile.CaptionLabel.Write(Common.GetRemindTimeStr(box.RemainTime));
        }
        else if (canStart)
        {
            Tile.Set(picture, "sun");
            Tile.CaptionLabel.Show(SysMessageType.Box_Start);
            LockTimeLabel.Write(Common.GetRemindTimeStr2(box.RemainTime).TrimEnd());
        }
        else
        {
            Tile.Set(picture, "stone", "sign_lock"); // the box stays locked while the countdown of another box is running
            Tile.CaptionLabel.Write(Common.GetRemindTimeStr2(box.RemainTime));
        }
        GemPriceLabel.Show(box.GetOpenCash());
    }

    public void PlayGetAni()
    {
        if (Data is not { GetAni: true } box)
            return;
        box.GetAni = false;
        User.BoxNotice.SaveData();
        Setting();
        IsDropping = true;
        Tile.Drop();
        After(BoxTile.DropTime, () => IsDropping = false);
        AudioManager.Instance.PlaySFX("Sound/FX/Effect_BoxSlot");
    }

    protected override void OnCreated() => Tile.Button.Clicked = OnClickBox;

    protected override void OnShown()
    {
        IsDropping = false;
        StartCoroutine(Process());
        StartCoroutine(Hop());
    }

    void OnClickBox()
    {
        if (Data is not { GetAni: false } box)
            return;
        if (box.IsReady)
            RewardBoxRequests.Open(box);
        else
            RewardBoxInfoPopupUI.Open(box);
    }

    IEnumerator<Wait> Process()
    {
        while (true)
        {
            Setting();
            yield return Wait.RealSeconds(1);
        }
    }

    IEnumerator<Wait> Hop()
    {
        while (true)
        {
            yield return Wait.Seconds(HopPeriod);
            if ((isReady || canStart) && !IsDropping)
                Tile.Art.Hop(BoxTile.ArtY, isReady ? 12 : 6);
        }
    }
}

static class RewardBoxLayout
{
    [Template(RewardBoxUI.Path)]
    static SceneObject Build()
    {
        var root = new Widget("RewardBoxUI");
        var tile = root.BoxTile("Tile", 0, 0);
        tile.Button.Touch.IsCostly = true; // ignores accidental double clicks
        var face = tile.Button.Content;
        var window = face.Group("Window", 0, 12);
        var park = window.AddChild(new Image("Stadium", "", 0, 0, 122, 80) { Corner = 14 });
        window.Sprite("Line", "box_line_white", 0, 0, 130, 88).Color = Palette.Ink;
        foreach (var front in new[] { tile.Art, tile.Strip })
            front.MoveToFront();
        var price = face.Sprite("Price", "tag_mint", 46, 60, 78, 40);
        price.Sprite("Gem", "ico_dia", -18, 1, 34, 34);
        var time = face.Timer("LockTime", 16, 60, maxWidth: 148);
        time.Style = time.Style with { MinScale = 0.6f };
        return root.Attach(new RewardBoxUI
        {
            Tile = tile,
            Stadium = park,
            GemPriceLabel = price.Label("Amount", 17, 0, 36, Style.Outlined(20)),
            LockTimeLabel = time,
        }).Owner;
    }
}
