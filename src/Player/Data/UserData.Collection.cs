using Swingvale;
using SwingvaleGame;

/// <summary>The player's cards and balls. The lists contain all that exist. Those not owned are locked.</summary>
public partial class UserData
{
    public OrderedItems<UserBatterCard> BatterCards { get; } = new(card => card.BasicId);

    public OrderedItems<UserEquipmentCard> EquipmentCards { get; } = new(card => card.BasicId);

    public OrderedItems<UserSkillCard> SkillCards { get; } = new(card => card.BasicId);

    public OrderedItems<UserBallItem> BallItems { get; } = new(ball => ball.Id);

    public int CurrentBatterCardId { get; set; }

    public int ChallengeBatterCardId { get; set; }

    public int Power => GetCurrentBatterCard()?.Power ?? 0;

    public int Impact => GetCurrentBatterCard()?.Impact ?? 0;

    public int Contact => GetCurrentBatterCard()?.Contact ?? 0;

    /// <summary>The ball that is selected at the start of a match.</summary>
    public int CurrentBallItemId { get; private set; } = BallItem.Plain;

    public UserBallItem? CurrentBallItem => BallItems.Find(CurrentBallItemId) ?? BallItems.Find(BallItem.Plain);

    /// <summary>The ID of the default ball, which is the last one in the table that never runs out.</summary>
    static int DefaultBallId => Tables.ConsumableBallBasicTable.Container.Values
        .LastOrDefault(ball => ball is { Enable: true, KeepType: BallSupply.Unlimited })?.ConsumableBallBasicId
        ?? BallItem.Plain;

    public UserBatterCard? GetCurrentBatterCard() => BatterCards.Find(CurrentBatterCardId);

    public List<UserEquipmentCard> GetCurrentEquipmentCards() => FindCards(
        GetCurrentBatterCard()?.EquipmentCards, EquipmentCards, item => item.EquipBasicId);

    public List<UserSkillCard> GetCurrentSkillCards() => FindCards(
        GetCurrentBatterCard()?.SkillCards, SkillCards, skill => skill.SkillBasicId);

    public UserCardData? FindCard(CardType type, int basicId) => type switch
    {
        CardType.Batter => BatterCards.Find(basicId),
        CardType.Equipment => EquipmentCards.Find(basicId),
        CardType.Skill => SkillCards.Find(basicId),
        _ => null,
    };

    // IDs are unique across all kinds of cards.
    UserCardData? FindCard(int basicId) =>
        (UserCardData?)BatterCards.Find(basicId) ?? (UserCardData?)EquipmentCards.Find(basicId) ?? SkillCards.Find(basicId);

    /// <summary>Fills the lists with every card and ball of the game, none of which the player owns yet.</summary>
    public void InitUserCardData()
    {
        SkillCards.Refill(Tables.SkillBasicTable.Container.Values
            .Where(row => row is { Enable: true })
            .Select(row => new UserSkillCard(row.SkillBasicId, level: 1, count: 0)));
        EquipmentCards.Refill(Tables.EquipmentBasicTable.Container.Values
            .Where(row => row is { Enable: true, GradeType: not 0 })
            .Select(row => new UserEquipmentCard(row.EquipBasicId, level: 1, count: 0)));
        BatterCards.Refill(Tables.BatterBasicTable.Container.Values
            .Where(row => row is { Enable: true, GradeType: not 0 })
            .Select(row => SetDefaultEquip(new UserBatterCard(row.BatterBasicId, level: 1, count: 0))));
        BallItems.Refill(Tables.ConsumableBallBasicTable.Container.Values
            .Where(row => row is { Enable: true })
            .Select(row => new UserBallItem(row.ConsumableBallBasicId)));
        CurrentBallItemId = DefaultBallId;
    }

