using System.Numerics;
using Engine;

/// <summary>One of a few words or tabs is chosen; the mark behind it slides along.</summary>
public sealed class ChoiceBar : Component
{
    public required Button[] Choices { get; init; }

    /// <summary>Shows which one is chosen.</summary>
    public required Action<int, bool> Mark { get; init; }

    /// <summary>Called when the player or code has chosen another one.</summary>
    public Action<int>? Changed { get; set; }

    public int Selected { get; private set; } = -1;

    public void Select(int choice, bool tell = true)
    {
        if (choice == Selected)
            return;
        var isFirst = Selected < 0;
        Selected = choice;
        Mark(choice, isFirst);
        if (tell)
            Changed?.Invoke(choice);
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < Choices.Length; i++)
        {
            var choice = i;
            Choices[i].Clicked = () => Select(choice);
        }
        if (Selected < 0)
            Select(0, tell: false);
    }
}
