sealed class EndlessWaitDetector(MonkeySession session) : ProblemDetector(session)
{
    /// <summary>Seconds after which a wait counts as endless. Requests without a response fail after about 20 seconds.</summary>
    const float MaxWait = 60;

    double since = double.MaxValue;

    public override void AfterFrame()
    {
        var indicator = UIManager.Instance.BusyIndicator;
        if (!indicator.IsWaiting)
            since = double.MaxValue;
        else if (since == double.MaxValue)
            since = Session.Now;
        if (Session.Now - since < MaxWait)
            return;
        Session.Find($"The game waits forever for {indicator}", $"At {CurrentScreen.Name}.");
        since = double.MaxValue;
    }
}
