using Engine;

/// <summary>The title: logo, players, and a plate that says what the game is doing.</summary>
public sealed class TitleUI : Component
{
    public const string Path = "UI/Prefabs/TitleUI";

    /// <summary>Above the players' faces.</summary>
    public const float LogoPlace = 205;

    bool isLifted, isClear;

    public required Widget ProgressObject { get; init; }
    public required ProgressBar Progress { get; init; }
    public required Label Percent { get; init; }
    public required Label State { get; init; }

    /// <summary>Bytes, while files come in.</summary>
    public required Label Num { get; init; }
    public required Label Version { get; init; }
    public required Widget Logo { get; init; }
    public required Widget Players { get; init; }

    public void SetStateLabel(string text)
    {
        ProgressObject.Show();
        State.Text = text;
    }

    /// <param name="per">From 0 to 1.</param>
    public void SetProgress(float per, string countStr = "")
    {
        ProgressObject.Show();
        Progress.Value = per;
        Num.Text = countStr;
        Percent.Text = $"{Common.RoundToInt(per * 100)}%";
    }

    public void HideProgress() => ProgressObject.Hide();

    /// <summary>Makes room for a window below the logo.</summary>
    public void LiftLogo(bool isLifted)
    {
        const float high = 284, small = 0.7f, time = 0.25f;
        this.isLifted = isLifted;
        Logo.MoveTo(0, isLifted ? high : LogoPlace, time).With(Ease.SineOut).RealTime();
        Logo.ScaleTo(isLifted ? small : 1, time).With(Ease.SineOut).RealTime();
    }

    /// <summary>Leaves the ground alone, for somebody else who stands there.</summary>
    public void ClearStage(bool isClear)
    {
        this.isClear = isClear;
        Players.SetActive(!isClear);
    }

    /// <summary>A window in the middle would cut the logo in two.</summary>
    protected override void OnFrame() => Logo.SetActive(!isClear && (isLifted || UIManager.Instance.GetPopupCount() == 0));
}
