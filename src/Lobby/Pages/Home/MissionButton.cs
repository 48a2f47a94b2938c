using System.Numerics;
using Engine;
using Swingvale;

/// <summary>The button that opens the missions for new players. It wiggles while a reward can be claimed.</summary>
public sealed class MissionButton : Component, IHomePageElement
{
    const float WigglePeriod = 4, WiggleTime = 0.12f, Tilt = -6, Swing = 5;

    public required Button Button { get; init; }
    public required Gauge Gauge { get; init; }
    public required Widget Notice { get; init; }

    /// <summary>Returns whether a completed mission has an unclaimed reward.</summary>
    static bool CheckNotice() =>
        User.OpeningMissions.Exists(mission => mission.State == OpeningMissionState.Cleared);

    public void Setting()
    {
        Owner.SetActive(User.OpeningMissionEnable);
        if (!Owner.IsActiveSelf)
            return;
        Notice.SetActive(CheckNotice());
        Gauge.Set(LobbyOpeningMissionUI.RewardedCount, LobbyOpeningMissionUI.MissionCount);
    }

    protected override void OnCreated() => Button.Clicked = () => LobbyController.Current?.ChangePage(LobbyPage.OpeningMission);

    protected override void OnShown()
    {
        Owner.LocalEuler = new Vector3(0, 0, Tilt);
        StartCoroutine(Wiggle());
    }

    IEnumerator<Wait> Wiggle()
    {
        while (true)
        {
            yield return Wait.Seconds(WigglePeriod);
            if (!Notice.IsActiveSelf)
                continue;
            Owner.TurnTo(new Vector3(0, 0, Tilt - Swing), WiggleTime)
                .Then().TurnTo(new Vector3(0, 0, Tilt + Swing), WiggleTime)
                .Then().TurnTo(new Vector3(0, 0, Tilt), WiggleTime);
        }
    }

    public static MissionButton Build(Widget parent, float x, float y)
    {
        var ticket = parent.TileButton("Missions", x, y, 136, 182, "tile_sun");
        ticket.Content.Sprite("Picture", "q_homerun", 0, 40, 84, 84);
        ticket.Content.Label("Word", 0, -22, 120, Style.Outlined(21), SysMessageType.MainLobby_Missions, lines: 2);
        var notice = ticket.Content.Badge("Notice", 62, 86);
        notice.Text = "!";
        return ticket.Attach(new MissionButton
        {
            Button = ticket,
            Gauge = ticket.Content.Gauge("Gauge", 0, -66, 108, "M", "tangerine"),
            Notice = (Widget)notice.Parent!,
        });
    }
}
