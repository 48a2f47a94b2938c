using Engine;

/// <summary>Tests the batters on the versus screens.</summary>
public sealed class VersusScreenTests
{
    [Theory]
    [InlineData(BatterPoseType.Right_Batter)]
    [InlineData(BatterPoseType.Left_Batter)]
    public void Batters_PointTheirBatsAtOpponents(BatterPoseType hand)
    {
        using var game = new LocalizedTestGame();
        var tables = GameFiles.LoadTables();
        foreach (var card in tables.BatterBasicTable.Container.Values)
            card.BatterPoseType = (int)hand;
        game.App.SetService(tables);
        var faults = new List<string>();
        string[] samples =
            ["Duel/opponent found", "Cup/opponent found", "Cup/bracket, semifinal", "Battle royale/waiting room, full"];
        foreach (var sample in samples)
        {
            SampleScreens.Show(sample);
            game.Run(seconds: 3);
            var batters = game.App.Scenes.ScreenRoot.GetAllInChildren<BatterModelView>()
                .Where(static batter => batter.Style.Length > 0).ToList();
            Assert.InRange(batters.Count, 2, 4);
            batters.ForEach(static batter => batter.Play("Lobby_Provoke"));
            game.Run(seconds: 0.6f);
            faults.AddRange(batters.Where(PointsOutwards).Select(batter => $"{sample}: {batter.Style} points outwards"));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        static bool PointsOutwards(BatterModelView batter)
        {
            var hitter = batter.View.Stage.GetInChildren<Hitter>()!;
            var offset = (hitter.Bat!.Position - hitter.Owner.Position).X * batter.View.LocalScale.X;
            return offset * batter.View.ScreenPosition.X > 0;
        }
    }
}
