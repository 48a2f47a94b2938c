using System.Numerics;
using Engine;
using Swingvale;

/// <summary>The match that is being loaded: its park, and the players in front of it.</summary>
public sealed class LoadingMatch : Component
{
    /// <summary>Two stand apart, with a word between them, and lean away from it.</summary>
    const float DuelStep = 690, DuelCard = 410, DuelLean = 2.5f;

    /// <summary>More stand side by side.</summary>
    const float MostStep = 384, Gap = 62;

    /// <summary>In widths of a card: the figure, and where many stand the height of their narrow cards.</summary>
    const float FigureShare = 1.18f, TallShare = 1.22f, TallFigureShare = 1.24f;

    static readonly string[] duelGrounds = ["Sun", "Other"];

    /// <summary>The colours of four players, as the pictures of screens are called.</summary>
    public static readonly string[] RoyaleGrounds = ["Coral", "Sun", "Mint", "Other"];

    public required Image Park { get; init; }
    public required Label ParkName { get; init; }
    public required Widget Versus { get; init; }
    public required LoadingPlayer[] Players { get; init; }

    public void Show()
    {
        if (Match.SelectBaseballStadium is not { } park)
            return;
        Owner.Show();
        Park.SetPicture(park.Backdrop);
        var isPractice = Match.Rules.IsTaught; // its guest stays out of it
        ParkName.Show(isPractice ? SysMessageType.Stadium_Practice : (SysMessageType)park.StadiumNameId);
        var players = Match.UserInfos.Where(static player => player.Batter is not null).Prepend(Match.MyInfo)
            .Take(isPractice ? 1 : Match.Rules.Players).ToArray();
        var isDuel = players.Length == 2;
        var areMany = players.Length > 2;
        var step = areMany ? MostStep : DuelStep;
        var card = areMany ? step - Gap : DuelCard;
        var grounds = areMany ? RoyaleGrounds : duelGrounds;
        Versus.SetActive(isDuel);
        for (var i = 0; i < Players.Length; i++)
        {
            var place = i - ((players.Length - 1) / 2f);
            var ground = grounds[i % grounds.Length];
            var size = new Vector2(card, areMany ? card * TallShare : card);
            var figure = card * (areMany ? TallFigureShare : FigureShare);
            Players[i].Show(i < players.Length ? players[i] : null, place * step, size, figure, ground);
            Players[i].Owner.LocalEuler = new(0, 0, isDuel ? -MathF.Sign(place) * DuelLean : 0);
            Players[i].Picture.MirrorX = place > 0; // they look at each other, with their bats at the outer sides
        }
    }
}

/// <summary>
/// A player of the match that is being loaded: a card with the batter's picture, and the name below it. The batter is larger than
/// the card: cap and bat reach over its edges.
/// </summary>
public sealed class LoadingPlayer : Component
{
    const float Margin = 15, LineWidth = 4, NamePadding = 44;

    /// <summary>Cards reach this far below the floor, so that a leaning one shows no corner.</summary>
    const float Sunk = 12;

    /// <summary>Where the picture is cut off.</summary>
    public required float Floor { get; init; }

    public required Image Paper { get; init; }
    public required Image Ground { get; init; }

    /// <summary>Round the ground.</summary>
    public required Image Line { get; init; }

    public required Image Picture { get; init; }
    public required Label Name { get; init; }

    /// <param name="size">Of the card.</param>
    /// <param name="ground">One of the screens' pictures.</param>
    public void Show(PVPUserInfo? player, float x, Vector2 size, float figure, string ground)
    {
        Owner.SetActive(player?.Batter is not null);
        Name.Parent!.SetActive(Owner.ActiveSelf);
        if (player?.Batter is not { } batter)
            return;
        Widget.LocalPosition = new(x, Floor - Sunk + (size.Y / 2), 0);
        Ground.Size = size;
        Paper.Size = size + new Vector2(2 * Margin);
        Line.Size = size + new Vector2(LineWidth);
        ShowRays("Texture/Screen/" + ground, size.X / size.Y);
        Picture.SetPicture(Common.GetItemResource(ItemKind.Batter, batter.Card.BatterBasicId));
        Picture.Size = new(figure);
        Picture.LocalPosition = new(0, (figure - size.Y) / 2, 0);
        Name.Width = MathF.Min(Name.Width, size.X - NamePadding);
        Name.Text = player.NickName;
        Name.Parent.LocalPosition = new(x, Floor, 0);
        ((Image)Name.Parent).SpriteName = player == Match.MyInfo ? "tag_tangerine" : "tag_night";
    }

    /// <summary>The rays of a whole screen, cut to the card round their middle.</summary>
    void ShowRays(string picture, float shape)
    {
        var half = ScreenSpace.Height / ScreenSpace.DesignWidth / 2 * shape;
        Ground.SetPicture(picture);
        Ground.PictureBox = new(0.5f - half, 0, 0.5f + half, 1);
    }
}
