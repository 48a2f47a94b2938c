using System.Globalization;
using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>A text field. The length of its text is counted in visible characters, not in UTF-16 code units.</summary>
public sealed class TextInput : Component
{
    const float CaretBlink = 0.5f;

    /// <summary>The text without the part that an input method is still composing.</summary>
    string typed = "";

    /// <summary>The text that an input method is composing. It may exceed the maximum length until it is finished.</summary>
    string composed = "";

    /// <summary>The selected part of the composed text, or the caret's position in it.</summary>
    Range selection;

    /// <summary>Whether the whole text is selected, so that the next input replaces it.</summary>
    bool isAllSelected;

    int caret;

    /// <summary>Index of the first visible character, for texts that are longer than the field.</summary>
    int first;

    string text = "";

    public required Label Label { get; init; }
    public Widget? CaretMark { get; init; }

    /// <summary>The underline of the text that an input method is composing.</summary>
    public Widget? ComposedMark { get; init; }

    public Widget? SelectionMark { get; init; }

    public int MaxLength { get; set; } = 12;
    public bool IsActive { get; private set; }
    public Action<string>? Changed { get; set; }
    public Action<string>? Submitted { get; set; }
    public Action<bool>? ActiveChanged { get; set; }

    /// <summary>The text in the field, including the part that is being composed.</summary>
    public string Text
    {
        get => text;
        set
        {
            (typed, composed, isAllSelected) = (Shorten(value, MaxLength), "", false);
            caret = Math.Min(caret, typed.Length);
            Refresh();
        }
    }

    /// <summary>Returns whether the fonts contain all characters, apart from combining marks, which have no width.</summary>
    public bool CanPrint(string candidate)
    {
        foreach (var start in StringInfo.ParseCombiningCharacters(candidate))
        {
            if (!Rune.TryGetRuneAt(candidate, start, out var letter)
                || App.Platform.Fonts.Advance(Label.Style.Font, letter.Value) <= 0)
            {
                return false;
            }
        }

        return true;
    }

    public void Activate(bool active)
    {
        if (IsActive == active)
            return;
        IsActive = active;
        CommitComposition();
        caret = active ? typed.Length : 0;
        Refresh();
        CaretMark?.SetActive(active);
        ActiveChanged?.Invoke(active);
    }

    protected override void OnCreated()
    {
        CaretMark?.Hide();
        ShowMarks();
        if (Owner.Get<Touchable>() is { } touch)
            touch.Clicked += () => Activate(true);
    }

    protected override void OnHidden() => Activate(false);

