/// <summary>The wait sign turns and turns.</summary>
sealed class Waits(Sitting sitting) : Sense(sitting)
{
    /// <summary>Seconds: a request is sent four times before it is given up.</summary>
    const float Longest = 60;

    double since = double.MaxValue;

    public override void AfterFrame()
    {
        var sign = UIManager.Instance.WaitSign;
        if (!sign.IsWaiting)
            since = double.MaxValue;
        else if (since == double.MaxValue)
            since = Sitting.Now;
        if (Sitting.Now - since < Longest)
            return;
        Sitting.Find($"A wait without an end, for {sign}", $"At {Place.Name}.");
        since = double.MaxValue;
    }
}
