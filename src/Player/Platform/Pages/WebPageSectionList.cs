using Engine;

namespace Tamrik;

/// <summary>A list of buttons for the sections of a page.</summary>
public sealed class WebPageSectionList : Component
{
    const float Width = 300, Step = 92;

    readonly List<Button> buttons = [];

    public Action<WebPageSection> SectionSelected { get; set; } = static _ => { };

    public int Current { get; private set; }

    public void Show(IReadOnlyList<WebPageSection> subjects, int current = 0)
    {
        foreach (var button in buttons)
            button.Destroy();
        buttons.Clear();
        foreach (var subject in subjects)
        {
            var number = buttons.Count;
            var button = Owner.Button($"{number}", 0, -number * Step, ButtonLook.Plain, size: ButtonSize.S, width: Width);
            button.Content.Sprite("Icon", subject.Icon, 46 - Width / 2, 2, 50, 50);
            button.Caption.LocalPosition = new(32, 0, 0);
            button.Caption.Width = Width - 100;
            button.Caption.Text = subject.Title;
            button.Clicked = () =>
            {
                Mark(number);
                SectionSelected(subject);
            };
            buttons.Add(button);
        }
        Mark(current);
    }

    void Mark(int chosen)
    {
        Current = chosen;
        for (var i = 0; i < buttons.Count; i++)
            buttons[i].SetLook(i == chosen ? ButtonLook.Main : ButtonLook.Plain);
    }
}
