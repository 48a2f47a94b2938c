/// <summary>The game mode that a ballpark is used for. <see cref="MegaJackpot"/> is the practice mode.</summary>
public enum StadiumType
{
    None = 0,
    Pvp = 1,
    MegaJackpot = 2,
    Tournament = 3,
    BattleRoyale = 4,
    Championship = 5,
    Tutorial = 6,
    OpeningMission = 7,
    ChallengeMode = 8,
    End = 9,
}
