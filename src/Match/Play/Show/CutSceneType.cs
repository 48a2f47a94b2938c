public enum CutSceneType
{
    Enter,

    /// <summary>A shorter version of <see cref="Enter"/>, for players who have already seen the ballpark.</summary>
    Return,

    PredictedLeft,
    PredictedCenter,
    PredictedRight,

    // This and the following cutscenes show home runs with the best rating, which is called critical.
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
