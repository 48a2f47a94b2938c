using System.Numerics;
using Engine;
using Swingvale;

/// <summary>Shows a match on the loading screen, with its ballpark and players.</summary>
public sealed class LoadingScreenMatchPanel : Component
{
    /// <summary>Distance between the players of a duel, width of their cards, and rotation of the cards in degrees.</summary>
    const float DuelStep = 690, DuelCard = 410, DuelLean = 2.5f;

    /// <summary>Distance between the centres of two cards and space between their edges, for more than two players.</summary>
    const float CrowdedStep = 384, Gap = 62;

    /// <summary>Size of a batter's picture relative to the width of the card, if there are one or two players.</summary>
    const float FigureShare = 1.18f;

    /// <summary>Size of a batter's picture relative to the width of the card, if there are more than two players.</summary>
    const float TallFigureShare = 1.24f;

    /// <summary>Height of a card relative to its width, if there are more than two players.</summary>
    const float TallShare = 1.22f;

    static readonly string[] duelGrounds = ["Sun", "Other"];

    /// <summary>The names of the background pictures for matches with more than two players.</summary>
    public static readonly string[] RoyaleGrounds = ["Coral", "Sun", "Mint", "Other"];

    public required Image Park { get; init; }
    public required Label ParkNameLabel { get; init; }
    public required Widget Versus { get; init; }
    public required LoadingScreenPlayerCard[] Players { get; init; }

    public void Show()
    {
        if (Match.SelectBaseballStadium is not { } park)
            return;
        Owner.Show();
        Park.SetPicture(park.Backdrop);
        var isPractice = Match.Rules.IsTutorial;
        ParkNameLabel.Show(isPractice ? SysMessageType.Stadium_Practice : (SysMessageType)park.StadiumNameId);
        var players = Match.UserInfos.Where(static player => player.Batter is not null).Prepend(Match.MyInfo)
            .Take(isPractice ? 1 : Match.Rules.Players).ToArray();
        var isDuel = players.Length == 2;
        var areMany = players.Length > 2;
        var step = areMany ? CrowdedStep : DuelStep;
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
            Players[i].Picture.IsMirrored = place > 0; // players on the right look to the left
        }
    }
}

/// <summary>
/// A player on the loading screen, with a card that shows the batter and the name below
/// it. The batter is larger than the card, so the cap and the bat extend beyond the card.
/// </summary>
public sealed class LoadingScreenPlayerCard : Component
{
    const float Margin = 15, LineWidth = 4, NamePadding = 44;

    /// <summary>How far a card's background extends behind the dark area at the bottom of the screen.</summary>
    const float Sunk = 12;

    /// <summary>The y position below which the card isn't visible.</summary>
    public required float Floor { get; init; }

    public required Image Paper { get; init; }
    public required Image Ground { get; init; }

    public required Image Line { get; init; }

    public required Image Picture { get; init; }
    public required Label Name { get; init; }

    /// <param name="size">The size of the card.</param>
    /// <param name="figure">The size of the batter.</param>
    /// <param name="ground">The name of the background picture.</param>
    public void Show(PVPUserInfo? player, float x, Vector2 size, float figure, string ground)
    {
        Owner.SetActive(player?.Batter is not null);
        Name.Parent!.SetActive(Owner.IsActiveSelf);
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

    /// <summary>Shows the middle of a full-screen picture with rays as the background of the card.</summary>
    /// <param name="shape">The card's width divided by its height.</param>
    void ShowRays(string picture, float shape)
    {
        var half = ScreenSpace.Height / ScreenSpace.DesignWidth / 2 * shape;
        Ground.SetPicture(picture);
        Ground.PictureBox = new(0.5f - half, 0, 0.5f + half, 1);
    }
}
