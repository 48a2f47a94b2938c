using Engine;

public class GameTimeTests
{
    /// <summary>Screens count on from today, whatever the computer takes for today.</summary>
    [Fact]
    public void ThereIsAlwaysATomorrow() => new GameTime(new LastDay()).UtcNow.AddDays(400);

    sealed class LastDay : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => DateTimeOffset.MaxValue;
    }
}
