using Engine;
using Swingvale;
using SwingvaleTournament;

/// <summary>A match of the bracket.</summary>
public sealed class TournamentCard : Component
{
    public required int Match { get; init; }
    public required Label Title { get; init; }
    public required TournamentUserUI[] TournamentUserUIs { get; init; }
    public required Label CountLabel { get; init; }

    /// <summary>Carries the count, beside the title.</summary>
    Widget Clock => (Widget)CountLabel.Parent!;

    public TournamentStep Round => BracketView.StepOf(Match);

    /// <summary>Where the local player stands in this match; null where they don't.</summary>
    public TournamentUserUI? Own => Array.Find(TournamentUserUIs, static user => user.IsOwn);

    public void Setting(BracketView bracket, TournamentStep now)
    {
        Count(0);
        var isNow = Round == now;
        ((Image)Title.Parent!).SpriteName = isNow ? "tag_sun" : "tag_night";
        Title.Style = Title.Style with { Color = isNow ? Palette.Ink : Color.White };
        var isTie = false;
        for (var side = 0; side < TournamentUserUIs.Length; side++)
        {
            var (user, isNobody) = bracket.At(Match, side);
            var mark = user is null ? WinLoseType.None : BracketView.MarkOf(user, Match);
            TournamentUserUIs[side].Setting(user, mark, isOwn: user == bracket.Own, isNobody);
            TournamentUserUIs[side].IsAwaited = user is null && !isNobody && Round <= now;
            isTie |= mark == WinLoseType.Draw;
        }
        Title.Show(isTie ? SysMessageType.Match_Draw : CupFace.RoundOf(Round));
    }

    /// <summary>The player stands here, and nobody can come to play against them.</summary>
    public bool HasNoRival => Own is not null && TournamentUserUIs.Any(static user => user.NoUser.ActiveSelf);

    /// <summary>A second each; after the last one the match begins.</summary>
    public void Count(int number)
    {
        Clock.SetActive(number > 0);
        Title.Show(number > 0 ? SysMessageType.Tournament_NextRound : CupFace.RoundOf(Round));
        if (number == 0)
            return;
        CountLabel.Show(number);
        Clock.Pop(1.2f, 0.25f);
    }
}

/// <summary>Somebody in a match of the bracket, or the place for them.</summary>
public sealed class TournamentUserUI : Component
{
    /// <summary>Room for a name before the mark at the row's end; it is equally large without one.</summary>
    public const float NameWidth = 136;

    public required Image Row { get; init; }
    public required PhotoUI Photo { get; init; }
    public required Label UserName { get; init; }
    public required Image WinMark { get; init; }
    public required Label DrawMark { get; init; }
    public required Widget Waiting { get; init; }
    public required Widget NoUser { get; init; }

    /// <summary>Who comes here is decided in the rounds before.</summary>
    public required Widget Unknown { get; init; }

    public bool IsOwn { get; private set; }

    /// <summary>Somebody should come any moment; places of later rounds stand back until their time.</summary>
    public bool IsAwaited
    {
        set
        {
            Waiting.SetActive(value);
            Unknown.SetActive(!value && !UserName.ActiveSelf && !NoUser.ActiveSelf);
        }
    }

    public void Setting(TournamentUser? user, WinLoseType mark, bool isOwn, bool isNobody)
    {
        IsOwn = isOwn && user is not null;
        var isOut = mark is WinLoseType.Lose or WinLoseType.Draw;
        Photo.Owner.SetActive(user is not null);
        UserName.SetActive(user is not null);
        NoUser.SetActive(isNobody);
        WinMark.SetActive(mark == WinLoseType.Win);
        DrawMark.SetActive(mark == WinLoseType.Draw);
        Row.SpriteName = user is null || isOut ? "tile_stone" : isOwn ? "tile_tangerine" : "tile_cream";
        if (user is null)
            return;
        UserName.Text = user.Nickname ?? "";
        UserName.Style = (isOwn && !isOut ? Style.Lined(22) : Style.Heavy(22, Palette.Ink)).ForNames(0.6f);
        Photo.Setting(user.Country ?? "", isNationalTeam: false, photo: null, user.PhotoUrl ?? "");
        Photo.Ring.SpriteName = isOwn ? "photo_ring_sun" : "photo_ring_stone";
        Photo.IsPale = isOut;
    }
}

static class TournamentCardLayout
{
    public const float Width = 276;
    const float RowHeight = 68;

    const float MarkX = 106, NameX = -54;

    public static TournamentCard Build(Widget front, int match, float x, float y)
    {
        var card = front.Frame($"Match{match}", x, y, Width, 172, hasSeam: false);
        var head = card.Group("Head", 0, 108, Width, 36);
        head.Attach(new LineUp { Gap = 6 });
        return card.Attach(new TournamentCard
        {
            Match = match,
            TournamentUserUIs = [User(card, "First", 42), User(card, "Second", -38)],
            Title = head.Framed("Round", 0, 0, 120, 34, "tag_night", Width - 40, 36, Style.Heavy(18, Color.White)),
            CountLabel = head.Timer("Clock", 0, 0, "coral"),
        });
    }

    static TournamentUserUI User(Widget card, string name, float y)
    {
        var row = card.Tile(name, 0, y, Width - 22, RowHeight, "stone");
        var wheel = row.WaitBlades("Waiting", 0, 2, 48);
        return row.Attach(new TournamentUserUI
        {
            Row = row,
            Photo = row.Photo("Photo", -92, 2, 62, "stone", hasFlag: true),
            UserName = row.Label(
                "Name", NameX, 2, TournamentUserUI.NameWidth, Style.Heavy(22, Palette.Ink).ForNames(0.6f), "", TextAlign.Left),
            WinMark = row.Sprite("Won", "mark_used", MarkX, 2, 38, 38),
            DrawMark = row.Label("Draw", MarkX, 2, 40, Style.Heavy(34, Palette.Ink), "="),
            Waiting = wheel,
            Unknown = row.Label("Unknown", 0, 2, 60, Style.Heavy(32, Palette.Night), "?"),
            NoUser = row.Label("Nobody", 0, 2, 220, Style.Heavy(20, Palette.Ink), SysMessageType.Tournament_NoRival),
        });
    }
}
