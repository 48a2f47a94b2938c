using SwingvaleTable;

/// <summary>The data tables of the game, such as cards, ballparks and texts. The servers use them, too.</summary>
public sealed class TableManager
{
    readonly DataTable[] loadOrder;

    public TableManager()
    {
        ConsumableBallStatusTable = new(ConsumableBallBasicTable);
        loadOrder =
        [
            SysMessageTable, GameModifier, PitchingBallTable, BaseballStadiumTable, MissionZoneTable, RouletteRewardTable,
            SkillTable, SkillBasicTable, SkillEffectTable, BatterTable, BatterBasicTable, EquipmentTable, EquipmentBasicTable,
            PitcherBasicTable, RewardBasicTable, RewardTable, MissionObjectTable, LeagueGradeTable, ShopBasicTable, ShopItemTable,
            AchievementBasicTable, AchievementTable, CardMaxLevelTable, DefaultEquipmentTable, OpeningmissionTable,
            SingleGoodsBasicTable, MachineTable, ScuffleTimeCycleTable, ConsumableBallBasicTable, ConsumableBallStatusTable,
            ChargerPhrTable, QuestDailyRewardBasicTable, QuestTable, QuestBasicTable, ProfilePicTable,
        ];
    }

    public GameModifierTable GameModifier { get; } = new();
    public PitchingBallTable PitchingBallTable { get; } = new();
    public BaseballStadiumTable BaseballStadiumTable { get; } = new();
    public MissionzoneTable MissionZoneTable { get; } = new();
    public RouletteRewardTable RouletteRewardTable { get; } = new();
    public SysMessageTable SysMessageTable { get; } = new();
    public SkillTable SkillTable { get; } = new();
    public SkillBasicTable SkillBasicTable { get; } = new();
    public SkillEffectTable SkillEffectTable { get; } = new();
    public BatterTable BatterTable { get; } = new();
    public BatterBasicTable BatterBasicTable { get; } = new();
    public EquipmentTable EquipmentTable { get; } = new();
    public EquipmentBasicTable EquipmentBasicTable { get; } = new();
    public PitcherBasicTable PitcherBasicTable { get; } = new();
    public RewardBasicTable RewardBasicTable { get; } = new();
    public RewardTable RewardTable { get; } = new();
    public MissionObjectTable MissionObjectTable { get; } = new();
    public LeagueGradeTable LeagueGradeTable { get; } = new();
    public ShopBasicTable ShopBasicTable { get; } = new();
    public ShopItemTable ShopItemTable { get; } = new();
    public AchievementBasicTable AchievementBasicTable { get; } = new();
    public AchievementTable AchievementTable { get; } = new();
    public CardMaxLevelTable CardMaxLevelTable { get; } = new();
    public DefaultEquipmentTable DefaultEquipmentTable { get; } = new();
    public OpeningmissionTable OpeningmissionTable { get; } = new();
    public SingleGoodsBasicTable SingleGoodsBasicTable { get; } = new();
    public MachineTable MachineTable { get; } = new();
    public ScuffleTimeCycleTable ScuffleTimeCycleTable { get; } = new();
    public ConsumableBallBasicTable ConsumableBallBasicTable { get; } = new();
    public ConsumableBallStatusTable ConsumableBallStatusTable { get; }
    public ChargerPhrTable ChargerPhrTable { get; } = new();
    public QuestDailyRewardBasicTable QuestDailyRewardBasicTable { get; } = new();
    public QuestTable QuestTable { get; } = new();
    public QuestBasicTable QuestBasicTable { get; } = new();
    public ProfilePicTable ProfilePicTable { get; } = new();

    public IReadOnlyList<DataTable> Tables => loadOrder;

    /// <summary>Returns the data that all levels of a skill share, or null if there is no skill with this ID.</summary>
    public SkillBasic? GetSkillBasic(int skillId) =>
        SkillTable.Item(skillId) is { } skill ? SkillBasicTable.Item(skill.SkillBasicId) : null;

    /// <summary>Loads all tables. If a file can't be read, throws a <see cref="TableException"/> and changes nothing.</summary>
    public void Load(TableFileReader source) => DataTable.LoadAll(loadOrder, source);
}
