using Engine;

/// <summary>The card of a way to play: what it is, what belongs to it, and whether it is open now.</summary>
public sealed class GameModeItemUI : Component
{
    /// <summary>What is open for longer needs no clock.</summary>
    static readonly TimeSpan longest = TimeSpan.FromDays(3);

    /// <summary>How much larger than other notes it is said that a reward waits.</summary>
    const float RewardSize = 1.3f;

    const string RewardSign = "sign_gift";

    bool isCentred;

    public required ParkWindow Window { get; init; }
    public required Label ModeName { get; init; }
    public required Label Info { get; init; }
    public required Button BtnPlay { get; init; }

    /// <summary>Stands in the button's place while the mode is closed.</summary>
    public required Widget LockObject { get; init; }

    public required Padlock LockIcon { get; init; }
    public required Label LockInfo { get; init; }

    /// <summary>Small round pictures of what belongs to the mode.</summary>
    public required ModeThing[] Things { get; init; }

    /// <summary>A reward that waits, how long the mode is still open, or a note about it.</summary>
    public required Label Remaintime { get; init; }

    /// <summary>Before it.</summary>
    public required Image Sign { get; init; }

    /// <summary>Flashes while the card stands in the middle.</summary>
    public required Twinkle Shine { get; init; }

    public ModeKind Kind { get; private set; } = null!;

    public bool IsLock { get; private set; }

    public bool TellsOfReward => Remaintime.Parent!.ActiveSelf && Sign.SpriteName == RewardSign;

    public void Setting(ModeKind kind)
    {
        Kind = kind;
        Window.Show(kind.Picture);
        ModeName.Show(kind.Name);
        Info.Show(kind.Info);
        var things = kind.Things();
        for (var i = 0; i < Things.Length; i++)
            Things[i].Setting(i < things.Count ? things[i] : null);
        SetLock(kind.IsLock());
        StopAllRoutines();
        ShowTime(TimeSpan.Zero);
        if (kind.Time is not null)
            this.CountDown(kind.Time(), ShowTime);
    }

    /// <summary>A press anywhere on the card counts for its button, or for its lock.</summary>
    public void Press() => (IsLock ? LockObject.Get<Touchable>()! : BtnPlay.Touch).Clicked!();

    public void SetCentred(bool isCentred)
    {
        this.isCentred = isCentred;
        ShowShine();
    }

    /// <summary>The clock itself closes the card, and a new beginning that the servers tell opens it again.</summary>
    void ShowTime(TimeSpan left)
    {
        if (IsLock != Kind.IsLock())
            SetLock(!IsLock);
        var isClosing = left > TimeSpan.Zero && left < longest;
        var (words, sign, color, size) =
            Kind.HasReward() ? (TextOf(SysMessageType.Mode_RewardWaits), RewardSign, "coral", RewardSize)
            : isClosing ? (Common.GetRemindTimeStr(left), "sign_clock", "tangerine", 1)
            : (Kind.Note(), Kind.NoteSign, "night", 1); // no reason to hurry
        var plate = (Image)Remaintime.Parent!;
        (Remaintime.Text, Sign.SpriteName, plate.SpriteName) = (words, sign, "timer_" + color);
        plate.LocalScale = new(size);
        plate.SetActive(words.Length > 0 && !IsLock);
        BtnPlay.Caption.Show(TellsOfReward ? SysMessageType.Common_Collect : SysMessageType.Common_Play); // there it waits
    }

    void SetLock(bool isLock)
    {
        IsLock = isLock;
        LockObject.SetActive(isLock);
        LockIcon.Owner.SetActive(isLock);
        BtnPlay.SetActive(!isLock);
        LockInfo.Text = Kind.LockText();
        ShowShine();
    }

    void ShowShine() => Shine.Set(isCentred && !IsLock ? (int)GradeType.Legend : 0);
}

/// <summary>One of the things that belong to a mode: a park or a batter.</summary>
public sealed class ModeThing : Component
{
    public required Image Ring { get; init; }
    public required Image Picture { get; init; }
    public required Widget Lock { get; init; }

    public void Setting(Look? look)
    {
        Owner.SetActive(look is not null);
        if (look is null)
            return;
        Picture.SetPicture(look.Picture);
        Ring.SpriteName = look.IsLocked ? "photo_ring_stone" : "photo_ring_sun";
        Lock.SetActive(look.IsLocked);
    }

    public sealed record Look(string Picture, bool IsLocked);
}
