/*
 * Checks the models of batters and the objects attached to them. The batter tests load a hitter
 * through CharacterLoader inside a TestGame, which supplies assets and tables, and then look at
 * its bat or hat. The blinking test needs only a bare App that it steps by itself.
 */
using System.Numerics;
using Engine;

public class CharacterModelTests
{
    [Fact]
    public void LeftHandedBatter_MirrorsRightHandedOne()
    {
        using var game = new TestGame(new AppOptions { Assets = GameFiles.Assets }, GameFiles.MatchTables);

        var right = BatOf(rightHanded: true);
        var left = BatOf(rightHanded: false);
        Assert.True(right.X < -0.5f, $"{right}");
        Assert.True(Vector3.Distance(right with { X = -right.X }, left) < 0.01f, $"{right} and {left} aren't mirrored");
    }

    [Fact]
    public void BatterEquippedWithTwoHats_WearsOnlySecondOne()
    {
        using var game = new TestGame(new AppOptions { Assets = GameFiles.Assets }, GameFiles.MatchTables);
        var hats = GameFiles.Tables.EquipmentBasicTable.Container.Values.Where(item => item.EquipType == (int)EquipType.Hat)
            .Take(2).ToArray();
        var hitter = CharacterLoader.LoadHitter(TestDuel.CardOf("Suki"), hats)!;
        // Both hats go to the same place on the head, so the later one in the array must replace
        // the earlier one.
        Assert.Equal(hats[1].EquipResource, Assert.Single(hitter.HatDummy!.Children).Name);
    }

    [Fact]
    public void Batter_AlwaysHasBat()
    {
        var tables = GameFiles.LoadTables();
        // Removes the default equipment before the game receives the tables, so the loader has to
        // provide a bat without an entry for it.
        tables.DefaultEquipmentTable.Container.Clear();
        using var game = new TestGame(new AppOptions { Assets = GameFiles.Assets }, tables);
        var hitter = CharacterLoader.LoadHitter(TestDuel.CardOf("Suki"), [])!;
        Assert.NotNull(hitter.Bat);
        Assert.Empty(hitter.HatDummy!.Children);
        hitter.SetVisibleBat(false);
        Assert.False(hitter.Bat.IsActiveSelf);
    }

    [Fact]
    public void BlinkingObject_UsesConfiguredVisibleAndHiddenTimes()
    {
        using var app = new App(new AppOptions());
        var sceneObject = app.Scenes.Enter(new SceneObject("Thing"));
        var lamp = sceneObject.AddChild(new SceneObject("Lamp"));
        sceneObject.Attach(new OnOffObject { Root = lamp, LoopTime = 1, WaitTime = 0.5f });

        var seen = 0;
        // 600 steps of 0.01 s are 6 s, or four cycles of 1 s visible and 0.5 s hidden. The lamp is
        // therefore seen in about 400 frames, and swapped times would give about 200.
        for (var frame = 0; frame < 600; frame++)
        {
            app.Step(0.01f);
            if (lamp.IsActiveSelf)
                seen++;
        }
        Assert.InRange(seen, 390, 410);
    }

    static Vector3 BatOf(bool rightHanded)
    {
        var hitter = CharacterLoader.LoadHitter(TestDuel.CardOf("Suki"), [])!;
        hitter.InitHand(rightHanded);
        hitter.SetInGamePosition();
        return hitter.Bat!.Position;
    }
}
