using Engine;
using Swingvale;
using SwingvaleGame;
using ItemKind = Swingvale.ItemType;

/// <summary>Cards of one kind fly in, one after the other, and the gauge towards the next level grows with each.</summary>
public sealed class CardGetEffectPopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/CardGetEffectPopupUI";

    /// <summary>Between two copies; many come faster, so that nobody waits long.</summary>
    const float Between = 0.175f, LongestShow = 3;

    const float FlyTime = 0.35f;

    UserCardData? card;
    int before;

    public required UserCardItemBigUI CardUI { get; init; }
    public required Label GradeName { get; init; }
    public required Label ProductNum { get; init; }
    public required Gauge Gauge { get; init; }
    public required Widget LevelMaxObject { get; init; }
    public required Widget Rays { get; init; }

    /// <summary>Copies of the card, which fly in turn.</summary>
    public required CardBack[] Copies { get; init; }

    public required Button OkBtn { get; init; }

    /// <summary>To be called before the cards are granted: the gauge begins with what the player has.</summary>
    public void Setting(int itemId, ItemKind itemType, int itemCount)
    {
        if (UserData.Instance.FindCard((CardType)itemType, itemId) is not { } own)
            return;
        (card, before) = (own, own.Count);
        CardUI.Setting(own);
        GradeName.Show(Grades.TextOf((int)own.Grade));
        GradeName.Style = GradeName.Style with { Color = GradeLight.Of(own.Grade).Inner };
        ProductNum.Text = $"×{itemCount:n0}";
        Rays.SetActive(GradeLight.IsRare(own.Grade));
        ProgressSetting(before);
        StartRoutine(GetAni(itemCount));
        SwingvaleWebClient.Instance.Request(new QuestUpdateInfoReq(), answer =>
        {
            UserData.Instance.SetQuestUpdateInfo(answer);
            LobbyController.Current?.BottomUI.CheckCardNotice();
        }, showIndicator: false);
    }

    protected override void OnCreated()
    {
        OkBtn.Clicked = Owner.Destroy;
        OkBtn.Hide();
        foreach (var copy in Copies)
            copy.Owner.Hide();
    }

    protected override void OnDestroyed()
    {
        if (card is { } own) // gold has been paid for what no level needs
            own.Count = Math.Min(own.Count, own.GetMaxLevelNeedCard());
        LobbyController.Current?.BottomUI.CheckCardNotice();
        LobbyController.Current?.BottomUI.CheckHomeNotice();
    }

    IEnumerator<Wait> GetAni(int count)
    {
        var pause = MathF.Min(Between, LongestShow / count);
        var shown = 0f;
        for (var copy = 1; copy <= count; copy++)
        {
            shown += pause;
            if (shown < 1 / 60f && copy < count)
                continue; // several in one frame
            var number = copy;
            Fly(Copies[copy % Copies.Length], () => Land(number));
            yield return Wait.Seconds(shown);
            shown = 0;
        }
        OkBtn.Appear();
    }

    void Fly(CardBack copy, Action landed)
    {
        var flying = (Widget)copy.Owner;
        App.Tweens.StopAllOf(flying);
        copy.Set(card!.Grade);
        flying.Show();
        var to = ((Widget)CardUI.Owner).LocalPosition;
        flying.Animate(FlyTime, share =>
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
        ProgressSetting(before + number);
        ((Widget)Gauge.Owner).Pop(1.06f, 0.1f);
        AudioManager.Instance.PlaySFX("Sound/FX/Effect_Expup");
    }

    void ProgressSetting(int held)
    {
        var isBeyond = held > card!.GetMaxLevelNeedCard();
        Gauge.Owner.SetActive(!isBeyond);
        LevelMaxObject.SetActive(isBeyond);
        Gauge.Set(held, card.GetLevelUpCardNum());
    }
}

static class CardGetEffectLayout
{
    [Template(CardGetEffectPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("CardGetEffectPopupUI", 860, 500, SysMessageType.Common_New, color: "night");
        var box = frame.Box;
        var rays = box.Group("Rays", -226, 26);
        rays.Sprite("Glow", "glow", 0, 0, 600, 600).Color = GradeLight.Of(GradeType.Legend).Inner;
        rays.Sprite("Wheel", "ray_wheel", 0, 0, 410, 410).Alpha = 0.3f;
        var card = box.UserCardBig("Card", -226, 36);
        card.Owner.LocalScale = new(0.86f);
        var max = box.Group("LevelMax", 176, -6);
        max.Label("Words", 0, 0, 380, Style.Lined(36) with { LowerColor = Palette.Sun }, SysMessageType.CardManage_MaxLevel);
        frame.Root.Attach(new CardGetEffectPopupUI
        {
            CardUI = card,
            GradeName = box.Label("Grade", 176, 156, 380, Style.Heavy(34, Palette.Sun)),
            ProductNum = box.Label("Count", 176, 88, 380, Style.Lined(64)),
            Gauge = box.Gauge("Gauge", 176, -6, 380, "XL"),
            LevelMaxObject = max,
            Rays = rays,
            Copies = [.. Enumerable.Range(0, 3).Select(i => CardBack.Build(box))],
            OkBtn = box.Button("Ok", 176, -150, ButtonLook.Confirm, SysMessageType.Common_Confirm, width: 240),
        });
        return frame.Root;
    }
}
