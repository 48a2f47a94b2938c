using Swingvale;
using SwingvaleGame;

/// <summary>Tests random upgrades and equipment changes in a large card collection.</summary>
public sealed class CardCollectionTests
{
    const int Changes = 25;

    /// <summary>After each change, compares all cards, and the batter that matches use, with the data on the servers.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void UpgradedAndEquippedCards_AreTheSameInClientAndServer(int seed)
    {
        var random = new Random(seed);
        using var player = new LobbyTestPlayer();
        player.WaitForEntry();
        player.Game.Collect(random);
        player.GoTo(LobbyPage.Card);
        var page = LobbyTestPlayer.Get<LobbyCardUI>();
        player.Play(() => page.IsLoaded);
        for (var change = 0; change < Changes; change++)
        {
            var batter = User.GetCurrentBatterCard()!;
            var isRaising = random.Next(2) == 0;
            var cards = User.AllCards.Where(card => isRaising ? card.CanLevelUp : !card.Lock && !card.GetUsing(batter)).ToArray();
            var card = cards[random.Next(cards.Length)];
            LobbyCardInfoPopupUI.Open(card);
            player.Run(0.4f);
            var details = UIManager.Instance.GetPopupComponent<LobbyCardInfoPopupUI>()!.SelectedCard;
            player.Game.Click(isRaising ? details.BtnUpgrade : details.BtnUsing);
            player.Run(1);
            UIManager.Instance.ClearPopup();
            if (random.Next(5) == 0 && page.EquipBestButton.IsActiveSelf)
            {
                player.Run(0.4f);
                player.Game.Click(page.EquipBestButton);
                player.Play(() => !page.EquipBestButton.IsActiveSelf);
            }
            Compare(player.Game, $"Deed {change}, {card.GetName()}");
        }
    }

    static void Compare(OnlinePlayer player, string change)
    {
        var fresh = player.LoadFreshData();
        Assert.Equal((change, fresh.Gold), (change, User.Gold));
        Assert.Equal(fresh.AllCards.Select(StateOf), User.AllCards.Select(StateOf));
        foreach (var (card, other) in User.BatterCards.Zip(fresh.BatterCards))
        {
            Assert.Equal(other.EquipmentCards, card.EquipmentCards);
            Assert.Equal(other.SkillCards, card.SkillCards);
        }
        var (own, fromServer) = (User.GetCurrentBatterCard()!.ToMatchBatter(),
            MatchBatterFactory.Of(
                Tables, player.PreviewResponse(new ProfileInfoGetReq { Suid = User.Suid }).ProfileInfo!.Batter));
        Assert.Equal((change, fromServer.Card, fromServer.Stats), (change, own.Card, own.Stats));
        Assert.Equal(
            fromServer.Passives.Select(static passive => passive.Skill), own.Passives.Select(static passive => passive.Skill));

        static (int, int, int) StateOf(UserCardData card) => (card.BasicId, card.Level, card.Count);
    }
}
