using System.Numerics;
using Engine;

/// <summary>Tests the HUD's layout in all game modes, for right- and left-handed batters and different window shapes.</summary>
public sealed class HudLayoutTests
{
    static readonly Vector2[] windows = [new(1024, 768), new(2560, 1080)];

    public static TheoryData<GameMode> Modes => [.. Enum.GetValues<GameMode>().DistinctBy(GameModeRules.Of)];

    [Theory]
    [MemberData(nameof(Modes))]
    public void Hud_KeepsBallVisibleAndButtonsReachable(GameMode mode)
    {
        var faults = new List<string>();
        foreach (var batter in GameFiles.Tables.BatterBasicTable.Container.Values.DistinctBy(static card => card.BatterPoseType))
        {
            using var match = new HeadlessMatch(mode);
            TestDuel.LogIn(batter.Style, mode);
            match.Match.SelectOpeningmission = Tables.OpeningmissionTable.Container[0];
            foreach (var ball in User.BallItems)
                ball.TotalCount = 1;
            var display = match.ShowDisplay();
            display.Init(isRematch: false);
            display.GameStart();
            display.SetCombo(9, wasSaved: true);
            foreach (var window in windows)
            {
                ((HeadlessPlatform)match.App.Platform).WindowSize = window;
                match.App.Run(seconds: 0.1f);
                Add(HudFaultFinder.OfView(match.App, display, isChoosing: false));
                Add(HudFaultFinder.OfButtons(match.App));
                foreach (var list in display.Owner.GetAllInChildren<DropdownToggle>())
                {
                    list.Toggle();
                    match.App.Run(seconds: 0.3f);
                    Add(HudFaultFinder.OfButtons(match.App));
                    Add(HudFaultFinder.OfView(match.App, display, isChoosing: true));
                    list.Toggle();
                    match.App.Run(seconds: 0.3f);
                }

                void Add(IEnumerable<string> found) =>
                    faults.AddRange(found.Select(fault => $"{batter.BatterResource}, {window.X}x{window.Y}: {fault}"));
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));
    }

    [Theory]
    [MemberData(nameof(Modes))]
    public void Hud_IsMirroredForLeftHandedBatters(GameMode mode)
    {
        const float tolerance = 0.01f;
        using var match = new HeadlessMatch(mode);
        TestDuel.LogIn("Pippa", mode);
        match.Match.SelectOpeningmission = Tables.OpeningmissionTable.Container[0];
        var (display, cursor) = (match.ShowDisplay(), match.Controller.HitCursor);
        var (right, left) = (Look(BatterPoseType.Right_Batter), Look(BatterPoseType.Left_Batter));
        Assert.Equal(right.Keys.ToHashSet(), left.Keys.ToHashSet());
        var faults = right.Keys.Where(child => !IsSameOrMirrored(right[child].Place, left[child].Place)
                || !IsSameOrMirrored(right[child].Way, left[child].Way))
            .Select(child => $"{ScreenTextReader.GetPath(child)} lies at {right[child]}, for a left-hander at {left[child]}")
                .ToList();
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        Dictionary<SceneObject, (Vector3 Place, Vector3 Way)> Look(BatterPoseType hand)
        {
            var batter = Match.MyInfo.Batter!;
            Match.MyInfo.Batter = batter with
            {
                Card = new() { BatterResource = batter.Card.BatterResource, BatterPoseType = (int)hand },
            };
            match.Controller.Mine.Hitter.Init(myHitter: true, index: 0);
            display.Init(isRematch: true);
            cursor.Init();
            cursor.SetActiveHitCur(true);
            cursor.SetAimPoint(StrikeZoneArea.Standard.Center + new Vector3(0, 0.1f, 0));
            return match.App.Scenes.Roots.SelectMany(static root => root.GetAllInChildren<SceneObject>())
                .Where(static child => child.IsActiveInTree).ToDictionary(
                    static child => child,
                    static child => (child.LocalPosition, Vector3.Transform(Vector3.UnitX, child.LocalRotation)));
        }

        static bool IsSameOrMirrored(Vector3 one, Vector3 other) =>
            Vector3.Distance(one, other) < tolerance || Vector3.Distance(one with { X = -one.X }, other) < tolerance;
    }
}
