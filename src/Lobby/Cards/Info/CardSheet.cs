using Engine;
using Swingvale;

/// <summary>A card with everything that it can do, and what the player can do with it.</summary>
public sealed class CardSheet : Component
{
    const float FootHeight = 128, EdgeHeight = 34;

    static readonly SysMessageType[] kinds =
        [SysMessageType.CardManage_BatterCard, SysMessageType.CardManage_EquipmentCard, SysMessageType.CardManage_SkillCard];

    /// <summary>What is still to come lies on paper of its own colour.</summary>
    static readonly Color PaperAhead = Color.Hex("D4F5E6");

    public required Image Back { get; init; }
    public required Color Paper { get; init; }

    /// <summary>What keeps its distance to the upper edge, and what to the lower one.</summary>
    public required Widget Upper { get; init; }
    public required Widget Lower { get; init; }

    public required Label Title { get; init; }
    public required BigCard Card { get; init; }
    public required Widget InUse { get; init; }

    /// <summary>In its place: the player doesn't have the card at this level yet.</summary>
    public required Widget Ahead { get; init; }
    public required Widget Padlock { get; init; }
    public required Label Grade { get; init; }
    public required Label Kind { get; init; }
    public required Label Info { get; init; }
    public required LevelMark Level { get; init; }

    /// <summary>The cards for the next level; at the highest one words stand in its place.</summary>
    public required Gauge Gauge { get; init; }
    public required Widget TopLevel { get; init; }
    public required Button BtnPreview { get; init; }

    /// <summary>Ends the preview, in the place of the button that began it.</summary>
    public required Button BtnReturn { get; init; }
    public required CardStatTable Table { get; init; }

    /// <summary>In the buttons' place as long as the player doesn't have the card: whose boxes hold it.</summary>
    public required Widget FoundIn { get; init; }

    /// <summary>Stand above the park's name.</summary>
    public required Label FoundWords { get; init; }

    public required Label ParkName { get; init; }
    public required Button BtnUsing { get; init; }
    public required Button BtnUpgrade { get; init; }
    public required Label UpgradeGold { get; init; }

    /// <summary>On the button: why the level has to wait, in cards or in gold.</summary>
    public required Label UpgradeMissing { get; init; }

    /// <summary>
    /// In place of the buttons: the level that the spare cards reach and the gold for all up to it, or how many cards are
    /// missing.
    /// </summary>
    public required Widget Preview { get; init; }
    public required Label PreviewWords { get; init; }
    public required CurrencyUI PreviewNeedGold { get; init; }

    public UserCardData? Data { get; private set; }

    /// <summary>What its lines need, until another one beside it needs more.</summary>
    public float Height
    {
        get => Back.Height;
        set
        {
            Back.Height = value;
            Upper.LocalPosition = new(0, value / 2, 0);
            Lower.LocalPosition = new(0, -value / 2, 0);
        }
    }

    /// <param name="preview">As the card would be after all levels that its spare cards pay for.</param>
    public void Setting(UserCardData data, bool preview)
    {
        Data = data;
        var shown = preview ? data.GetUpgradeMaxAble() : data;
        ShowTop(shown, isAhead: shown.Level > data.Level);
        Table.Setting(data, shown);
        ShowButtons(data, preview);
        var hasFoot = preview || data.Lock || BtnUsing.ActiveSelf || BtnUpgrade.ActiveSelf;
        Height = (hasFoot ? FootHeight : EdgeHeight) + Table.Height - LobbyCardInfoLayout.TableTop;
    }

    /// <summary>Offers to see the level that the spare cards reach, also if only the card beside this one can rise.</summary>
    public void SetBtnPreview(bool preview, UserCardData card, UserCardData? beside)
    {
        BtnPreview.SetActive(!preview && (Rises(card) || Rises(beside)));
        BtnReturn.SetActive(preview);
        LayProgress();
        if (Rises(card))
            BtnPreview.Caption.Show(SysMessageType.CardManage_SeeLevel, card.GetUpgradeMaxAble().Level);
        else
            BtnPreview.Caption.Show(SysMessageType.CardManage_Preview);

        static bool Rises(UserCardData? card) => card is { Lock: false } && card.GetUpgradeMaxAble().Level > card.Level;
    }

