using Engine;
using Swingvale;

/// <summary>A card with everything that it can do, and what the player can do with it.</summary>
public sealed class CardSheet : Component
{
    public const float RowHeight = 46;
    const float HeightWithoutRows = 430;

    static readonly SysMessageType[] kinds =
        [SysMessageType.CardManage_BatterCard, SysMessageType.CardManage_EquipmentCard, SysMessageType.CardManage_SkillCard];

    public required Image Back { get; init; }

    /// <summary>What keeps its distance to the upper edge, and what to the lower one.</summary>
    public required Widget Upper { get; init; }
    public required Widget Lower { get; init; }

    public required Label Title { get; init; }
    public required CardTile Card { get; init; }
    public required Label Grade { get; init; }
    public required Label Kind { get; init; }
    public required Label Info { get; init; }
    public required Button BtnPreview { get; init; }
    public required Image PreviewSign { get; init; }
    public required CardInfoStatUI[] Stats { get; init; }

    /// <summary>In the buttons' place as long as the player doesn't have the card: whose boxes hold it.</summary>
    public required Widget FoundIn { get; init; }
    public required Label ParkName { get; init; }
    public required Button BtnUsing { get; init; }
    public required Button BtnUpgrade { get; init; }
    public required Label UpgradeGold { get; init; }

    /// <summary>In place of the buttons: the level, the one that the spare cards reach, and the gold for all up to it.</summary>
    public required Widget Preview { get; init; }
    public required Label LevelNow { get; init; }
    public required Widget Arrow { get; init; }
    public required Label LevelThen { get; init; }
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
        ShowTop(shown, preview);
        ShowStats(shown, data);
        ShowButtons(data, preview);
    }

    /// <summary>
    /// Offers to see the level that the spare cards reach; those of the card beside it, if this one can't rise.
    /// </summary>
    public void SetBtnPreview(bool preview, UserCardData? beside)
    {
        var rising = Rises(Data) ? Data : Rises(beside) ? beside : null;
        BtnPreview.SetActive(rising is not null);
        PreviewSign.SpriteName = preview ? "sign_back" : "sign_search";
        if (preview)
            BtnPreview.Caption.Show(SysMessageType.Common_Back);
        else if (rising is not null)
            BtnPreview.Caption.Show(SysMessageType.CardManage_SeeLevel, rising.GetUpgradeMaxAble().Level);

        static bool Rises(UserCardData? card) => card is { Lock: false } && card.GetUpgradeMaxAble().Level > card.Level;
    }

    void ShowTop(UserCardData card, bool preview)
    {
        var picture = card.GetPicture();
        if (card.Lock)
        {
            Card.SetMissing(picture, (int)card.Grade, ""); // the plate below tells where it is found
            Card.Gauge.Owner.Show();
            Card.Gauge.Set(0, 1);
        }
        else
        {
            Card.Set(picture, (int)card.Grade, card.Level, card.Count, card.NextLevelCards);
        }
        Card.Name.Text = card.GetName();
        Card.Used.SetActive(!card.Lock && card.GetUsing(User.GetCurrentBatterCard()));
        Card.Level.Style = Card.Level.Style with { Color = preview ? CardInfoStatUI.Gain : Palette.Ink };
        Grade.ShowGrade((int)card.Grade);
        Kind.Show(kinds[card.CardType - CardType.Batter]);
        Info.Text = card.GetInfo();
    }

    void ShowStats(UserCardData shown, UserCardData own)
    {
        var stats = CardStats.Of(shown);
        var before = CardStats.Of(own);
        if (shown is UserEquipmentCard)
            stats.RemoveAll(static stat => stat.IsNothing);
        var next = shown.CanRise ? CardStats.Of(shown, shown.Level + 1) : [];
        var hasGains = stats.Exists(stat => Same(stat, next) is { } then && stat.RiseTo(then).Length > 0);
        for (var i = 0; i < Stats.Length; i++)
        {
            Stats[i].Owner.SetActive(i < stats.Count);
            if (i >= stats.Count)
                continue;
            var stat = stats[i];
            Stats[i].Setting(stat, Same(stat, next), isChanged: Same(stat, before)?.Value != stat.Value, hasGains);
        }
        Height = HeightWithoutRows + stats.Count * RowHeight;

        static CardStat? Same(CardStat stat, List<CardStat> others) => others.Find(other => other.Title == stat.Title);
    }

    void ShowButtons(UserCardData card, bool preview)
    {
        ShowPreview(card, preview);
        var canUse = !preview && !card.Lock && !card.GetUsing(User.GetCurrentBatterCard());
        var canRise = !preview && !card.Lock && card.Level < card.GetMaxLevel();
        FoundIn.SetActive(card.Lock);
        ParkName.Write(card.GetStadium());
        BtnUsing.SetActive(canUse);
        BtnUpgrade.SetActive(canRise);
        Move(BtnUsing, canRise ? -178 : 0);
        Move(BtnUpgrade, canUse ? 98 : 0);
        var isShort = card.IsLevelUpCardNum() && !card.IsLevelUpCardGold(User.Gold);
        BtnUpgrade.SetLook(isShort ? ButtonLook.Plain : ButtonLook.Confirm); // as all prices that can't be paid
        BtnUpgrade.SetOff(!card.IsLevelUpCardNum());
        UpgradeGold.Show(card.GetLevelUpGold());
        if (isShort)
            UpgradeGold.Style = UpgradeGold.Style with { Color = Palette.Coral };
    }

    void ShowPreview(UserCardData card, bool preview)
    {
        var then = card.GetUpgradeMaxAble().Level;
        var rises = then > card.Level;
        Preview.SetActive(preview && !card.Lock);
        LevelNow.Show(SysMessageType.Common_Level, card.Level);
        LevelThen.Show(SysMessageType.Common_Level, then);
        var gold = PreviewNeedGold;
        gold.Setting(card.GetUpgradeMaxAbleGold(), PriceType.Gold);
        foreach (var part in (ReadOnlySpan<Widget>)[Arrow, LevelThen, gold.PurchaseIcon, gold.PurchaseValue])
            part.SetActive(rises);
    }

    static void Move(Widget button, float x) => button.LocalPosition = button.LocalPosition with { X = x };
}
