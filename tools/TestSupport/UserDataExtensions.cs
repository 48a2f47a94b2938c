using Swingvale;

public static class UserDataExtensions
{
    extension(UserData user)
    {
        /// <summary>All batters, equipment and skills, including locked ones.</summary>
        public IEnumerable<UserCardData> AllCards => [.. user.BatterCards, .. user.EquipmentCards, .. user.SkillCards];
    }
}
