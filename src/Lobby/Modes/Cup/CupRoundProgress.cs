using Engine;
using Swingvale;

/// <summary>The player's progress through a cup, with marks for won, lost and future rounds.</summary>
public sealed class CupRoundProgress : Component
{
    public const float Step = 200;
    const float GoDelay = 0.6f, GoTime = 1;

    /// <summary>Three marks, from left to right. They usually stand for the quarterfinal, semifinal and final.</summary>
    public required Image[] Marks { get; init; }

    public required Label[] Names { get; init; }

    /// <summary>The lines between the rounds, filled up to the player's current round.</summary>
    public required Image[] Lines { get; init; }

    /// <summary>Shows that the player has won the first round of a cup with two rounds.</summary>
    public void ShowFirstOfTwo(TournamentType cup)
    {
        Names[0].Show(SysMessageType.Tournament_Round, 1);
        Names[1].Show(SysMessageType.Tournament_Round, 2);
        Names[2].Show(CupWidgetExtensions.GetParkName(cup));
        Show(TournamentStep.Quarter, isWon: true);
    }

    public void Show(TournamentStep played, bool isWon)
    {
        for (var i = 0; i < Marks.Length; i++)
        {
            var round = TournamentStep.Quarter + i;
            var isPassed = round < played || (round == played && isWon);
            var isNext = isWon && round == played + 1;
            var (disc, sign) =
                isPassed ? ("mint", "tick")
                : isNext ? ("sun", "star")
                : round == played ? ("coral", "close")
                : ("night", "star");
            Marks[i].SpriteName = "round_" + disc;
            var mark = (Image)Marks[i].Find("Sign")!;
            mark.SpriteName = "sign_" + sign;
            mark.Alpha = round > played && !isNext ? 0.4f : 1;
            if (i < Lines.Length)
                Lines[i].Width = round < played ? Step : 0;
        }
        Widget.Appear();
        var reached = played - TournamentStep.Quarter;
        Marks[reached].Pop(1.8f, 0.3f);
        if (isWon && reached < Lines.Length)
            AnimateNextRound(Lines[reached], Marks[reached + 1]);
    }

    /// <summary>Extends the line to the next round, and then highlights that round.</summary>
    static void AnimateNextRound(Image line, Image next) =>
        line.Animate(GoTime, share => line.Width = share * Step).AfterDelay(GoDelay).OnDone(() => next.Pop(1.5f, 0.25f));
}

static class CupRoundProgressLayout
{
    const float Step = CupRoundProgress.Step, Size = 66, Thick = 14;

    public static CupRoundProgress Build(Widget box, float y)
    {
        var row = box.Group("Rounds", 0, y);
        row.AddChild(new Image("Line", "white", 0, 0, 2 * Step, Thick + 8) { Color = Palette.Ink });
        row.AddChild(new Image("Ahead", "white", 0, 0, 2 * Step, Thick) { Color = Palette.Night });
        var lines = new[] { -Step, 0 }.Select(x => row.AddChild(
            new Image("Way", "white", x, 0, Step, Thick) { Color = Palette.Mint, Pivot = new(0, 0.5f) })).ToArray();
        return row.Attach(new CupRoundProgress
        {
            Lines = lines,
            Names = [.. Enumerable.Range(0, 3).Select(i => row.Label(
                $"Name{i}", (i - 1) * Step, -57, Step - 12, Style.Outlined(20) with { MinScale = 0.7f },
                CupWidgetExtensions.GetRoundName(TournamentStep.Quarter + i)))],
            Marks = [.. Enumerable.Range(0, 3).Select(i => Mark(row, i))],
        });
    }

    static Image Mark(Widget row, int number)
    {
        var x = (number - 1) * Step;
        var mark = row.Sprite($"Mark{number}", "round_night", x, 0, Size, Size);
        mark.Sprite("Sign", "sign_tick", 0, 1, Size * 0.56f, Size * 0.56f);
        return mark;
    }
}
