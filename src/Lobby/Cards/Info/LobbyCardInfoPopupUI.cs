/*
 * Shows a card's details and lets the player use it, upgrade it or preview its next state. Open
 * creates the popup and calls Setting, which fills the selected sheet and, if another card would
 * be replaced, the equipped one. Setting runs again after a click on preview and after a change of
 * the player's data, so it has to set up both sheets from any earlier state. Using and upgrading
 * send a request, and both success and failure close the popup.
 */
using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>The popup with the details of a card. If the card would replace another one, the popup shows both.</summary>
public sealed class LobbyCardInfoPopupUI : Component, IPlayerDataListener
{
    public const string Path = "UI/Prefabs/LobbyUI/LobbyCardInfoPopupUI";

    /// <summary>
    /// Outlives calls of Setting, so a change of the player's data doesn't throw the player out of
    /// the preview.
    /// </summary>
    bool preview;

    public required CardDetailsView SelectedCard { get; init; }

    /// <summary>The card that the selected one would replace: the card in the same slot, or the current batter.</summary>
    public required CardDetailsView EquippedCard { get; init; }

    static LobbyCardUI? Page => LobbyController.Current?.GetPage<LobbyCardUI>(LobbyPage.Card);

    public static void Open(UserCardData card) =>
        UIManager.Instance.Create<LobbyCardInfoPopupUI>(UIPanelName.Popup, Path)?.Setting(card);

    public void Setting(UserCardData card)
    {
        // Null if the card is in use already or its place is empty; then the selected sheet stands
        // alone in the centre.
        var present = card.GetUsing(User.GetCurrentBatterCard()) ? null : FindPresent(card);
        SelectedCard.Owner.LocalPosition = new(present is null ? 0 : LobbyCardInfoLayout.PairOffset, 0, 0);
        EquippedCard.Owner.SetActive(present is not null);
        SelectedCard.SetBtnPreview(preview, card, other: present);
        SelectedCard.Setting(card, preview);
        if (present is not null)
        {
            EquippedCard.Setting(present, preview);
            // Needs both sheets to be filled first, since the taller one sets the height of the
            // pair.
            EquippedCard.Height = SelectedCard.Height = MathF.Max(EquippedCard.Height, SelectedCard.Height);
            // A preview shows no comparison between the two cards.
            if (preview)
                return;
            // Each table is compared with the other, so both must have their stats before the
            // first call.
            EquippedCard.Table.Compare(SelectedCard.Table);
            SelectedCard.Table.Compare(EquippedCard.Table);
        }
    }

    public void OnPlayerDataChanged()
    {
        // Looks the card up again by type and id, so that the popup shows the current data. If
        // there is no card yet or the lookup finds none, the popup stays as it is.
        if (SelectedCard.Data is { } card && User.FindCard(card.CardType, card.BasicId) is { } now)
            Setting(now);
    }

    protected override void OnCreated()
    {
        foreach (var sheet in (ReadOnlySpan<CardDetailsView>)[SelectedCard, EquippedCard])
        {
            // Both buttons flip the same flag, so they can share a handler.
            sheet.BtnPreview.Clicked = sheet.BtnReturn.Clicked = OnClickPreview;
            // Reads the sheet's card at the time of the click, because Setting can replace it
            // after the handlers are assigned.
            sheet.BtnUsing.Clicked = () => OnClickUsing(sheet.Data!);
            sheet.BtnUpgrade.Clicked = () => OnClickUpgrade(sheet.Data!);
        }
    }

    /// <summary>Returns the equipped card that the given card would replace, or <c>null</c> if there is none.</summary>
    static UserCardData? FindPresent(UserCardData card) => card switch
    {
        UserEquipmentCard gear => User.GetCurrentEquipmentCards().Find(equipped => equipped.EquipType == gear.EquipType),
        UserSkillCard skill => User.GetCurrentSkillCards().Find(equipped => equipped.SlotIndex == skill.SlotIndex),
        _ => User.GetCurrentBatterCard(),
    };

    void OnClickPreview()
    {
        preview = !preview;
        Setting(SelectedCard.Data!);
    }

    void OnClickUpgrade(UserCardData card)
    {
        if (!card.IsLevelUpCardGold(User.Gold))
        {
            // Sends no request and leaves the popup open, so the player can return to the card.
            Global.Instance.ShowShortage(Currency.Gold, keepsPopups: true);
            return;
        }
        this.Ask(
            new CardLevelUpReq { CardType = card.CardType, BasicId = card.BasicId },
            _ =>
            {
                // Page is looked up through the lobby and not through this popup, so it can still
                // be used after the popup is destroyed.
                Owner.Destroy();
                Page?.Upgrade(card.CardType, card.BasicId);
            },
            failed: Owner.Destroy);
    }

    void OnClickUsing(UserCardData card)
    {
        // Skills and equipment need a current batter to go to. A batter card passes, since it can
        // become the first one.
        if (User.GetCurrentBatterCard() is null && card is not UserBatterCard)
        {
            UIManager.Instance.ShowMessage(
                card is UserSkillCard ? SysMessageType.CardManageInfo_Skill : SysMessageType.CardManageInfo_Equipment);
            return;
        }
        // Reports the tutorial step only for batter and equipment cards during that step; other
        // requests carry 0.
        var isTutorial = card is not UserSkillCard && TutorialManager.TutorialStepServer == TutorialStepServer.StartBoxOpenEnd;
        var request = LobbyCardUI.CreateEquipRequest(card);
        request.CurrentTutorialStep = isTutorial ? (int)TutorialStepServer.StartBoxOpenEnd : 0;
        this.Ask(request, _ =>
        {
            Owner.Destroy();
            Page?.ShowEquipped(card);
        }, failed: Owner.Destroy);
    }
}
