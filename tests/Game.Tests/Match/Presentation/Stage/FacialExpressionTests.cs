/*
 * Checks the faces of all batters in the table by sampling a clip directly, without playing it in
 * a scene. Blinking is read from the height of the eyes bone over the whole clip, and the mood
 * from the rotation of the mouth bone in the final pose.
 */
using System.Numerics;
using Engine;

public class FacialExpressionTests
{
    [Theory]
    [InlineData("Lobby_Idle", true, true)]
    [InlineData("Lobby_Victory", true, true)]
    [InlineData("Lobby_Victory_On", true, true)]
    [InlineData("Lobby_Defeat", false, true)]
    [InlineData("Lobby_Defeat_On", false, true)]
    [InlineData("Swing_Miss_Center_Mid", false, false)]
    public void BattersFace_ShowsVictoryDefeatOrMissedSwing(string clip, bool smilesAtTheEnd, bool blinks)
    {
        using var game = new LocalizedTestGame();
        var assets = game.App.Assets;
        foreach (var batter in GameFiles.Tables.BatterBasicTable.Container.Values)
        {
            var model = assets.FindModel($"Model/Batter/{batter.BatterResource}")!;
            var moves = assets.FindModel(model.ClipsFrom)!.Clips.Single(each => each.Name == clip);
            var bones = model.Skeleton!;
            var pose = new BoneTransform[bones.Count];
            var leastOpen = 1f;
            for (var time = 0f; time < moves.Length; time += 1 / 60f)
            {
                moves.Sample(time, pose);
                leastOpen = MathF.Min(leastOpen, pose[bones.Find("eyes")].Scale.Y);
            }

            // The loop stops before the end of the clip, so the final pose is sampled separately.
            moves.Sample(moves.Length, pose);
            // The mouth shows a smile while its forward axis points to positive Z, and another
            // expression when it is turned round.
            var forward = Vector3.Transform(Vector3.UnitZ, pose[bones.Find("mouth")].Rotation);
            Assert.Equal(smilesAtTheEnd, forward.Z > 0);
            Assert.Equal(blinks, leastOpen < 0.3f);
        }
    }
}
