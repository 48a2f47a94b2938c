using SwingvaleTable;

/// <summary>Icon and texts of each quest; its goal and reward come from the server.</summary>
public sealed class QuestTable : DictionaryDataBase<Quest, int>;

/// <summary>The quests' titles.</summary>
public sealed class QuestBasicTable : DictionaryDataBase<QuestBasic, int>;

/// <summary>The gifts of the daily quests, by kind: the first row is kind 1.</summary>
public sealed class QuestDailyRewardBasicTable : ListDataBase<QuestDailyRewardBasic>;

/// <summary>The achievements' titles.</summary>
public sealed class AchievementBasicTable : DictionaryDataBase<AchievementBasic, int>;

/// <summary>Goal and reward of each level of the achievements.</summary>
public sealed class AchievementTable : DictionaryDataBase<Achievement, int>
{
    public Achievement? Get(int basicId, int level) =>
        First(row => row.AchievementBasicId == basicId && row.AchievementLevel == level);
}

/// <summary>The pictures that a player can choose for the profile.</summary>
public sealed class ProfilePicTable : ListDataBase<ProfilePic>
{
    public ProfilePic? Get(int id) => First(row => row.PicId == id);

    /// <summary>Whoever shows their batter's face shows the next one's when another takes over.</summary>
    /// <returns>The player's picture from then on.</returns>
    public int Follow(int picture, int batter, int next) =>
        FaceOf(batter) is { } face && face.PicId == picture && FaceOf(next) is { } other ? other.PicId : picture;

    public ProfilePic? FaceOf(int batter) => First(row => row.BatterBasicId == batter);
}

/// <summary>Points that fill the quest box.</summary>
public sealed class QuestStarBoxPointTable : ListDataBase<QuestStarBoxPoint>;

/// <summary>What a number of invited friends brings.</summary>
public sealed class FriendCountRewardTable : ListDataBase<FriendCountReward>;
