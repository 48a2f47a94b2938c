using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>The lobby's page of cards: the current batter with all that they wear, and everything that the player has.</summary>
public sealed partial class LobbyCardUI : LobbyBaseUI
{
    public const string Path = "UI/Prefabs/LobbyUI/LobbyCardUI";
    const string DressClip = "Lobby_Equip";

    public enum Tab { Batter, Equipment, Skill, BallItem }

    public required BatterView Batter { get; init; }

    /// <summary>Where the batter reacts to the mouse.</summary>
    public required BatterTurn Turn { get; init; }

    public required WornCardsUI Worn { get; init; }
    public required LobbyCardStatusUI StatusInfo { get; init; }
    public required Button DressBest { get; init; }

    /// <summary>In the button's place while the batter wears the best already.</summary>
    public required Widget IsDressedBest { get; init; }
    public required ChoiceBar Tabs { get; init; }
    public required LobbyCardTabUI[] Contents { get; init; }

    /// <summary>On the tabs: how much in them is new.</summary>
    public required Label[] Notices { get; init; }

    /// <summary>Every card and ball is there; before, the rows still come in, one after another.</summary>
    public bool IsLoaded { get; private set; }

    /// <summary>The batters' tiles, from the first on.</summary>
    public IReadOnlyList<UserCardItemUI> BatterItems => ((LobbyCardTableUI)Contents[(int)Tab.Batter].Tables[0]).Items;

    /// <summary>Shows everything as it is now: cards may have come by mail.</summary>
    public void ResetCardUI()
    {
        foreach (var content in Contents)
            content.ResetTables();
        Worn.SetUsingUI();
        ShowStatus();
        SetNotice();
    }

    public override void ShowAnew()
    {
        ResetCardUI();
        Batter.Renew(User.GetCurrentBatterCard());
    }

    public void ResetBallTab()
    {
        Contents[(int)Tab.BallItem].ResetTables();
        SetNotice();
    }

    /// <summary>A card was put to use: the batter shows it.</summary>
    public void PutToUse(UserCardData card)
    {
        if (card is UserBatterCard)
        {
            Contents[(int)Tab.Batter].SaveSeen(); // whoever chooses one has looked at all
            ResetCardUI();
            Batter.Show(User.GetCurrentBatterCard(), DressClip);
        }
        else if (card is UserEquipmentCard gear)
        {
            Batter.PutOn(gear.GetBasic());
            Batter.Play(DressClip);
            ShowWorn(Tab.Equipment);
        }
        else
        {
            ShowWorn(Tab.Skill);
        }
    }

    /// <summary>A card has risen. The player's data may have come anew since its window was opened.</summary>
    public void Upgrade(CardType type, int basicId)
    {
        ResetCardUI();
        if (User.FindCard(type, basicId) is { } risen)
            UpgradeEffectUI.Open(risen.Clone());
    }

    protected override void OnCreated()
    {
        Turn.Poked = () => Batter.Play(DressClip);
        DressBest.Clicked = () => AutoEquip();
        Tabs.Changed = ShowTab;
        for (var i = 0; i < Contents.Length; i++)
            Contents[i].Owner.SetActive(i == (int)Tab.Batter);
        for (var i = 0; i < Worn.Gear.Length; i++)
            ListenTo(Worn.Gear[i], Tab.Equipment, i);
        for (var i = 0; i < WornCardsUI.OpenSkills; i++)
            ListenTo(Worn.Skills[i], Tab.Skill, i);
    }

    protected override void OnShown()
    {
        if (LobbyAgenda.Instance.GoCardTab is { } wish)
            Tabs.Select((int)wish);
        LobbyAgenda.Instance.GoCardTab = null;
        ResetCardUI();
        foreach (var content in Contents)
            content.List.Reset();
        StartRoutine(ShowBatter());
        if (!IsLoaded)
            StartRoutine(Load());
    }

    /// <summary>The page is still dark in its first frame, which has enough to do.</summary>
    IEnumerator<Wait> ShowBatter()
    {
        yield return Wait.Frame;
        Batter.Show(User.GetCurrentBatterCard());
    }

    /// <summary>A place leads to the section of its kind, and shows the card that lies in it.</summary>
    void ListenTo(UserCardSlotUI place, Tab tab, int section) => place.Slot.Button.Clicked = () =>
    {
        StartRoutine(AutoScroll(tab, section, place.Data));
        if (place.Data is { } card)
            LobbyCardInfoPopupUI.Open(card);
    };

    IEnumerator<Wait> AutoScroll(Tab tab, int section, UserCardData? card)
    {
        Tabs.Select((int)tab);
        yield return Wait.Until(() => IsLoaded);
        Contents[(int)tab].ScrollToTable(section);
        if (card is not null)
            Contents[(int)tab].SelectCard(card); // some sections are longer than the list is high
    }

    /// <summary>Begins with the open tab. The page itself fills a frame: its tiles come after it.</summary>
    IEnumerator<Wait> Load()
    {
        yield return Wait.Frame;
        yield return Wait.Frame;
        foreach (var content in Contents.OrderByDescending(static content => content.Owner.ActiveSelf))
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
        ResetBallTab(); // cards look at themselves when they are shown
        LobbyController.Current?.BottomUI.CheckCardNotice();
    }

    void ShowWorn(Tab tab)
    {
        Contents[(int)tab].ResetTables();
        Worn.SetUsingUI(animated: true);
        ShowStatus();
        SetNotice();
    }

    void ShowStatus()
    {
        StatusInfo.ResetStatus();
        DressBest.SetActive(HasBetterGear);
        IsDressedBest.SetActive(!DressBest.ActiveSelf);
    }

    void SetNotice()
    {
        for (var i = 0; i < Notices.Length; i++)
        {
            var count = Contents[i].CountNew();
            Notices[i].Notify(count > 0 ? $"{count}" : "", NoticeKind.New);
        }
    }
}
