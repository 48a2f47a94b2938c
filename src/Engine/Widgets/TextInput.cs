using System.Globalization;
using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>A field to type into. Counts letters as people see them, not as code units.</summary>
public sealed class TextInput : Component
{
    const float CaretBlink = 0.5f;

    /// <summary>Seconds in which an input method hands over the letters that a press of Enter has confirmed.</summary>
    const float ComposeTime = 0.15f;

    int caret;
    double? enteredAt;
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
        enteredAt = null;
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
        var input = App.Input;
        foreach (var touch in input.Touches)
        {
            if (touch.Phase == TouchPhase.Began && touch.Target != Owner)
                Activate(false);
        }

        if (input.WentDown(Key.Enter))
            enteredAt = App.Time.RealNow;
        if (input.Typed.Length > 0)
        {
            Insert(input.Typed);
            enteredAt = null; // it was meant for these letters: a name must not go off without its last syllable
        }
        if (input.WentDown(Key.Paste))
            Insert(App.Platform.Clipboard);
        if (input.WentDown(Key.Copy))
            App.Platform.Clipboard = text;
        if (input.WentDown(Key.Left))
            caret = Before(caret);
        if (input.WentDown(Key.Right))
            caret = After(caret);
        if (input.WentDown(Key.Home))
            caret = 0;
        if (input.WentDown(Key.End))
            caret = text.Length;
        if (input.WentDown(Key.Backspace) && caret > 0)
            Cut(Before(caret), caret);
        if (input.WentDown(Key.Delete) && caret < text.Length)
            Cut(caret, After(caret));
        if (App.Time.RealNow - enteredAt > ComposeTime)
        {
            Activate(false);
            Submitted?.Invoke(text);
        }
        ShowCaret();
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
