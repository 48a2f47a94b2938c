/*
 * Lists the kinds of quests and derives the skill that a quest requires from the name of its enum
 * value. The names are therefore data as well as labels: the Skill property turns the value into
 * its name, looks for a fixed marker and parses the digits after it. Nothing is cached, so each
 * access repeats the search.
 */
using System.Globalization;

namespace Swingvale;

/// <summary>
/// Renaming a value that contains SkillBasicId changes the result of Skill. The numbers need to
/// stay unique too, because ToString can return either name if two share a number.
/// </summary>
public enum QuestType
{
    None = 0,
    BattleMatchWin = 1,
    BattleRematchWin = 2,
    BattleRoyale1st = 3,
    BattleRoyaleChannelLight1st = 4,
    BattleRoyaleChannelSuper1st = 5,
    BattleRoyaleChannelRoyale1st = 6,
    BattleMatchPlay = 7,
    BattleRoyalePlay = 8,
    BattleRoyaleChannelLightPlay = 9,
    BattleRoyaleChannelSuperPlay = 10,
    BattleRoyaleChannelRoyalPlay = 11,
    ChallengeModePlay = 12,
    EquipBatterNormalCardWithBattleMatchPlay = 13,
    EquipBatterMinorCardWithBattleMatchPlay = 14,
    EquipBatterMajorCardWithBattleMatchPlay = 15,
    EquipBatterAllStarCardWithBattleMatchPlay = 16,
    EquipBatNormalCardWithBattleMatchPlay = 17,
    EquipBatMinorCardWithBattleMatchPlay = 18,
    EquipBatMajorCardWithBattleMatchPlay = 19,
    EquipBatAllStarCardWithBattleMatchPlay = 20,
    EquipHatNormalCardWithBattleMatchPlay = 21,
    EquipHatMinorCardWithBattleMatchPlay = 22,
    EquipHatMajorCardWithBattleMatchPlay = 23,
    EquipHatAllStarCardWithBattleMatchPlay = 24,
    EquipGogglesNormalCardWithBattleMatchPlay = 25,
    EquipGogglesMinorCardWithBattleMatchPlay = 26,
    EquipGogglesMajorCardWithBattleMatchPlay = 27,
    EquipGogglesAllStarCardWithBattleMatchPlay = 28,
    /// <summary>
    /// The six digits after SkillBasicId are read by the Skill property, here as 210007. What
    /// follows them, such as AllModePlay, is ignored there.
    /// </summary>
    EquipSkillBasicId210007AllModePlay = 29,
    EquipSkillBasicId210008AllModePlay = 30,
    EquipSkillBasicId210004AllModePlay = 31,
    EquipSkillBasicId210003AllModePlay = 32,
    EquipSkillBasicId210007BattleMatchPlay = 33,
    EquipSkillBasicId210008BattleMatchPlay = 34,
    EquipSkillBasicId210004BattleMatchPlay = 35,
    EquipSkillBasicId210003BattleMatchPlay = 36,
    EquipSkillBasicId210007BattleRoyalePlay = 37,
    EquipSkillBasicId210008BattleRoyalePlay = 38,
    EquipSkillBasicId210004BattleRoyalePlay = 39,
    EquipSkillBasicId210003BattleRoyalePlay = 40,
    BattleMatchPerfectHomerun = 41,
    BattleMatchCriticalHomerun = 42,
    BattleMatchNoticeHomerun = 43,
    BattleMatchCyclingHomerun = 44,
    BattleMatchHomerun = 45,
    BattleRoyalePerfectHomerun = 46,
    BattleRoyaleCriticalHomerun = 47,
    BattleRoyaleNoticeHomerun = 48,
    BattleRoyaleCyclingHomerun = 49,
    BattleRoyaleHomerun = 50,
    ChallengePerfectHomerun = 51,
    ChallengeCriticalHomerun = 52,
    ChallengeGoldZoneHomerun = 53,
    ChallengeCyclingHomerun = 54,
    ChallengeHomerun = 55,
    EquipSkillBasicId210001BattleMatchHomerun = 56,
    EquipSkillBasicId210002BattleMatchHomerun = 57,
    EquipSkillBasicId210006BattleMatchHomerun = 58,
    EquipSkillBasicId210001BattleRoyaleHomerun = 59,
    EquipSkillBasicId210002BattleRoyaleHomerun = 60,
    EquipSkillBasicId210006BattleRoyaleHomerun = 61,
    AllModePerfectHomerun = 62,
    AllModeCriticalHomerun = 63,
    AllModeHomerun = 64,
    AllModeCyclingHomerun = 65,
    BattleMatchSilverBoxGet = 66,
    BattleMatchGoldBoxGet = 67,
    BattleMatchRareBoxGet = 68,
    BattleMatchStarBoxOpen = 69,
    BattleRoyaleStarBoxOpen = 70,
    NormalCardGet = 71,
    MinorCardGet = 72,
    MajorCardGet = 73,
    AllStarCardGet = 74,
    BattleMatchCountWinning = 75,
    BattleMatchRematchSuccess = 76,
    BestDrivingDistance370ft = 77,
    BattleRoyaleBestDrivingDistance400ft = 78,
    BattleMatchBestCombo = 79,
    BattleRoyaleBestCombo = 80,
    ChallengeBestCombo = 81,
    BattleMatchTrophyGet = 82,
    End = 83,
}

public static class QuestTypeExtensions
{
    extension(QuestType quest)
    {
        /// <summary>The ID of the skill that this quest requires, or 0. It is taken from the name of the enum value.</summary>
        public int Skill
        {
            get
            {
                const string mark = "SkillBasicId";
                // Exactly this many characters are parsed. A longer ID would be cut off, and a
                // shorter one would make the parser fail on the letters after it or on the end of
                // the name.
                const int digits = 6;
                // A number without a name in the enum becomes its digits as text, which lack the
                // marker and so lead to 0.
                var name = quest.ToString();
                // IndexOf returns -1 if the marker is missing, which makes start 11, one less than
                // the marker's length of 12. In EquipSkillBasicId210007AllModePlay the marker is
                // at 5, so start is 17, the position of the first digit.
                var start = name.IndexOf(mark, StringComparison.Ordinal) + mark.Length;
                // Any match gives a start of at least 12, even one at the beginning of a name, so
                // a smaller value can only mean that there is no marker.
                return start < mark.Length ? 0 : int.Parse(name.AsSpan(start, digits), CultureInfo.InvariantCulture);
            }
        }
    }
}
