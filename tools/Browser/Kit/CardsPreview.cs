using Engine;
using Swingvale;

/// <summary>Shows cards, equipment and boxes on one page.</summary>
static class CardsPreview
{
    [Template("Browser/Cards")]
    static SceneObject Build()
    {
        var sheet = new Panel("Cards", width: 1600, height: 900);
        sheet.AddChild(new Image("Ground", "white", 0, 0, 1600, 900) { Color = Color.Hex("BFE4F0") });
        sheet.Attach(new Filling { Sheet = sheet });
        return sheet;
    }

    /// <summary>Adds the cards, boxes and buttons with example data when the page appears.</summary>
    sealed class Filling : Component
    {
        static readonly string[] batters = ["Tobi", "Malia", "Rocco", "Pippa", "June"];
        static readonly string[] gear = ["Bat_Sunny", "Cap_Wing", "Gog_Round", "Acc_Medal"];

        public required Panel Sheet { get; init; }

        protected override void OnCreated()
        {
            for (var i = 0; i < batters.Length; i++)
            {
                var card = Sheet.CardTile(batters[i], -690 + i * CardTile.StepX, 300);
                card.IsPortrait = true;
                card.Set($"Texture/CardThumnail/Thu_H_{batters[i]}_L", i + 1, 3 + 4 * i, 5 + 7 * i, i == 4 ? 0 : 18, 1200 * i);
                card.Name.Text = batters[i];
                card.InUseMark.SetActive(i == 1);
                card.NewMark.SetActive(i == 4);
            }
            var missing = Sheet.CardTile("Oska", 260, 300);
            missing.IsPortrait = true;
            missing.SetMissing("Texture/CardThumnail/Thu_H_Oska_L", grade: 2, "Maple Yard");
            missing.Name.Text = "Oska";
            for (var i = 0; i < gear.Length; i++)
            {
                Sheet.GearSlot(gear[i], 430 + i % 2 * 124, 350 - i / 2 * 124, "q_cap").Set(
                    $"Texture/CardThumnail/Thu_{gear[i]}_L", i + 1, 7 + i, isTop: i == 3);
            }

            Sheet.GearSlot("Empty", 690, 350, "q_cap").SetEmpty();
            Sheet.GearSlot("Locked", 690, 226).SetEmpty(isLocked: true);
            var big = Sheet.LargeCard("Found", -600, -150);
            big.Set("Texture/CardThumnail/Thu_H_June_L", 5, "×5");
            Sheet.BoxTile("Box", -340, -20).Set("Texture/Box/Thu_Box_Gold", "mint");
            Sheet.BoxTile("NoBox", -180, -20).SetEmpty();
            var buys = Sheet.PriceButton("Buy", -260, -150);
            buys.PriceView.Setting(1500, PriceType.Gold);
            var cheap = Sheet.PriceButton("Free", 0, -150);
            cheap.PriceView.Setting(4.99m, PriceType.Cash);
            var wait = App.Scenes.GetTemplate("UI/Prefabs/Indicator").Create(Sheet);
            wait.LocalPosition = new(100, 0, 0);
        }
    }
}
