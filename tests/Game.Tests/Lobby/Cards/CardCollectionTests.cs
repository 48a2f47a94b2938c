using Swingvale;
using SwingvaleGame;

/// <summary>Upgrades and equips random cards of a large collection.</summary>
public sealed class CardCollectionTests
{
    const int Deeds = 25;

    /// <summary>Compares the game's data with a fresh download and with the batter that matches use.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void RandomCardChanges_MatchServerData(int seed)
    {
        var luck = new Random(seed);
        using var visitor = new LobbyTestPlayer();
        visitor.WaitForEntry();
        visitor.Game.Collect(luck);
        visitor.GoTo(LobbyPage.Card);
        var page = LobbyTestPlayer.Get<LobbyCardUI>();
        visitor.Play(() => page.IsLoaded);
        for (var deed = 0; deed < Deeds; deed++)
        {
            var batter = User.GetCurrentBatterCard()!;
            var isRaising = luck.Next(2) == 0;
            var cards = User.AllCards.Where(card => isRaising ? card.CanLevelUp : !card.Lock && !card.GetUsing(batter)).ToArray();
            var card = cards[luck.Next(cards.Length)];
            LobbyCardInfoPopupUI.Open(card);
            visitor.Run(0.4f);
            var sheet = UIManager.Instance.GetPopupComponent<LobbyCardInfoPopupUI>()!.Chosen;
            visitor.Game.Click(isRaising ? sheet.BtnUpgrade : sheet.BtnUsing);
            visitor.Run(1);
            UIManager.Instance.ClearPopup();
            if (luck.Next(5) == 0 && page.BtnEquipBest.ActiveSelf)
            {
                visitor.Run(0.4f);
                visitor.Game.Click(page.BtnEquipBest);
                visitor.Play(() => !page.BtnEquipBest.ActiveSelf);
            }
            Compare(visitor.Game, $"Deed {deed}, {card.GetName()}");
        }
    }

    static void Compare(OnlinePlayer player, string deed)
    {
        var fresh = player.ReadBooks();
        Assert.Equal((deed, fresh.Gold), (deed, User.Gold));
        Assert.Equal(fresh.AllCards.Select(StateOf), User.AllCards.Select(StateOf));
        foreach (var (known, other) in User.BatterCards.Zip(fresh.BatterCards))
        {
            Assert.Equal(other.EquipmentCards, known.EquipmentCards);
            Assert.Equal(other.SkillCards, known.SkillCards);
        }
        var (own, told) = (User.GetCurrentBatterCard()!.ToMatchBatter(),
            BatterProfile.Of(Tables, player.Foretell(new ProfileInfoGetReq { Suid = User.Suid }).ProfileInfo!.Batter));
        Assert.Equal((deed, told.Card, told.Stats), (deed, own.Card, own.Stats));
        Assert.Equal(told.Passives.Select(static passive => passive.Skill), own.Passives.Select(static passive => passive.Skill));

        static (int, int, int) StateOf(UserCardData card) => (card.BasicId, card.Level, card.Count);
    }
}
