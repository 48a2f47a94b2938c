using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleTable;

public class OpponentSkillTests
{
    static readonly List<Skill> opponentSkills = [.. GameFiles.Tables.SkillTable.Container.Values.Where(
        static skill => skill.SkillLv == 1 && BasicOf(skill).OperationType != Passive.PassiveOperationType)];

    /// <summary>An opponent's ball can end the match while the player's turn is still running.</summary>
    [Fact]
    public void EffectOfOpponentsSkill_EndsWithMatch()
    {
        using var game = new TestGame(
            new AppOptions { Random = new Random(3), Assets = GameFiles.Assets }, GameFiles.MatchTables);
        var scene = TestDuel.Open(game, "Pippa", "Harbor");
        var play = scene.Controller;
        ((ScriptedServer)Match.TcpClient!).SkillOf = static _ => IdOf("Ink");
        play.ControlStart();
        Assert.True(game.App.RunUntil(() => play.Mine.PitchingBall.IsFlying, atMost: 60));
        Assert.True(IsInked());
        play.OnGameEndAll(winner: 2);
        Assert.False(IsInked());

        // The ink is recognised by its play time of 0. All other effects in this match have a limited play time.
        bool IsInked() => scene.Effects.Owner.GetAllInChildren<VFXObject>().Any(
            static effect => effect is { PlayTime: 0, Owner.IsActiveInTree: true });
    }

    /// <summary>If the ink spots were larger in a portrait window, they would hide more of the ballpark.</summary>
    [Fact]
    public void InkSpotsFromOpponent_HaveSameSizeInPortraitWindow()
    {
        Assert.Equal(WidestBlot(1600, 900), WidestBlot(800, 1000), 1e-4f);

        static float WidestBlot(int width, int height)
        {
            using var game = new TestGame(new AppOptions { Assets = GameFiles.Assets }, GameFiles.MatchTables);
            ((HeadlessPlatform)game.App.Platform).WindowSize = new(width, height);
            var camera = game.App.Scenes.Enter(new SceneObject("Eye")).Attach(new Camera { MinAspect = 16 / 9f });
            game.App.Scenes.GetTemplate("Effect/Eff_Ink").Create().Position = new(0, 0, 4);
            game.Run(seconds: 2);
            var ink = camera.View.Quads;
            return Enumerable.Range(0, ink.QuadCount).Select(quad => ink.Corners(quad).ToArray())
                .Where(static corners => corners[0].Position.Z < 1)
                .Max(static corners => Vector3.Distance(corners[0].Position, corners[1].Position));
        }
    }

    static int IdOf(string name) => opponentSkills.Find(skill => BasicOf(skill).SkillIcon == $"Sk_{name}")!.SkillId;

    static SkillBasic BasicOf(Skill skill) => GameFiles.Tables.SkillBasicTable.Item(skill.SkillBasicId)!;
}
