using Swingvale;

public static class UserCards
{
    extension(UserData user)
    {
        /// <summary>Batters, gear and skills, also those that are still locked.</summary>
        public IEnumerable<UserCardData> AllCards => [.. user.BatterCards, .. user.EquipmentCards, .. user.SkillCards];
    }
}
