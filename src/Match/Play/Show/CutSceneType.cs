/// <summary>The short films of a match, made for every batter.</summary>
public enum CutSceneType
{
    Enter,

    /// <summary>The short way to the plate, for players who have seen the park before.</summary>
    Return,

    PredictedLeft,
    PredictedCenter,
    PredictedRight,

    // Critical home runs; on plain graphics only the first kinds play.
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
