using System.Runtime.ExceptionServices;

/// <summary>A condition that the content must meet.</summary>
interface IContentRule
{
    void Check(LoadedContent content);
}

static class ContentRuleRunner
{
    static readonly IContentRule[] all =
    [
        new TuningRule(),
        new PackagesRule(),
        new BallparksRule(),
        new BattersRule(),
        new PitchersRule(),
        new ChallengeRule(),
        new CardLevelsRule(),
        new AmountsRule(),
        new ProbabilitiesRule(),
        new NonZeroDivisorsRule(),
        new DefaultEquipmentRule(),
        new SkillsRule(),
        new BallsRule(),
        new BoxesRule(),
        new ShopPricesRule(),
        new LeaguesRule(),
        new MissionsRule(),
        new DailyQuestRewardsRule(),
        new LobbySettingsRule(),
        new QuestsRule(),
        new AchievementGoalsRule(),
        new HardCodedIdsRule(),
        new MissingArtRule(),
        new CountriesRule(),
        new DuplicateRowsRule(),
        new MissingTextsRule(),
        new FontCoverageRule(),
    ];

    public static void Check(LoadedContent content)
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
                firstError ??= e; // usually the result of a content error, so it is only thrown if no rule reports one
            }
        }
        if (firstError is not null && content.IsValid)
            ExceptionDispatchInfo.Throw(firstError);
    }
}
