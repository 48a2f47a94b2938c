using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>The lobby page with the current batter's equipment and skills, and all cards and balls of the player.</summary>
public sealed partial class LobbyCardUI : LobbyBaseUI
{
    public const string Path = "UI/Prefabs/LobbyUI/LobbyCardUI";
    const string EquipClip = "Lobby_Equip";

    public enum Tab { Batter, Equipment, Skill, BallItem }

    public required BatterModelView Batter { get; init; }

    public required BatterDragRotator Turn { get; init; }

    public required EquippedCardsUI EquippedCards { get; init; }
    public required LobbyCardStatusUI StatusInfo { get; init; }
    public required Button EquipBestButton { get; init; }

    /// <summary>The note that the best equipment is already in use, shown instead of <see cref="EquipBestButton"/>.</summary>
    public required Widget BestEquippedNote { get; init; }
    public required RadioButtonGroup Tabs { get; init; }
    public required CardPageTab[] Contents { get; init; }

    public required Label[] BadgeLabels { get; init; }

    /// <summary>Whether all tiles exist. They are created row by row, over several frames.</summary>
    public bool IsLoaded { get; private set; }

    public IReadOnlyList<UserCardItemUI> BatterItems => ((LobbyCardTableUI)Contents[(int)Tab.Batter].Tables[0]).Items;

    /// <summary>Updates the lists, slots and stats on the page, for example after cards were received by mail.</summary>
    public void ResetCardUI()
    {
        foreach (var content in Contents)
            content.ResetTables();
        EquippedCards.SetUsingUI();
        ShowStatus();
        SetNotice();
    }

    public override void OnPlayerDataChanged()
    {
        ResetCardUI();
        Batter.Refresh(User.GetCurrentBatterCard());
    }

    public void ResetBallTab()
    {
        Contents[(int)Tab.BallItem].ResetTables();
        SetNotice();
    }

    /// <summary>Updates the page after a card was equipped or another batter was selected.</summary>
    public void ShowEquipped(UserCardData card)
    {
        if (card is UserBatterCard)
        {
            Contents[(int)Tab.Batter].SaveSeen();
            ResetCardUI();
            Batter.Show(User.GetCurrentBatterCard(), EquipClip);
        }
        else if (card is UserEquipmentCard gear)
        {
            Batter.Equip(gear.GetBasic());
            Batter.Play(EquipClip);
            RefreshTab(Tab.Equipment);
        }
        else
        {
            RefreshTab(Tab.Skill);
        }
    }

    /// <summary>Opens the level-up screen. Looks up the card by its ID, because the old object may be outdated.</summary>
    public void Upgrade(CardType type, int basicId)
    {
        ResetCardUI();
        if (User.FindCard(type, basicId) is { } upgraded)
            UpgradeEffectUI.Open(upgraded.Clone());
    }

    protected override void OnCreated()
    {
        Turn.DoubleClicked = () => Batter.Play(EquipClip);
        EquipBestButton.Clicked = () => AutoEquip();
        Tabs.Changed = ShowTab;
        for (var i = 0; i < Contents.Length; i++)
            Contents[i].Owner.SetActive(i == (int)Tab.Batter);
        for (var i = 0; i < EquippedCards.Gear.Length; i++)
            SetUpSlot(EquippedCards.Gear[i], Tab.Equipment, i);
        for (var i = 0; i < EquippedCardsUI.SkillSlotCount; i++)
            SetUpSlot(EquippedCards.Skills[i], Tab.Skill, i);
    }

    protected override void OnShown()
    {
        if (LobbyPopupQueue.Instance.GoCardTab is { } tab)
            Tabs.Select((int)tab);
        LobbyPopupQueue.Instance.GoCardTab = null;
        ResetCardUI();
        foreach (var content in Contents)
            content.List.Reset();
        StartCoroutine(ShowBatter());
        if (!IsLoaded)
            StartCoroutine(Load());
    }

    /// <summary>Shows the batter one frame later than the page, because creating both at once would cause a long frame.</summary>
    IEnumerator<Wait> ShowBatter()
    {
        yield return Wait.Frame;
        Batter.Show(User.GetCurrentBatterCard());
    }

    /// <summary>Makes a click on a slot open the card in it, and scroll the list to the cards for this slot.</summary>
    void SetUpSlot(EquippedCardSlot slot, Tab tab, int section) => slot.Slot.Button.Clicked = () =>
    {
        StartCoroutine(AutoScroll(tab, section, slot.Data));
        if (slot.Data is { } card)
            LobbyCardInfoPopupUI.Open(card);
    };

    IEnumerator<Wait> AutoScroll(Tab tab, int section, UserCardData? card)
    {
        Tabs.Select((int)tab);
        yield return Wait.Until(() => IsLoaded);
        Contents[(int)tab].ScrollToTable(section);
        if (card is not null)
            Contents[(int)tab].SelectCard(card);
    }

    /// <summary>Creates the tiles row by row after the page and the batter are shown. The open tab comes first.</summary>
    IEnumerator<Wait> Load()
    {
        yield return Wait.Frame;
        yield return Wait.Frame;
        foreach (var content in Contents.OrderByDescending(static content => content.Owner.IsActiveSelf))
        {
            while (content.LoadRow())
                yield return Wait.Frame;
        }
        IsLoaded = true;
    }

    void ShowTab(int tab)
    {
        for (var i = 0; i < Contents.Length; i++)
            Contents[i].Owner.SetActive(i == tab);
        ResetBallTab();
        LobbyController.Current?.BottomUI.CheckCardNotice();
    }

    void RefreshTab(Tab tab)
    {
        Contents[(int)tab].ResetTables();
        EquippedCards.SetUsingUI(animated: true);
        ShowStatus();
        SetNotice();
    }

    void ShowStatus()
    {
        StatusInfo.ResetStatus();
        EquipBestButton.SetActive(HasBetterGear);
        BestEquippedNote.SetActive(!EquipBestButton.IsActiveSelf);
    }

    void SetNotice()
    {
        for (var i = 0; i < BadgeLabels.Length; i++)
        {
            var count = Contents[i].CountNew();
            BadgeLabels[i].ShowBadge(count > 0 ? $"{count}" : "", NotificationBadgeKind.New);
        }
    }
}
