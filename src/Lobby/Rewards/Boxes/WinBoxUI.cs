using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>The home page's reward box that the player fills by winning duels.</summary>
public sealed class WinBoxUI : Component, IHomePageElement
{
    public const string Path = "UI/Prefabs/LobbyUI/WinBoxUI";

    const float StarInterval = 0.2f, HopPeriod = 1.6f, SpentStarAlpha = 0.45f;

    bool isFlying;
    int shownStars;

    public required Button Btn { get; init; }
    public required Image Box { get; init; }

    /// <summary>A tick on the box, shown while the player can't fill another box yet.</summary>
    public required Widget Tick { get; init; }

    public required Image[] Stars { get; init; }

    public required Label Count { get; init; }

    /// <summary>The text that says that the box can be opened.</summary>
    public required Widget Open { get; init; }

    /// <summary>Time until the player can fill another box.</summary>
    public required Label RemainTime { get; init; }

    public required TooltipButtonUI Tooltip { get; init; }

    /// <summary>Whether the player has opened all boxes that are allowed within 24 hours.</summary>
    static bool IsSpent => User.WinBoxRemainCount < 1;

    bool IsReady => !IsSpent && shownStars >= Global.WinboxStarMax;

    /// <summary>Updates the box. Newly won stars don't appear before their animation.</summary>
    public void Setting()
    {
        if (!isFlying)
            Show(User.WinBoxStarCount - (User.StarAni.Set ? (int)User.StarAni.Num : 0));
    }

    public void PlayGetAni()
    {
        if (!User.StarAni.Set || isFlying)
            return;
        var count = (int)User.StarAni.Num;
        User.StarAni.Reset();
        StartCoroutine(FlyIn(User.WinBoxStarCount - count, User.WinBoxStarCount));
    }

    protected override void OnCreated()
    {
        Btn.Clicked += OnClickWinBox;
        Tooltip.SetTooltip(TextOf(SysMessageType.Box_WinBoxInfo, Global.WinboxBoxMax));
    }

    protected override void OnShown()
    {
        isFlying = false;
        StartCoroutine(Process());
    }

    void Show(int stars)
    {
        shownStars = Math.Clamp(stars, 0, Global.WinboxStarMax);
        for (var i = 0; i < Stars.Length; i++)
        {
            Stars[i].SpriteName = i < shownStars || IsSpent ? "star_sun_L" : "star_missing_L";
            Stars[i].Alpha = IsSpent ? SpentStarAlpha : 1;
        }
        Count.Parent!.SetActive(!IsSpent && !IsReady);
        Count.Text = $"{shownStars}/{Global.WinboxStarMax}";
        Open.SetActive(IsReady);
        RemainTime.Parent!.SetActive(IsSpent);
        Tick.SetActive(IsSpent);
        Tooltip.IsEnabled = !IsReady;
    }

    void OnClickWinBox()
    {
        if (isFlying || !IsReady)
            return;
        this.Ask(new WinBoxOpenReq(), answer =>
        {
            User.StarAni.Reset();
            Setting();
            RewardRevealScreen.Open(answer, BoxOrCardPack.Box(RewardBoxType.Star_Box, condition: 2));
        }, failed: () =>
        {
            User.StarAni.Reset(); // no animation, because the server may already have used the stars to open the box
            Setting();
        });
    }

    IEnumerator<Wait> FlyIn(int from, int to)
    {
        isFlying = true;
        Show(from);
        for (var star = from; star < Math.Min(to, Global.WinboxStarMax); star++)
        {
            Fly(star);
            yield return Wait.Seconds(StarInterval);
        }
        yield return Wait.Seconds(FlyToWidgetAnimation.Time);
        isFlying = false;
        Setting();
    }

    void Fly(int number) => FlyToWidgetAnimation.Fly(Vector3.Zero, Stars[number], () =>
    {
        if (!IsShown)
            return;
        Show(number + 1);
        Stars[number].Pop(1.6f, 0.2f);
        AudioManager.Instance.PlaySFX("Sound/FX/Effect_WinStarCount");
    });

    IEnumerator<Wait> Process()
    {
        while (true)
        {
            Setting();
            if (IsSpent)
                RemainTime.Text = Common.GetRemindTimeStr(User.WinBoxRemainTime.Time);
            if (IsReady)
                Box.Hop(DuelWinBoxLayout.BoxY, 14);
            yield return Wait.RealSeconds(IsReady ? HopPeriod : 1);
        }
    }
}

static class DuelWinBoxLayout
{
    public const float BoxY = 112;

    const float StarStep = 49, FirstStar = 8;
    const int Columns = 3;

    [Template(WinBoxUI.Path)]
    static SceneObject Build()
    {
        var root = new Widget("WinBoxUI");
        var button = root.TileButton("Btn", 0, 0, 192, 460, "panel_night");
        var face = button.Content;
        face.Label(
            "Title", 0, 196, 168, Style.Bold(25, Color.White) with { MinScale = 0.72f, LineHeight = 1.3f },
            SysMessageType.Box_WinBox, lines: 2);
        face.Sprite("Glow", "glow", 0, BoxY, 190, 190).Color = Palette.Cream.Fade(0.6f);
        var box = face.Sprite("Box", "", 0, BoxY, 150, 150);
        box.SetPicture("Texture/Box/Thu_Box_Star");
        var stars = Enumerable.Range(0, Global.WinboxStarMax)
            .Select(
                i => face.Sprite(
                    $"{i}", "star_missing_L", (i % Columns - 1) * StarStep, FirstStar - i / Columns * StarStep, 46, 46));
        var open = face.Sprite("Open", "tag_mint", 0, -196, 160, 44);
        open.Label("Words", 0, 0, 140, Style.Outlined(24), SysMessageType.Common_Open);
        return root.Attach(new WinBoxUI
        {
            Btn = button,
            Box = box,
            Tick = face.Sprite("Tick", "mark_used", 54, BoxY - 42, 56, 56),
            Stars = [.. stars],
            Count = face.Group("Filling").Label("Count", 0, -198, 150, Style.Bold(30, Palette.Sun)),
            Open = open,
            RemainTime = face.Timer("Remain", 0, -196, maxWidth: 176),
            Tooltip = button.Tooltip(-40, 40),
        }).Owner;
    }
}