    void ShowTop(UserCardData card, bool isAhead)
    {
        Title.Text = card.GetName();
        Card.Set(card.GetPicture(), (int)card.Grade, isPortrait: card is UserBatterCard);
        Padlock.SetActive(card.Lock);
        Ahead.SetActive(isAhead);
        Back.Color = isAhead ? PaperAhead : Paper;
        InUse.SetActive(!isAhead && !card.Lock && card.GetUsing(User.GetCurrentBatterCard()));
        var isTop = !card.Lock && card.NextLevelCards == 0;
        Level.Set(card.Level, isTop);
        Level.Owner.SetActive(!card.Lock);
        Level.Level.Style = Level.Level.Style with { Color = isAhead ? CardInfoStatUI.Gain : Palette.Ink };
        TopLevel.SetActive(isTop);
        Gauge.Owner.SetActive(!isTop);
        LayProgress();
        Gauge.Set(card.Lock ? 0 : card.Count, card.Lock ? 1 : card.NextLevelCards);
        Grade.ShowGrade((int)card.Grade);
        Kind.Show(kinds[card.CardType - CardType.Batter]);
        Info.Text = card.GetInfo();
    }

    /// <summary>The gauge fills what the level before it and the button behind it leave.</summary>
    void LayProgress()
    {
        const float left = LobbyCardInfoLayout.TextLeft, right = LobbyCardInfoLayout.InnerWidth / 2;
        Gauge.Stretch(
            left + (Level.Owner.ActiveSelf ? Level.Size + 4 : 0),
            right - (BtnPreview.ActiveSelf || BtnReturn.ActiveSelf ? LobbyCardInfoLayout.PreviewWidth + 16 : 0));
    }

    void ShowButtons(UserCardData card, bool preview)
    {
        ShowPreview(card, preview);
        var canUse = !preview && !card.Lock && !card.GetUsing(User.GetCurrentBatterCard());
        var canRise = !preview && !card.Lock && card.Level < card.GetMaxLevel();
        FoundIn.SetActive(card.Lock);
        ParkName.Write(card.GetStadium());
        ((Widget)ParkName.Parent!).Width = MathF.Max(ParkName.PrintedSize.X, FoundWords.PrintedSize.X);
        BtnUsing.SetActive(canUse);
        BtnUpgrade.SetActive(canRise);
        Move(BtnUsing, canRise ? -LobbyCardInfoLayout.UseAside : 0);
        Move(BtnUpgrade, canUse ? LobbyCardInfoLayout.UpgradeAside : 0);
        var isDear = !card.IsLevelUpCardGold(User.Gold);
        BtnUpgrade.SetLook(isDear ? ButtonLook.Plain : ButtonLook.Confirm); // as all prices that can't be paid
        BtnUpgrade.SetOff(!card.IsLevelUpCardNum());
        UpgradeGold.Show(card.GetLevelUpGold());
        if (isDear)
            UpgradeGold.Style = UpgradeGold.Style with { Color = Palette.CoralShade };
        ShowMissing(card);
    }

    /// <summary>A level that has to wait says for what, below the button's words.</summary>
    void ShowMissing(UserCardData card)
    {
        const float rise = 15, share = 0.73f;
        var isWaiting = !card.IsLevelUpCard(User.Gold);
        var row = (Widget)UpgradeGold.Parent!;
        UpgradeMissing.SetActive(isWaiting);
        row.LocalPosition = new(0, isWaiting ? rise : 0, 0);
        row.LocalScale = new(isWaiting ? share : 1);
        if (card.IsLevelUpCardNum())
            UpgradeMissing.Show(SysMessageType.Shop_GoldMissing, $"{card.GetLevelUpGold() - User.Gold:n0}");
        else
            UpgradeMissing.Show(SysMessageType.CardManage_CardsMissing, card.GetLevelUpCardNum() - card.Count);
    }

    void ShowPreview(UserCardData card, bool preview)
    {
        var then = card.GetUpgradeMaxAble().Level;
        var rises = then > card.Level;
        Preview.SetActive(preview && !card.Lock && card.NextLevelCards > 0);
        PreviewNeedGold.Owner.SetActive(rises);
        PreviewNeedGold.Setting(card.GetUpgradeMaxAbleGold(), PriceType.Gold);
        if (rises)
            PreviewWords.Show(SysMessageType.CardManage_LevelCosts, then);
        else
            PreviewWords.Show(SysMessageType.CardManage_CardsMissing, card.NextLevelCards - card.Count);
    }

    static void Move(Widget widget, float x) => widget.LocalPosition = widget.LocalPosition with { X = x };
}
