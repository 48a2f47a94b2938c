using Engine;
using Swingvale;

/// <summary>
/// A strip at the bottom of the screen with all items that have been revealed. Items that are still in the box are shown as cards
/// with a question mark. Long strips can be scrolled.
/// </summary>
public sealed class RevealedItemStrip : Component
{
    const float Step = 122;
    const int Shown = 12;

    float left;

    public required ScrollList List { get; init; }

    public int Count { get; private set; }

    /// <summary>Adds the cards with question marks, centred on the screen.</summary>
    public void Prepare(int itemCount)
    {
        left = MathF.Max(0, (List.Width - (itemCount * Step)) / 2);
        for (var index = 0; index < Math.Min(itemCount, Shown); index++)
        {
            var back = List.Content.Sprite($"Place{index}", "card_locked", XOf(index), 0, 100, 122);
            back.Alpha = 0.65f;
            back.Sprite("Sign", "sign_question", 0, 3, 50, 50).Color = Palette.Night;
        }
    }

    public void Add(ItemData item)
    {
        var card = (Widget)App.Scenes.GetTemplate(GetCardItemUI.Path).Create(List.Content);
        card.Get<GetCardItemUI>()!.Setting(item);
        card.LocalPosition = new(XOf(Count++), 0, 0);
        card.Pop(1.5f, 0.2f);
        List.ContentLength = Count * Step;
        if (Count > Shown)
            List.ScrollTo(List.MaxOffset);
    }

    float XOf(int index) => left + ((index + 0.5f) * Step);

    internal static RevealedItemStrip Build(SceneObject screen)
    {
        const float height = 158;
        var edge = screen.AtEdge("Found", 0, -1);
        edge.AddChild(
            new Image("Band", "white", 0, height / 2, 4000, height) { Color = Palette.NightShade, Alpha = 0.72f });
        edge.AddChild(new StitchedDivider("Seam", 0, height - 5, 4000));
        return edge.Attach(new RevealedItemStrip
        {
            List = edge.AddChild(new ScrollList("List", 0, height / 2 - 4, 1500, height - 20, isHorizontal: true, depth: 12)),
        });
    }
}
