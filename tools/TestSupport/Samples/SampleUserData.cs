using Swingvale;

/// <summary>The player whose screens the samples show: a new one, one with some progress, or one who owns everything.</summary>
public static class SampleUserData
{
    public const long Suid = 7;

    /// <summary>The widest possible name. It has twelve letters that are as wide as they are high.</summary>
    public const string LongestName = "はるかぜホームラン大好き";

    /// <summary>Creates a new account, for which no batter was chosen yet.</summary>
    public static UserData CreateNewPlayer() => Start("Tobi", gold: 0, gems: 0);

    /// <summary>Creates a player with some cards, some balls and two ballparks.</summary>
    public static UserData CreateTypicalPlayer()
    {
        var user = Start("Pippa", gold: 128_450, gems: 1_260);
        foreach (var isNew in new[] { false, true })
        {
            foreach (var (place, card) in user.AllCards.Index().Where(each => IsNew(each.Index) == isNew))
            {
                if (card.Grade < GradeType.Allstar || place % 3 == 0)
                {
                    (card.Level, card.Count) = (isNew ? 1 : 1 + place * 5 % 7, 1 + place * 7 % 30);
                    if (card.NextLevelCards > 0) // real players rarely have more copies than they need for a level-up
                        card.Count = Math.Min(card.Count, card.NextLevelCards);
                }
            }
            foreach (var ball in user.BallItems.Where(ball => IsNew(ball.Id) == isNew))
                ball.TotalCount = ball.Id * 9 % 43;
            if (!isNew)
                LookAtAll(user);
        }
        Settle(user, parks: 2, trophies: 1_180);
        return user;

        static bool IsNew(int number) => number % 9 == 4;
    }

    /// <summary>Creates a player who owns everything, with the largest numbers.</summary>
    public static UserData CreateCompletePlayer()
    {
        var user = Start(LongestName, gold: 99_999_999, gems: 999_999);
        foreach (var card in user.AllCards)
            (card.Level, card.Count) = (card.GetMaxLevel(), 999);
        foreach (var ball in user.BallItems)
            ball.TotalCount = 9_999;
        Settle(user, parks: int.MaxValue, trophies: 9_999);
        return user;
    }

    /// <summary>Selects a batter, who usually wears no equipment.</summary>
    public static void SelectBatter(string batter) => User.CurrentBatterCardId = GetBatterId(batter);

    public static int GetBatterId(string name) => Tables.BatterBasicTable.FindByName(name)!.BatterBasicId;

    /// <summary>Returns the picture of the batter with this name, or a picture by index for other names.</summary>
    public static string GetPhotoUrl(string name, int place)
    {
        var namesake = Tables.BatterBasicTable.FindByName(name) is { } batter
            ? Tables.ProfilePicTable.GetForBatter(batter.BatterBasicId)
            : null;
        return $"PicId:{namesake?.PicId ?? 15 - (place % 14)}";
    }

    /// <summary>Removes the cap and goggles, so that the 3D model looks like the batter's portrait beside it.</summary>
    public static void TakeOffHat()
    {
        if (User.GetCurrentBatterCard() is not { EquipmentCards: var gear })
            return;
        gear[(int)EquipType.Hat - 1] = gear[(int)EquipType.Goggles - 1] = null;
    }

    static UserData Start(string name, long gold, long gems)
    {
        var user = User;
        user.InitUserCardData();
        (user.Suid, user.NickName, user.Country, user.PicId) = (Suid, name, "KR", 1);
        user.SetGold(gold, 0);
        user.SetJewel(gems, 0);
        user.GoldAni.Reset();
        user.JewelAni.Reset();
        user.Stadiums.Clear();
        return user;
    }

    /// <summary>Opens ballparks with some trophies, selects a batter and equips the cards that the player owns.</summary>
    static void Settle(UserData user, int parks, int trophies)
    {
        var batter = user.BatterCards.First(card => !card.Lock);
        user.CurrentBatterCardId = batter.BasicId;
        foreach (var gear in user.EquipmentCards.Where(card => !card.Lock))
            batter.ChangeEquipment(gear);
        foreach (var skill in user.SkillCards.Where(card => !card.Lock && card.GetBasic() is not null))
            batter.ChangeSkill(skill.GetBasic()!.SkillGrouptypeId - 1, skill);
        user.Stadiums.AddRange(Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp).Take(parks)
            .Select(park => new StadiumData { StadiumId = park.StadiumId, Trophy = trophies }));
        user.ProfileData = new()
        {
            Nickname = user.NickName,
            LeagueGrade = LeagueGrade.Major2,
            Trophy = user.Trophy,
            PhotoUrl = "PicId:1",
        };
    }

    static void LookAtAll(UserData user)
    {
        user.BatterCardNotice.SaveData();
        user.EquipmentCardNotice.SaveData();
        user.SkillCardNotice.SaveData();
        user.BallItemNotice.SaveData();
    }
}
