using Engine;

/// <summary>The figures of the purse. What was won flies to them and counts up; what was spent only counts down.</summary>
public sealed class TopGains : Component
{
    const long MostGold = 999_999_999, MostOthers = 9_999_999;
    const float CountTime = 1;

    public required Label Gold { get; init; }
    public required Label Cash { get; init; }
    public required Label Trophy { get; init; }
    public required CoinFlight Coins { get; init; }

    static UserData User => UserData.Instance;

    /// <summary>Shows the amounts as they were before what is still to fly in.</summary>
    public void ShowWithout()
    {
        Gold.Show(Math.Min(User.Gold - User.GoldAni.Num, MostGold));
        Cash.Show(Math.Min(User.Jewel - User.JewelAni.Num, MostOthers));
        Trophy.Show(Math.Min(User.Trophy - User.TrophyAni.Num, MostOthers));
    }

    /// <param name="type">0 for gold, 1 for gems, 2 for trophies, else all of them.</param>
    public void Play(int type)
    {
        if (type is not (1 or 2))
            Count(Gold, User.GoldAni, User.Gold, MostGold);
        if (type is not (0 or 2))
            Count(Cash, User.JewelAni, User.Jewel, MostOthers);
        if (type is not (0 or 1))
            Count(Trophy, User.TrophyAni, User.Trophy, MostOthers);
    }

    static void Count(Label label, GetAni gain, long total, long most)
    {
        if (gain.Set)
        {
            NumberCounter.Begin(label, Math.Min(total - gain.Num, most), Math.Min(total, most), CountTime);
            label.Pop();
        }
        gain.Reset();
    }
}
