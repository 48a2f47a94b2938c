using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>
/// The screen for opening boxes and card packs. Each click reveals the next item, or skips the current animation. The items have
/// already been added to the player's account when the screen opens.
/// </summary>
public sealed class BoxOpenEffectUI : Component, IPopupWithOwnMusic
{
    public const string Path = "UI/Prefabs/LobbyUI/BoxOpenEffectUI";

    /// <summary>Y position of the lower edge of the unopened box.</summary>
    public const float BoxY = -222;

    /// <summary>X position of the box while its items are revealed.</summary>
    public const float MovedBoxX = 532;

    const float PackScale = 0.84f;
    const float FadeTime = 1, MoveTime = 0.2f, StripDelay = 1, RareStripDelay = 7;

    /// <summary>Time to wait before showing the summary, in seconds. A click shows it at once.</summary>
    const float SummaryDelay = 2.5f;

    const float TutorialShakeTime = 0.35f, TutorialOpeningTime = 0.8f;

    enum Step { Appearing, Ready, Revealing, Revealed, Asking, Closing }

    Step step;
    List<ItemData> items = [];
    ItemData? currentItem;
    GradeType currentGrade;
    int tabCount;
    bool isInStrip;
    float timeToStrip, timeToSummary;

    string previousMusic = "";

    /// <summary>The amounts from which the displayed gold and gems count up.</summary>
    long currentGold, currentCash;

    public required RewardBackground Background { get; init; }
    public required BoxLandingEffect Stage { get; init; }
    public required RewardBoxModelView Box { get; init; }
    public required Label BoxName { get; init; }
    public required Button TabLabel { get; init; }

    /// <summary>The hint to click, shown if the box contains a single item.</summary>
    public required Label ClickHintLabel { get; init; }
    public required Label CardTotalCount { get; init; }
    public required RevealAnimation Motion { get; init; }
    public required UserCardItemBigUI CardUI { get; init; }
    public required CardBack CardBack { get; init; }
    public required Widget NewItem { get; init; }
    public required RevealedCardPanel CardInfo { get; init; }
    public required RevealedCurrencyPanel GoldInfo { get; init; }
    public required RevealedCurrencyPanel CashInfo { get; init; }
    public required OwnedBallCountAnimation BallInfo { get; init; }
    public required Label BonusNum { get; init; }
    public required RevealedItemStrip GetCards { get; init; }
    public required RevealEffects Effects { get; init; }
    public required RewardSummary RewardSummary { get; init; }

    /// <summary>Called after the screen has closed, unless a scene change has closed it.</summary>
    public Action? Ended { get; set; }

    /// <summary>Whether the box opens without a click and shows all items at once. This shortens the tutorial.</summary>
    bool IsQuick => items.Count > 1
        && TutorialManager.TutorialStepServer is > TutorialStepServer.Start and < TutorialStepServer.AssignRookieEnd;

    Widget CountHolder => (Widget)CardTotalCount.Parent!;

