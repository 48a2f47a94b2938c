using System.Numerics;
using Engine;

/// <summary>A group of buttons, such as tabs, in which only one button is selected at a time.</summary>
public sealed class RadioButtonGroup : Component
{
    public required Button[] Buttons { get; init; }

    /// <summary>Highlights the selected button. The second argument is whether to skip the animation.</summary>
    public required Action<int, bool> Highlight { get; init; }

    /// <summary>Called with the index of the selected button when the selection has changed.</summary>
    public Action<int>? Changed { get; set; }

    public int Selected { get; private set; } = -1;

    public void Select(int choice, bool notifies = true)
    {
        if (choice == Selected)
            return;
        var isFirst = Selected < 0;
        Selected = choice;
        Highlight(choice, isFirst);
        if (notifies)
            Changed?.Invoke(choice);
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < Buttons.Length; i++)
        {
            var choice = i;
            Buttons[i].Clicked = () => Select(choice);
        }
        if (Selected < 0)
            Select(0, notifies: false);
    }
}
