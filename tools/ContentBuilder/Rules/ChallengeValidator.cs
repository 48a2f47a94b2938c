/// <summary>Checks that every level of the daily challenge has pitches, and that texts and screens match the settings.</summary>
sealed class ChallengeValidator : IContentValidator
{
    const int Levels = 10;
    const int Cells = 9;

    public void Check(GameTablesAndTexts content)
    {
        var tables = content.Tables;
        foreach (var park in tables.BaseballStadiumTable.GetStadiumType(StadiumType.ChallengeMode))
        {
            if (tables.MachineTable.Item(park.PitcherId1) is not { BallId1: > 0 })
            {
                content.Report(
                    park, "The challenge's pitcher has no machine: add a row with BallId1 to content/tables/Machine.json.");
            }
        }
        for (var level = 1; level <= Levels; level++)
        {
            if (tables.ScuffleTimeCycleTable.Container.All(pitch => pitch.ScuffleTimeCycleLevel != level))
                content.ReportTable("ScuffleTimeCycle", $"Level {level} has no pitches: add at least one.");
        }
        foreach (var pitch in tables.ScuffleTimeCycleTable.Container)
        {
            if (pitch is { BallId: >= 1, StrikeZone: >= 1 and <= Cells })
                continue;
            content.Report(pitch, $"A pitch needs a BallId from 1 on and a StrikeZone from 1 to {Cells}.");
        }
        var text = content.Texts.EnglishOf((int)SysMessageType.ModeInfo_Challenge);
        if (text.StartsWith("One minute") && tables.GameModifier.Item((int)GMType.ChallengeScuffleTime_BasicTime) is
            { SingleValue: not 60 } time)
        {
            content.Report(time, $"\"{text}\" But a run takes {time.SingleValue} seconds: correct the text in all "
                + "languages.");
        }
        foreach (var step in content.Server.ChallengeGoldBuffs.Container.Skip(DataTableLimits.GoldBuffs))
            content.Report(step, $"The screen only has room for {DataTableLimits.GoldBuffs} steps: remove this one.");
    }
}
