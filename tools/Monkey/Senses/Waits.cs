/// <summary>Finds wait indicators that don't disappear.</summary>
sealed class Waits(Sitting sitting) : Sense(sitting)
{
    /// <summary>Maximum waiting time, in seconds. A request is sent four times before it fails.</summary>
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
