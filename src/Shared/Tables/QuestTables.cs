using SwingvaleTable;

/// <summary>The icons and texts of quests. The goals and rewards come from the server.</summary>
public sealed class QuestTable : DictionaryDataBase<Quest, int>;

/// <summary>The titles of quests.</summary>
public sealed class QuestBasicTable : DictionaryDataBase<QuestBasic, int>;

/// <summary>The types of daily rewards. The first row belongs to type 1.</summary>
public sealed class QuestDailyRewardBasicTable : ListDataBase<QuestDailyRewardBasic>;

/// <summary>The titles of achievements.</summary>
public sealed class AchievementBasicTable : DictionaryDataBase<AchievementBasic, int>;

/// <summary>The goals and rewards of achievements at each level.</summary>
public sealed class AchievementTable : DictionaryDataBase<Achievement, int>
{
    public Achievement? Get(int basicId, int level) =>
        First(row => row.AchievementBasicId == basicId && row.AchievementLevel == level);
}

public sealed class ProfilePicTable : ListDataBase<ProfilePic>
{
    public ProfilePic? Get(int id) => First(row => row.PicId == id);

    /// <summary>Returns the profile picture after a change of the batter. It only changes if it shows the old batter.</summary>
    public int GetPictureAfterSwitch(int picture, int batter, int next) =>
        GetForBatter(batter) is { } face && face.PicId == picture && GetForBatter(next) is { } other ? other.PicId : picture;

    public ProfilePic? GetForBatter(int batter) => First(row => row.BatterBasicId == batter);
}

/// <summary>The number of points that fill the quest box.</summary>
public sealed class QuestStarBoxPointTable : ListDataBase<QuestStarBoxPoint>;

/// <summary>The rewards for inviting friends, by number of friends.</summary>
public sealed class FriendCountRewardTable : ListDataBase<FriendCountReward>;
