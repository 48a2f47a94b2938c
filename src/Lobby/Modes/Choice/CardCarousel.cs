using System.Numerics;
using Engine;

/// <summary>
/// A row of large cards, one of which is chosen: only that one can be used. The others are smaller and in the shade, their
/// buttons without colour, and are chosen when they are pressed. The chosen one stands in the middle, as far as that leaves
/// no side of the window empty. Drag, wheel, arrows and keys move the row.
/// </summary>
public sealed class CardCarousel : Component
{
    const float AsideScale = 0.8f, PressedScale = 0.985f;

    /// <summary>Room between two cards, where an arrow stands, and beside the first and the last one.</summary>
    public const float Gap = 64;
    const float Margin = 32;

    /// <summary>Seconds for which a hand that leafs through the row may go on pressing in the same place.</summary>
    const double Habit = 3;

    static readonly Color shade = Color.Hex("F3F0FA");

    readonly List<Widget> cards = [];
    readonly List<Button> covers = [];

    /// <summary>Each card's buttons, and those of them that are coloured while it stands in the middle.</summary>
    readonly List<Button[]> buttons = [], mainButtons = [];

    float shownAt = float.NaN, shownIn;

    (Vector2 Place, double Time) lastArrowClick = (default, double.MinValue);

    public required ScrollList List { get; init; }
    public required Button BtnBefore { get; init; }
    public required Button BtnNext { get; init; }

    /// <summary>How large the chosen card is shown.</summary>
    public required float Size { get; init; }

    /// <summary>From the middle of the chosen card to the arrows beside it.</summary>
    public required float ArrowWay { get; init; }

    /// <summary>The card that is chosen, or on its way to it.</summary>
    public int Current { get; private set; }

    /// <summary>Called when another card has come to the middle.</summary>
    public Action<int>? Centred { get; set; }

    /// <summary>Called when the card in the middle is pressed anywhere beside its buttons.</summary>
    public Action<int>? Chosen { get; set; }

    /// <summary>Called with a card's place and how near the middle it is while the row moves; 1 is the chosen card.</summary>
    public Action<int, float>? Neared { get; set; }

    /// <summary>Lays out the cards that were built into the row, from left to right. Called once.</summary>
    public void SetCards(IEnumerable<Widget> row)
    {
        foreach (var card in row)
        {
            var place = cards.Count;
            cards.Add(card);
            buttons.Add([.. card.AllBelow<Button>()]);
            mainButtons.Add(Array.FindAll(buttons[place], static button => button.IsMain));
            foreach (var touch in buttons[place].Select(static button => button.Touch))
            {
                touch.Clicked += () => Move(place);
                touch.CountsOnce = true; // worn mice click once more when they have dragged the row
            }
            if (Chosen is not null)
                AddFace(card, place);
            var cover = card.AddChild(new Button("Cover", 0, 0, card.Width, card.Height));
            cover.Clicked = () => Move(place);
            cover.Touch.IsOpenAt = point => IsReady(place, point);
            covers.Add(cover);
        }
        List.ContentLength = cards.Count * List.CentringStep;
        Open(Current);
    }

    /// <summary>Begins with a card in the middle, without any motion.</summary>
    public void Open(int card)
    {
        Current = Math.Clamp(card, 0, Math.Max(0, cards.Count - 1));
        List.Offset = Current * List.CentringStep;
        Lay();
        Centred?.Invoke(Current);
    }

    public void Move(int card)
    {
        if (card >= 0 && card < cards.Count)
            List.CentreOn(card);
    }

    /// <summary>
    /// A press on a card aside brings it to the middle; whoever has pressed a button there doesn't have to press it again, unless
    /// there are several ways to choose from.
    /// </summary>
    bool IsReady(int card, Vector2 point)
    {
        var pressed = Array.Find(buttons[card], button => button.ActiveInTree && button.Covers(point));
        return pressed is not null && (IsWay(pressed) ? Array.FindAll(buttons[card], IsWay) is [_] : pressed.IsConfirm);

        bool IsWay(Button button) => button.ActiveInTree && (button.Touch.IsCostly || mainButtons[card].Contains(button));
    }

    /// <summary>Lies behind all that can be pressed on the card, and answers by letting it sink a little.</summary>
    void AddFace(Widget card, int place)
    {
        var face = card.AddChild(new Button("Face", 0, 0, card.Width, card.Height));
        face.MoveToBack();
        face.Touch.IsCostly = true; // some begin a match
        face.Clicked = () =>
        {
            // At the row's end the last card lies where the arrow was, and a hand that goes on there means the arrow.
            var isMeantForArrow = App.Time.RealNow - lastArrowClick.Time < Habit
                && Vector2.Distance(face.Touch.ClickedAt, lastArrowClick.Place) < BtnNext.Width / 2;
            if (isMeantForArrow)
                lastArrowClick.Time = App.Time.RealNow;
            else
                Chosen?.Invoke(place);
        };
        face.LookChanged = (press, _) =>
        {
            if (place == Current)
                card.LocalScale = new Vector3(Size * float.Lerp(1, PressedScale, press));
        };
    }

