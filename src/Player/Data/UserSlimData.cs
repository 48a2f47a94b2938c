using Engine;
using Swingvale;

/// <summary>A copy of a player's data for a match. Changes of <see cref="UserData"/> don't affect it.</summary>
public sealed class UserSlimData
{
    const int StarterBat = 35001;

    public UserSlimData()
    {
    }

    public UserSlimData(UserSlimInfo info) => SetSlimData(info);

    public UserSlimData(UserData data) : this(data, data.CurrentBatterCardId)
    {
    }

    public UserSlimData(UserData data, int batterBasicId)
    {
        BatterCard = data.BatterCards.Find(batterBasicId)?.Clone();
        Picture = data.Photo;
        PhotoUrl = data.PhotoUrl;
        Trophy = data.Trophy;
        NickName = data.NickName;
        PlayerId = data.PlayerId;
        Country = data.Country;
        CurrentLeagueGrade = data.ProfileData.LeagueGrade;
        CurrentBattleContinueWinCount = data.ProfileData.CurrentBattleContinueWinCount;
        IsNationalTeam = data.ProfileData.IsNationalTeam;
        PreviousGlobalRank = data.ProfileData.PreviousGlobalRank;
    }

    /// <summary>The player's batter with equipment and skills, or null if the batter is unknown.</summary>
    public UserBatterCard? BatterCard { get; set; }

    /// <summary>The player's photo, or null until it is loaded.</summary>
    public Picture? Picture { get; set; }

    public int Trophy { get; set; }

    public string NickName { get; set; } = "";

    public string PhotoUrl { get; set; } = "";

    public long PlayerId { get; set; }

    public string Country { get; set; } = "";

    public LeagueGrade CurrentLeagueGrade { get; set; } = LeagueGrade.Rookie;

    /// <summary>The number of duels won in a row.</summary>
    public int CurrentBattleContinueWinCount { get; set; }

    public bool IsNationalTeam { get; set; }

    /// <summary>The player's global rank in the last season, or 0 if the player had no rank.</summary>
    public int PreviousGlobalRank { get; set; }

    public int Power => BatterCard?.Power ?? 0;

    public int Impact => BatterCard?.Impact ?? 0;

    public int Contact => BatterCard?.Contact ?? 0;

    public int BallflightTime => BatterCard?.BallflightTime ?? 0;

    public float AddHitAreaDiameter => BatterCard?.AddHitAreaDiameter ?? 0;

    /// <summary>Returns another player's batter with equipment and skills, or null if the profile contains no batter.</summary>
    public static UserBatterCard? FindBatter(ProfileInfo? profile) =>
        profile?.Batter is { } batter ? CreateBatter(batter, isOwn: false) : null;

    public UserSlimData Clone()
    {
        var copy = (UserSlimData)MemberwiseClone();
        copy.BatterCard = BatterCard?.Clone();
        return copy;
    }

    public void SetSlimData(UserSlimInfo info)
    {
        BatterCard = info.Batter is { } batter ? CreateBatter(batter, isOwn: info.PlayerId == User.PlayerId) : null;
        NickName = info.Nickname ?? "";
        PlayerId = info.PlayerId;
        PhotoUrl = info.PhotoUrl ?? "";
        Trophy = info.Trophy;
        Country = info.Country ?? "";
        CurrentLeagueGrade = info.CurrentLeagueGrade;
        CurrentBattleContinueWinCount = info.CurrentBattleContinueWinCount;
        IsNationalTeam = info.IsNationalTeam;
        PreviousGlobalRank = info.PreviousGlobalRank;
    }

    /// <summary>
    /// Creates a batter with equipment and skills. If the bat is missing, the batter gets a starter bat. The local player's
    /// batter also gets starter items in place of other missing equipment.
    /// </summary>
    static UserBatterCard CreateBatter(BatterData2 data, bool isOwn)
    {
        var batter = new UserBatterCard(data.BesBasicId, data.Level, data.Count);
        batter.ChangeEquipment(new(StarterBat, level: 1, count: 1));
        if (isOwn)
            User.SetDefaultEquip(batter);
        foreach (var gear in data.Equipments ?? [])
        {
            if (gear is not null)
                batter.ChangeEquipment(new(gear.BesBasicId, gear.Level, count: 1));
        }
        for (var slot = 0; slot < Math.Min(data.Skills?.Length ?? 0, UserBatterCard.SlotCount); slot++)
        {
            if (data.Skills![slot] is { } skill)
                batter.ChangeSkill(slot, new(skill.BesBasicId, skill.Level, count: 1));
        }
        return batter;
    }
}
