using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>The popup that shows new copies of a card. They fly in while the progress bar for the next level grows.</summary>
public sealed class CardGetEffectPopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/CardGetEffectPopupUI";

    UserCardData? card;
    int previousCount;

    public required UserCardItemBigUI CardUI { get; init; }
    public required Label ItemName { get; init; }
    public required Label GradeName { get; init; }
    public required Label Kind { get; init; }
    public required Gauge Gauge { get; init; }

    /// <summary>The hint that the card can be levelled up, shown below a full progress bar.</summary>
    public required Label LevelUpHintLabel { get; init; }
    public required Widget LevelMaxObject { get; init; }
    public required Label MaxLevelLabel { get; init; }

    /// <summary>Number of copies that the player doesn't need. They are exchanged for gold.</summary>
    public required Label SurplusLabel { get; init; }
    public required CurrencyUI SurplusGold { get; init; }

    public required Image Background { get; init; }

    /// <summary>The confetti for cards of the two highest grades.</summary>
    public required ParticleWidget Confetti { get; init; }

    /// <summary>The pictures of new copies that fly to the card.</summary>
    public required CardBack[] Copies { get; init; }

    public required Button OkBtn { get; init; }

    /// <summary>Shows new copies of a card, which must already be included in the player's data.</summary>
    public void Setting(int itemId, ItemKind itemType, int itemCount)
    {
        if (User.FindCard((CardType)itemType, itemId) is not { } own)
            return;
        (card, previousCount) = (own, Math.Max(0, own.Count - itemCount));
        var gain = new ItemData { ItemType = itemType, BesBasicId = itemId, Count = itemCount };
        CardUI.Setting(gain);
        CardUI.CardName.Parent!.Hide();
        ItemName.Text = own.GetName();
        Kind.Show(RewardDisplayData.Of(gain).Kind);
        MaxLevelLabel.Show(own.EnoughCardsMessage);
        GradeName.ShowGrade((int)own.Grade);
        Background.SpriteName = "offer_window_" + GradeTextsAndSprites.GetSpriteName((int)own.Grade);
        if (CardGlowColors.IsRare(own.Grade))
            Confetti.Play();
        ProgressSetting(previousCount);
        StartCoroutine(GetAni(itemCount));
        this.Ask(
            new QuestUpdateInfoReq(), static _ => LobbyController.Current?.BottomUI.CheckCardNotice(), showIndicator: false);
    }

    protected override void OnCreated()
    {
        OkBtn.Clicked = Owner.Destroy;
        OkBtn.Hide();
        SurplusGold.Owner.Hide();
        foreach (var copy in Copies)
            copy.Owner.Hide();
    }

    protected override void OnDestroyed()
    {
        User.TrimSurplus();
        LobbyController.Current?.BottomUI.CheckCardNotice();
        LobbyController.Current?.BottomUI.CheckHomeNotice();
    }

    IEnumerator<Wait> GetAni(int count)
    {
        var interval = MathF.Min(NewItemAnimationTiming.Pause, NewItemAnimationTiming.MaxDuration / count);
        var delay = 0f;
        for (var copy = 1; copy <= count; copy++)
        {
            delay += interval;
            if (delay < 1 / 60f && copy < count)
                continue;
            var number = copy;
            Fly(Copies[copy % Copies.Length], () => Land(number));
            yield return Wait.Seconds(delay);
            delay = 0;
        }
        OkBtn.Appear();
        if (card!.SurplusGold is not (> 0 and var gold))
            yield break;
        SurplusLabel.Show(card.SurplusCount);
        SurplusGold.Setting(gold, PriceType.Gold, noColor: true);
        SurplusGold.PurchaseValue.Text = $"+{gold:n0}";
        SurplusGold.Widget.Appear();
        AudioManager.Instance.PlaySFX(MenuSounds.CoinsArrive);
    }

    void Fly(CardBack copy, Action landed)
    {
        var flying = copy.Widget;
        App.Tweens.StopAllOf(flying);
        copy.Set(card!.Grade);
        flying.Show();
        var to = CardUI.Widget.LocalPosition;
        flying.Animate(NewItemAnimationTiming.Time, share =>
        {
            var eased = Ease.QuadIn(share);
            flying.LocalPosition = to + new System.Numerics.Vector3(-520 * (1 - eased), 420 * (1 - eased), 0);
            flying.LocalScale = new(0.4f + 0.4f * eased);
            flying.LocalEuler = new(0, 0, 40 * (1 - eased));
            flying.Alpha = MathF.Min(1, (1 - share) * 6);
        }).OnDone(() =>
        {
            flying.Hide();
            landed();
        });
    }

    void Land(int number)
    {
        ProgressSetting(previousCount + number);
        Gauge.Widget.Pop(1.06f, 0.1f);
        AudioManager.Instance.PlaySFX(MenuSounds.GaugeFills);
    }

    void ProgressSetting(int count)
    {
        var isTop = card!.NextLevelCards == 0 || count > card.GetMaxLevelNeedCard();
        Gauge.Owner.SetActive(!isTop);
        LevelMaxObject.SetActive(isTop);
        Gauge.Set(count, card.GetLevelUpCardNum());
        LevelUpHintLabel.SetActive(!isTop && count >= card.GetLevelUpCardNum());
    }
}

