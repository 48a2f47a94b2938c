using System.Globalization;
using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>A field to type into. Counts letters as people see them, not as code units.</summary>
public sealed class TextInput : Component
{
    const float CaretBlink = 0.5f;

    /// <summary>What stands in it for good, without what is composed; that goes in at the caret.</summary>
    string typed = "";

    /// <summary>What an input method still works on. It may be longer than the field: much gets shorter in the end.</summary>
    string composed = "";

    /// <summary>The part of the composed letters that keys change now, or only the place where they write.</summary>
    Range chosen;

    /// <summary>All that stands in it is chosen: what is typed next takes its place.</summary>
    bool isAllChosen;

    int caret;

    /// <summary>The first letter that is shown: some texts are longer than the field.</summary>
    int first;

    string text = "";

    public required Label Label { get; init; }

    /// <summary>Shown while the field is active, behind the letter before the caret.</summary>
    public Widget? CaretMark { get; init; }

    /// <summary>Lies below what is composed, and a second one below what is chosen: a part of that, or all.</summary>
    public Widget? ComposedMark { get; init; }

    public Widget? ChosenMark { get; init; }

    public int MostLetters { get; set; } = 12;
    public bool IsActive { get; private set; }
    public Action<string>? Changed { get; set; }
    public Action<string>? Submitted { get; set; }
    public Action<bool>? ActiveChanged { get; set; }

    /// <summary>All that would count if the player stopped now.</summary>
    public string Text
    {
        get => text;
        set
        {
            (typed, composed, isAllChosen) = (Shorten(value, MostLetters), "", false);
            caret = Math.Min(caret, typed.Length);
            Refresh();
        }
    }

    /// <summary>True when the field's letters can print all of the text; marks have no width of their own.</summary>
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
        Settle();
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
                Settle();
            return;
        }
        foreach (var stroke in App.Input.Strokes)
        {
            if (IsActive) // until Enter
                Take(stroke);
        }
        foreach (var touch in App.Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began && touch.Target != Owner)
                Activate(false);
            else if (touch.Phase == TouchPhase.Began && isAllChosen)
                Take(new(Key.End));
        }
        if (!IsActive)
            return;
        ShowCaret();
    }

    /// <summary>Keys are meant for what lies on top: Enter on a message must not pay for the name below it.</summary>
    public bool IsCovered => App.Pointers.Under(Widget.ScreenPosition) is { } top && top != Owner;

    void Take(in Stroke stroke)
    {
        var pasted = stroke.Key == Key.Paste ? OnOneLine(App.Platform.Clipboard) : "";
        if (stroke.Key == Key.Paste && pasted.Length == 0)
            return; // what is chosen stays, too
        if (isAllChosen && stroke is { Key: null, Letters: not "" } or { Key: Key.Paste or Key.Backspace or Key.Delete })
            Cut(0, typed.Length);
        isAllChosen = stroke.Key == Key.ChooseAll || (isAllChosen && stroke.Key == Key.Copy);
        switch (stroke.Key)
        {
            case null:
                (composed, chosen) = (stroke.IsComposed ? stroke.Letters : "", stroke.Chosen);
                if (!stroke.IsComposed)
                    Insert(stroke.Letters);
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

    /// <summary>What stood on two lines doesn't run together: a link would end in the first word below it.</summary>
    static string OnOneLine(string text) => string.Join(' ', text.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries));

    void Cut(int from, int to) => (typed, caret) = (typed.Remove(from, to - from), from);

    /// <summary>As many of these letters as there is room for, beside what stands there already.</summary>
    string Fitting(string letters)
    {
        var tooMany = LettersIn(typed.Insert(caret, letters)) - MostLetters;
        return tooMany > 0 ? Shorten(letters, LettersIn(letters) - tooMany) : letters;
    }

    /// <summary>Nobody goes on composing here: what there is of it stays.</summary>
    void Settle()
    {
        App.Input.Caret = null;
        caret += text.Length - typed.Length;
        (typed, composed, isAllChosen) = (text, "", false);
        Refresh();
    }

    void Refresh()
    {
        ShowPart(Visible(typed.Insert(caret, composed)), caret + PlaceIn(chosen.End));
        ShowMarks();
        var whole = typed.Insert(caret, Fitting(composed));
        if (text == whole)
            return;
        text = whole;
        Changed?.Invoke(text);
    }

    /// <summary>Letters that can't be printed stand there as empty boxes: the field isn't empty, and the caret moves.</summary>
    string Visible(string whole)
    {
        const char box = '\u25a1', nothing = '\u200b';
        if (CanPrint(whole))
            return whole;
        var letters = whole.ToCharArray();
        for (var i = 0; i < whole.Length; i = After(whole, i))
        {
            var end = After(whole, i);
            if (CanPrint(whole[i..end]))
                continue;
            letters[i] = box;
            letters.AsSpan((i + 1)..end).Fill(nothing);
        }
        return new(letters);
    }

    /// <summary>Shows as much as has room, with the place where letters appear.</summary>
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

    /// <summary>How far to the right of the label's position a letter begins, or the field's edge where it isn't shown.</summary>
    float PlaceOf(int letter) => Label.PlaceOf(Math.Clamp(letter - first, 0, Label.Text.Length));

    void ShowMarks()
    {
        Underline(ComposedMark, caret, caret + composed.Length);
        if (isAllChosen)
            Underline(ChosenMark, 0, typed.Length);
        else
            Underline(ChosenMark, caret + PlaceIn(chosen.Start), caret + PlaceIn(chosen.End));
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

    /// <summary>Behind the part that keys change. Lists of words open where that begins.</summary>
    void ShowCaret()
    {
        var (start, end) = (PlaceOf(caret + PlaceIn(chosen.Start)), PlaceOf(caret + PlaceIn(chosen.End)));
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

    static int LettersIn(string value) => new StringInfo(value).LengthInTextElements;

    static string Shorten(string value, int most)
    {
        var starts = StringInfo.ParseCombiningCharacters(value);
        return starts.Length <= most ? value : value[..starts[Math.Max(0, most)]];
    }
}
