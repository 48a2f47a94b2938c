/*
 * Turns the game's tables into one Markdown page, with a section for each kind of content. Write
 * puts the introduction first, then the figures that its caller has already prepared, then the
 * tables, all into one builder whose order of calls is the order of the page. Names are stored as
 * numbers of messages, which the local function Text looks up. Range and Expected shorten many
 * rows of a card or a box to one cell.
 */
using SwingvaleTable;

/// <summary>Writes a page that shows how players progress, and lists ballparks, cards, rewards and prices.</summary>
static class GameBalanceReport
{
    /// <summary>
    /// The empty lines at the end belong to the text: Append adds no line break, and what follows
    /// must not run into this paragraph.
    /// </summary>
    const string Introduction = """
        <!-- Written by tools/Economy: dotnet run --project tools/Economy content/balance.md -->
        # Balance

        These tables show how the game plays with the present content. To see how a change affects them, run
        `dotnet run --project tools/Economy`. It takes several minutes. To update this page, add `content/balance.md` to the
        command.


        """;

    public static string Write(TableManager tables, string figures)
    {
        // The literal has the line endings of its source file, while the builder writes those of
        // the platform. Replacing them keeps the page from mixing both. The figures are added
        // unchanged, so they must end with an empty line themselves.
        var page = new MarkdownBuilder().Append(Introduction.ReplaceLineEndings()).Append(figures);
        string Text(int number) => tables.SysMessageTable.GetText(number);
        // A dash stands for an id without a park, so cards that are found nowhere still get a row.
        string Park(int id) => tables.BaseballStadiumTable.Get(id)?.StadiumResource ?? "-";
        // Cards may lack a skill; such an id gives a dash as well.
        string Skill(int id) => tables.SkillBasicTable.Item(id) is { } skill ? Text(skill.SkillNameId) : "-";

        // A park has five places for pitchers, and those with an id of 0 or less are skipped
        // before the lookup, which relies on finding each pitcher.
        page.Heading("Parks").Paragraph("In matches against opponents, every player begins with the start score.")
            .Table(["park", "mode", "trophies needed", "entry fee", "prize", "start score", "pitchers"],
            tables.BaseballStadiumTable.Container.Select(park => (object[])
            [
                Text(park.StadiumNameId), (StadiumType)park.StadiumType, park.StadiumOpenTrophy, park.EntranceFee, park.WinGold,
                park.GoalScore,
                string.Join(
                    ", ",
                    PitchersOf(park).Where(id => id > 0).Select(id => Text(tables.PitcherBasicTable.Item(id)!.PitcherNameId))),
            ]));
        page.Heading("Batters").Table(["batter", "grade", "found in", "power", "impact", "contact", "line drives", "talents"],
            tables.BatterBasicTable.Container.Values.Select(batter =>
            {
                // Range takes its ends from the first and last of these rows, so the table must
                // list the levels of a batter in rising order.
                var levels = tables.BatterTable.Container.Values.Where(level => level.BatterBasicId == batter.BatterBasicId)
                    .ToList();
                return (object[])
                [
                    Text(batter.BatterNameId), (GradeType)batter.GradeType, Park(batter.GetPosition),
                    Range(levels, level => level.BatterAbilityPower), Range(levels, level => level.BatterAbilityImpact),
                    Range(levels, level => level.BatterAbilityContact), batter.BatterAbilityLiner,
                    $"{Skill(batter.BatterSkill01Id)}, {Skill(batter.BatterSkill02Id)}",
                ];
            }));
        page.Heading("Gear").Table(["gear", "kind", "grade", "found in", "power", "impact", "contact", "flight", "skill"],
            tables.EquipmentBasicTable.Container.Values.Select(gear =>
            {
                // The same order by level is needed here as for batters.
                var levels = tables.EquipmentTable.Container.Values.Where(level => level.EquipBasicId == gear.EquipBasicId)
                    .ToList();
                return (object[])
                [
                    Text(gear.EquipNameId), (EquipType)gear.EquipType, (GradeType)gear.GradeType, Park(gear.GetPosition),
                    Range(levels, level => level.EquipAbilityPower), Range(levels, level => level.EquipAbilityImpact),
                    Range(levels, level => level.EquipAbilityContact), Range(levels, level => level.EquipAbilityBallflightspeed),
                    Skill(gear.SkillBasicId),
                ];
            }));
        // Skills that are not enabled are listed too; the card column tells them apart.
        page.Heading("Skills").Table(["skill", "card", "grade", "found in", "what it does"],
            tables.SkillBasicTable.Container.Values.Select(skill => (object[])
            [
                Text(skill.SkillNameId), skill.Enable ? "yes" : "-", (GradeType)skill.GradeType, Park(skill.GetPosition),
                Text(skill.SkillInfoId),
            ]));
        page.Heading("Pitchers").Table(["pitcher", "grade", "delivery", "mph"],
            tables.PitcherBasicTable.Container.Values.Select(pitcher => (object[])
            [Text(pitcher.PitcherNameId), (GradeType)pitcher.GradeType, Text(pitcher.PoseNameId), pitcher.BallSpeed]));
        page.Heading("Pitches")
            .Table(["pitch", "path", "mph"], tables.PitchingBallTable.Container.Values.Select(ball => (object[])
            [Text(ball.BallTypeLNameId), ball.PrefabName, $"{ball.BallSpeedMin} to {ball.BallSpeedMax}"]));
        // The three figures are not in the ball's own row but are looked up by its id in the
        // status table.
        page.Heading("Special balls").Table(["ball", "exit velocity", "quick flight", "line drives"],
            tables.ConsumableBallBasicTable.Container.Values.Select(ball => (object[])
            [
                Text(ball.ConsumableBallNameId), tables.ConsumableBallStatusTable.GetSpeed(ball.ConsumableBallBasicId),
                tables.ConsumableBallStatusTable.GetAcceleration(ball.ConsumableBallBasicId),
                tables.ConsumableBallStatusTable.GetLiner(ball.ConsumableBallBasicId),
            ]));
        // The grade cells count from 1 to 5, while their headings are the enum's names without the
        // first and last. Both must agree, so a new grade needs a change in both places. Expected
        // multiplies each reward's ratio by the middle of its range and adds them up: a ratio of 1
        // with 10 to 20 pieces adds 15.
        page.Heading("Boxes").Table(["box", "gold, % of a win", "gems", .. Enum.GetNames<GradeType>()[1..^1]],
            tables.RewardTable.Container.GroupBy(reward => (RewardBoxType)reward.RewardBoxType).Select(box => (object[])
            [
                box.Key, Expected(box, reward => reward.ItemType == (int)Swingvale.ItemType.Gold),
                Expected(box, reward => reward.ItemType == (int)Swingvale.ItemType.Cash),
                .. Enumerable.Range(1, 5).Select(grade => Expected(box, reward => reward.GradeType == grade)),
            ]));
        // The demotion ratio is the point in the ranking below which players fall, so the share is
        // what remains: 0.8 shows as 20 %. At 0 nobody falls, and without that case the column
        // would claim 100 %.
        page.Heading("Leagues").Table(["league", "promoted", "relegated", "extra cards"],
            tables.LeagueGradeTable.Container.Values.Select(league => (object[])
            [
                Text(league.LeagueNameId), $"{league.PromotionRatio:P0}",
                $"{(league.DemotedRatio > 0 ? 1 - league.DemotedRatio : 0):P0}", $"{league.BonusCard:P0}",
            ]));
        // Grouping the levels once spares a search through the whole table for each achievement.
        var achievements = tables.AchievementTable.Container.Values.ToLookup(level => level.AchievementBasicId);
        page.Heading("Achievements")
            .Table(["achievement", "levels", "reward"], tables.AchievementBasicTable.Container.Values.Select(goal =>
        {
            // Each achievement needs at least one level, because its name and the kind of its
            // reward come from the first.
            var levels = achievements[goal.AchievementBasicId].ToList();
            // All goals go into the one place of the text: levels of 10, 100 and 1,000 replace {0}
            // with "10/100/1,000".
            var goals = string.Join("/", levels.Select(level => $"{level.AchievementCondition:n0}"));
            // The kind of reward is written once, after all amounts, so the levels of an
            // achievement have to share it.
            return (object[])
            [
                Text(levels[0].AchievementNameDesId).Replace("{0}", goals),
                levels.Count,
                $"{string.Join(", ", levels.Select(level => $"{level.RewardValue:n0}"))} {(Reward_Type)levels[0].RewardType}",
            ];
        }));
        // The title comes from the basic quest, which must exist for each row, and the description
        // from the quest itself.
        page.Heading("Quests").Table(["title", "quest", "grade"], tables.QuestTable.Container.Values.Select(quest => (object[])
            [
                Text(tables.QuestBasicTable.Item(quest.QuestBasicId)!.QuestNameId), Text(quest.QuestNameDesId),
                (GradeType)quest.GradeType,
            ]));
        // Products carry their English name themselves, so no message is looked up.
        page.Heading("Shop")
            .Table(["product", "price", "paid in", "holds"], tables.ShopBasicTable.Container.Select(product => (object[])
            [
                product.ProductNameEn, product.PriceValue, (Swingvale.PriceType)product.PriceType,
                $"{product.ProductValue:n0} {(Swingvale.ProductType)product.ProductType}",
            ]));
        return page.ToString();
    }

    /// <summary>
    /// The table has a column for each place. The list keeps their order, and with it unused
    /// places, which the caller filters out.
    /// </summary>
    static int[] PitchersOf(BaseballStadium park) =>
        [park.PitcherId1, park.PitcherId2, park.PitcherId3, park.PitcherId4, park.PitcherId5];

    /// <summary>
    /// The dash needs zero at all levels: 0, 0, 5 still gives "0 to 5", and 12, 20, 40 gives "12 to
    /// 40". The list must not be empty, since Max and the first element would fail.
    /// </summary>
    static string Range<T>(List<T> levels, Func<T, int> value) =>
        levels.Max(value) == 0 ? "-" : $"{value(levels[0])} to {value(levels[^1])}";

    /// <summary>Returns the average amount of the selected rewards in a box.</summary>
    static string Expected(IEnumerable<Reward> box, Func<Reward, bool> which) =>
        $"{box.Where(which).Sum(reward => reward.RatioValue * (reward.RewardMin + reward.RewardMax) / 2):0.##}";
}