    /// <param name="boxResource">The name of the box's model.</param>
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
        Box.MoveTo(0, BoxY, PackScale); // packs are smaller than boxes, because a large upright pack would cover the title
        CountHolder.LocalPosition = new(168, 96, 0);
        Begin(obj);
    }

    public void OnTabToOpen()
    {
        switch (step)
        {
            case Step.Appearing:
                Box.Land();
                ShowOpenPrompt();
                break;
            case Step.Ready:
                AudioManager.Instance.PlaySFX(MenuSounds.Click);
                ShowNext();
                break;
            case Step.Revealing:
                SkipAnimation();
                break;
            case Step.Revealed when tabCount < items.Count:
                ShowNext();
                break;
            case Step.Revealed when items.Count > 1 && !RewardSummary.Owner.IsActiveSelf:
                AddToStrip();
                ShowSummary();
                break;
            case Step.Revealed when items.Count == 1 || RewardSummary.CanClose:
                UpdateQuestsAndClose();
                break;
            case Step.Closing:
                Owner.Destroy();
                break;
        }
    }

    protected override void OnCreated()
    {
        Box.Landed = ShowOpenPrompt;
        Box.MoveTo(0, BoxY, 1);
        Motion.Ended = () => step = step == Step.Revealing ? Step.Revealed : step;
        Motion.Turned = Celebrate;
        TabLabel.Clicked = RewardSummary.CollectButton.Clicked = OnTabToOpen;
        foreach (var part in new SceneObject[]
        {
            TabLabel, ClickHintLabel, CountHolder, Motion.CardHolder, NewItem, GetCards.Owner, BonusNum.Parent!,
        })
        {
            part.Hide();
        }

        HidePlates();
        previousMusic = AudioManager.Instance.Track;
        AudioManager.Instance.PlayBGM("Sound/BGM/BGM_RewardOpen");
        AudioManager.Instance.PlaySFX("Sound/FX/Effect_BoxRotationCard");
    }

    /// <summary>Makes the back key work like a click, because the screen must stay open until the last item.</summary>
    protected override void OnStarted() =>
        Owner.Get<PopupBase>()?.SetBackKeyAction(PopupBase.BackKeyAction.Callback, OnTabToOpen);

    protected override void OnFrame()
    {
        if (timeToStrip > 0 && (timeToStrip -= App.Time.Delta) <= 0)
            AddToStrip();
        if (timeToSummary > 0 && (timeToSummary -= App.Time.Delta) <= 0)
            ShowSummary();
    }

    protected override void OnDestroyed()
    {
        User.TrimSurplus();
        LobbyController.Current?.CheckShopItem();
        if (LobbyController.Current is not null && !LobbyController.HasPopupWithMusic)
            LobbyController.PlayLobbyBGM();
        else if (previousMusic.Length > 0)
            AudioManager.Instance.PlayBGM(previousMusic);
        if (step == Step.Closing)
            Ended?.Invoke();
    }

    void Begin(List<ItemData> obj)
    {
        items = obj;
        GetCards.Prepare(items.Count);
        currentGold = Math.Max(0, User.Gold - items.Sum(GoldFrom));
        CashInfo.BalanceLabel?.Show(User.Jewel - items.Where(item => item.ItemType == ItemKind.Cash).Sum(item => item.Count));
        Widget.Alpha = 0;
        Widget.FadeTo(1, FadeTime);
    }

    /// <summary>Returns the amount of a gold item, or the gold that the player gets for card copies that aren't needed.</summary>
    static long GoldFrom(ItemData item) =>
        item.ItemType == ItemKind.Gold ? item.Count : FindCard(item)?.SurplusGold ?? 0;

    void ShowOpenPrompt()
    {
        if (step != Step.Appearing)
            return;
        step = Step.Ready;
        Stage.Land();
        if (IsQuick)
        {
            OpenWithoutPrompt();
            return;
        }
        TabLabel.Appear();
        CardTotalCount.Show(items.Count);
        CountHolder.Appear();
        Box.StartHopping();
    }

    void OpenWithoutPrompt()
    {
        (step, tabCount, timeToSummary) = (Step.Revealed, items.Count, TutorialOpeningTime);
        Box.Open(isFirst: true, isLast: false, TutorialShakeTime);
        Background.ChangeColors(CardGlowColors.Of(items.Max(static item => RewardDisplayData.Of(item).Grade)));
    }

    void ShowNext()
    {
        StopAllCoroutines();
        AddToStrip();
        App.Tweens.StopAllOf(Widget);
        Widget.Alpha = 1;
        if (tabCount == 0)
            MoveBoxAside();
        step = Step.Revealing;
        var item = items[tabCount];
        var appearance = RewardDisplayData.Of(item);
        (currentItem, currentGrade, isInStrip) = (item, appearance.Grade, false);
        var isRare = CardGlowColors.IsRare(appearance.Grade);
        Box.Open(
            isFirst: tabCount == 0, isLast: tabCount == items.Count - 1, shakeTime: isRare ? RevealAnimation.RareDarkness : 0);
        HidePlates();
        NewItem.Hide();
        Effects.Prepare(IsNew(item) ? FindCard(item) as UserBatterCard : null);
        CardBack.Set(appearance.ColorGrade);
        CardUI.Setting(item);
        var state = RevealAnimation.GetStateName(item.ItemType, appearance);
        var light = CardGlowColors.Of(appearance.Grade);
        Motion.Begin(state, SetPlate(item), new(MovedBoxX, -110), light.Inner);
        Background.ChangeColors(light);
        PlaySounds(item, isRare);
        ShowLeagueBonus(item);
        tabCount++;
        CardTotalCount.Show(items.Count - tabCount);
        CountHolder.SetActive(tabCount < items.Count);
        timeToStrip = isRare ? RareStripDelay : StripDelay;
    }

    void MoveBoxAside()
    {
        TabLabel.Hide();
        BoxName.Hide();
        Stage.Leave();
        Box.MoveTo(MovedBoxX, -264, 0.5f, MoveTime);
        CountHolder.MoveTo(MovedBoxX + 158, 62, MoveTime);
        Background.MoveTo(Motion.CardPosition.X, Motion.CardPosition.Y, MoveTime);
        GetCards.Owner.SetActive(items.Count > 1);
        ClickHintLabel.SetActive(items.Count == 1);
    }

    void SkipAnimation()
    {
        StopAllCoroutines();
        step = Step.Revealed;
        Box.FinishOpening();
        Motion.Finish();
        AddToStrip();
    }

    /// <summary>Plays the effects for an item that has just become visible.</summary>
    void Celebrate()
    {
        if (currentItem is not { } item)
            return;
        if (currentGrade is >= GradeType.Normal and <= GradeType.Legend)
            AudioManager.Instance.PlaySFX($"Sound/FX/Effect_RewardCard{currentGrade}");
        NewItem.SetActive(IsNew(item));
        if (NewItem.IsActiveSelf)
            NewItem.Pop(2, 0.2f);
        Effects.Play(currentGrade, isAlone: items.Count == 1);
    }

    /// <summary>Fills the panel with details about an item, and returns the panel.</summary>
    Widget SetPlate(ItemData item)
    {
        switch (item.ItemType)
        {
            case ItemKind.Gold:
                GoldInfo.Setting(currentGold, currentGold += item.Count);
                return GoldInfo.Widget;
            case ItemKind.Cash:
                CashInfo.Setting(currentCash, currentCash += item.Count);
                return CashInfo.Widget;
            case ItemKind.Ball:
                BallInfo.Setting(item, User.BallItems.Find(item.BesBasicId)?.TotalCount ?? item.Count);
                return BallInfo.Widget;
            default:
                currentGold += CardInfo.Setting(item, FindCard(item), currentGold);
                return CardInfo.Widget;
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
            StartCoroutine(sound.PlaySFXCoroutine("Sound/FX/Effect_TopCardRotation", RevealAnimation.RareDarkness));
        else
            StartCoroutine(sound.PlaySFXCoroutine("Sound/FX/Effect_RotationCard", 0.35f));
    }

    void ShowLeagueBonus(ItemData item)
    {
        var row = item.IsBonus ? Tables.LeagueGradeTable.Get(User.ProfileData.LeagueGrade) : null;
        BonusNum.Parent!.SetActive(row is { BonusCard: > 0 });
        if (BonusNum.Parent!.IsActiveSelf)
            BonusNum.Show(SysMessageType.Box_LeagueAddCard, $"{row!.CardBonusPercent}%");
    }

    void AddToStrip()
    {
        timeToStrip = 0;
        if (currentItem is not { } item || isInStrip)
            return;
        GetCards.Add(item);
        isInStrip = true;
        if (tabCount == items.Count && items.Count > 1)
            timeToSummary = SummaryDelay;
    }

    void ShowSummary()
    {
        timeToSummary = 0;
        RewardSummary.Show(items, isFirstLook: currentItem is null);
    }

    /// <summary>Updates the quests, because rewards can complete them, and closes the screen.</summary>
    void UpdateQuestsAndClose()
    {
        step = Step.Asking;
        this.Ask(new QuestUpdateInfoReq(), _ => Close(), failed: () =>
        {
            Web.MarkDataOutdated(); // the quests are loaded again later, together with the player's other data
            Close();
        });
    }

    void Close()
    {
        if (step == Step.Closing)
            return;
        step = Step.Closing;
        Box.Close();
        if (RewardSummary.Owner.IsActiveSelf)
            HideCovered();
        Widget.FadeTo(0, FadeTime).OnDone(Owner.Destroy);
    }

    /// <summary>Hides everything behind the summary, so that nothing reappears when the summary fades out.</summary>
    void HideCovered()
    {
        foreach (var part in Owner.Children)
        {
            if (part != RewardSummary.Owner && part.Get<Touchable>() is null)
                part.Hide();
        }
    }

    internal static bool IsNew(ItemData item) => item.ItemType == ItemKind.Ball
        ? item.Count >= User.BallItems.Find(item.BesBasicId)?.TotalCount
        : FindCard(item) is { Level: <= 1 } card && card.Count == item.Count;

    internal static UserCardData? FindCard(ItemData item) => User.FindCard((CardType)item.ItemType, item.BesBasicId);
}
