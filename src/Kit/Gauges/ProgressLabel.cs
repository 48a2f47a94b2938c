using Engine;

/// <summary>Shows the value of a progress bar on a label: "45%", or "Loading (45%)" if the label already has a text.</summary>
public sealed class ProgressLabel : Component
{
    string words = "";

    public required ProgressBar Bar { get; init; }

    Label Label => (Label)Owner;

    protected override void OnCreated()
    {
        words = Label.Text;
        Bar.Changed += Write;
        Write(Bar.Value);
    }

    void Write(float value)
    {
        var percent = (int)(value * 100);
        Label.Text = words.Length == 0 ? $"{percent}%" : $"{words} ({percent}%)";
    }
}
