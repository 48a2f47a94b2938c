using System.Numerics;
using Engine;

/// <summary>
/// What the ends of all seasons have in common: a screen of their own, the batter's mood, tiles one after another, and one
/// button. For the first second nothing answers; from then on a click anywhere closes it, as the button does.
/// </summary>
public sealed class SeasonScreen : Component
{
    const float WakeAfter = 1, TileGap = 0.1f;

    bool isAwake;

    public required Image Ground { get; init; }
    public required ParticleWidget Confetti { get; init; }
    public required BatterView Batter { get; init; }

    /// <summary>Below the batter.</summary>
    public required Image Stage { get; init; }
    public required Label Title { get; init; }

    /// <summary>The batter's words.</summary>
    public required Label BottomText { get; init; }
    public required Image Panel { get; init; }
    public required ProudTile[] Tiles { get; init; }
    public required Button Ok { get; init; }

    /// <summary>Only where the button leads somewhere: whoever doesn't want to go there leaves here.</summary>
    public required Button Close { get; init; }

    /// <summary>What the button does; the screen has gone then.</summary>
    public Action? Left { get; set; }

    /// <param name="isGood">Something to celebrate.</param>
    /// <param name="clip">How the batter takes it.</param>
    public void Show(SysMessageType title, bool isGood, string clip, SysMessageType words = SysMessageType.None)
    {
        Title.Show(title);
        Ground.SetPicture(isGood ? "Texture/Screen/Reward" : "Texture/Screen/Night");
        CentreRays(isGood);
        if (isGood)
            Confetti.Play();
        Batter.Show(User.GetCurrentBatterCard(), clip);
        SeasonScreenLayout.Stand(Batter, Stage, isTall: words == SysMessageType.None);
        BottomText.Parent!.SetActive(words != SysMessageType.None);
        if (words != SysMessageType.None)
            BottomText.Show(words);
    }

    /// <summary>Tells how long the new season lasts. It may have begun at night, and the screen waits for the player.</summary>
    public void TellTime(Label clock, RemainTime left) => this.CountDown(
        left,
        rest => clock.Show(SysMessageType.Ranking_NewSeason, Common.GetRemindTimeStr(rest)),
        over: () => clock.Parent!.Hide());

    /// <summary>Shows the tiles that say something, side by side, one after another. The panel is as wide as they need.</summary>
    public void ShowTiles(float delay, params ReadOnlySpan<ProudTile?> shown)
    {
        foreach (var tile in Tiles)
            tile.Owner.Hide();
        var count = 0;
        foreach (var tile in shown)
            count += tile is null ? 0 : 1;
        if (count == 0)
            FitPanel(150);
        const float gap = 26;
        var (place, width) = (0, count switch { 0 or 1 => SeasonScreenLayout.ButtonWidth, 2 => 272, _ => 176 });
        Panel.Width = (MathF.Max(1, count) * (width + gap)) + 54;
        foreach (var tile in shown)
        {
            if (tile is null)
                continue;
            tile.Widen(width);
            tile.Back.LocalPosition = tile.Back.LocalPosition with { X = (place - ((count - 1) / 2f)) * (width + gap) };
            tile.Back.Appear().AfterDelay(delay + (place++ * TileGap));
        }
    }

    /// <summary>The button leads on, in place of closing only.</summary>
    public void LeadOn(SysMessageType words, Action way)
    {
        Close.LocalPosition = new((Panel.Width / 2) - 14, (Panel.Height / 2) - 12, 0);
        Close.Show();
        Ok.Caption.Show(words);
        Ok.Clicked = () =>
        {
            if (!isAwake)
                return;
            Leave();
            way();
        };
    }

    /// <summary>The ground's rays come from behind the emblem: the larger picture leaves room to move it there.</summary>
    void CentreRays(bool isGood)
    {
        const float larger = 1.3f;
        Ground.LocalScale = new(isGood ? -larger : larger, larger, 1); // the bright ones begin on the left
        Ground.LocalPosition = isGood ? new(-46, 65, 0) : new(SeasonScreenLayout.Middle, 96, 0);
    }

    /// <summary>Without tiles the panel needs less height; its lower edge stays.</summary>
    public void FitPanel(float height)
    {
        Panel.LocalPosition -= new Vector3(0, (Panel.Height - height) / 2, 0);
        Panel.Height = height;
        Ok.LocalPosition = new Vector3(0, 72 - height / 2, 0);
    }

    protected override void OnCreated()
    {
        AudioManager.Instance.PlaySFX(MenuSounds.LeagueOpens);
        Ground.GetOrAdd<Touchable>().Clicked = Leave;
        Ok.Clicked = Close.Clicked = Leave;
        After(WakeAfter, () => isAwake = true);
    }

    protected override void OnStarted() => Owner.Get<PopupBase>()?.SetBackKeyAction(PopupBase.BackKeyAction.None);

    void Leave()
    {
        if (!isAwake)
            return;
        isAwake = false;
        Owner.Destroy();
        Left?.Invoke();
    }
}

static class SeasonScreenLayout
{
    public const float Middle = 214, ButtonWidth = 440;

    const float BatterX = -468;

    /// <summary>Without words above them the batter has the whole height. Disc and raised bat stay in the window.</summary>
    public static void Stand(BatterView batter, Image stage, bool isTall)
    {
        var size = isTall ? 0.82f : 0.64f;
        batter.MoveTo(BatterX, -404, size);
        stage.Size = new Vector2(610, 156) * size;
        stage.LocalPosition = new(BatterX, -388, 0);
    }

    extension(Panel screen)
    {
        /// <summary>
        /// Ground, batter, title and the panel with the tiles; what stands above the panel is up to the season.
        /// </summary>
        /// <param name="addBand">Adds what lies behind the batter.</param>
        public SeasonScreen SeasonScreen(float panelY, Action? addBand = null)
        {
            var ground = screen.Sprite("Ground", "", 0, 0, UIManager.RESOLUTION_WIDTH, UIManager.RESOLUTION_HEIGHT);
            ground.Attach(new ScreenFill());
            var confetti = screen.Confetti("Confetti", Middle, 480);
            addBand?.Invoke();
            var stage = screen.Sprite("Stage", "stage_tangerine");
            var batter = screen.Batter("Batter");
            screen.Bubble("Speech", -474, 184, out var words, width: 330, color: "cream");
            words.Style = Style.Text;
            var panel = screen.Frame("Panel", Middle, panelY, 640, 364);
            var close = panel.RoundButton("Close", 0, 0, "coral", "sign_close", 62);
            close.Hide();
            return screen.Attach(new SeasonScreen
            {
                Ground = ground,
                Confetti = confetti,
                Batter = batter,
                Stage = stage,
                BottomText = words,
                Panel = panel,
                Title = screen.Label("Title", Middle, 360, 780, Style.Cheer with { SmallestShare = 0.5f }),
                Tiles = [.. Enumerable.Range(0, 3).Select(i => panel.ProudTile($"Tile{i}", (i - 1) * 192, 57, 176, 208))],
                Ok = panel.Button("Ok", 0, -115, ButtonLook.Main, SysMessageType.Common_Confirm, width: ButtonWidth),
                Close = close,
            });
        }
    }
}
