using Engine;
using Swingvale;

/// <summary>The details of a card: its stats, its level, and the buttons to use and upgrade it.</summary>
public sealed class CardDetailsView : Component
{
    const float FootHeight = 128, EdgeHeight = 34;

    static readonly SysMessageType[] kinds =
        [SysMessageType.CardManage_BatterCard, SysMessageType.CardManage_EquipmentCard, SysMessageType.CardManage_SkillCard];

    static readonly Color PreviewColor = Color.Hex("D4F5E6");

    public required Image Background { get; init; }
    public required Color BackgroundColor { get; init; }

    /// <summary>The parent of all widgets that keep their distance from the panel's upper edge.</summary>
    public required Widget TopGroup { get; init; }
    public required Widget BottomGroup { get; init; }

    public required Label Title { get; init; }
    public required LargeCardView Card { get; init; }
    public required Widget InUse { get; init; }

    /// <summary>The note that this is a preview of a higher level.</summary>
    public required Widget PreviewTag { get; init; }
    public required Widget Padlock { get; init; }
    public required Label Grade { get; init; }
    public required Label Kind { get; init; }
    public required Label Info { get; init; }
    public required LevelBadge Level { get; init; }

    /// <summary>The progress to the next level, as the number of copies owned and needed.</summary>
    public required Gauge Gauge { get; init; }
    public required Widget MaxLevelLabel { get; init; }
    public required Button BtnPreview { get; init; }

    /// <summary>The button that ends the preview.</summary>
    public required Button BtnReturn { get; init; }
    public required CardStatsPanel Table { get; init; }

    /// <summary>The hint that says where a missing card can be found.</summary>
    public required Widget FoundIn { get; init; }

    public required Label FoundInLabel { get; init; }

    public required Label ParkNameLabel { get; init; }
    public required Button BtnUsing { get; init; }
    public required Button BtnUpgrade { get; init; }
    public required Label UpgradeGold { get; init; }

    /// <summary>The number of copies or the gold that the player still needs for the next level.</summary>
    public required Label MissingCostLabel { get; init; }

    /// <summary>The price of the previewed level, or the number of missing copies.</summary>
    public required Widget Preview { get; init; }
    public required Label PreviewLabel { get; init; }
    public required CurrencyUI PreviewNeedGold { get; init; }

    public UserCardData? Data { get; private set; }

    /// <summary>The height of the panel. When two cards are shown side by side, both panels have the same height.</summary>
    public float Height
    {
        get => Background.Height;
        set
        {
            Background.Height = value;
            TopGroup.LocalPosition = new(0, value / 2, 0);
            BottomGroup.LocalPosition = new(0, -value / 2, 0);
        }
    }

    /// <param name="preview">Whether to preview the highest level for which the player has enough copies.</param>
    public void Setting(UserCardData data, bool preview)
    {
        Data = data;
        var shown = preview ? data.GetUpgradeMaxAble() : data;
        ShowTop(shown, isFuture: shown.Level > data.Level);
        Table.Setting(data, shown);
        ShowButtons(data, preview);
        var hasFoot = preview || data.Lock || BtnUsing.IsActiveSelf || BtnUpgrade.IsActiveSelf;
        Height = (hasFoot ? FootHeight : EdgeHeight) + Table.Height - LobbyCardInfoLayout.TableTop;
    }

    /// <summary>Shows the button that ends the preview, or the button that starts one if a higher level is possible.</summary>
    public void SetBtnPreview(bool preview, UserCardData card, UserCardData? other)
    {
        BtnPreview.SetActive(!preview && (CanUpgrade(card) || CanUpgrade(other)));
        BtnReturn.SetActive(preview);
        ArrangeProgress();
        if (CanUpgrade(card))
            BtnPreview.Caption.Show(SysMessageType.CardManage_SeeLevel, card.GetUpgradeMaxAble().Level);
        else
            BtnPreview.Caption.Show(SysMessageType.CardManage_Preview);

        static bool CanUpgrade(UserCardData? card) => card is { Lock: false } && card.GetUpgradeMaxAble().Level > card.Level;
    }

