using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>
/// The screen on which every reward of several things is opened. A box or a card pack comes in, and each click brings out
/// one thing. A click is always answered: it ends what moves, or brings what is next. The screen only shows: whoever opens
/// it has taken the grant over before.
/// </summary>
public sealed class BoxOpenEffectUI : Component, IOwnMusic
{
    public const string Path = "UI/Prefabs/LobbyUI/BoxOpenEffectUI";

    /// <summary>The lower edge of a box that waits.</summary>
    public const float BoxY = -222;

    /// <summary>Where it stands while things come out of it.</summary>
    public const float BoxAside = 532;

    const float PackSize = 0.84f;
    const float FadeTime = 1, MoveTime = 0.2f, JoinTime = 1, RareJoinTime = 7;

    /// <summary>How long after the last find the closing picture comes, unless a click brings it sooner.</summary>
    const float AllFindsAfter = 2.5f;

    enum Step { Appearing, Ready, Revealing, Revealed, Asking, Closing }

    Step step;
    List<ItemData> items = [];
    ItemData? currentItem;
    GradeType currentGrade;
    int tabCount;
    bool isInStrip;
    float joinsIn, allFindsIn;

    /// <summary>The music of the screen below.</summary>
    string tuneBelow = "";

    /// <summary>What the plates count from: gold from the purse; gems from none, as they add up in this opening.</summary>
    long currentGold, currentCash;

    public required RewardGround Ground { get; init; }
    public required BoxStage Stage { get; init; }
    public required BoxView Box { get; init; }
    public required Label BoxName { get; init; }
    public required Button TabLabel { get; init; }

    /// <summary>Below a thing that came alone, where several would gather.</summary>
    public required Label GoOn { get; init; }
    public required Label CardTotalCount { get; init; }
    public required RevealMotion Motion { get; init; }
    public required UserCardItemBigUI CardUI { get; init; }
    public required CardBack CardBack { get; init; }
    public required Widget NewItem { get; init; }
    public required CardFind CardInfo { get; init; }
    public required MoneyFind GoldInfo { get; init; }
    public required MoneyFind CashInfo { get; init; }
    public required BallFind BallInfo { get; init; }
    public required Label BonusNum { get; init; }
    public required FoundStrip GetCards { get; init; }
    public required RevealCheer Cheer { get; init; }
    public required AllFinds AllFinds { get; init; }

    /// <summary>Runs when the player has seen everything and the screen has gone; not when a change of scene ends it.</summary>
    public Action? Ended { get; set; }

    Widget CountHolder => (Widget)CardTotalCount.Parent!;

    /// <param name="boxResource">Names the box's model.</param>
    /// <param name="name">Stands over it.</param>
    public void Setting(List<ItemData> obj, string boxResource, string name)
    {
        BoxName.Text = name;
        Box.ShowBox(boxResource);
        Begin(obj);
    }

    public void SettingCardPack(List<ItemData> obj)
    {
        BoxName.Show(SysMessageType.Box_CardPack);
        Box.ShowCardPack();
        Box.MoveTo(0, BoxY, PackSize); // it stands upright, below its name
        CountHolder.LocalPosition = new(168, 96, 0);
        Begin(obj);
    }

    /// <summary>A click anywhere.</summary>
    public void OnTabToOpen()
    {
        switch (step)
        {
            case Step.Appearing:
                Box.Land();
                GetReady();
                break;
            case Step.Ready:
                AudioManager.Instance.PlaySFX(MenuSounds.Click);
                ShowNext();
                break;
            case Step.Revealing:
                Hurry();
                break;
            case Step.Revealed when tabCount < items.Count:
                ShowNext();
                break;
            case Step.Revealed when items.Count > 1 && !AllFinds.Owner.ActiveSelf:
                JoinStrip();
                ShowAllFinds();
                break;
            case Step.Revealed when items.Count == 1 || AllFinds.WasNoticed:
                AskAndClose();
                break;
            case Step.Closing:
                Owner.Destroy();
                break;
        }
    }