    protected override void OnFrame()
    {
        if (!IsActive)
            return;
        if (IsCovered)
        {
            if (App.Input.Caret is not null)
                CommitComposition();
            return;
        }
        foreach (var keyboardEvent in App.Input.KeyboardEvents)
        {
            if (IsActive) // an earlier Enter key may have closed the field
                Handle(keyboardEvent);
        }
        foreach (var touch in App.Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began && touch.Target != Owner)
                Activate(false);
            else if (touch.Phase == TouchPhase.Began && isAllSelected)
                Handle(new(Key.End));
        }
        if (!IsActive)
            return;
        ShowCaret();
    }

    /// <summary>
    /// Whether another widget covers the field, which then ignores keys. Otherwise, Enter on a message could also confirm a
    /// purchase below it.
    /// </summary>
    public bool IsCovered => App.PointerEvents.FindUnder(Widget.ScreenPosition) is { } top && top != Owner;

    void Handle(in KeyboardEvent keyboardEvent)
    {
        var pasted = keyboardEvent.Key == Key.Paste ? OnOneLine(App.Platform.Clipboard) : "";
        if (keyboardEvent.Key == Key.Paste && pasted.Length == 0)
            return; // the clipboard contains no text, so the selected text isn't replaced
        if (isAllSelected && keyboardEvent is { Key: null, Letters: not "" } or { Key: Key.Paste or Key.Backspace or Key.Delete })
            Cut(0, typed.Length);
        isAllSelected = keyboardEvent.Key == Key.SelectAll || (isAllSelected && keyboardEvent.Key == Key.Copy);
        switch (keyboardEvent.Key)
        {
            case null:
                (composed, selection) = (keyboardEvent.IsComposed ? keyboardEvent.Letters : "", keyboardEvent.Selection);
                if (!keyboardEvent.IsComposed)
                    Insert(keyboardEvent.Letters);
                break;
            case Key.Enter:
                Activate(false);
                Submitted?.Invoke(text);
                return;
            case Key.Paste:
                Insert(pasted);
                break;
            case Key.Copy:
                App.Platform.Clipboard = text;
                break;
            case Key.Left:
                caret = Before(caret);
                break;
            case Key.Right:
                caret = After(caret);
                break;
            case Key.Home:
                caret = 0;
                break;
            case Key.End:
                caret = typed.Length;
                break;
            case Key.Backspace when caret > 0:
                Cut(Before(caret), caret);
                break;
            case Key.Delete when caret < typed.Length:
                Cut(caret, After(caret));
                break;
        }
        Refresh();
    }

    void Insert(string letters)
    {
        var fitting = Fitting(string.Concat(letters.Where(static letter => !char.IsControl(letter))));
        typed = typed.Insert(caret, fitting);
        caret += fitting.Length;
    }

    /// <summary>Replaces line breaks by spaces. Without a space, a pasted link would run together with the next word.</summary>
    static string OnOneLine(string text) => string.Join(' ', text.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries));

    void Cut(int from, int to) => (typed, caret) = (typed.Remove(from, to - from), from);

    /// <summary>Returns the first characters of an input that still fit into the field.</summary>
    string Fitting(string letters)
    {
        var tooMany = CountLetters(typed.Insert(caret, letters)) - MaxLength;
        return tooMany > 0 ? Shorten(letters, CountLetters(letters) - tooMany) : letters;
    }

    /// <summary>Ends the composition of text by an input method, and keeps what was composed so far.</summary>
    void CommitComposition()
    {
        App.Input.Caret = null;
        caret += text.Length - typed.Length;
        (typed, composed, isAllSelected) = (text, "", false);
        Refresh();
    }

    void Refresh()
    {
        ShowPart(Visible(typed.Insert(caret, composed)), caret + PlaceIn(selection.End));
        ShowMarks();
        var whole = typed.Insert(caret, Fitting(composed));
        if (text == whole)
            return;
        text = whole;
        Changed?.Invoke(text);
    }

    /// <summary>Replaces characters that the fonts don't contain with □, so that the field doesn't look empty.</summary>
    string Visible(string whole)
    {
        const char box = '\u25a1', zeroWidthSpace = '\u200b';
        if (CanPrint(whole))
            return whole;
        var letters = whole.ToCharArray();
        for (var i = 0; i < whole.Length; i = After(whole, i))
        {
            var end = After(whole, i);
            if (CanPrint(whole[i..end]))
                continue;
            letters[i] = box;
            letters.AsSpan((i + 1)..end).Fill(zeroWidthSpace);
        }
        return new(letters);
    }

    /// <summary>Shows the part of the text that fits into the field and contains the caret.</summary>
    void ShowPart(string whole, int place)
    {
        Label.Text = whole;
        if (Label.Fits)
        {
            first = 0;
            return;
        }
        first = Math.Min(first, place);
        while (first < place && !HasRoom(first, place))
            first++;
        var end = place;
        while (end < whole.Length && HasRoom(first, end + 1))
            end++;
        Label.Text = whole[first..end];

        bool HasRoom(int from, int to)
        {
            Label.Text = whole[from..to];
            return Label.Fits;
        }
    }

    /// <summary>Returns the distance from the label's position to a character, or to the closest visible position.</summary>
    float PlaceOf(int letter) => Label.GetLetterOffset(Math.Clamp(letter - first, 0, Label.Text.Length));

    void ShowMarks()
    {
        Underline(ComposedMark, caret, caret + composed.Length);
        if (isAllSelected)
            Underline(SelectionMark, 0, typed.Length);
        else
            Underline(SelectionMark, caret + PlaceIn(selection.Start), caret + PlaceIn(selection.End));
    }

    void Underline(Widget? mark, int from, int to)
    {
        if (mark is null)
            return;
        mark.SetActive(from < to);
        if (from == to)
            return;
        var start = PlaceOf(from);
        mark.LocalPosition = mark.LocalPosition with { X = Label.LocalPosition.X + start };
        mark.Width = PlaceOf(to) - start;
    }

    /// <summary>Shows the caret where typed text appears. For input methods (IME), this is the end of their selection.</summary>
    void ShowCaret()
    {
        var (start, end) = (PlaceOf(caret + PlaceIn(selection.Start)), PlaceOf(caret + PlaceIn(selection.End)));
        if (CaretMark is not null)
        {
            CaretMark.LocalPosition = CaretMark.LocalPosition with { X = Label.LocalPosition.X + end };
            CaretMark.Alpha = App.Time.RealNow % (2 * CaretBlink) < CaretBlink ? 1 : 0;
        }
        var (left, middle) = (Label.ScreenPosition.X, Widget.ScreenPosition.Y);
        App.Input.Caret = new Vector4(left + start, middle - Widget.Height / 2, left + end, middle + Widget.Height / 2);
    }

    int PlaceIn(Index place) => Math.Min(place.Value, composed.Length);

    int Before(int at)
    {
        var starts = StringInfo.ParseCombiningCharacters(typed);
        return starts.LastOrDefault(start => start < at);
    }

    int After(int at) => After(typed, at);

    static int After(string letters, int at) =>
        at >= letters.Length ? at : at + StringInfo.GetNextTextElementLength(letters, at);

    static int CountLetters(string value) => new StringInfo(value).LengthInTextElements;

    static string Shorten(string value, int maxLength)
    {
        var starts = StringInfo.ParseCombiningCharacters(value);
        return starts.Length <= maxLength ? value : value[..starts[Math.Max(0, maxLength)]];
    }
}
