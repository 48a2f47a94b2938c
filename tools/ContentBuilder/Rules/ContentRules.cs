using System.Runtime.ExceptionServices;

/// <summary>A condition that the content must meet, because the game would break otherwise.</summary>
interface IContentRule
{
    void Check(Content content);
}

static class ContentRules
{
    static readonly IContentRule[] all =
    [
        new TuningRule(),
        new PackagesRule(),
        new ParksRule(),
        new BattersRule(),
        new PitchersRule(),
        new ChallengeRule(),
        new LevelsRule(),
        new AmountsRule(),
        new ChancesRule(),
        new DivisorsRule(),
        new GearRule(),
        new SkillsRule(),
        new BallsRule(),
        new BoxesRule(),
        new OffersRule(),
        new LeaguesRule(),
        new MissionsRule(),
        new GiftsRule(),
        new LobbyRulesRule(),
        new QuestsRule(),
        new GoalsRule(),
        new IdsOfCodeRule(),
        new ArtRule(),
        new CountriesRule(),
        new DuplicatesRule(),
        new WordsRule(),
        new LettersRule(),
    ];

    public static void Check(Content content)
    {
        Exception? firstError = null;
        foreach (var rule in all)
        {
            try
            {
                rule.Check(content);
            }
            catch (Exception e)
            {
                firstError ??= e; // usually caused by an error that another rule reports
            }
        }
        if (firstError is not null && content.IsSound)
            ExceptionDispatchInfo.Throw(firstError);
    }
}
