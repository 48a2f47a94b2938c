using SwingvaleTable;

/// <summary>Creates the lists of stats and skills that screens show for a card.</summary>
public static partial class CardStatFactory
{
    public static List<CardStat> Of(UserCardData card) => card switch
    {
        UserBatterCard batter => OfBatter(batter),
        UserEquipmentCard gear => OfGear(gear),
        UserSkillCard skill => OfSkill(skill),
        _ => [],
    };

    public static List<CardStat> Of(UserCardData card, int level)
    {
        var copy = card.Clone();
        copy.Level = level;
        return Of(copy);
    }

    static List<CardStat> OfBatter(UserBatterCard card)
    {
        if (card.GetBasic() is not { } basic || card.GetCurrentInfo() is not { } row)
            return [];
        return
        [
            Power(row.BatterAbilityPower),
            Contact(row.BatterAbilityContact),
            Impact(row.BatterAbilityImpact),
            Ability(
                "liner", SysMessageType.CardManage_Liner, SysMessageType.CardManageTooltip_Liner,
                basic.BatterAbilityLiner) with { IsFixed = true },
            Ability(
                "pr_homerun", SysMessageType.CardManage_PHRPointUp, SysMessageType.CardManageTooltip_PredictedHR,
                Math.Round((row.PhrPointUp - 1) * 100))
                with { Format = "{0}%", IsAdditive = false },
            .. OwnSkill(basic.BatterSkill01Id, card.Level),
            .. OwnSkill(basic.BatterSkill02Id, card.Level),
        ];
    }

    /// <summary>Returns the stats of an equipment card, main stat first.</summary>
    static List<CardStat> OfGear(UserEquipmentCard card)
    {
        if (card.GetBasic() is not { } basic || card.GetCurrentInfo() is not { } row)
            return [];
        var main = card.EquipType switch { EquipType.Hat => 1, EquipType.Goggles => 2, EquipType.Accessory => 3, _ => 0 };
        var flight = Ability(
            "accelerate", SysMessageType.CardManage_Flightspeed, SysMessageType.CardManageTooltip_Flightspeed,
            row.EquipAbilityBallflightspeed);
        CardStat[] abilities =
            [Power(row.EquipAbilityPower), Contact(row.EquipAbilityContact), Impact(row.EquipAbilityImpact), flight];
        return
        [
            .. abilities.Where((_, i) => i == main).Concat(abilities.Where((_, i) => i != main))
                .Where(stat => stat.Amount > 0 || stat == flight),
            .. GearSkill(card, basic),
        ];
    }

    static CardStat Power(double amount) =>
        Ability("power", SysMessageType.CardManage_Power, SysMessageType.CardManageTooltip_Power, amount);

    static CardStat Contact(double amount) =>
        Ability("contact", SysMessageType.CardManage_Contact, SysMessageType.CardManageTooltip_Contact, amount);

    static CardStat Impact(double amount) =>
        Ability("impact", SysMessageType.CardManage_Impact, SysMessageType.CardManageTooltip_Impact, amount);

    static CardStat Ability(string icon, SysMessageType title, SysMessageType tooltip, double amount) =>
        new("c_ico_" + icon, TextOf(title))
        {
            Tooltip = tooltip == SysMessageType.None ? "" : TextOf(tooltip),
            Amount = amount,
            IsAdditive = true,
        };
}
