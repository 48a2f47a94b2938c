using System.Numerics;
using Engine;

/// <summary>Every way to play, for batters of both hands, in windows of every shape.</summary>
public sealed class BattersViewTests
{
    static readonly Vector2[] windows = [new(1024, 768), new(2560, 1080)];

    public static TheoryData<GameMode> Modes => [.. Enum.GetValues<GameMode>().DistinctBy(ModeRules.Of)];

    [Theory]
    [MemberData(nameof(Modes))]
    public void NothingHidesTheBallAndEveryButtonIsInReach(GameMode mode)
    {
        var faults = new List<string>();
        foreach (var batter in GameFiles.Tables.BatterBasicTable.Container.Values.DistinctBy(static card => card.BatterPoseType))
        {
            using var match = new Rehearsal(mode);
            StagedDuel.LogIn(batter.Style, mode);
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
                Add(BattingFaults.OfView(match.App, display, isChoosing: false));
                Add(BattingFaults.OfButtons(match.App));
                foreach (var list in display.Owner.AllBelow<ClosesOutside>())
                {
                    list.Toggle();
                    match.App.Run(seconds: 0.3f);
                    Add(BattingFaults.OfButtons(match.App));
                    Add(BattingFaults.OfView(match.App, display, isChoosing: true));
                    list.Toggle();
                    match.App.Run(seconds: 0.3f);
                }

                void Add(IEnumerable<string> found) =>
                    faults.AddRange(found.Select(fault => $"{batter.BatterResource}, {window.X}x{window.Y}: {fault}"));
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));
    }
}
