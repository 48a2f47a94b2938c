public enum CutSceneType
{
    Enter,

    /// <summary>A shorter entrance, for players who have already seen the ballpark.</summary>
    Return,

    PredictedLeft,
    PredictedCenter,
    PredictedRight,

    // Cutscenes for critical home runs. The last two are skipped at the lowest graphics quality.
    SlowB,
    SlowL,
    SlowC,
    SlowR,
    ThreeL,
    ThreeC,
    ThreeR,
    Press1,
    Press2,
}
