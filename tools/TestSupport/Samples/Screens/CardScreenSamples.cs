using Swingvale;

static class CardScreenSamples
{
    [SampleScreen("Cards/batters")]
    static void Batters() => Show(LobbyCardUI.Tab.Batter);

    [SampleScreen("Cards/equipment")]
    static void Gear() => Show(LobbyCardUI.Tab.Equipment);

    [SampleScreen("Cards/skills")]
    static void Skills() => Show(LobbyCardUI.Tab.Skill);

    [SampleScreen("Cards/balls")]
    static void Balls() => Show(LobbyCardUI.Tab.BallItem);

    [SampleScreen("Cards/enlarged batter")]
    static void FromNear() => SampleLobbyPages.Open<LobbyCardUI>(LobbyPage.Card).Batter.Zoom = 2;

    [SampleScreen("Cards/new player")]
    static void Nothing()
    {
        var user = SampleUserData.CreateNewPlayer();
        var first = user.BatterCards.Find(SampleUserData.GetBatterId("Pippa"))!;
        (first.Level, first.Count, user.CurrentBatterCardId) = (1, 1, first.BasicId);
        Show(LobbyCardUI.Tab.Batter);
    }

    [SampleScreen("Cards/all cards")]
    static void Everything()
    {
        SampleUserData.CreateCompletePlayer();
        Show(LobbyCardUI.Tab.Skill);
    }

    [SampleScreen("Card/batter")]
    static void Batter() => Open(Find(User.BatterCards));

    [SampleScreen("Card/equipment")]
    static void OneGear() => Open(Find(User.EquipmentCards));

    [SampleScreen("Card/skill")]
    static void Skill() => Open(Find(User.SkillCards));

    [SampleScreen("Card/in use")]
    static void InUse() => Open(User.GetCurrentBatterCard()!);

    [SampleScreen("Card/locked")]
    static void Locked() => Open(User.BatterCards.First(static card => card.Lock));

    [SampleScreen("Card/preview of the reachable level")]
    static void Preview()
    {
        Batter();
        UIManager.Instance.GetPopupComponent<LobbyCardInfoPopupUI>()!.SelectedCard.BtnPreview.Clicked!();
    }

    [SampleScreen("Card/highest level")]
    static void Whole()
    {
        SampleUserData.CreateCompletePlayer();
        InUse();
    }

    [SampleScreen("Card/not enough gold for a level-up")]
    static void Dear()
    {
        User.SetGold(10, 0);
        Batter();
    }

    [SampleScreen("Card/choose a skill slot")]
    static void Place() => UIManager.Instance.Create<LobbySkillSelectPopupUI>(UIPanelName.Popup, LobbySkillSelectPopupUI.Path)!
        .Setting((UserSkillCard)Find(User.SkillCards));

    [SampleScreen("Level-up/batter", Duration = 8)]
    static void RisenBatter() => Rise(User.BatterCards.MaxBy(static card => card.Grade)!);

    [SampleScreen("Level-up/equipment", Duration = 6)]
    static void RisenGear() => Rise(Find(User.EquipmentCards));

    [SampleScreen("Level-up/skill", Duration = 6)]
    static void RisenSkill() => Rise(Find(User.SkillCards));

    [SampleScreen("Level-up/highest level", Duration = 8)]
    static void Top()
    {
        SampleUserData.CreateCompletePlayer();
        RisenBatter();
    }

    static void Show(LobbyCardUI.Tab tab) =>
        SampleLobbyPages.Open<LobbyCardUI>(LobbyPage.Card).Tabs.Select((int)tab);

    /// <summary>Returns a card that isn't in use and can be levelled up, with as many stats as possible.</summary>
    static UserCardData Find(IEnumerable<UserCardData> cards) => cards
        .Where(static card => card.CanLevelUp && !card.GetUsing(User.GetCurrentBatterCard())).MaxBy(
            static card => CardStatFactory.Of(card).Count)!;

    static void Open(UserCardData card) => LobbyCardInfoPopupUI.Open(card);

    static void Rise(UserCardData card)
    {
        card.Level = Math.Max(2, card.Level);
        UpgradeEffectUI.Open(card.Clone());
    }
}
