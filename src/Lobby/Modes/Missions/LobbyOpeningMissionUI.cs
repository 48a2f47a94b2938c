using Engine;
using Swingvale;

/// <summary>The lobby page with the missions for new players. Collecting a reward unlocks the next mission.</summary>
public sealed class LobbyOpeningMissionUI : LobbyBaseUI
{
    public const string Path = "UI/Prefabs/LobbyUI/LobbyOpeningMissionUI";
    const float Gap = 33, MoveTime = 0.25f;

    public enum MissionState { None, Locked, Ing, Cleared, Rewarded }

    public required LobbyOpeningMissionItemUI[] MissionUI { get; init; }

    /// <summary>The arrows between the missions. Green after missions whose reward was collected.</summary>
    public required Image[] Arrows { get; init; }

    static OpeningmissionTable Table => Tables.OpeningmissionTable;

    /// <summary>Number of missions, not counting the final reward box.</summary>
    public static int MissionCount => Table.Container.Count - 1;

    /// <summary>Number of missions whose reward was collected.</summary>
    public static int RewardedCount => User.OpeningMissions.Count(static mission =>
        mission.State == OpeningMissionState.Rewarded && Table.Get(mission.MissionId) is { OpmissionType: > 0 });

    public override void OnPlayerDataChanged() => Setting();

    public void Setting(bool isAnimated = false)
    {
        var before = MissionState.Rewarded; // unlocks the first mission, which has no mission before it
        for (var i = 0; i < MissionUI.Length; i++)
        {
            var mission = Table.Container[i];
            var state = StateOf(mission.OpmissionType, before);
            MissionUI[i].Setting(mission, state, RewardedCount, isAnimated);
            if (i < Arrows.Length)
                Arrows[i].SpriteName = state == MissionState.Rewarded ? "round_mint" : "round_stone";
            before = state;
        }
        PlaceCards(isAnimated ? MoveTime : 0);
    }

    protected override void OnCreated()
    {
        foreach (var item in MissionUI)
            item.Claimed = () => Setting(isAnimated: true);
    }

    protected override void OnShown() => Setting();

    static MissionState StateOf(int type, MissionState before) =>
        User.OpeningMissions.Find(mission => mission.MissionId == type)?.State switch
        {
            OpeningMissionState.Rewarded => MissionState.Rewarded,
            OpeningMissionState.Cleared => MissionState.Cleared,
            _ when type == 0 => RewardedCount >= MissionCount ? MissionState.Cleared : MissionState.Ing,
            _ => before == MissionState.Rewarded ? MissionState.Ing : MissionState.Locked,
        };

    /// <summary>Positions all cards side by side. The current mission's card is larger.</summary>
    void PlaceCards(float time)
    {
        var width = MissionUI.Sum(static item => item.FullSize.X) + (MissionUI.Length - 1) * Gap;
        var left = -width / 2;
        for (var i = 0; i < MissionUI.Length; i++)
        {
            var size = MissionUI[i].FullSize;
            MissionUI[i].MoveTo(left + size.X / 2, time);
            left += size.X + Gap;
            if (i < Arrows.Length)
                Arrows[i].MoveTo(left - Gap / 2, Arrows[i].LocalPosition.Y, time);
        }
    }
}