    /// <summary>Gives a batter the starting equipment, at the level of the player's own cards.</summary>
    public UserBatterCard SetDefaultEquip(UserBatterCard batter)
    {
        for (var slot = 0; slot < UserBatterCard.Slots; slot++)
        {
            if (Tables.DefaultEquipmentTable.Get((EquipType)(slot + 1)) is not { } gear)
                continue;
            var level = EquipmentCards.Find(gear.EquipId) is { Lock: false } own ? own.Level : 1;
            batter.EquipmentCards[slot] = Tables.EquipmentTable.Get(gear.EquipId, level);
        }
        return batter;
    }

    /// <summary>Applies a level-up to a card and to all batters who use it.</summary>
    void LevelUp(CardLevelUpReq request, CardLevelUpRes now)
    {
        if (FindCard(request.CardType, request.BasicId) is not { } card)
            return;
        if (!card.LevelUp(now.CardLevel, now.CardCount))
            Web.MarkDataOutdated(); // the server has other cards than the game expects
        foreach (var batter in BatterCards)
            batter.EquipUpgrade(card);
    }

    /// <summary>Selects another batter, or changes a batter's equipment or skills.</summary>
    void EquipCard(CardEquipReq request)
    {
        BatterCardNotice.MarkEquippedSeen();
        EquipmentCardNotice.MarkEquippedSeen();
        SkillCardNotice.MarkEquippedSeen();
        switch (FindCard(request.CardType, request.BesBasicId))
        {
            case UserBatterCard batter:
                var picture = Tables.ProfilePicTable.GetPictureAfterSwitch(PicId, CurrentBatterCardId, batter.BasicId);
                if (picture != PicId)
                    (PicId, ProfileData.PhotoUrl, Photo) = (picture, $"PicId:{picture}", null);
                CurrentBatterCardId = batter.BasicId;
                foreach (var gear in GetCurrentEquipmentCards())
                    batter.ChangeEquipment(gear);
                break;
            case UserEquipmentCard gear:
                BatterCards.Find(request.BatterBasicId)?.ChangeEquipment(gear);
                break;
            case UserSkillCard skill:
                BatterCards.Find(request.BatterBasicId)?.ChangeSkill(request.Position, skill);
                break;
        }
    }

    void SetCollection(PlayerInfo player)
    {
        InitUserCardData();
        foreach (var card in player.Skills ?? [])
            SkillCards.Replace(new(card.BesBasicId, Math.Max(1, card.Level), card.Count));
        foreach (var card in player.Equipments ?? [])
            EquipmentCards.Replace(new(card.BesBasicId, Math.Max(1, card.Level), card.Count));
        foreach (var batter in BatterCards)
            SetDefaultEquip(batter); // again, now that the levels of the player's equipment are known
        foreach (var card in player.Batters ?? [])
            BatterCards.Replace(CreateBatter(card));
        foreach (var ball in player.Balls ?? [])
        {
            if (BallItems.TryFind(ball.BasicId, out var own))
                own.TotalCount = ball.Count;
        }
        CurrentBatterCardId = player.CurrentBatter;
        if (player.CurrentBall > 0)
            CurrentBallItemId = player.CurrentBall;
    }

    UserBatterCard CreateBatter(BatterData card)
    {
        var batter = SetDefaultEquip(new(card.BesBasicId, Math.Max(1, card.Level), card.Count));
        foreach (var id in card.Equipments ?? [])
        {
            if (EquipmentCards.TryFind(id, out var gear))
                batter.ChangeEquipment(gear);
        }
        for (var slot = 0; slot < Math.Min(card.Skills?.Length ?? 0, UserBatterCard.Slots); slot++)
        {
            if (SkillCards.TryFind(card.Skills![slot], out var skill))
                batter.ChangeSkill(slot, skill);
        }
        return batter;
    }

    static List<TCard> FindCards<TRow, TCard>(TRow?[]? slots, OrderedItems<TCard> cards, Func<TRow, int> idOf)
        where TRow : class where TCard : class, IComparable<TCard>
    {
        var found = new List<TCard>();
        foreach (var row in slots ?? [])
        {
            if (row is not null && cards.TryFind(idOf(row), out var card))
                found.Add(card);
        }
        return found;
    }
}