static class NewCardPopupLayout
{
    [Template(CardGetEffectPopupUI.Path)]
    static SceneObject Build()
    {
        const float left = -220, right = 212;
        var frame = new PopupFrame("CardGetEffectPopupUI", 900, 560);
        var box = frame.Box;
        var confetti = frame.Root.Confetti("Confetti", 0, 480);
        confetti.MoveToBack();
        var ground = box.Sprite("Ground", "offer_window_normal", left, -10, 372, 440);
        ground.Sprite("Glow", "glow", 0, 0, 362, 430).Color = Palette.Cream;
        var card = box.UserCardBig("Card", left, -10);
        card.Owner.LocalEuler = new(0, 0, 3);
        card.Owner.LocalScale = new(0.94f);
        var max = box.Group("LevelMax", right, -4);
        max.Gauge("Full", 0, 0, 380, "XL", "sun", hasFigures: false).Fill(1, animated: false);
        var gold = box.Price("SurplusGold", right, -66, 380, Style.Bold(32, Palette.Ink));
        var becomes = gold.Owner.Sprite("Becomes", "sign_next", 0, 0, 30, 30);
        becomes.Color = Palette.OpponentShade;
        var cards = gold.Owner.Sprite("Cards", "ico_cards", 0, 0, 46, 46);
        var surplus = gold.Owner.Label("Surplus", 0, 0, 0, gold.Style);
        foreach (var part in (ReadOnlySpan<Widget>)[becomes, cards, surplus])
            part.MoveToBack(); // places the widget to the left of the coin, because the row starts with the rearmost widget
        frame.Root.Attach(new CardGetEffectPopupUI
        {
            CardUI = card,
            ItemName = frame.Title,
            GradeName = box.FramedLabel("Grade", right, 140, 60, 76, "c_grade_back_normal", 380, 64, Style.Outlined(44)),
            Kind = box.Label("Kind", right, 70, 380, Style.Bold(24, Palette.OpponentShade)),
            Gauge = box.Gauge("Gauge", right, -4, 380, "XL"),
            LevelUpHintLabel = box.Label(
                "CanRise", right, -58, 380, Style.Bold(27, Palette.WallGreen), SysMessageType.CardManage_CanRise),
            LevelMaxObject = max,
            MaxLevelLabel = max.Label("Words", 0, 0, 350, Style.Outlined(21)),
            SurplusLabel = surplus,
            SurplusGold = gold,
            Background = ground,
            Confetti = confetti,
            Copies = [.. Enumerable.Range(0, 3).Select(i => CardBack.Build(box))],
            OkBtn = box.Button("Ok", right, -164, ButtonLook.Main, SysMessageType.Common_Confirm, ButtonSize.L, 300),
        });
        return frame.Root;
    }
}
