using System.Numerics;
using Engine;

/// <summary>Finds text that is hard to read, covered, overlapping or outside its frame.</summary>
static class TextFaultFinder
{
    const float MinContrast = 2.5f;

    /// <summary>How far letters may extend over a frame's edge, in screen units.</summary>
    const float Tolerance = 1;

    /// <summary>Minimum vertical distance between the lines of different texts, in screen units.</summary>
    static float Gap => 4 * UIManager.Instance.Scale;

    /// <summary>Minimum opacity at which an overlay counts as hiding a letter.</summary>
    const float HidingOpacity = 0.5f;

    readonly record struct Letter(int Quad, Vector2[] Corners)
    {
        public Vector2 Middle => (Corners[0] + Corners[2]) / 2;
    }

    readonly record struct Text(Label Label, Letter[] Letters, int FirstQuad, Vector2 Low, Vector2 High)
    {
        public override string ToString() => $"\"{Label.Text}\" ({ScreenTextReader.GetPath(Label)})";
    }

    public static IEnumerable<string> Of(RenderedScreen screen)
    {
        var seen = new List<Text>();
        foreach (var (label, quads) in screen.Labels)
        {
            var letters = LettersOf(label, quads, screen);
            var shown = letters.Where(letter => !IsHidden(letter, static _ => true)).ToArray();
            if (shown.Length == 0)
                continue;
            if (letters.Any(letter => IsHidden(letter, other => IsNeighbour(other, label))))
                yield return $"\"{label.Text}\" ({ScreenTextReader.GetPath(label)}) is partly covered";
            var corners = shown.SelectMany(letter => letter.Corners).ToArray();
            var text = new Text(
                label, shown, quads.Start.Value, corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));
            if (ListOf(label) is null && letters.Any(letter => MathF.Abs(letter.Middle.X) > screen.Width / 2))
                yield return $"{text} is partly outside of the window";
            if (Unreadable(text, screen) is { } contrast)
                yield return $"{text} has a low contrast of {contrast:0.0}";
            if (LeftFrame(text, screen) is { } frame)
                yield return $"{text} runs over the edge of {ScreenTextReader.GetPath(frame)}";
            foreach (var other in seen)
            {
                if (Touch(text, other))
                    yield return $"{text} overlaps {other}";
            }
            seen.Add(text);

            bool IsHidden(Letter letter, Predicate<Widget> counts) =>
                screen.GetCoverage(letter.Middle, quads.End.Value, counts) > HidingOpacity;
        }
    }

    /// <summary>Returns whether a widget is near a label, but in another group. Such a widget must not cover the label.</summary>
    static bool IsNeighbour(Widget other, Label label) =>
        other.Parent != label.Parent && other.Parent != label
        && ScreenOf(other) == ScreenOf(label) && ListOf(other) == ListOf(label);

    static SceneObject ScreenOf(SceneObject widget)
    {
        while (widget is { Parent.Parent.Parent: not null })
            widget = widget.Parent;
        return widget;
    }

    static ScrollList? ListOf(SceneObject widget)
    {
        for (var above = widget.Parent; above is not null; above = above.Parent)
        {
            if (above is ScrollList list)
                return list;
        }
        return null;
    }

    /// <summary>Returns the quads of the letters without their outlines. Letters with two colours have two quads.</summary>
    static Letter[] LettersOf(Label label, Range quads, RenderedScreen screen)
    {
        var outlines = label.Style.Outline.A == 0 ? 0 : label.Style.Shadow > 0 ? 2 : 1;
        var halves = label.Style.LowerColor is null ? 1 : 2;
        var count = (quads.End.Value - quads.Start.Value) / (outlines + halves) * halves;
        return
        [
            .. Enumerable.Range(quads.End.Value - count, count).Select(quad => new Letter(quad, screen.CornersOf(quad)))
                .Where(letter => !screen.IsCutOff(letter.Quad, letter.Middle)),
        ];
    }

    /// <summary>Returns the text's contrast, or null if it is sufficient. An outline counts as the background.</summary>
    static float? Unreadable(Text text, RenderedScreen screen)
    {
        if (text.Label.Style.Outline is { A: > 0 } outline)
        {
            var own = Contrast(screen.ColorOf(text.Letters[0].Quad), outline.ToUnit().AsVector3());
            return own < MinContrast ? own : null;
        }
        var least = text.Letters.Min(letter => screen.ColorBelow(letter.Middle, text.FirstQuad) is { } background
            ? Contrast(screen.ColorOf(letter.Quad), background)
            : float.MaxValue);
        return least < MinContrast ? least : null;
    }

    static float Contrast(Color letter, Vector3 background)
    {
        var color = letter.ToUnit();
        var (one, other) = (Brightness(Vector3.Lerp(background, color.AsVector3(), color.W)), Brightness(background));
        return (MathF.Max(one, other) + 0.05f) / (MathF.Min(one, other) + 0.05f);
    }

    /// <summary>Returns the relative luminance of an sRGB colour.</summary>
    static float Brightness(Vector3 color) =>
        Vector3.Dot(new Vector3(0.2126f, 0.7152f, 0.0722f), new Vector3(Light(color.X), Light(color.Y), Light(color.Z)));

    static float Light(float value) => value <= 0.04045f ? value / 12.92f : MathF.Pow((value + 0.055f) / 1.055f, 2.4f);

    /// <summary>Returns the frame whose edge a text crosses, or null. Slanted text is allowed to cross frames.</summary>
    static Image? LeftFrame(Text text, RenderedScreen screen)
    {
        if (text.Label.Style.Slant > 0
            || screen.FrameBelow(text.Letters[text.Letters.Length / 2].Middle, text.FirstQuad) is not { } frame)
        {
            return null;
        }
        return text.Letters.Any(letter => letter.Corners.Any(corner => !frame.Covers(corner, Tolerance))) ? frame : null;
    }

    static bool Touch(Text one, Text other) =>
        one.Low.X < other.High.X && other.Low.X < one.High.X && one.Low.Y < other.High.Y + Gap && other.Low.Y < one.High.Y + Gap
        && one.Letters.Any(letter => other.Letters.Any(near => Touch(letter, near)));

    static bool Touch(Letter one, Letter other)
    {
        var apart = Vector2.Abs(one.Middle - other.Middle);
        var room = (Size(one) + Size(other)) / 2 + new Vector2(0, Gap);
        return apart.X < room.X && apart.Y < room.Y;
    }

    static Vector2 Size(Letter letter) => letter.Corners.Aggregate(Vector2.Max) - letter.Corners.Aggregate(Vector2.Min);
}
