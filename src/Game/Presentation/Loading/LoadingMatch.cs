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
    public required UIUserInfo[] Players { get; init; }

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
        {
            var isThere = i < players.Length && players[i].Batter is not null;
            Players[i].Owner.SetActive(isThere);
            if (!isThere)
                continue;
            Players[i].Owner.LocalPosition = Players[i].Owner.LocalPosition with { X = (i - (players.Length - 1) / 2f) * step };
            Players[i].SetUserInfo(players[i]);
            Players[i].PhotoUI.Ring.SpriteName = players.Length > 2
                ? UserGauge.RingOf(players[i])
                : i == 0 ? "photo_ring_tangerine" : "photo_ring_rival";
        }
    }
}
