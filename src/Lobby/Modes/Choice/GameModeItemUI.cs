using Engine;

/// <summary>A card that presents a game mode.</summary>
public sealed class GameModeItemUI : Component
{
    /// <summary>Maximum remaining time for which the card shows a countdown.</summary>
    static readonly TimeSpan maxCountdown = TimeSpan.FromDays(3);

    const float RewardNoteScale = 1.3f;

    const string RewardSign = "sign_gift";

    bool isCentred;

    public required CroppedPicture ParkPicture { get; init; }
    public required Label ModeNameLabel { get; init; }
    public required Label Info { get; init; }
    public required Button PlayButton { get; init; }

    public required Widget LockObject { get; init; }

    public required Padlock LockIcon { get; init; }
    public required Label LockInfo { get; init; }

    /// <summary>Small round pictures of the mode's ballparks, batters or pitchers.</summary>
    public required GameModeIcon[] Icons { get; init; }

    /// <summary>A note on the card, such as the time until the mode closes.</summary>
    public required Label Remaintime { get; init; }

    public required Image NoteIcon { get; init; }

    public required SparkleEffect Shine { get; init; }

    public GameModeOption Kind { get; private set; } = null!;

    public bool IsLock { get; private set; }

    public bool HasRewardNote => Remaintime.Parent!.IsActiveSelf && NoteIcon.SpriteName == RewardSign;

    public void Setting(GameModeOption kind)
    {
        Kind = kind;
        ParkPicture.Show(kind.Picture);
        ModeNameLabel.Show(kind.Name);
        Info.Show(kind.Info);
        var icons = kind.Icons();
        for (var i = 0; i < Icons.Length; i++)
            Icons[i].Setting(i < icons.Count ? icons[i] : null);
        SetLock(kind.IsLock());
        StopAllCoroutines();
        ShowTime(TimeSpan.Zero);
        if (kind.Time is not null)
            this.CountDown(kind.Time(), ShowTime);
    }

    /// <summary>Clicks the play button, or the lock if the card is locked.</summary>
    public void Press() => (IsLock ? LockObject.Get<Touchable>()! : PlayButton.Touch).Clicked!();

    public void SetCentred(bool isCentred)
    {
        this.isCentred = isCentred;
        ShowShine();
    }

    /// <summary>Updates the note on the card, and locks or unlocks the card if the mode has closed or opened.</summary>
    void ShowTime(TimeSpan left)
    {
        if (IsLock != Kind.IsLock())
            SetLock(!IsLock);
        var isClosing = left > TimeSpan.Zero && left < maxCountdown;
        var (text, sign, color, size) =
            Kind.HasReward() ? (TextOf(SysMessageType.Mode_RewardWaits), RewardSign, "coral", RewardNoteScale)
            : isClosing ? (Common.GetRemindTimeStr(left), "sign_clock", "tangerine", 1)
            : (Kind.Note(), Kind.NoteIcon, "night", 1);
        var plate = (Image)Remaintime.Parent!;
        (Remaintime.Text, NoteIcon.SpriteName, plate.SpriteName) = (text, sign, "timer_" + color);
        plate.LocalScale = new(size);
        plate.SetActive(text.Length > 0 && !IsLock);
        // If a reward is waiting, only the caption of the button changes. The button still opens the same page.
        PlayButton.Caption.Show(HasRewardNote ? SysMessageType.Common_Collect : SysMessageType.Common_Play);
    }

    void SetLock(bool isLock)
    {
        IsLock = isLock;
        LockObject.SetActive(isLock);
        LockIcon.Owner.SetActive(isLock);
        PlayButton.SetActive(!isLock);
        LockInfo.Text = Kind.LockText();
        ShowShine();
    }

    void ShowShine() => Shine.Set(isCentred && !IsLock ? (int)GradeType.Legend : 0);
}

/// <summary>A small picture of a ballpark, batter or pitcher on a game mode's card.</summary>
public sealed class GameModeIcon : Component
{
    public required Image Ring { get; init; }
    public required Image Picture { get; init; }
    public required Widget Lock { get; init; }

    public void Setting(ModeIconData? look)
    {
        Owner.SetActive(look is not null);
        if (look is null)
            return;
        Picture.SetPicture(look.Picture);
        Ring.SpriteName = look.IsLocked ? "photo_ring_stone" : "photo_ring_sun";
        Lock.SetActive(look.IsLocked);
    }

    public sealed record ModeIconData(string Picture, bool IsLocked);
}
