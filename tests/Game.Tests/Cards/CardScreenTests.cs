using Engine;

/// <summary>What the screens say of the cards, with nobody to ask.</summary>
public sealed class CardScreenTests
{
    public static TheoryData<string> Languages => [.. SysMessageTable.Languages];

    /// <summary>Names, words and values come from the tables: no builder knows how long they are.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void EveryCardFitsItsTileItsDetailsAndItsLevelUp(string language)
    {
        using var game = new ScreenGame(language);
        var user = User;
        user.InitUserCardData();
        user.CurrentBatterCardId = user.BatterCards[0].BasicId;
        var tile = game.Show<UserCardItemUI>(UserCardItemUI.Path);
        var sheet = game.Show<LobbyCardInfoPopupUI>(LobbyCardInfoPopupUI.Path).Chosen;
        var row = game.Show<UpgradeEffectUI>(UpgradeEffectUI.Path).Abilities[0];
        var faults = new List<string>();
        foreach (var card in (IEnumerable<UserCardData>)[.. user.BatterCards, .. user.EquipmentCards, .. user.SkillCards])
        {
            card.Count = 1;
            foreach (var level in (ReadOnlySpan<int>)[2, card.GetMaxLevel()])
            {
                card.Level = level;
                tile.Setting(card);
                sheet.Setting(card, preview: false);
                Check(tile.Owner);
                Check(sheet.Owner);
                foreach (var stat in CardStats.Of(card))
                {
                    row.Setting(stat, CardStats.Of(card, level - 1).Find(before => before.Title == stat.Title));
                    Check(row.Owner);
                }
            }
        }
        Assert.Empty(game.Errors);
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));

        void Check(SceneObject thing) => faults.AddRange(
            thing.AllBelow<Label>().Where(label => label.ActiveInTree && !label.Fits)
                .Select(label => $"\"{label.Text}\" is too long for {label.Name}"));
    }
}
