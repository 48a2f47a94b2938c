using Engine;
using Swingvale;
using SwingvaleTournament;

/// <summary>A match in the bracket of a cup.</summary>
public sealed class TournamentCard : Component
{
    static readonly Color otherRoundTint = Color.Hex("DCD8FF");

    public required int Match { get; init; }
    public required Label Title { get; init; }
    public required TournamentUserUI[] TournamentUserUIs { get; init; }
    public required Label CountLabel { get; init; }

    Widget Clock => (Widget)CountLabel.Parent!;

    public TournamentStep Round => CupBracketState.GetStep(Match);

    /// <summary>The row of the local player, or <c>null</c> if the player isn't in this match.</summary>
    public TournamentUserUI? OwnRow => Array.Find(TournamentUserUIs, static user => user.IsOwn);

    /// <summary>In the local player's match, the row of the opponent, or <c>null</c> if the opponent isn't known yet.</summary>
    public TournamentUserUI? OpponentRow =>
        Array.Find(TournamentUserUIs, static user => !user.IsOwn && user.UserName.IsActiveSelf);

    public void Setting(CupBracketState bracket, TournamentStep now)
    {
        Clock.Hide();
        Title.Style = Title.Style with { Color = Round == now ? Palette.Sun : Color.White };
        Widget.TreeTint = Round == now ? Color.White : otherRoundTint;
        var isTie = false;
        for (var side = 0; side < TournamentUserUIs.Length; side++)
        {
            var (user, isNobody) = bracket.GetPlayer(Match, side);
            var mark = user is null ? WinLoseType.None : CupBracketState.GetOutcome(user, Match);
            TournamentUserUIs[side].Setting(user, mark, isOwn: user == bracket.LocalPlayer, isNobody);
            TournamentUserUIs[side].IsAwaited = user is null && !isNobody && Round <= now;
            isTie |= mark == WinLoseType.Draw;
        }
        Title.Show(isTie ? SysMessageType.Match_Draw : CupWidgetExtensions.GetRoundName(Round));
    }

    /// <summary>Whether the local player wins this match without playing, because no opponent is left.</summary>
    public bool HasNoOpponent => OwnRow is not null && TournamentUserUIs.Any(static user => user.NoUser.IsActiveSelf);

    /// <summary>Shows one step of the countdown to the match. Called once a second, down to 0.</summary>
    public void Count(int number)
    {
        Clock.Show();
        CountLabel.Show(number);
        Clock.Pop(1.2f, 0.25f);
    }
}

/// <summary>A player's row in a match of the bracket, or the placeholder for a player who isn't known yet.</summary>
public sealed class TournamentUserUI : Component
{
    public const float PaleAlpha = 0.7f;

    /// <summary>The row's content, which slides to the next match after a victory.</summary>
    public required Widget Row { get; init; }

    /// <summary>The coloured background of the local player's row.</summary>
    public required Widget OwnBackground { get; init; }

    public required PhotoUI Photo { get; init; }
    public required Label UserName { get; init; }
    public required Image WinMark { get; init; }
    public required Label DrawMark { get; init; }
    public required Widget Waiting { get; init; }
    public required Widget NoUser { get; init; }

    /// <summary>The placeholder for a player who isn't known yet.</summary>
    public required Widget Unknown { get; init; }

    public bool IsOwn { get; private set; }

    /// <summary>Whether the row shows a waiting indicator, because its player should be known soon.</summary>
    public bool IsAwaited
    {
        set
        {
            Waiting.SetActive(value);
            Unknown.SetActive(!value && !UserName.IsActiveSelf && !NoUser.IsActiveSelf);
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
        OwnBackground.SetActive(IsOwn && !isOut);
        if (user is null)
            return;
        UserName.Text = user.Nickname ?? "";
        UserName.Width = TournamentCardLayout.NameWidth - (DrawMark.IsActiveSelf ? TournamentCardLayout.MarkWidth : 0);
        UserName.Style = OwnBackground.IsActiveSelf ? TournamentCardLayout.OwnName : TournamentCardLayout.Name;
        UserName.Alpha = isOut ? PaleAlpha : 1;
        Photo.Setting(user.Country ?? "", isNationalTeam: false, photo: null, user.PhotoUrl ?? "");
        Photo.Ring.SpriteName = isOwn ? "photo_ring_sun" : "photo_ring_stone";
        Photo.IsPale = isOut;
    }
}

/// <summary>The layout of a match in the bracket: a card with two players and the round's name above.</summary>
static class TournamentCardLayout
{
    public const float Width = 260, Height = 152;
    public const float NameWidth = 164, MarkWidth = 40;
    const float RowHeight = 64;

    public static readonly TextStyle Name = Style.Bold(20, Palette.Ink).ForNames(0.6f), OwnName = Style.Outlined(20)
        .ForNames(0.6f);
    static readonly TextStyle noOpponentStyle = Style.Bold(20, Palette.Ink.WithAlpha(TournamentUserUI.PaleAlpha));

    public static TournamentCard Build(Widget front, int match, float x, float y)
    {
        var card = front.Frame($"Match{match}", x, y, Width, Height, hasSeam: false);
        card.AddChild(new StitchedDivider("Line", 0, 2, Width - 40));
        var head = card.Group("Head", 0, (Height / 2) + 22, Width, 36);
        head.Attach(new HorizontalStack { Gap = 22 });
        return card.Attach(new TournamentCard
        {
            Match = match,
            TournamentUserUIs = [User(card, "First", 36), User(card, "Second", -32)],
            Title = head.FramedLabel("Round", 0, 0, 0, 36, "tag_night", 200, 26, Style.Bold(19, Color.White)),
            CountLabel = head.Timer("Clock", 0, 0, "coral"),
        });
    }

    static TournamentUserUI User(Widget card, string name, float y)
    {
        const float photo = 56, left = 14 - (Width / 2), nameX = left + photo + 10;
        var row = card.Group(name, 0, y, Width - 16, RowHeight);
        var own = row.SmallPanel("Own", 0, 1, Width - 22, RowHeight - 4, "tangerine");
        var (waiting, unknown) = (Place("Waiting"), Place("Unknown"));
        waiting.Spinner("Wheel", left + (photo / 2), 2, 42);
        unknown.Sprite("Disc", "photo_ring_stone", left + (photo / 2), 2, photo - 4, photo - 4);
        unknown.Label("Sign", left + (photo / 2), 2, 40, Style.Bold(24, Palette.StoneShade), "?");
        return row.Attach(new TournamentUserUI
        {
            Row = row,
            OwnBackground = own,
            Photo = row.Photo("Photo", left + (photo / 2), 2, photo, "stone", hasFlag: true),
            UserName = row.Label("Name", nameX, 2, NameWidth, Name, "", TextAlign.Left),
            WinMark = row.Sprite("Won", "mark_used", left + 8, 22, 32, 32),
            DrawMark = row.Label("Draw", nameX + NameWidth - (MarkWidth / 2), 2, MarkWidth, Style.Bold(34, Palette.Ink), "="),
            Waiting = waiting,
            Unknown = unknown,
            NoUser = row.Label("Nobody", 0, 2, 220, noOpponentStyle, SysMessageType.Tournament_NoRival),
        });

        Widget Place(string name)
        {
            const float width = 110;
            var group = row.Group(name);
            group.Sprite("Name", "box_small_white", nameX + (width / 2), 2, width, 18).Color = Palette.ClayLight.WithAlpha(0.45f);
            return group;
        }
    }
}
