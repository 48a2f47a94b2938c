using System.Numerics;
using Engine;

/// <summary>A grade is a colour and a number of stars, 1 to 5.</summary>
public static class Grades
{
    internal const int Legend = (int)GradeType.Legend;
    static readonly string[] names = ["normal", "normal", "minor", "major", "allstar", "legend"];

    /// <summary>How the sprites of a grade end.</summary>
    public static string SpriteOf(int grade) => names[Math.Clamp(grade, 0, Legend)];

    public static SysMessageType TextOf(int grade) => SysMessageType.Grade_Normal + (Math.Clamp(grade, 1, Legend) - 1);

    /// <summary>Names a grade on its colour: the label's frame is its parent.</summary>
    public static void ShowGrade(this Label label, int grade)
    {
        label.Show(TextOf(grade));
        ((Image)label.Parent!).SpriteName = "c_grade_back_" + SpriteOf(grade);
    }
}

public static class KitGrades
{
    extension(SceneObject parent)
    {
        /// <summary>Names a grade on its colour, as wide as the word.</summary>
        public Label GradeTag() => parent.Framed("Grade", 0, 0, 60, 36, "c_grade_back_normal", 160, 30, Style.Lined(18));

        /// <summary>The same, from a left edge on.</summary>
        public Label GradeTag(float left, float y)
        {
            var label = parent.Group("Place", left, y).GradeTag();
            var back = (Image)label.Parent!;
            back.Get<Snug>()!.Changed = () => back.LocalPosition = new Vector3(back.Width / 2, 0, 0);
            return label;
        }
    }
}

/// <summary>A row of stars, centred, as many as the grade has.</summary>
public sealed class GradeStars : Component
{
    public required Image[] Stars { get; init; }

    /// <summary>"S" or "M", as the sprites end.</summary>
    public required string Size { get; init; }

    public required float Step { get; init; }

    public void Set(int grade)
    {
        for (var i = 0; i < Stars.Length; i++)
        {
            Stars[i].SetActive(i < grade);
            Stars[i].SpriteName = (grade == Grades.Legend ? "star_white_" : "star_sun_") + Size;
            Stars[i].LocalPosition = new((i - (grade - 1) / 2f) * Step, 0, 0);
        }
    }

    public static GradeStars Build(SceneObject parent, float x, float y, string size, float step)
    {
        var row = parent.Group("Stars", x, y);
        var stars = Enumerable.Range(0, Grades.Legend).Select(i => row.Sprite($"{i}", "star_sun_" + size));
        return row.Attach(new GradeStars { Stars = [.. stars], Size = size, Step = step });
    }
}
