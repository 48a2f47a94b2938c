using Engine;
using Swingvale;

/// <summary>The player's things as other screens show them: cards, balls and grants.</summary>
static class TilesTemplate
{
    [Template("Browser/Tiles")]
    static SceneObject Build()
    {
        var sheet = new Panel("Tiles", width: 1600, height: 900);
        sheet.AddChild(new Image("Ground", "white", 0, 0, 1600, 900) { Color = Color.Hex("FFF6E2") });
        sheet.Attach(new Filling { Sheet = sheet });
        return sheet;
    }

    sealed class Filling : Component
    {
        public required Panel Sheet { get; init; }

        protected override void OnCreated()
        {
            SampleCollection.Some();
            var user = UserData.Instance;
            UserCardData[] cards = [.. user.BatterCards.Take(14).Where((_, i) => i % 3 != 1), .. user.EquipmentCards.Take(2), .. user.SkillCards.TakeLast(1)];
            for (var i = 0; i < 8 && i < cards.Length; i++)
                Add<UserCardItemUI>(UserCardItemUI.Path, i, 300).Setting(cards[i]);
            for (var i = 0; i < 8; i++)
                Add<UserBallItemUI>(UserBallItemUI.Path, i, 50).SetData(user.BallItems.ElementAt(i));
            ItemData[] grants =
            [
                new() { ItemType = Swingvale.ItemType.Gold, Count = 1500 },
                new() { ItemType = Swingvale.ItemType.Batter, BesBasicId = user.BatterCards.Last().BasicId, Count = 3 },
                new() { ItemType = Swingvale.ItemType.Ball, BesBasicId = user.BallItems.Last().Id, Count = 20 },
                new() { ItemType = Swingvale.ItemType.Equipment, BesBasicId = 1, Count = 20 },
            ];
            for (var i = 0; i < grants.Length; i++)
                Sheet.UserCardBig($"Grant{i}", -560 + i * 360, -230).Setting(grants[i]);
        }

        T Add<T>(string path, int column, float y) where T : Component
        {
            var item = App.Scenes.GetTemplate(path).Create<T>(Sheet);
            item.Owner.LocalPosition = new(column * 195 - 680, y, 0);
            return item;
        }
    }
}