    protected override void OnCreated()
    {
        Box.Landed = GetReady;
        Box.MoveTo(0, BoxY, 1);
        Motion.Ended = () => step = step == Step.Revealing ? Step.Revealed : step;
        Motion.Turned = Celebrate;
        TabLabel.Clicked = AllFinds.BtnCollect.Clicked = OnTabToOpen;
        foreach (var later in new SceneObject[]
        {
            TabLabel, GoOn, CountHolder, Motion.CardHolder, NewItem, GetCards.Owner, BonusNum.Parent!,
        })
        {
            later.Hide();
        }

        HidePlates();
        tuneBelow = AudioManager.Instance.Track;
        AudioManager.Instance.PlayBGM("Sound/BGM/BGM_RewardOpen");
        AudioManager.Instance.PlaySFX("Sound/FX/Effect_BoxRotationCard");
    }

    /// <summary>The back key goes on like a click: nothing ends before everything was seen.</summary>
    protected override void OnStarted() =>
        Owner.Get<PopupBase>()?.SetBackKeyAction(PopupBase.BackKeyAction.Callback, OnTabToOpen);

    protected override void OnFrame()
    {
        if (joinsIn > 0 && (joinsIn -= App.Time.Delta) <= 0)
            JoinStrip();
        if (allFindsIn > 0 && (allFindsIn -= App.Time.Delta) <= 0)
            ShowAllFinds();
    }

    protected override void OnDestroyed()
    {
        User.TrimSurplus();
        LobbyController.Current?.CheckShopItem();
        if (LobbyController.Current is not null && !LobbyController.IsMusicElsewhere)
            LobbyController.PlayLobbyBGM();
        else if (tuneBelow.Length > 0)
            AudioManager.Instance.PlayBGM(tuneBelow);
        if (step == Step.Closing)
            Ended?.Invoke();
    }

    void Begin(List<ItemData> obj)
    {
        items = obj;
        GetCards.Prepare(items.Count);
        currentGold = Math.Max(0, User.Gold - items.Sum(GoldFrom));
        CashInfo.Purse?.Show(User.Jewel - items.Where(item => item.ItemType == ItemKind.Cash).Sum(item => item.Count));
        Widget.Alpha = 0;
        Widget.FadeTo(1, FadeTime);
    }

    /// <summary>The purse has it already, with whatever else has come since the lobby was seen.</summary>
    static long GoldFrom(ItemData item) =>
        item.ItemType == ItemKind.Gold ? item.Count : CardFind.SurplusGold(CardOf(item), RewardFace.Of(item).Grade);

    /// <summary>The box stands, and waits to be opened.</summary>
    void GetReady()
    {
        if (step != Step.Appearing)
            return;
        step = Step.Ready;
        Stage.Land();
        TabLabel.Appear();
        CardTotalCount.Show(items.Count);
        CountHolder.Appear();
        Box.Breathe();
    }

    void ShowNext()
    {
        StopAllRoutines();
        JoinStrip();
        App.Tweens.StopAllOf(Widget);
        Widget.Alpha = 1;
        if (tabCount == 0)
            MakeRoom();
        step = Step.Revealing;
        var item = items[tabCount];
        var face = RewardFace.Of(item);
        (currentItem, currentGrade, isInStrip) = (item, face.Grade, false);
        var isRare = GradeLight.IsRare(face.Grade);
        Box.Open(isFirst: tabCount == 0, isLast: tabCount == items.Count - 1, trembles: isRare ? RevealMotion.RareDarkness : 0);
        HidePlates();
        NewItem.Hide();
        Cheer.Prepare(IsNew(item) ? CardOf(item) as UserBatterCard : null);
        CardBack.Set(face.Dress);
        CardUI.Setting(item);
        var state = RevealMotion.StateOf(item.ItemType, face);
        var light = GradeLight.Of(face.Grade);
        Motion.Begin(state, SetPlate(item), new(BoxAside, -110), light.Inner);
        Ground.Shine(light);
        PlaySounds(item, isRare);
        ShowBonus(item);
        tabCount++;
        CardTotalCount.Show(items.Count - tabCount);
        CountHolder.SetActive(tabCount < items.Count);
        joinsIn = isRare ? RareJoinTime : JoinTime;
    }

    /// <summary>The box steps aside for what comes out of it.</summary>
    void MakeRoom()
    {
        TabLabel.Hide();
        BoxName.Hide();
        Stage.Leave();
        Box.MoveTo(BoxAside, -264, 0.5f, MoveTime);
        CountHolder.MoveTo(BoxAside + 158, 62, MoveTime);
        Ground.MoveTo(Motion.Place.X, Motion.Place.Y, MoveTime);
        GetCards.Owner.SetActive(items.Count > 1);
        GoOn.SetActive(items.Count == 1);
    }

