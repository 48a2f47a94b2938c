using System.Numerics;
using Engine;

/// <summary>Texts and sprites for the grades of cards. A grade is shown as a colour and 1 to 5 stars.</summary>
public static class GradeTextsAndSprites
{
    internal const int Legend = (int)GradeType.Legend;
    static readonly string[] names = ["normal", "normal", "minor", "major", "allstar", "legend"];

    /// <summary>Returns the suffix of the sprites for a grade, such as "legend".</summary>
    public static string GetSpriteName(int grade) => names[Math.Clamp(grade, 0, Legend)];

    public static SysMessageType GetText(int grade) => SysMessageType.Grade_Normal + (Math.Clamp(grade, 1, Legend) - 1);

    /// <summary>Shows a grade's name on a label and colours the frame, which must be the label's parent.</summary>
    public static void ShowGrade(this Label label, int grade)
    {
        label.Show(GetText(grade));
        ((Image)label.Parent!).SpriteName = "c_grade_back_" + GetSpriteName(grade);
    }
}

public static class GradeTagExtensions
{
    extension(SceneObject parent)
    {
        public Label GradeTag() => parent.FramedLabel("Grade", 0, 0, 60, 36, "c_grade_back_normal", 160, 30, Style.Outlined(18));

        /// <summary>Adds a label for a grade in a coloured frame. The left edge stays in place when the text changes.</summary>
        public Label GradeTag(float left, float y)
        {
            var label = parent.Group("Place", left, y).GradeTag();
            var back = (Image)label.Parent!;
            back.Get<FitFrameToText>()!.Changed = () => back.LocalPosition = new Vector3(back.Width / 2, 0, 0);
            return label;
        }
    }
}

/// <summary>Shows a grade as a centred row of stars.</summary>
public sealed class GradeStars : Component
{
    public required Image[] Stars { get; init; }

    /// <summary>The suffix of the star sprites: "S", "M" or "L".</summary>
    public required string Size { get; init; }

    public required float Step { get; init; }

    public void Set(int grade)
    {
        for (var i = 0; i < Stars.Length; i++)
        {
            Stars[i].SetActive(i < grade);
            Stars[i].SpriteName = (grade == GradeTextsAndSprites.Legend ? "star_white_" : "star_sun_") + Size;
            Stars[i].LocalPosition = new((i - (grade - 1) / 2f) * Step, 0, 0);
        }
    }

    public static GradeStars Build(SceneObject parent, float x, float y, string size, float step)
    {
        var row = parent.Group("Stars", x, y);
        var stars = Enumerable.Range(0, GradeTextsAndSprites.Legend).Select(i => row.Sprite($"{i}", "star_sun_" + size));
        return row.Attach(new GradeStars { Stars = [.. stars], Size = size, Step = step });
    }
}