    void ShowTop(UserCardData card, bool isFuture)
    {
        Title.Text = card.GetName();
        Card.Set(card.GetPicture(), (int)card.Grade, isPortrait: card is UserBatterCard);
        Padlock.SetActive(card.Lock);
        PreviewTag.SetActive(isFuture);
        Background.Color = isFuture ? PreviewColor : BackgroundColor;
        InUse.SetActive(!isFuture && !card.Lock && card.GetUsing(User.GetCurrentBatterCard()));
        var isTop = !card.Lock && card.NextLevelCards == 0;
        Level.Set(card.Level, isTop);
        Level.Owner.SetActive(!card.Lock);
        Level.Level.Style = Level.Level.Style with { Color = isFuture ? CardInfoStatUI.GainColor : Palette.Ink };
        MaxLevelLabel.SetActive(isTop);
        Gauge.Owner.SetActive(!isTop);
        ArrangeProgress();
        Gauge.Set(card.Lock ? 0 : card.Count, card.Lock ? 1 : card.NextLevelCards);
        Grade.ShowGrade((int)card.Grade);
        Kind.Show(kinds[card.CardType - CardType.Batter]);
        Info.Text = card.GetInfo();
    }

    /// <summary>Fits the progress bar into the space between the level and the preview button.</summary>
    void ArrangeProgress()
    {
        const float left = LobbyCardInfoLayout.TextLeft, right = LobbyCardInfoLayout.InnerWidth / 2;
        Gauge.Stretch(
            left + (Level.Owner.IsActiveSelf ? Level.Size + 4 : 0),
            right - (BtnPreview.IsActiveSelf || BtnReturn.IsActiveSelf ? LobbyCardInfoLayout.PreviewButtonWidth + 16 : 0));
    }

    void ShowButtons(UserCardData card, bool preview)
    {
        ShowPreview(card, preview);
        var canUse = !preview && !card.Lock && !card.GetUsing(User.GetCurrentBatterCard());
        var canUpgrade = !preview && !card.Lock && card.Level < card.GetMaxLevel();
        FoundIn.SetActive(card.Lock);
        ParkNameLabel.Write(card.GetStadium());
        ((Widget)ParkNameLabel.Parent!).Width = MathF.Max(ParkNameLabel.PrintedSize.X, FoundInLabel.PrintedSize.X);
        BtnUsing.SetActive(canUse);
        BtnUpgrade.SetActive(canUpgrade);
        SetX(BtnUsing, canUpgrade ? -LobbyCardInfoLayout.UseButtonX : 0);
        SetX(BtnUpgrade, canUse ? LobbyCardInfoLayout.UpgradeButtonX : 0);
        var isTooExpensive = !card.IsLevelUpCardGold(User.Gold);
        BtnUpgrade.SetLook(isTooExpensive ? ButtonLook.Plain : ButtonLook.Confirm);
        BtnUpgrade.SetUnavailable(!card.IsLevelUpCardNum());
        UpgradeGold.Show(card.GetLevelUpGold());
        if (isTooExpensive)
            UpgradeGold.Style = UpgradeGold.Style with { Color = Palette.CoralShade };
        ShowMissing(card);
    }

    void ShowMissing(UserCardData card)
    {
        const float rise = 15, share = 0.73f;
        var isMissing = !card.IsLevelUpCard(User.Gold);
        var row = (Widget)UpgradeGold.Parent!;
        MissingCostLabel.SetActive(isMissing);
        row.LocalPosition = new(0, isMissing ? rise : 0, 0);
        row.LocalScale = new(isMissing ? share : 1);
        if (card.IsLevelUpCardNum())
            MissingCostLabel.Show(SysMessageType.Shop_GoldMissing, $"{card.GetLevelUpGold() - User.Gold:n0}");
        else
            MissingCostLabel.Show(SysMessageType.CardManage_CardsMissing, card.GetLevelUpCardNum() - card.Count);
    }

    void ShowPreview(UserCardData card, bool preview)
    {
        var newLevel = card.GetUpgradeMaxAble().Level;
        var hasNewLevel = newLevel > card.Level;
        Preview.SetActive(preview && !card.Lock && card.NextLevelCards > 0);
        PreviewNeedGold.Owner.SetActive(hasNewLevel);
        PreviewNeedGold.Setting(card.GetUpgradeMaxAbleGold(), PriceType.Gold);
        if (hasNewLevel)
            PreviewLabel.Show(SysMessageType.CardManage_LevelCosts, newLevel);
        else
            PreviewLabel.Show(SysMessageType.CardManage_CardsMissing, card.NextLevelCards - card.Count);
    }

    static void SetX(Widget widget, float x) => widget.LocalPosition = widget.LocalPosition with { X = x };
}
