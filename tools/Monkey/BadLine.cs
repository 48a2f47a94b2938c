using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>A line to the servers on which now and then something goes wrong.</summary>
sealed class BadLine(Random chance)
{
    public Mishap? Choose(Protocol request) => chance.Next(60) switch
    {
        0 => new Mishap.Refused(Result.UnknownError),
        1 => new Mishap.Lost(),
        2 => new Mishap.AnswerLost(),
        3 => new Mishap.Late(TimeSpan.FromSeconds(chance.Next(1, 8))),
        _ => null,
    };
}