    void Hurry()
    {
        StopAllRoutines();
        step = Step.Revealed;
        Box.FinishOpening();
        Motion.Finish();
        JoinStrip();
    }

    /// <summary>The card shows its face.</summary>
    void Celebrate()
    {
        if (currentItem is not { } item)
            return;
        if (currentGrade is >= GradeType.Normal and <= GradeType.Legend)
            AudioManager.Instance.PlaySFX($"Sound/FX/Effect_RewardCard{currentGrade}");
        NewItem.SetActive(IsNew(item));
        if (NewItem.ActiveSelf)
            NewItem.Pop(2, 0.2f);
        Cheer.Play(currentGrade, isAlone: items.Count == 1);
    }

    /// <summary>Fills the plate that belongs to the thing; it counts up once the reveal shows it.</summary>
    Widget SetPlate(ItemData item)
    {
        switch (item.ItemType)
        {
            case ItemKind.Gold:
                GoldInfo.Setting(currentGold, currentGold += item.Count);
                return (Widget)GoldInfo.Owner;
            case ItemKind.Cash:
                CashInfo.Setting(currentCash, currentCash += item.Count);
                return (Widget)CashInfo.Owner;
            case ItemKind.Ball:
                BallInfo.Setting(item, User.BallItems.Find(item.BesBasicId)?.TotalCount ?? item.Count);
                return (Widget)BallInfo.Owner;
            default:
                currentGold += CardInfo.Setting(item, CardOf(item), currentGold);
                return (Widget)CardInfo.Owner;
        }
    }

    void HidePlates()
    {
        foreach (var plate in new Component[] { CardInfo, GoldInfo, CashInfo, BallInfo })
            plate.Owner.Hide();
    }

    void PlaySounds(ItemData item, bool isRare)
    {
        var sound = AudioManager.Instance;
        if (Currency.Of(item.ItemType) is { } money)
            sound.PlaySFX(money.ArrivalSound);
        if (isRare)
            StartRoutine(sound.PlaySFXCoroutine("Sound/FX/Effect_TopCardRotation", RevealMotion.RareDarkness));
        else
            StartRoutine(sound.PlaySFXCoroutine("Sound/FX/Effect_RotationCard", 0.35f));
    }

    /// <summary>The player's league has added to it.</summary>
    void ShowBonus(ItemData item)
    {
        var row = item.IsBonus ? Tables.LeagueGradeTable.Get(User.ProfileData.LeagueGrade) : null;
        BonusNum.Parent!.SetActive(row is { BonusCard: > 0 });
        if (BonusNum.Parent!.ActiveSelf)
            BonusNum.Show(SysMessageType.Box_LeagueAddCard, $"{row!.CardPercent}%");
    }

    void JoinStrip()
    {
        joinsIn = 0;
        if (currentItem is not { } item || isInStrip)
            return;
        GetCards.Add(item);
        isInStrip = true;
        if (tabCount == items.Count && items.Count > 1)
            allFindsIn = AllFindsAfter;
    }

    /// <summary>It stays until the player has read it.</summary>
    void ShowAllFinds()
    {
        allFindsIn = 0;
        AllFinds.Show(items);
    }

    /// <summary>Rewards can finish quests. Whatever the answer is, the screen goes.</summary>
    void AskAndClose()
    {
        step = Step.Asking;
        this.Ask(new QuestUpdateInfoReq(), _ => Close(), failed: () =>
        {
            Web.LookSoon(); // nobody can press again
            Close();
        });
    }

    void Close()
    {
        if (step == Step.Closing)
            return;
        step = Step.Closing;
        Box.Close();
        if (AllFinds.Owner.ActiveSelf)
            HideCovered();
        Widget.FadeTo(0, FadeTime).OnDone(Owner.Destroy);
    }

    /// <summary>It would show through the closing picture as that fades. Clicks are still taken.</summary>
    void HideCovered()
    {
        foreach (var part in Owner.Children)
        {
            if (part != AllFinds.Owner && part.Get<Touchable>() is null)
                part.Hide();
        }
    }

    internal static bool IsNew(ItemData item) => item.ItemType == ItemKind.Ball
        ? item.Count >= User.BallItems.Find(item.BesBasicId)?.TotalCount
        : CardOf(item) is { Level: <= 1 } card && card.Count == item.Count;

    internal static UserCardData? CardOf(ItemData item) => User.FindCard((CardType)item.ItemType, item.BesBasicId);
}
