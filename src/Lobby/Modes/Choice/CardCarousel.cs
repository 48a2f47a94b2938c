using System.Numerics;
using Engine;

/// <summary>A horizontal row of large cards. A click on a card at the side moves that card to the middle.</summary>
public sealed class CardCarousel : Component
{
    const float SideScale = 0.8f, PressedScale = 0.985f;

    /// <summary>Space between two cards. An arrow button fits into it.</summary>
    public const float Gap = 64;
    const float Margin = 32;

    /// <summary>Time after a click on an arrow in which clicks at the same place don't press a card, in seconds.</summary>
    const double RepeatedClickTime = 3;

    static readonly Color shade = Color.Hex("F3F0FA");

    readonly List<Widget> cards = [];
    readonly List<Button> covers = [];

    /// <summary>All buttons of each card, and separately the main buttons, which look plain on cards at the side.</summary>
    readonly List<Button[]> buttons = [], mainButtons = [];

    float shownOffset = float.NaN, shownWidth;

    (Vector2 Place, double Time) lastArrowClick = (default, double.MinValue);

    public required ScrollList List { get; init; }
    public required Button PreviousButton { get; init; }
    public required Button BtnNext { get; init; }

    /// <summary>The scale of the card in the middle.</summary>
    public required float Size { get; init; }

    /// <summary>Distance from the centre of the middle card to the centre of each arrow button.</summary>
    public required float ArrowDistance { get; init; }

    public int Current { get; private set; }

    /// <summary>Called with the index of the card that is now in the middle.</summary>
    public Action<int>? CurrentChanged { get; set; }

    /// <summary>
    /// Called with the card's index when the player clicks the middle card, but none of its buttons. Must be set before
    /// <see cref="SetCards"/> is called.
    /// </summary>
    public Action<int>? CurrentClicked { get; set; }

    /// <summary>Called for each card when the row moves, with the card's index and closeness to the middle (0 to 1).</summary>
    public Action<int, float>? NearnessChanged { get; set; }

    /// <summary>Lays out the cards from left to right. Call this once, after the cards were added to the row.</summary>
    public void SetCards(IEnumerable<Widget> row)
    {
        foreach (var card in row)
        {
            var index = cards.Count;
            cards.Add(card);
            buttons.Add([.. card.GetAllInChildren<Button>()]);
            mainButtons.Add(Array.FindAll(buttons[index], static button => button.IsMain));
            foreach (var touch in buttons[index].Select(static button => button.Touch))
            {
                touch.Clicked += () => Move(index);
                touch.IsDoubleClickIgnored = true; // worn mouse buttons may send another click at the end of a drag
            }
            if (CurrentClicked is not null)
                AddClickArea(card, index);
            var cover = card.AddChild(new Button("Cover", 0, 0, card.Width, card.Height));
            cover.Clicked = () => Move(index);
            cover.Touch.PassesTouchAt = point => CanPressFromSide(index, point);
            covers.Add(cover);
        }
        List.ContentLength = cards.Count * List.SnapDistance;
        Open(Current);
    }

    /// <summary>Moves a card to the middle without an animation.</summary>
    public void Open(int card)
    {
        Current = Math.Clamp(card, 0, Math.Max(0, cards.Count - 1));
        List.Offset = Current * List.SnapDistance;
        UpdateLayout();
        CurrentChanged?.Invoke(Current);
    }

    public void Move(int card)
    {
        if (card >= 0 && card < cards.Count)
            List.CentreOn(card);
    }

    /// <summary>
    /// Returns whether a click on a card at the side also presses the button below the pointer. If the card has several play
    /// buttons, a click on one of them only moves the card to the middle.
    /// </summary>
    bool CanPressFromSide(int card, Vector2 point)
    {
        var pressed = Array.Find(buttons[card], button => button.IsActiveInTree && button.Covers(point));
        return pressed is not null && (IsAction(pressed) ? Array.FindAll(buttons[card], IsAction) is [_] : pressed.IsConfirm);

        bool IsAction(Button button) => button.IsActiveInTree && (button.Touch.IsCostly || mainButtons[card].Contains(button));
    }

    /// <summary>Makes the whole card clickable, behind its buttons. The card shrinks slightly while it is pressed.</summary>
    void AddClickArea(Widget card, int index)
    {
        var face = card.AddChild(new Button("Face", 0, 0, card.Width, card.Height));
        face.MoveToBack();
        face.Touch.IsCostly = true; // ignores accidental double clicks, because on some pages a click starts a match
        face.Clicked = () =>
        {
            // Ignores quick clicks that were meant for an arrow that has just disappeared.
            var isMeantForArrow = App.Time.RealNow - lastArrowClick.Time < RepeatedClickTime
                && Vector2.Distance(face.Touch.ClickedAt, lastArrowClick.Place) < BtnNext.Width / 2;
            if (isMeantForArrow)
                lastArrowClick.Time = App.Time.RealNow;
            else
                CurrentClicked?.Invoke(index);
        };
        face.LookChanged = (press, _) =>
        {
            if (index == Current)
                card.LocalScale = new Vector3(Size * float.Lerp(1, PressedScale, press));
        };
    }

