using Swingvale;

/// <summary>A player's card, with its level and the spare copies that are collected for the next level.</summary>
public abstract class UserCardData : IComparable<UserCardData>
{
    readonly CardInfo info;

    protected UserCardData(CardType cardType, int basicId, int level, int count)
    {
        CardType = cardType;
        BasicId = basicId;
        Level = level;
        Count = count;
        info = CardInfo.Of(Tables, cardType, basicId);
    }

    public CardType CardType { get; }

    public int BasicId { get; }

    public GradeType Grade => info.Grade;

    public int Level { get; set; }

    public int Count { get; set; }

    /// <summary>Whether the player can't use the card, because it was never won or has been removed from the game.</summary>
    public bool Lock => !info.Enable || (Level <= 1 && Count < 1);

    LevelCost? NextCost => CardLevelCalculator.GetCost(Tables, CardType, BasicId, Level + 1);

    public abstract UserCardData Clone();

    /// <summary>Returns whether this is the batter's own card, or a card for equipment or a skill that the batter uses.</summary>
    public abstract bool GetUsing(UserBatterCard? batter);

    public string GetName() => TextOf(info.NameId);

    public string GetInfo() => TextOf(info.InfoId);

    /// <summary>Returns the path of the card's picture below "Texture/CardThumnail/".</summary>
    public string GetCardResource() => info.Resource;

    public string GetPicture() => Common.GetItemResource((ItemKind)CardType, BasicId);

    /// <summary>Returns the name of the card's circuit, such as "Meadow Circuit", or an empty string if it has none.</summary>
    public string GetStadium() => Tables.BaseballStadiumTable.Get(info.StadiumId) is { } stadium
        ? TextOf(stadium.ChannelNameId)
        : "";

    public int GetMaxLevel() => CardLevelCalculator.GetMaxLevel(Tables, Grade);

    /// <summary>Returns the number of copies that the next level costs, or 0 if there is no next level.</summary>
    public int GetLevelUpCardNum() => NextCost?.Cards ?? 0;

    /// <summary>The number of copies that the next level costs, or 0 if the card's grade doesn't allow another level.</summary>
    public int NextLevelCards => Level < GetMaxLevel() ? GetLevelUpCardNum() : 0;

    /// <summary>Returns the number of copies that the current level has cost.</summary>
    public int GetLevelUpCardNumPre() => CardLevelCalculator.GetCost(Tables, CardType, BasicId, Level)?.Cards ?? 0;

    public int GetLevelUpGold() => NextCost?.Gold ?? 0;

    public bool IsLevelUpCardNum() => NextCost is { } cost && Count >= cost.Cards;

    public bool IsLevelUpCardGold(long userGold) => NextCost is { } cost && userGold >= cost.Gold;

    /// <summary>Returns whether the player has enough gold and copies for the next level.</summary>
    public bool IsLevelUpCard(long userGold) => IsLevelUpCardGold(userGold) && IsLevelUpCardNum();

    /// <summary>Whether the player owns the card and has enough copies for the next level. The gold isn't checked.</summary>
    public bool CanLevelUp => !Lock && Level < GetMaxLevel() && IsLevelUpCardNum();

    /// <summary>Returns the number of copies needed to raise the card from its current to its maximum level.</summary>
    public int GetMaxLevelNeedCard() => CardLevelCalculator.GetCardsToMaxLevel(Tables, CardType, BasicId, Level);

    /// <summary>The number of copies that no level needs. The server exchanges them for gold.</summary>
    public int SurplusCount => Math.Max(0, Count - GetMaxLevelNeedCard());

    public long SurplusGold => (long)SurplusCount * (Tables.CardMaxLevelTable.Get(Grade)?.Reward ?? 0);

    /// <summary>Returns whether the player owns the card and would have too many copies after getting the given number.</summary>
    public bool HasSurplusWith(int more) => !Lock && (Level >= GetMaxLevel() || GetMaxLevelNeedCard() < Count + more);

    /// <summary>The message that explains why the card needs no more copies.</summary>
    public SysMessageType EnoughCardsMessage =>
        Level < GetMaxLevel() ? SysMessageType.CardManage_EnoughCards : SysMessageType.CardManage_MaxLevel;

    /// <summary>Returns a preview of the card at the highest level that its spare copies allow. The gold isn't checked.</summary>
    public UserCardData GetUpgradeMaxAble()
    {
        var copy = Clone();
        (copy.Level, copy.Count, _) = Reachable();
        return copy;
    }

    /// <summary>Returns the total gold needed to reach the highest level that the card's spare copies allow.</summary>
    public long GetUpgradeMaxAbleGold() => Reachable().Gold;

    /// <summary>Returns the highest level that the card could reach with the given number of additional copies.</summary>
    public int GetLevelWith(int more) =>
        CardLevelCalculator.GetReachableLevel(Tables, CardType, BasicId, new(Level, Count + more)).Level;

    /// <summary>Raises the card by one level and uses up the copies that this costs.</summary>
    /// <returns>True if successful. False if there aren't enough copies or the card is at its maximum level.</returns>
    public bool LevelUp() => LevelUp(Level + 1, Count - GetLevelUpCardNum());

    /// <summary>Sets the level and the number of copies that the server has returned for a level-up.</summary>
    /// <returns>True if successful. False if the local data doesn't allow the level-up, which is then ignored.</returns>
    public bool LevelUp(int level, int count)
    {
        if (Count < GetLevelUpCardNum() || Level >= GetMaxLevel())
            return false;
        (Level, Count) = (level, count);
        return true;
    }

    /// <summary>Sorts cards in the order in which lists show them.</summary>
    public int CompareTo(UserCardData? other) => info.Position.CompareTo(other?.info.Position ?? 0);

    CardLevel Reachable() => CardLevelCalculator.GetReachableLevel(Tables, CardType, BasicId, new(Level, Count));
}
