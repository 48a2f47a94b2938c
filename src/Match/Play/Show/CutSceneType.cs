public enum CutSceneType
{
    Enter,

    /// <summary>A shorter version of <see cref="Enter"/>, for players who have already seen the ballpark.</summary>
    Return,

    PredictedLeft,
    PredictedCenter,
    PredictedRight,

    // Cutscenes for critical home runs.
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
