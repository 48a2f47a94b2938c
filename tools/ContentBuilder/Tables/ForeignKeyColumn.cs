/// <summary>
/// Describes the IDs in a table column, for example those of texts. Source files can contain names instead of these IDs.
/// </summary>
/// <param name="Description">The expected value, for error messages.</param>
/// <param name="Table">The table whose rows have these IDs, or null.</param>
sealed record ForeignKeyColumn(
    string Description, Func<TableRowIdLookup, string, int?> Find, Func<TableRowIdLookup, int, bool> Has, string? Table = null)
{
    /// <summary>
    /// Also marks text columns: IsText compares Description with this constant, so Text must keep
    /// using it.
    /// </summary>
    const string TextFiles = "a text of content/texts/game";

    /// <summary>
    /// Keys are case-sensitive column names without a table name, so a column has the same meaning
    /// in every table that uses it.
    /// </summary>
    static readonly Dictionary<string, ForeignKeyColumn> byColumn = [];

    /// <summary>
    /// Fills byColumn once, before the first use of this type. Add throws on a repeated column,
    /// which makes the whole type unusable, so register each column just once. TableFile treats an
    /// unregistered column as an ordinary value and doesn't replace a name in it by an ID.
    /// </summary>
    static ForeignKeyColumn()
    {
        // A name that isn't found among the texts gets int.MaxValue as its placeholder, and the
        // error goes to names.Missing, so the rules can still be checked.
        Set(Text(),
            "StadiumNameId", "ChannelNameId", "PitcherNameId", "PitcherSpeakId", "PoseNameId", "BallTypeLNameId",
            "BallTypeSNameId",
            "ConsumableBallNameId", "ConsumableBallStatusNameId", "MessageId", "NameId", "InfoId", "MessagesIngameNo",
            "MessagesIngameTitle", "BatterNameId", "BatterInfoId", "EquipNameId", "EquipInfoId", "SkillNameId", "SkillInfoId",
            "SkillInfoId2", "SkillInfoId3", "BoxNameId", "LeagueNameId", "QuestNameDesId", "QuestNameId", "ItemNameId",
            "AchievementNameDesId", "AchievementNameId");
        // Row columns set Table, so an unknown name gets the lowest ID of that table as its
        // placeholder. If such a column is the first of a table, RemoveOrphans instead drops the
        // rows whose owner's name can't be found.
        Set(Row("BaseballStadium"), "StadiumId", "GetPosition");
        Set(Row("PitcherBasic"), "PitcherId1", "PitcherId2", "PitcherId3", "PitcherId4", "PitcherId5", "PitcherBasicId");
        // Covers PitchingBallId1 to PitchingBallId6 and BallId1 to BallId30.
        Set(Row("PitchingBall"), [.. Numbered("PitchingBallId", 6), .. Numbered("BallId", 30)]);
        Set(Row("BatterBasic"), "BatterBasicId");
        Set(Row("EquipmentBasic"), "EquipBasicId", "EquipId");
        Set(Row("SkillBasic"), "SkillBasicId", "BatterSkill01Id", "BatterSkill02Id", "SkilleffectId");
        // Note the similar names: BatterSkill01Id and BatterSkill02Id above refer to SkillBasic,
        // but BatterSkillId1 to BatterSkillId3 refer to Skill.
        Set(Row("Skill"), "SkillId", "SkillitemFix", "SkillitemRandom01", "SkillitemRandom02", "SkillitemRandom03",
            "BatterSkillId1", "BatterSkillId2", "BatterSkillId3");
        Set(Row("ConsumableBallStatus"), Numbered("ConsumableBallStatusId", 3));
        Set(Row("ConsumableBallBasic"), "ConsumableBallId");
        // Covers RewardBasicId1 to RewardBasicId8. RewardBasicId without a number can refer to
        // several tables and is registered further down.
        Set(Row("RewardBasic"), [.. Numbered("RewardBasicId", 8), "BoxId"]);
        Set(Row("QuestBasic"), "QuestBasicId");
        Set(Row("AchievementBasic"), "AchievementBasicId");
        Set(Row("ShopBasic"), "ProductId");
        Set(Row("PackageBasic"), "PackageId");
        Set(Row("Quest"), "QuestId");

        // Enum columns have no table and so no placeholder: an unknown member name is reported to
        // the build directly, 0 is stored, and the rules aren't checked in that run.
        Set(Kind<GMType>(), "Gmtype");
        Set(Kind<StadiumType>(), "StadiumType");
        Set(Kind<PitchingBallType>(), "PitchingBallType");
        Set(Kind<BallMaterialType>(), "BallMaterialType");
        Set(Kind<PitcherPoseType>(), "PitcherPoseType");
        Set(Kind<BatterPoseType>(), "BatterPoseType");
        Set(Kind<GradeType>(), "GradeType");
        Set(Kind<EquipType>(), "EquipType");
        Set(Kind<SkillGrouptype>(), "SkillGrouptypeId");
        Set(Kind<SkillGraphicEffect>(), "SkillGraphicEffectEnumId");
        Set(Kind<SkillitemResource_FixType>(), "SkillitemResourceFixType");
        Set(
            Kind<RewardBoxType>(), "RewardBoxType", "QuestBoxType", "RewardBoxType1", "RewardBoxType2", "RewardBoxType3",
            "RewardBoxTypeHalf", "RewardBoxTypeRest");
        Set(Kind<Swingvale.LeagueGrade>(), "LeagueGradeType");
        Set(Kind<Swingvale.QuestType>(), "QuestType");
        Set(Kind<Swingvale.AchievementType>(), "AchievementType");
        Set(Kind<Swingvale.ItemType>(), "ItemType", "RewardItemType");
        Set(Kind<Swingvale.PriceType>(), "PriceType", "EntranceFeeType", "EntryType");
        Set(Kind<Swingvale.ProductType>(), "ProductType");
        Set(Kind<Swingvale.StampType>(), "StampType");
        Set(Kind<Swingvale.PackageType>(), "PackageType");
        Set(Kind<Swingvale.DailyRewardType>(), "QuestDailyType", "DailyRewardType");
        Set(Kind<Swingvale.AttendanceRewardType>(), "AttendanceRewardType");
        Set(Kind<Swingvale.MailTitle>(), "MailTitle");
        // The first enum that has the name wins, so a name in both gets its number from
        // TournamentType.
        Set(AnyOf(Kind<Swingvale.TournamentType>(), Kind<Swingvale.BattleRoyaleType>()), "ChannelType");
        Set(Kind<Ranking>(), "Ranking");
        Set(AnyOf(Kind<Reward_Type>(), Kind<Swingvale.QuestRewardType>()), "RewardType");
        Set(Kind<Reward_Type>(), "WincountRewardType");
        Set(Kind<MissionZoneType>(), "MissionZoneType");
        Set(AnyOf(Kind<SkillEFBatterType>(), Kind<SkillEFBallType>()), "SkillEffectEmumId");
        // The tables are searched in this order, and the first one with the name wins. The
        // combination has no Table, so a missing name gets no placeholder.
        Set(
            AnyOf(
                Row("BatterBasic"), Row("EquipmentBasic"), Row("SkillBasic"), Row("ConsumableBallBasic"), Row("RewardBasic"),
                Row("ShopBasic")),
            "BesbasicId", "RewardBasicId");
        // Names are looked up in both kinds, but Has accepts any number, so plain numbers aren't
        // checked in this column.
        Set(AnyOf(Kind<PitchingBallType>(), Row("PitchingBall")) with { Has = (_, _) => true }, "SeparationId");
    }

    public bool IsText => Description == TextFiles;

    /// <summary>
    /// Returns an ID to use in place of a missing text or row, or null. It allows the rest of the content to be checked.
    /// </summary>
    public int? GetPlaceholder(TableRowIdLookup names) => IsText ? int.MaxValue : Table is null ? null : names.FirstOf(Table);

    /// <summary>Returns the error message for an entry with an invalid value.</summary>
    public string DescribeError(JsonSourceProperty entry) =>
        $"{entry.Name} says {entry.Value!.ToJsonString()}, which is not {Description}: correct it, or add it there.";

    /// <summary>Returns a description of the IDs in a column, or null if the column contains ordinary numbers.</summary>
    public static ForeignKeyColumn? Of(string column) => byColumn.GetValueOrDefault(column);

    static void Set(ForeignKeyColumn meaning, params ReadOnlySpan<string> columns)
    {
        foreach (var column in columns)
            byColumn.Add(column, meaning);
    }

    /// <summary>
    /// Counts from 1 without leading zeros, so columns like SkillitemRandom01 must be written out.
    /// </summary>
    static string[] Numbered(string column, int count) => [.. Enumerable.Range(1, count).Select(i => column + i)];

    static ForeignKeyColumn Text() =>
        new(TextFiles, (names, name) => names.Texts.Find(name)?.Number, (names, id) => names.Texts.Find(id) is not null);

    /// <summary>
    /// The lambdas run only when a table is cleaned up or converted, so the rows they look for must
    /// be registered by then.
    /// </summary>
    static ForeignKeyColumn Row(string table) =>
        new(
            $"a row of content/tables/{table}.json", (names, name) => names.Find(table, name),
            (names, id) => names.Has(table, id), table);

    /// <summary>
    /// Names are case-sensitive. Has converts the number to T first, because Enum.IsDefined throws
    /// for an int if the enum has another underlying type.
    /// </summary>
    static ForeignKeyColumn Kind<T>() where T : struct, Enum =>
        new($"a member of {typeof(T).Name}",
            (_, name) => Enum.TryParse<T>(name, out var member) ? Convert.ToInt32(member) : null,
            (_, id) => Enum.IsDefined((T)Enum.ToObject(typeof(T), id)));

    /// <summary>Combines several kinds of IDs, for a column in which the kind depends on another column.</summary>
    static ForeignKeyColumn AnyOf(params ForeignKeyColumn[] meanings) => new(
        string.Join(" or ", meanings.Select(meaning => meaning.Description)),
        (names, name) => meanings.Select(meaning => meaning.Find(names, name)).FirstOrDefault(id => id is not null),
        (names, id) => meanings.Any(meaning => meaning.Has(names, id)));
}
