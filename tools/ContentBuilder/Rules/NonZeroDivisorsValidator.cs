/// <summary>Checks that values by which the game divides are above 0.</summary>
sealed class NonZeroDivisorsValidator : IContentValidator
{
    public void Check(GameTablesAndTexts content)
    {
        var tables = content.Tables;
        Positive(tables.BaseballStadiumTable.Container, park => park.GoalScore, "GoalScore");
        Positive(tables.ConsumableBallBasicTable.Container.Values, ball => ball.OnePackCount, "OnePackCount");
        Positive(tables.RewardBasicTable.Container.Values, box => box.BoxCoolTime, "BoxCoolTime");
        Positive(tables.AchievementTable.Container.Values, level => level.AchievementCondition, "AchievementCondition");
        Positive(tables.ChargerPhrTable.Container, charger => charger.ChargerPhrGauge, "ChargerPhrGauge");
        foreach (var type in new[]
        {
            GMType.StandardPitchingBallSpeed, GMType.HitAreaDiameter, GMType.TimingDegree3, GMType.HitareaDegreeRev3,
        })
        {
            if (tables.GameModifier.Item((int)type) is { SingleValue: <= 0 } value)
                content.Report(value, $"{type} must be above 0, since play divides by it.");
        }

        void Positive<T>(IEnumerable<T> rows, Func<T, int> value, string column) where T : class
        {
            foreach (var row in rows.Where(row => value(row) <= 0))
                content.Report(row, $"{column} must be above 0, since the game divides by it.");
        }
    }
}
