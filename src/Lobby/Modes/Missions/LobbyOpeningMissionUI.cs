using Engine;
using Swingvale;

/// <summary>
/// A newcomer's first missions in a row, and the box after the last. Each opens when the one before it has paid.
/// </summary>
public sealed class LobbyOpeningMissionUI : LobbyBaseUI
{
    public const string Path = "UI/Prefabs/LobbyUI/LobbyOpeningMissionUI";
    const float Gap = 33, MoveTime = 0.25f;

    public enum MissionState { None, Locked, Ing, Cleared, Rewarded }

    /// <summary>One for each row of the table, in its order.</summary>
    public required LobbyOpeningMissionItemUI[] MissionUI { get; init; }

    /// <summary>Between the missions; mint after one that has paid.</summary>
    public required Image[] Arrows { get; init; }

    static OpeningmissionTable Table => Tables.OpeningmissionTable;

    /// <summary>The box behind them isn't counted.</summary>
    public static int MissionCount => Table.Container.Count - 1;

    /// <summary>Missions that have paid, the box not counted.</summary>
    public static int RewardedCount => User.OpeningMissions.Count(static mission =>
        mission.State == OpeningMissionState.Rewarded && Table.Get(mission.MissionId) is { OpmissionType: > 0 });

    public override void ShowAnew() => Setting();

    /// <param name="isAnimated">The player is looking: the row moves on before their eyes.</param>
    public void Setting(bool isAnimated = false)
    {
        var before = MissionState.Rewarded; // nothing stands before the first
        for (var i = 0; i < MissionUI.Length; i++)
        {
            var mission = Table.Container[i];
            var state = StateOf(mission.OpmissionType, before);
            MissionUI[i].Setting(mission, state, RewardedCount, isAnimated);
            if (i < Arrows.Length)
                Arrows[i].SpriteName = state == MissionState.Rewarded ? "round_mint" : "round_stone";
            before = state;
        }
        Lay(isAnimated ? MoveTime : 0);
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

    /// <summary>The current mission is larger than the others, so that all move when the next one's turn has come.</summary>
    void Lay(float time)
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