    protected override void OnCreated()
    {
        BtnBefore.Clicked = () => Leaf(BtnBefore, -1);
        BtnNext.Clicked = () => Leaf(BtnNext, 1);
    }

    void Leaf(Button arrow, int step)
    {
        lastArrowClick = (arrow.ScreenPosition, App.Time.RealNow);
        Move(Current + step);
    }

    protected override void OnFrame()
    {
        if (UIManager.Instance.GetPopupCount() > 0)
            return;
        if (App.Input.WentDown(Key.Left))
            Move(Current - 1);
        if (App.Input.WentDown(Key.Right))
            Move(Current + 1);
    }

    protected override void OnLateFrame() => Lay();

    /// <summary>Sizes, places and shades follow the row's place, however it is moved.</summary>
    void Lay()
    {
        var offset = List.Offset;
        if ((offset == shownAt && UIManager.Instance.CUSTOM_WIDTH == shownIn) || cards.Count == 0)
            return;
        (shownAt, shownIn) = (offset, UIManager.Instance.CUSTOM_WIDTH);
        var step = List.CentringStep;
        for (var i = 0; i < cards.Count; i++)
        {
            var nearness = MathF.Max(0, 1 - MathF.Abs(i * step - offset) / step);
            cards[i].LocalScale = new Vector3(Size * float.Lerp(AsideScale, 1, nearness));
            cards[i].TreeTint = Color.Lerp(shade, Color.White, nearness);
            Neared?.Invoke(i, nearness);
            foreach (var button in mainButtons[i])
            {
                if (button.IsMain != nearness > 0.5f)
                    button.SetLook(nearness > 0.5f ? ButtonLook.Main : ButtonLook.Plain);
            }
        }

        SetPlaces(offset);

        var middle = Math.Clamp((int)MathF.Round(offset / step), 0, cards.Count - 1);
        var isAtRest = MathF.Abs(middle * step - offset) < 1;
        for (var i = 0; i < covers.Count; i++)
            covers[i].SetActive(i != middle || !isAtRest);
        BtnBefore.SetActive(isAtRest && middle > 0);
        BtnNext.SetActive(isAtRest && middle < cards.Count - 1);
        var chosen = cards[middle].LocalPosition.X - offset;
        BtnBefore.LocalPosition = BtnBefore.LocalPosition with { X = chosen - ArrowWay };
        BtnNext.LocalPosition = BtnNext.LocalPosition with { X = chosen + ArrowWay };
        if (middle == Current)
            return;
        Current = middle;
        AudioManager.Instance.PlaySFX(MenuSounds.CardsSlide);
        Centred?.Invoke(middle);
    }

    /// <summary>Puts the cards side by side as large as they are now, and fills the window with them.</summary>
    void SetPlaces(float offset)
    {
        var right = -Gap;
        foreach (var card in cards)
        {
            var half = card.Width * card.LocalScale.X / 2;
            card.LocalPosition = new Vector3(right + Gap + half, 0, 0);
            right += Gap + (2 * half);
        }

        var place = Math.Clamp(offset / List.CentringStep, 0, cards.Count - 1);
        var chosen = float.Lerp(
            cards[(int)place].LocalPosition.X, cards[Math.Min((int)place + 1, cards.Count - 1)].LocalPosition.X, place % 1);
        var room = (shownIn / 2) - Margin;
        var view = right <= room * 2 ? right / 2 : Math.Clamp(chosen, room, right - room);
        foreach (var card in cards)
            card.LocalPosition += new Vector3(offset - view, 0, 0);
    }
}

public static class KitCarousels
{
    extension(SceneObject page)
    {
        /// <summary>A row across the whole page. Build the cards into <c>List.Content</c>, then hand them over.</summary>
        /// <param name="card">Size of a card.</param>
        /// <param name="step">From the middle of a card to the next one's.</param>
        /// <param name="size">How much larger cards are shown than they are built.</param>
        public CardCarousel Carousel(string name, float y, Vector2 card, float step, float size = 1)
        {
            const float widest = 3200, above = 90; // marks may stand over a card's edge
            const float arrowSize = 54, arrowY = 190, aside = CardCarousel.Gap / 2; // at the same height on all pages
            var list = page.AddChild(
                new ScrollList(name, 0, y, widest, card.Y * size + above, isHorizontal: true, depth: 1)
                {
                    CentringStep = step * size,
                });
            list.Reset();
            var arrows = page.AddChild(new Panel(name + "Arrows", depth: 3));
            return list.Attach(new CardCarousel
            {
                List = list,
                Size = size,
                BtnBefore = arrows.RoundButton("Before", -card.X / 2 - aside, arrowY, "sun", "sign_back", arrowSize),
                BtnNext = arrows.RoundButton("Next", card.X / 2 + aside, arrowY, "sun", "sign_next", arrowSize),
                ArrowWay = card.X * size / 2 + aside,
            });
        }
    }
}
