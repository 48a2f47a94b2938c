/// <summary>Checks that the game modes have enough ballparks, and that required trophies and the scores for stars rise.</summary>
sealed class BallparksValidator : IContentValidator
{
    const int TournamentParks = 4;
    const int RoyaleChannels = 3;

    public void Check(GameTablesAndTexts content)
    {
        var parks = content.Tables.BaseballStadiumTable;
        Need(StadiumType.Pvp, 1, "duels");
        Need(StadiumType.MegaJackpot, 1, "practice");
        Need(StadiumType.Tournament, TournamentParks, "the tournaments and the Masters' last round");
        Need(StadiumType.BattleRoyale, RoyaleChannels, "the channels of battle royale");
        Need(StadiumType.Tutorial, 1, "the tutorial");
        Need(StadiumType.ChallengeMode, 1, "the challenge");

        var openTrophy = -1;
        foreach (var park in parks.GetStadiumType(StadiumType.Pvp).Where(park => park.StadiumOpenTrophy >= 0))
        {
            if (park.StadiumOpenTrophy <= openTrophy)
            {
                content.Report(
                    park, $"This park opens no later than the previous one: raise StadiumOpenTrophy above {openTrophy}.");
            }
            openTrophy = park.StadiumOpenTrophy;
        }
        foreach (var park in parks.Container)
        {
            if (park.Star1Score < park.Star2Score && park.Star2Score < park.Star3Score)
                continue;
            content.Report(park, "The scores for one, two and three stars must rise.");
        }

        void Need(StadiumType type, int count, string use)
        {
            if (parks.GetStadiumType(type).Count(park => park.Enable) < count)
            {
                content.ReportTable(
                    "BaseballStadium", $"There must be {count} open parks of the kind {type}, for {use}: add or enable them.");
            }
        }
    }
}