    protected override void OnCreated()
    {
        PreviousButton.Clicked = () => ClickArrow(PreviousButton, -1);
        BtnNext.Clicked = () => ClickArrow(BtnNext, 1);
    }

    void ClickArrow(Button arrow, int step)
    {
        lastArrowClick = (arrow.ScreenPosition, App.Time.RealNow);
        Move(Current + step);
    }

    protected override void OnFrame()
    {
        if (UIManager.Instance.GetPopupCount() > 0)
            return;
        if (App.Input.WasPressed(Key.Left))
            Move(Current - 1);
        if (App.Input.WasPressed(Key.Right))
            Move(Current + 1);
    }

    protected override void OnLateFrame() => UpdateLayout();

    /// <summary>Updates all cards if the row has moved or the window's width has changed.</summary>
    void UpdateLayout()
    {
        var offset = List.Offset;
        if ((offset == shownOffset && UIManager.Instance.CUSTOM_WIDTH == shownWidth) || cards.Count == 0)
            return;
        (shownOffset, shownWidth) = (offset, UIManager.Instance.CUSTOM_WIDTH);
        var step = List.SnapDistance;
        for (var i = 0; i < cards.Count; i++)
        {
            var nearness = MathF.Max(0, 1 - MathF.Abs(i * step - offset) / step);
            cards[i].LocalScale = new Vector3(Size * float.Lerp(SideScale, 1, nearness));
            cards[i].TreeTint = Color.Lerp(shade, Color.White, nearness);
            NearnessChanged?.Invoke(i, nearness);
            foreach (var button in mainButtons[i])
            {
                if (button.IsMain != nearness > 0.5f)
                    button.SetLook(nearness > 0.5f ? ButtonLook.Main : ButtonLook.Plain);
            }
        }

        PlaceCards(offset);

        var middle = Math.Clamp((int)MathF.Round(offset / step), 0, cards.Count - 1);
        var isAtRest = MathF.Abs(middle * step - offset) < 1;
        for (var i = 0; i < covers.Count; i++)
            covers[i].SetActive(i != middle || !isAtRest);
        PreviousButton.SetActive(isAtRest && middle > 0);
        BtnNext.SetActive(isAtRest && middle < cards.Count - 1);
        var chosen = cards[middle].LocalPosition.X - offset;
        PreviousButton.LocalPosition = PreviousButton.LocalPosition with { X = chosen - ArrowDistance };
        BtnNext.LocalPosition = BtnNext.LocalPosition with { X = chosen + ArrowDistance };
        if (middle == Current)
            return;
        Current = middle;
        AudioManager.Instance.PlaySFX(MenuSounds.CardsSlide);
        CurrentChanged?.Invoke(middle);
    }

    /// <summary>Places the cards side by side at their current sizes. The row never scrolls past the outer cards.</summary>
    void PlaceCards(float offset)
    {
        var right = -Gap;
        foreach (var card in cards)
        {
            var half = card.Width * card.LocalScale.X / 2;
            card.LocalPosition = new Vector3(right + Gap + half, 0, 0);
            right += Gap + (2 * half);
        }

        var nearest = Math.Clamp(offset / List.SnapDistance, 0, cards.Count - 1);
        var chosen = float.Lerp(
            cards[(int)nearest].LocalPosition.X, cards[Math.Min((int)nearest + 1, cards.Count - 1)].LocalPosition.X, nearest % 1);
        var room = (shownWidth / 2) - Margin;
        var view = right <= room * 2 ? right / 2 : Math.Clamp(chosen, room, right - room);
        foreach (var card in cards)
            card.LocalPosition += new Vector3(offset - view, 0, 0);
    }
}

public static class CardCarouselExtensions
{
    extension(SceneObject page)
    {
        /// <summary>Creates an empty carousel. Add cards to <c>List.Content</c>, then call <c>SetCards</c>.</summary>
        /// <param name="step">Scroll distance from one card to the next. It is multiplied by <paramref name="size"/>.</param>
        /// <param name="size">The scale of the card in the middle.</param>
        public CardCarousel Carousel(string name, float y, Vector2 card, float step, float size = 1)
        {
            const float maxWidth = 3200, badgeRoom = 90;
            const float arrowSize = 54, arrowY = 190, arrowGap = CardCarousel.Gap / 2;
            var list = page.AddChild(
                new ScrollList(name, 0, y, maxWidth, card.Y * size + badgeRoom, isHorizontal: true, depth: 1)
                {
                    SnapDistance = step * size,
                });
            list.Reset();
            var arrows = page.AddChild(new Panel(name + "Arrows", depth: 3));
            return list.Attach(new CardCarousel
            {
                List = list,
                Size = size,
                PreviousButton = arrows.RoundButton("Before", -card.X / 2 - arrowGap, arrowY, "sun", "sign_back", arrowSize),
                BtnNext = arrows.RoundButton("Next", card.X / 2 + arrowGap, arrowY, "sun", "sign_next", arrowSize),
                ArrowDistance = card.X * size / 2 + arrowGap,
            });
        }
    }
}
