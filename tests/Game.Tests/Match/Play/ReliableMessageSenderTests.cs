public class ReliableMessageSenderTests
{
    [Fact]
    public void RequestAnsweredByServer_IsNotRepeatedOrTimedOut()
    {
        using var match = new HeadlessMatch(GameMode.Single);
        for (var frames = 0; frames < 12; frames++)
        {
            var (sent, isLate) = (0, false);
            var sends = new ReliableMessageSender
            {
                IsPaused = static () => false,
                ShowDelay = late => isLate = late,
                GaveUp = static () => Assert.Fail("The request was given up although it was answered."),
            };
            sends.Send(match.Controller, AwaitedServerResponse.TurnStart, () => sent++, seconds: 4.5f * FrameTiming.NormalLength);
            match.App.Run(seconds: frames * FrameTiming.NormalLength);

            Assert.True(sends.HandleResponse(AwaitedServerResponse.TurnStart));
            var before = sent;
            match.App.Run(seconds: 1);

            Assert.Equal((before, false), (sent, isLate));
        }
    }
}
