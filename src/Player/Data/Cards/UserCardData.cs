using Swingvale;

/// <summary>A card of a player: its level, and the spare cards that are collected for the next one.</summary>
public abstract class UserCardData : IComparable<UserCardData>
{
    readonly CardFace face;

    protected UserCardData(CardType cardType, int basicId, int level, int count)
    {
        CardType = cardType;
        BasicId = basicId;
        Level = level;
        Count = count;
        face = CardFace.Of(Tables, cardType, basicId);
    }

    public CardType CardType { get; }

    public int BasicId { get; }

    public GradeType Grade => face.Grade;

    public int Level { get; set; }

    public int Count { get; set; }

    /// <summary>The player can't use it: the game has taken it out, or the player has never won one.</summary>
    public bool Lock => !face.Enable || (Level <= 1 && Count < 1);

    LevelCost? NextCost => CardLevels.CostOf(Tables, CardType, BasicId, Level + 1);

    public abstract UserCardData Clone();

    /// <summary>The batter wears this card, or is it.</summary>
    public abstract bool GetUsing(UserBatterCard? batter);

    public string GetName() => TextOf(face.NameId);

    public string GetInfo() => TextOf(face.InfoId);

    /// <summary>Its picture below "Texture/CardThumnail/". Nothing in the game needs it yet.</summary>
    public string GetCardResource() => face.Resource;

    /// <summary>The whole path of its picture.</summary>
    public string GetPicture() => Common.GetItemResource((ItemKind)CardType, BasicId);

    /// <summary>Where it can be won; empty when nowhere.</summary>
    public string GetStadium() => Tables.BaseballStadiumTable.Get(face.StadiumId) is { } stadium
        ? TextOf(stadium.ChannelNameId)
        : "";

    public int GetMaxLevel() => CardLevels.MaxLevelOf(Tables, Grade);

    /// <summary>The cards that the next level costs; 0 when there is none.</summary>
    public int GetLevelUpCardNum() => NextCost?.Cards ?? 0;

    /// <summary>The same, but also 0 where the grade allows no further level.</summary>
    public int NextLevelCards => Level < GetMaxLevel() ? GetLevelUpCardNum() : 0;

    /// <summary>The cards that the current level cost.</summary>
    public int GetLevelUpCardNumPre() => CardLevels.CostOf(Tables, CardType, BasicId, Level)?.Cards ?? 0;

    public int GetLevelUpGold() => NextCost?.Gold ?? 0;

    public bool IsLevelUpCardNum() => NextCost is { } cost && Count >= cost.Cards;

    public bool IsLevelUpCardGold(long userGold) => NextCost is { } cost && userGold >= cost.Gold;

    /// <summary>Both are there for the next level: the gold and the cards.</summary>
    public bool IsLevelUpCard(long userGold) => IsLevelUpCardGold(userGold) && IsLevelUpCardNum();

    /// <summary>The player holds it, and has enough cards for a level that its grade allows.</summary>
    public bool CanRise => !Lock && Level < GetMaxLevel() && IsLevelUpCardNum();

    /// <summary>The most cards that it can still use up.</summary>
    public int GetMaxLevelNeedCard() => CardLevels.CardsToMax(Tables, CardType, BasicId, Level);

    /// <summary>With so many more, the player would have some that lead to no further level.</summary>
    public bool HasNoUseFor(int more) => !Lock && (Level >= GetMaxLevel() || GetMaxLevelNeedCard() < Count + more);

    /// <summary>Why it needs no more cards: only a card that has risen that far is told to be at the top.</summary>
    public SysMessageType WhyFull =>
        Level < GetMaxLevel() ? SysMessageType.CardManage_EnoughCards : SysMessageType.CardManage_MaxLevel;

    /// <summary>A copy at the highest level that its spare cards reach, with what is left of them.</summary>
    public UserCardData GetUpgradeMaxAble()
    {
        var copy = Clone();
        (copy.Level, copy.Count, _) = Reachable();
        return copy;
    }

    /// <summary>The gold that just these levels cost.</summary>
    public long GetUpgradeMaxAbleGold() => Reachable().Gold;

    /// <summary>The highest level for which its cards are enough, with so many more.</summary>
    public int LevelWith(int more) => CardLevels.Reachable(Tables, CardType, BasicId, new(Level, Count + more)).Level;

    /// <summary>Rises by one level with its own spare cards: on a copy this shows what comes next.</summary>
    /// <returns>False with too few of them or at the top; then nothing has changed.</returns>
    public bool LevelUp() => LevelUp(Level + 1, Count - GetLevelUpCardNum());

    /// <summary>The same with what the servers told of it.</summary>
    public bool LevelUp(int level, int count)
    {
        if (Count < GetLevelUpCardNum() || Level >= GetMaxLevel())
            return false;
        (Level, Count) = (level, count);
        return true;
    }

    /// <summary>The order of lists.</summary>
    public int CompareTo(UserCardData? other) => face.Position.CompareTo(other?.face.Position ?? 0);

    CardLevel Reachable() => CardLevels.Reachable(Tables, CardType, BasicId, new(Level, Count));
}
