using Engine;
using Swingvale;

/// <summary>The match that is being loaded: its park, and the players in front of it.</summary>
public sealed class LoadingMatch : Component
{
    const float Step = 282;

    /// <summary>Two stand apart, with a word between them.</summary>
    const float DuelStep = 620;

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
        var step = players.Length == 2 ? DuelStep : Step;
        Versus.SetActive(players.Length == 2);
        for (var i = 0; i < Players.Length; i++)
            Players[i].Show(i < players.Length ? players[i] : null, (i - ((players.Length - 1) / 2f)) * step, players.Length > 2);
    }
}

/// <summary>A player of the match that is being loaded: the batter's picture, and the name below it.</summary>
public sealed class LoadingPlayer : Component
{
    const float Large = 410, Small = 244, Margin = 13, LineWidth = 4;

    static readonly Color ownGround = Palette.Sun, otherGround = Palette.Rival;

    /// <summary>Where the picture is cut off.</summary>
    public required float Floor { get; init; }

    public required Image Paper { get; init; }
    public required Image Ground { get; init; }
    public required Image Picture { get; init; }

    /// <summary>Round the whole card.</summary>
    public required Image Line { get; init; }

    public required Label Name { get; init; }

    public void Show(PVPUserInfo? player, float x, bool areMany)
    {
        Owner.SetActive(player?.Batter is not null);
        Name.Parent!.SetActive(Owner.ActiveSelf);
        if (player?.Batter is not { } batter)
            return;
        var size = areMany ? Small : Large;
        var isOwn = player == Match.MyInfo;
        Widget.LocalPosition = new(x, Floor + (size / 2), 0);
        Ground.Color = isOwn ? ownGround : otherGround;
        Ground.Size = Picture.Size = new(size);
        Paper.Size = new(size + (2 * Margin));
        Line.Size = new(size + (2 * (Margin + LineWidth)));
        Picture.SetPicture(Common.GetItemResource(ItemKind.Batter, batter.Card.BatterBasicId));
        Picture.LocalScale = new(areMany || isOwn ? 1 : -1, 1, 1); // two rivals hold their bats at the outer sides
        Name.Text = player.NickName;
        Name.Parent.LocalPosition = new(x, Floor, 0);
        ((Image)Name.Parent).SpriteName = isOwn ? "tag_tangerine" : "tag_night";
    }
}
