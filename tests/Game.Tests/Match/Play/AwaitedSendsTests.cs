/// <summary>
/// Answers an awaited message after 0 to 11 frames and checks that nothing more is sent or reported
/// as late in the second that follows.
/// </summary>
public class AwaitedSendsTests
{
    /// <summary>Includes responses that arrive in the frame of the timeout.</summary>
    [Fact]
    public void NothingIsSentOrCalledLateAfterTheAnswerWheneverItComes()
    {
        using var match = new Rehearsal(GameMode.Single);
        for (var frames = 0; frames < 12; frames++)
        {
            var (sent, isLate) = (0, false);
            var sends = new AwaitedSends
            {
                IsHeldBack = static () => false,
                Late = late => isLate = late,
                GaveUp = static () => Assert.Fail("It was answered."),
            };
            // The limit of 4.5 frames lies inside the tested range, so answers come before and
            // after it.
            sends.Send(match.Controller, Awaited.TurnStart, () => sent++, seconds: 4.5f * Pace.Usual);
            match.App.Run(seconds: frames * Pace.Usual);

            Assert.True(sends.Answered(Awaited.TurnStart));
            var before = sent;
            match.App.Run(seconds: 1);

            Assert.Equal((before, false), (sent, isLate));
        }
    }
}
