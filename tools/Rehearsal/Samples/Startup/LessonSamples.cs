using Engine;

/// <summary>The coach with the longest of his words.</summary>
static class LessonSamples
{
    [Sample("Lessons/to read")]
    static void Read() => Show(new(Longest(8401, 8421)) { Next = Nothing });

    [Sample("Lessons/to do")]
    static void Do()
    {
        var thing = UIManager.Instance.EffectTopPanel.Button("Thing", 500, -200, ButtonLook.Main, SysMessageType.Common_Open);
        Show(Lesson.Press(Longest(8401, 8421), thing));
    }

    [Sample("Lessons/at the foot")]
    static void AtTheFoot()
    {
        var bar = UIManager.Instance.Create<BasicBottomUI>(UIPanelName.Default, BasicBottomUI.Path)!;
        Show(Lesson.Press(SysMessageType.Tutorial00_03, bar.GetMenuButton(LobbyPage.Card)!));
    }

    [Sample("Lessons/once more")]
    static void Choose() => Show(new(SysMessageType.Tutorial00_OneMore) { Next = Nothing, Skip = Nothing });

    [Sample("Lessons/failed often")]
    static void Fail() => Show(new(Longest(8431, 8434)) { Part = 3, Skip = Nothing }, isInPlay: true);

    static void Show(Lesson lesson, bool isInPlay = false) => LessonScreen.Open(isInPlay).Say(lesson);

    static SysMessageType Longest(int first, int last) => Enumerable.Range(first, last - first + 1)
        .Select(static text => (SysMessageType)text)
        .MaxBy(static text => TableManager.Instance.SysMessageTable.GetText(text).Length);

    static void Nothing()
    {
    }
}
