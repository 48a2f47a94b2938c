using Swingvale;

/// <summary>Players to look at screens with: a newcomer, one on his way, and one who has everything.</summary>
static class SampleCollection
{
    public static void Some()
    {
        var user = Start(gold: 12_400, gems: 260);
        var place = 0;
        foreach (var card in AllCards(user))
        {
            place++;
            if (card.Grade >= GradeType.Allstar && place % 3 != 0)
                continue;
            (card.Level, card.Count) = (1 + place * 5 % 7, 1 + place * 7 % 30);
        }
        foreach (var ball in user.BallItems)
            ball.TotalCount = ball.Id * 7 % 43;
        Dress(user);
    }

    public static void Everything()
    {
        var user = Start(gold: 99_999_999, gems: 999_999);
        foreach (var card in AllCards(user))
            (card.Level, card.Count) = (card.GetMaxLevel(), 999);
        foreach (var ball in user.BallItems)
            ball.TotalCount = 9_999;
        Dress(user);
    }

    /// <summary>A new account, before it has chosen a batter.</summary>
    public static void Nothing() => Start(gold: 0, gems: 0);

    static UserData Start(long gold, long gems)
    {
        var user = UserData.Instance;
        user.InitUserCardData();
        user.SetGold(gold, 0);
        user.SetJewel(gems, 0);
        user.GoldAni.Reset();
        user.JewelAni.Reset();
        return user;
    }

    static IEnumerable<UserCardData> AllCards(UserData user) => [.. user.BatterCards, .. user.EquipmentCards, .. user.SkillCards];

    static void Dress(UserData user)
    {
        var batter = user.BatterCards.First(card => !card.Lock);
        user.CurrentBatterCardId = batter.BasicId;
        foreach (var gear in user.EquipmentCards.Where(card => !card.Lock))
            batter.ChangeEquipment(gear);
        foreach (var skill in user.SkillCards.Where(card => !card.Lock && card.GetBasic() is not null))
            batter.ChangeSkill(skill.GetBasic()!.SkillGrouptypeId - 1, skill);
    }
}
