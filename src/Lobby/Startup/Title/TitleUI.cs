using Engine;

/// <summary>The title screen, with the logo, a picture of players, and the progress of the startup.</summary>
public sealed class TitleUI : Component
{
    public const string Path = "UI/Prefabs/TitleUI";

    /// <summary>Y position of the logo, above the players' faces.</summary>
    public const float LogoY = 205;

    bool isLifted, isClear;

    public required Widget ProgressObject { get; init; }
    public required ProgressBar Progress { get; init; }
    public required Label Percent { get; init; }
    public required Label State { get; init; }

    /// <summary>The downloaded and total size, shown during a download.</summary>
    public required Label Num { get; init; }
    public required Label Version { get; init; }
    public required Widget Logo { get; init; }
    public required Widget Players { get; init; }

    public void SetStateLabel(string text)
    {
        ProgressObject.Show();
        State.Text = text;
    }

    /// <param name="per">The progress, from 0 to 1.</param>
    public void SetProgress(float per, string countStr = "")
    {
        ProgressObject.Show();
        Progress.Value = per;
        Num.Text = countStr;
        Percent.Text = $"{Common.RoundToInt(per * 100)}%";
    }

    public void HideProgress() => ProgressObject.Hide();

    /// <summary>Moves the logo up to make room for a popup, or back down.</summary>
    public void LiftLogo(bool isLifted)
    {
        const float liftedY = 284, liftedScale = 0.7f, time = 0.25f;
        this.isLifted = isLifted;
        Logo.MoveTo(0, isLifted ? liftedY : LogoY, time).With(Ease.SineOut).RealTime();
        Logo.ScaleTo(isLifted ? liftedScale : 1, time).With(Ease.SineOut).RealTime();
    }

    /// <summary>Shows or hides the logo and the picture of players.</summary>
    public void SetStageHidden(bool isClear)
    {
        this.isClear = isClear;
        Players.SetActive(!isClear);
    }

    /// <summary>Hides the logo while a popup would cover half of it.</summary>
    protected override void OnFrame() => Logo.SetActive(!isClear && (isLifted || UIManager.Instance.GetPopupCount() == 0));
}
