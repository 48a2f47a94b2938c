using System.Numerics;
using Engine;

/// <summary>The common part of the screens at the end of a season. Clicks are ignored during the first second.</summary>
public sealed class SeasonEndScreen : Component
{
    const float InputDelay = 1, TileGap = 0.1f;

    bool isInputEnabled;

    public required Image Background { get; init; }
    public required ParticleWidget Confetti { get; init; }
    public required BatterModelView Batter { get; init; }

    public required Image Pedestal { get; init; }
    public required Label Title { get; init; }

    public required Label BottomText { get; init; }
    public required Image Panel { get; init; }
    public required StatisticTile[] Tiles { get; init; }
    public required Button Ok { get; init; }

    /// <summary>The close button. Shown only if <see cref="Ok"/> opens another page.</summary>
    public required Button Close { get; init; }

    public Action? Closed { get; set; }

    /// <param name="isGood">Whether the result is celebrated.</param>
    public void Show(SysMessageType title, bool isGood, string clip, SysMessageType text = SysMessageType.None)
    {
        Title.Show(title);
        Background.SetPicture(isGood ? "Texture/Screen/Reward" : "Texture/Screen/Night");
        CentreRays(isGood);
        if (isGood)
            Confetti.Play();
        Batter.Show(User.GetCurrentBatterCard(), clip);
        SeasonEndScreenLayout.Stand(Batter, Pedestal, isLarge: text == SysMessageType.None);
        BottomText.Parent!.SetActive(text != SysMessageType.None);
        if (text != SysMessageType.None)
            BottomText.Show(text);
    }

    /// <summary>Shows the remaining time of the new season, and hides the label when the season is over.</summary>
    public void ShowTime(Label clock, RemainTime left) => this.CountDown(
        left,
        rest => clock.Show(SysMessageType.Ranking_NewSeason, Common.GetRemindTimeStr(rest)),
        over: () => clock.Parent!.Hide());

    /// <summary>Shows the given tiles one after another, and adapts the panel's width. Skips <c>null</c> entries.</summary>
    public void ShowTiles(float delay, params ReadOnlySpan<StatisticTile?> shown)
    {
        foreach (var tile in Tiles)
            tile.Owner.Hide();
        var count = 0;
        foreach (var tile in shown)
            count += tile is null ? 0 : 1;
        if (count == 0)
            FitPanel(150);
        const float gap = 26;
        var (index, width) = (0, count switch { 0 or 1 => SeasonEndScreenLayout.ButtonWidth, 2 => 272, _ => 176 });
        Panel.Width = (MathF.Max(1, count) * (width + gap)) + 54;
        foreach (var tile in shown)
        {
            if (tile is null)
                continue;
            tile.Widen(width);
            tile.Back.LocalPosition = tile.Back.LocalPosition with { X = (index - ((count - 1) / 2f)) * (width + gap) };
            tile.Back.Appear().AfterDelay(delay + (index++ * TileGap));
        }
    }

    /// <summary>Sets what the main button does after it has closed the screen, such as opening another page.</summary>
    public void SetButtonAction(SysMessageType text, Action action)
    {
        Close.LocalPosition = new((Panel.Width / 2) - 14, (Panel.Height / 2) - 12, 0);
        Close.Show();
        Ok.Caption.Show(text);
        Ok.Clicked = () =>
        {
            if (!isInputEnabled)
                return;
            Leave();
            action();
        };
    }

    /// <summary>Moves the background picture so that its rays start behind the emblem.</summary>
    void CentreRays(bool isGood)
    {
        const float larger = 1.3f;
        Background.LocalScale = new(isGood ? -larger : larger, larger, 1);
        Background.LocalPosition = isGood ? new(-46, 65, 0) : new(SeasonEndScreenLayout.Middle, 96, 0);
    }

    /// <summary>Changes the height of the panel. Its lower edge keeps its position.</summary>
    public void FitPanel(float height)
    {
        Panel.LocalPosition -= new Vector3(0, (Panel.Height - height) / 2, 0);
        Panel.Height = height;
        Ok.LocalPosition = new Vector3(0, 72 - height / 2, 0);
    }

    protected override void OnCreated()
    {
        AudioManager.Instance.PlaySFX(MenuSounds.LeagueAnnouncement);
        Background.GetOrAdd<Touchable>().Clicked = Leave;
        Ok.Clicked = Close.Clicked = Leave;
        After(InputDelay, () => isInputEnabled = true);
    }

    protected override void OnStarted() => Owner.Get<PopupBase>()?.SetBackKeyAction(PopupBase.BackKeyAction.None);

    void Leave()
    {
        if (!isInputEnabled)
            return;
        isInputEnabled = false;
        Owner.Destroy();
        Closed?.Invoke();
    }
}

static class SeasonEndScreenLayout
{
    public const float Middle = 214, ButtonWidth = 440;

    const float BatterX = -468;

    /// <summary>Places the batter on the pedestal. Without a speech bubble above, the batter is larger.</summary>
    public static void Stand(BatterModelView batter, Image stage, bool isLarge)
    {
        var size = isLarge ? 0.82f : 0.64f;
        batter.MoveTo(BatterX, -404, size);
        stage.Size = new Vector2(610, 156) * size;
        stage.LocalPosition = new(BatterX, -388, 0);
    }

    extension(Panel screen)
    {
        /// <summary>Creates the parts that are the same in all screens at the end of a season.</summary>
        /// <param name="addBand">Called to add widgets that are drawn behind the batter.</param>
        public SeasonEndScreen SeasonEndScreen(float panelY, Action addBand)
        {
            var ground = screen.Sprite("Ground", "", 0, 0, UIManager.RESOLUTION_WIDTH, UIManager.RESOLUTION_HEIGHT);
            ground.Attach(new FullWindowPicture());
            var confetti = screen.Confetti("Confetti", Middle, 480);
            addBand();
            var stage = screen.Sprite("Stage", "stage_tangerine");
            var batter = screen.Batter("Batter");
            screen.Bubble("Speech", -474, 184, out var text, width: 330, color: "cream");
            text.Style = Style.Text;
            var panel = screen.Frame("Panel", Middle, panelY, 640, 364);
            var close = panel.RoundButton("Close", 0, 0, "coral", "sign_close", 62);
            close.Hide();
            return screen.Attach(new SeasonEndScreen
            {
                Background = ground,
                Confetti = confetti,
                Batter = batter,
                Pedestal = stage,
                BottomText = text,
                Panel = panel,
                Title = screen.Label("Title", Middle, 360, 780, Style.Celebration with { MinScale = 0.5f }),
                Tiles = [.. Enumerable.Range(0, 3).Select(i => panel.HighlightTile($"Tile{i}", (i - 1) * 192, 57, 176, 208))],
                Ok = panel.Button("Ok", 0, -115, ButtonLook.Main, SysMessageType.Common_Confirm, width: ButtonWidth),
                Close = close,
            });
        }
    }
}
