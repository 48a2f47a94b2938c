using Engine;

/// <summary>Shows the value of a progress bar on a label: "45%", or "Loading (45%)" if the label already has a text.</summary>
public sealed class ProgressLabel : Component
{
    string caption = "";

    public required ProgressBar Bar { get; init; }

    Label Label => (Label)Owner;

    protected override void OnCreated()
    {
        caption = Label.Text;
        Bar.Changed += ShowValue;
        ShowValue(Bar.Value);
    }

    void ShowValue(float value)
    {
        var percent = (int)(value * 100);
        Label.Text = caption.Length == 0 ? $"{percent}%" : $"{caption} ({percent}%)";
    }
}
