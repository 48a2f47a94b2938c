using Swingvale;

static class CardScreenSamples
{
    [Sample("Cards/batters")]
    static void Batters() => Show(LobbyCardUI.Tab.Batter);

    [Sample("Cards/equipment")]
    static void Gear() => Show(LobbyCardUI.Tab.Equipment);

    [Sample("Cards/skills")]
    static void Skills() => Show(LobbyCardUI.Tab.Skill);

    [Sample("Cards/balls")]
    static void Balls() => Show(LobbyCardUI.Tab.BallItem);

    [Sample("Cards/enlarged batter")]
    static void FromNear() => SampleLobbyPages.Open<LobbyCardUI>(LobbyPage.Card).Batter.Zoom = 2;

    [Sample("Cards/new player")]
    static void Nothing()
    {
        var user = SamplePlayer.CreateNewPlayer();
        var first = user.BatterCards.Find(SamplePlayer.GetBatterId("Pippa"))!;
        (first.Level, first.Count, user.CurrentBatterCardId) = (1, 1, first.BasicId);
        Show(LobbyCardUI.Tab.Batter);
    }

    [Sample("Cards/all cards")]
    static void Everything()
    {
        SamplePlayer.CreateCompletePlayer();
        Show(LobbyCardUI.Tab.Skill);
    }

    [Sample("Card/batter")]
    static void Batter() => Open(Find(User.BatterCards));

    [Sample("Card/equipment")]
    static void OneGear() => Open(Find(User.EquipmentCards));

    [Sample("Card/skill")]
    static void Skill() => Open(Find(User.SkillCards));

    [Sample("Card/in use")]
    static void InUse() => Open(User.GetCurrentBatterCard()!);

    [Sample("Card/locked")]
    static void Locked() => Open(User.BatterCards.First(static card => card.Lock));

    [Sample("Card/preview of the reachable level")]
    static void Preview()
    {
        Batter();
        UIManager.Instance.GetPopupComponent<LobbyCardInfoPopupUI>()!.SelectedCard.BtnPreview.Clicked!();
    }

    [Sample("Card/highest level")]
    static void Whole()
    {
        SamplePlayer.CreateCompletePlayer();
        InUse();
    }

    [Sample("Card/not enough gold for a level-up")]
    static void Dear()
    {
        User.SetGold(10, 0);
        Batter();
    }

    [Sample("Card/choose a skill slot")]
    static void Place() => UIManager.Instance.Create<LobbySkillSelectPopupUI>(UIPanelName.Popup, LobbySkillSelectPopupUI.Path)!
        .Setting((UserSkillCard)Find(User.SkillCards));

    [Sample("Level-up/batter", Duration = 8)]
    static void RisenBatter() => Rise(User.BatterCards.MaxBy(static card => card.Grade)!);

    [Sample("Level-up/equipment", Duration = 6)]
    static void RisenGear() => Rise(Find(User.EquipmentCards));

    [Sample("Level-up/skill", Duration = 6)]
    static void RisenSkill() => Rise(Find(User.SkillCards));

    [Sample("Level-up/highest level", Duration = 8)]
    static void Top()
    {
        SamplePlayer.CreateCompletePlayer();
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
