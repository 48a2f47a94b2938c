using Engine;

/// <summary>Tests the card screens without servers.</summary>
public sealed class CardScreenTests
{
    public static TheoryData<string> Languages => [.. SysMessageTable.Languages];

    [Theory]
    [MemberData(nameof(Languages))]
    public void CardTexts_FitTheirSpaceInEveryLanguage(string language)
    {
        using var game = new LocalizedTestGame(language);
        var user = User;
        user.InitUserCardData();
        user.CurrentBatterCardId = user.BatterCards[0].BasicId;
        var tile = game.Show<UserCardItemUI>(UserCardItemUI.Path);
        var details = game.Show<LobbyCardInfoPopupUI>(LobbyCardInfoPopupUI.Path).SelectedCard;
        var popup = game.Show<UpgradeEffectUI>(UpgradeEffectUI.Path);
        var (large, row) = (popup.CardUI, popup.Abilities[0]);
        var faults = new List<string>();
        foreach (var card in user.AllCards)
        {
            card.Count = 1;
            foreach (var level in (ReadOnlySpan<int>)[2, card.GetMaxLevel()])
            {
                card.Level = level;
                tile.Setting(card);
                details.Setting(card, preview: false);
                large.Setting(card);
                Check(tile.Owner);
                Check(large.Owner);
                Check(details.Owner);
                card.Count = card.GetMaxLevelNeedCard();
                foreach (var preview in (ReadOnlySpan<bool>)[false, true])
                {
                    details.Setting(card, preview);
                    Check(details.Owner);
                }
                card.Count = 1;
                foreach (var stat in CardStatFactory.Of(card))
                {
                    row.Setting(stat, CardStatFactory.Of(card, level - 1).Find(before => before.Title == stat.Title));
                    Check(row.Owner);
                }
            }
        }
        Assert.Empty(game.Errors);
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));

        void Check(SceneObject sceneObject) => faults.AddRange(
            sceneObject.GetAllInChildren<Label>().Where(label => label.IsActiveInTree && !label.Fits)
                .Select(label => $"\"{label.Text}\" is too long for {label.Name}"));
    }

    [Fact]
    public void CardLevelUp_ShowsValuesOfNewLevel()
    {
        using var game = new LocalizedTestGame();
        User.InitUserCardData();
        var card = User.BatterCards[0];
        card.Level = 5;
        var popup = game.Show<UpgradeEffectUI>(UpgradeEffectUI.Path);
        popup.Setting(card);
        game.App.Run(seconds: 6);
        var rows = popup.Abilities.Where(static row => row.Owner.IsActiveInTree).ToList();
        Assert.Equal(CardStatFactory.Of(card).Count(static stat => !stat.IsFixed), rows.Count);
        foreach (var row in rows)
        {
            var now = CardStatFactory.Of(card).Find(stat => stat.Title == row.Title.Text)!.Value;
            Assert.Equal((row.Title.Text, now), (row.Title.Text, row.Ability.Text));
        }
    }
}
