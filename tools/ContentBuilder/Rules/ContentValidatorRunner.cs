using System.Runtime.ExceptionServices;

/// <summary>A condition that the content must meet.</summary>
interface IContentValidator
{
    void Check(GameTablesAndTexts content);
}

static class ContentValidatorRunner
{
    static readonly IContentValidator[] all =
    [
        new GameplayTuningValidator(),
        new ShopPackagesValidator(),
        new BallparksValidator(),
        new BattersValidator(),
        new PitchersValidator(),
        new ChallengeValidator(),
        new CardLevelsValidator(),
        new NumberRangesValidator(),
        new ProbabilitiesValidator(),
        new NonZeroDivisorsValidator(),
        new DefaultEquipmentValidator(),
        new SkillsValidator(),
        new BallsValidator(),
        new RewardBoxesValidator(),
        new ShopPricesValidator(),
        new LeaguesValidator(),
        new MissionsValidator(),
        new DailyQuestRewardsValidator(),
        new LobbySettingsValidator(),
        new QuestsValidator(),
        new AchievementGoalsValidator(),
        new HardCodedIdsValidator(),
        new ArtReferencesValidator(),
        new CountriesValidator(),
        new DuplicateRowsValidator(),
        new RequiredTextsValidator(),
        new FontCoverageValidator(),
    ];

    public static void Check(GameTablesAndTexts content)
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
                firstError ??= e; // usually caused by a content error, so it is only thrown if no content error is reported
            }
        }
        if (firstError is not null && content.IsValid)
            ExceptionDispatchInfo.Throw(firstError);
    }
}
