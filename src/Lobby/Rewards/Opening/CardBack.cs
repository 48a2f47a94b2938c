using Engine;
using Swingvale;

/// <summary>The back of a large card. Its colour shows the grade before the card turns over.</summary>
public sealed class CardBack : Component
{
    public required Image Frame { get; init; }
    public required Image Window { get; init; }

    public void Set(GradeType grade)
    {
        var name = GradeTextsAndSprites.GetSpriteName((int)grade);
        Frame.SpriteName = "big_card_" + name;
        Window.SpriteName = "big_card_window_" + name;
    }

    internal static CardBack Build(SceneObject parent)
    {
        var back = parent.Sprite("Back", "big_card_normal", 0, 0, 300, 408);
        var window = back.Sprite("Window", "big_card_window_normal", 0, 0, 244, 352);
        back.Sprite("Pinwheel", "pinwheel_L", 0, 0, 190, 190);
        return back.Attach(new CardBack { Frame = back, Window = window });
    }
}
