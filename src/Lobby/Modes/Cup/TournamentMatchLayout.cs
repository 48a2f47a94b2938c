using Engine;
using Swingvale;

static class TournamentMatchLayout
{
    const float QuarterX = 648, Upper = 172, Lower = -144, Middle = 14;

    /// <summary>Distance of the semifinals from the centre of the screen. The batters stand below the semifinals.</summary>
    public const float SemiX = 324;

    /// <summary>Vertical position of the batters' feet.</summary>
    public const float Ground = -368;

    public const float BatterSize = 0.322f;

    /// <summary>Positions of the matches: the final, both semifinals, then the quarterfinals.</summary>
    static readonly (float X, float Y)[] places =
    [
        (0, Middle), (-SemiX, Middle), (SemiX, Middle),
        (-QuarterX, Upper), (-QuarterX, Lower), (QuarterX, Upper), (QuarterX, Lower),
    ];

    [Template(TournamentMatch.Path)]
    static SceneObject Build()
    {
        var screen = new Panel("TournamentMatch", depth: 10);
        screen.CoverWorld();
        var ground = screen.AddChild(new VersusBackground());
        ground.Attach(new FullWindowPicture());
        screen.AddChild(new VersusDivider(ground));
        screen.Sprite("OwnStage", "stage_tangerine", -SemiX, Ground - 4, 272, 64);
        var otherStage = screen.Sprite("OtherStage", "stage_rival", SemiX, Ground - 4, 272, 64);
        var (own, next) = (Batter("Own"), Batter("Next"));

        var front = screen.AddChild(new Panel("Front", depth: 12));
        var lines = BuildLines(front);
        front.AddChild(new Image("Glow", "glow", 0, 330, 560, 560) { Color = Palette.SunLight, Alpha = 0.9f });
        var cup = front.Picture("Cup", 0, 363, 160);
        var emblem = front.VersusEmblem(-176);
        emblem.Owner.LocalScale = new(0.5f);
        screen.Attach(new TournamentMatch
        {
            TournamentCards = [.. places.Select((place, match) => TournamentCardLayout.Build(front, match, place.X, place.Y))],
            Lines = lines,
            Cup = cup,
            Ribbon = front.CupRibbon(262),
            WinningPrize = front.Prize(0, 192, 300),
            Emblem = emblem,
            MyBatter = own,
            NextBatter = next,
            WaitingCup = otherStage.Picture("Cup", 0, 96, 230),
            OwnNameLabel = Name(front, "OwnName", -SemiX),
            OpponentNameLabel = Name(front, "NextName", SemiX),
            State = State(front),
            BackBtn = front.AtEdge("Corner", -1, 1).RoundButton("Back", 62, -58, "sun", "sign_back", 72),
        });
        return screen;

        BatterModelView Batter(string name) => screen.Batter(name, sharpness: 0.55f);
    }

    /// <summary>Creates the label that tells the player what happens next.</summary>
    static Label State(Widget front)
    {
        var text = front.FramedLabel(
            "State", 0, -322, 0, 48, "tag_night", 310, 36,
            Style.Bold(24, Palette.Sun) with { LineHeight = 1.4f, MinScale = 0.6f }, verticalPadding: 26);
        text.Lines = 2;
        return text;
    }

    static Label Name(Widget front, string name, float x) =>
        front.FramedLabel(name, x, Ground - 36, 120, 38, "tag_cream", 250, 40, Style.Bold(20, Palette.Ink).ForNames(0.6f));

    static CupBracketLines BuildLines(Widget front)
    {
        var lines = front.Group("Ways");
        var matches = Enumerable.Range(1, places.Length - 1).ToArray();
        foreach (var match in matches)
            AddLine(lines, match, Palette.Ink, thick: 20);
        foreach (var match in matches) // after all dark outlines, so that none of them covers a light line
            AddLine(lines, match, Palette.Cream);
        return lines.Attach(new CupBracketLines { OwnPath = [.. matches.Select(match => AddLine(lines, match, Palette.Sun))] });
    }

    /// <summary>Draws the line from a match to the match of the next round.</summary>
    static Widget AddLine(Widget lines, int match, Color color, float thick = 12)
    {
        var (from, to) = (places[match], places[(match - 1) / 2]);
        var bend = (from.X + to.X) / 2;
        var line = lines.Group($"Way{match}");
        Bar((from.X + bend) / 2, from.Y, MathF.Abs(bend - from.X) + thick, thick);
        Bar(bend, (from.Y + to.Y) / 2, thick, MathF.Abs(to.Y - from.Y) + thick);
        Bar((to.X + bend) / 2, to.Y, MathF.Abs(to.X - bend) + thick, thick);
        return line;

        void Bar(float x, float y, float width, float height) =>
            line.AddChild(new Image("Bar", "white", x, y, width, height) { Color = color });
    }
}

/// <summary>The lines between the matches of the bracket. The player's path is highlighted.</summary>
public sealed class CupBracketLines : Component
{
    /// <summary>Highlighted copies of the lines. Only those along the player's path are shown.</summary>
    public required Widget[] OwnPath { get; init; }

    public void Show(CupBracketState bracket, TournamentStep now)
    {
        for (var i = 0; i < OwnPath.Length; i++)
        {
            var match = i + 1;
            var wasThere = bracket.LocalPlayer is { } own
                && (bracket.GetPlayer(match, 0).User == own || bracket.GetPlayer(match, 1).User == own);
            OwnPath[i].SetActive(wasThere && CupBracketState.GetStep(match) < now);
        }
    }
}
