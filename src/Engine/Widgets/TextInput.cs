using System.Globalization;
using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>A field to type into. Counts letters as people see them, not as code units.</summary>
public sealed class TextInput : Component
{
    const float CaretBlink = 0.5f;

    int caret;

    /// <summary>How many code units before the caret an input method still works on.</summary>
    int composed;
    string text = "";

    public required Label Label { get; init; }

    /// <summary>Shown while the field is active, behind the letter before the caret.</summary>
    public Widget? CaretMark { get; init; }

    public int MostLetters { get; set; } = 12;
    public bool IsActive { get; private set; }
    public Action<string>? Changed { get; set; }
    public Action<string>? Submitted { get; set; }
    public Action<bool>? ActiveChanged { get; set; }

    public string Text
    {
        get => text;
        set
        {
            value = Shorten(value, MostLetters);
            if (text == value)
                return;
            text = value;
            caret = Math.Min(caret, text.Length);
            Label.Text = text;
            Changed?.Invoke(text);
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
        App.Input.Caret = null;
        composed = 0;
        caret = text.Length;
        CaretMark?.SetActive(active);
        ActiveChanged?.Invoke(active);
    }

    protected override void OnCreated()
    {
        CaretMark?.Hide();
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
            (App.Input.Caret, composed) = (null, 0);
            return;
        }
        foreach (var stroke in App.Input.Strokes)
            Take(stroke);
        foreach (var touch in App.Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began && touch.Target != Owner)
                Activate(false);
        }
        if (!IsActive)
            return;
        ShowCaret();
        App.Input.Caret = (CaretMark ?? Label).ScreenPosition;
    }

    /// <summary>Keys are meant for what lies on top: Enter on a message must not pay for the name below it.</summary>
    bool IsCovered => App.Pointers.Under(Widget.ScreenPosition) is { } top && top != Owner;

    void Take(in Stroke stroke)
    {
        switch (stroke.Key)
        {
            case null:
                Cut(caret - composed, caret);
                var start = caret;
                Insert(stroke.Letters);
                composed = stroke.IsComposed ? caret - start : 0;
                break;
            case Key.Enter when IsActive:
                Activate(false);
                Submitted?.Invoke(text);
                break;
            case Key.Paste:
                Insert(App.Platform.Clipboard);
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
                caret = text.Length;
                break;
            case Key.Backspace when caret > 0:
                Cut(Before(caret), caret);
                break;
            case Key.Delete when caret < text.Length:
                Cut(caret, After(caret));
                break;
        }
    }

    void Insert(string typed)
    {
        var clean = string.Concat(typed.Where(static letter => !char.IsControl(letter)));
        var tooMany = LettersIn(text.Insert(caret, clean)) - MostLetters;
        if (tooMany > 0)
            clean = Shorten(clean, LettersIn(clean) - tooMany); // and not what stands there already
        var length = text.Length;
        var place = caret;
        Text = text.Insert(place, clean);
        caret = Math.Clamp(place + text.Length - length, 0, text.Length);
    }

    void Cut(int from, int to)
    {
        var rest = text.Remove(from, to - from);
        caret = from;
        Text = rest;
    }

    void ShowCaret()
    {
        if (CaretMark is null)
            return;
        var before = 0f;
        foreach (var rune in text.AsSpan(0, caret).EnumerateRunes())
            before += App.Platform.Fonts.Advance(Label.Style.Font, rune.Value);
        CaretMark.LocalPosition = CaretMark.LocalPosition with { X = Label.LocalPosition.X + before * Label.Style.Size };
        CaretMark.Alpha = App.Time.RealNow % (2 * CaretBlink) < CaretBlink ? 1 : 0;
    }

    int Before(int at)
    {
        var starts = StringInfo.ParseCombiningCharacters(text);
        return starts.LastOrDefault(start => start < at);
    }

    int After(int at) => at >= text.Length ? at : at + StringInfo.GetNextTextElementLength(text, at);

    static int LettersIn(string value) => new StringInfo(value).LengthInTextElements;

    static string Shorten(string value, int most)
    {
        var starts = StringInfo.ParseCombiningCharacters(value);
        return starts.Length <= most ? value : value[..starts[Math.Max(0, most)]];
    }
}
