using System.Numerics;
using Engine;
using Swingvale;

/// <summary>The match that is being loaded: its park, and the players in front of it.</summary>
public sealed class LoadingMatch : Component
{
    /// <summary>Two stand apart, with a word between them, and lean away from it.</summary>
    const float DuelStep = 690, DuelCard = 410, DuelLean = 2.5f;

    /// <summary>More stand side by side, as wide as the window lets them.</summary>
    const float MostStep = 350, Gap = 48, HeightShare = 1.3f, AtEdges = 48;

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
        var step = areMany ? MathF.Min(MostStep, (App.Screen.Width - AtEdges) / players.Length) : DuelStep;
        var card = areMany ? new Vector2(1, HeightShare) * (step - Gap) : new Vector2(DuelCard);
        Versus.SetActive(isDuel);
        for (var i = 0; i < Players.Length; i++)
        {
            var place = i - ((players.Length - 1) / 2f);
            Players[i].Show(i < players.Length ? players[i] : null, place * step, card);
            Players[i].Owner.LocalEuler = new(0, 0, isDuel ? -MathF.Sign(place) * DuelLean : 0);
            Players[i].Picture.MirrorX = isDuel && place > 0; // two rivals hold their bats at the outer sides
        }
    }
}

/// <summary>A player of the match that is being loaded: the batter's picture, and the name below it.</summary>
public sealed class LoadingPlayer : Component
{
    const float Margin = 15, LineWidth = 4, NamePadding = 44;

    /// <summary>Cards reach this far below the floor, so that a leaning one shows no corner.</summary>
    const float Sunk = 12;

    /// <summary>Where the picture is cut off.</summary>
    public required float Floor { get; init; }

    public required Image Paper { get; init; }
    public required Image Ground { get; init; }
    public required Image Picture { get; init; }

    /// <summary>Round the picture.</summary>
    public required Image Line { get; init; }

    public required Label Name { get; init; }

    public void Show(PVPUserInfo? player, float x, Vector2 size)
    {
        Owner.SetActive(player?.Batter is not null);
        Name.Parent!.SetActive(Owner.ActiveSelf);
        if (player?.Batter is not { } batter)
            return;
        var isOwn = player == Match.MyInfo;
        Widget.LocalPosition = new(x, Floor - Sunk + (size.Y / 2), 0);
        Ground.Size = size;
        Paper.Size = size + new Vector2(2 * Margin);
        Line.Size = size + new Vector2(LineWidth);
        ShowRays(isOwn ? "Texture/Screen/Sun" : "Texture/Screen/Other");
        ShowBatter(Common.GetItemResource(ItemKind.Batter, batter.Card.BatterBasicId));
        Name.Width = MathF.Min(Name.Width, size.X - NamePadding);
        Name.Text = player.NickName;
        Name.Parent.LocalPosition = new(x, Floor, 0);
        ((Image)Name.Parent).SpriteName = isOwn ? "tag_tangerine" : "tag_night";
    }

    /// <summary>The rays of a whole screen, cut to the card round their middle.</summary>
    void ShowRays(string picture)
    {
        Ground.SetPicture(picture);
        var half = Ground.Width / Ground.Height * ScreenSpace.Height / ScreenSpace.DesignWidth / 2;
        Ground.PictureBox = new(0.5f - half, 0, 0.5f + half, 1);
    }

    /// <summary>On a high card the batter grows a little beyond its sides, which cut off what is empty there.</summary>
    void ShowBatter(string picture)
    {
        const float mostCut = 0.07f;
        var (width, height) = (Ground.Width, Ground.Height);
        var cut = MathF.Min(mostCut, (1 - (width / height)) / 2);
        var side = width / (1 - (2 * cut));
        Picture.SetPicture(picture);
        Picture.PictureBox = new(cut, 0, 1 - cut, 1);
        Picture.Size = new(width, side);
        Picture.LocalPosition = new(0, (side - height) / 2, 0);
    }
}
