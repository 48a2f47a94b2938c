using Engine;
using Swingvale;

/// <summary>
/// The page of cards and what opens from it. The player is "Some", "Everything" or "Nothing"; what to see is a tab ("0" to "3"),
/// "Batter", "Gear" or "Skill" for the details of such a card, "Preview", or "LevelUp" with a kind of card behind it; and
/// "BallPlain", "BallKept", "BallOnSale", "BallBuy" or "BallGained".
/// </summary>
static class CardPageScene
{
    [Scene("Browser/Cards/{player}_{what}")]
    static SceneObject Build(string player, string what)
    {
        Action fill = player switch { "Some" => SampleCollection.Some, "Everything" => SampleCollection.Everything, _ => SampleCollection.Nothing };
        fill();
        Global.Instance.LobbyPage = LobbyPage.Card;
        var root = new SceneObject("Lobby");
        root.Attach(new LobbyController());
        root.Attach(new Visitor { What = what });
        return root;
    }

    sealed class Visitor : Component
    {
        static UserData User => UserData.Instance;

        public required string What { get; init; }

        protected override void OnStarted() => StartRoutine(Look());

        IEnumerator<Wait> Look()
        {
            yield return Wait.Seconds(0.3f);
            if (int.TryParse(What, out var tab))
                LobbyController.Current!.GetPage<LobbyCardUI>(LobbyPage.Card)!.Tabs.Select(tab);
            else if (What.StartsWith("Ball", StringComparison.Ordinal))
                ShowBall(What[4..]);
            else if (What.StartsWith("LevelUp", StringComparison.Ordinal))
                UIManager.Instance.Create<UpgradeEffectUI>(UIPanelName.Popup, UpgradeEffectUI.Path, withBack: false)!.Setting(Card(What[7..], risen: true));
            else
                LobbyCardInfoPopupUI.Open(Card(What.Replace("Preview", "")));
            if (What.StartsWith("Preview", StringComparison.Ordinal))
                UIManager.Instance.GetPopupComponent<LobbyCardInfoPopupUI>()!.Chosen.BtnPreview.Clicked!();
        }

        static void ShowBall(string what)
        {
            var ball = what == "Plain" ? User.BallItems[0] : User.BallItems[8];
            if (what is "OnSale" or "Buy")
                Global.Instance.ShopData = new(new() { ShopBallInfos = [Offer(ball.Id, 1), Offer(ball.Id, 3), Offer(ball.Id, 10)], NationalSaleRemainTime = TimeSpan.FromHours(28) });
            if (what == "Gained")
                UIManager.Instance.Create<BallItemGetEffectPopupUI>(UIPanelName.Popup, BallItemGetEffectPopupUI.Path)!.Setting(ball.Id, 25);
            else
                BallItemBasicPopupUI.Open(ball);
            if (what == "Buy")
                UIManager.Instance.GetPopupComponent<BallItemPurchasePopupUI>()!.Purchases[1].Price.Buy.Clicked!();
        }

        static ShopBallInfo Offer(int ball, int packs) => new()
        {
            ProductId = packs,
            BasicId = ball,
            ProductValue = packs * 10,
            PriceType = PriceType.Gold,
            PriceValue = 256 * packs,
            PriceBasicValue = packs == 1 ? 256 : 320 * packs,
            PreviousNationalRank = 2,
            StampType = packs == 10 ? StampType.Great : StampType.None,
            RemainTime = TimeSpan.FromHours(4),
        };

        /// <summary>One that isn't in use, and has something to tell.</summary>
        static UserCardData Card(string kind, bool risen = false)
        {
            IEnumerable<UserCardData> cards = kind switch { "Gear" => User.EquipmentCards, "Skill" => User.SkillCards, _ => User.BatterCards };
            return cards.OrderByDescending(card => card.CanRise).ThenByDescending(card => CardStats.Of(card).Count)
                .First(card => !card.GetUsing(User.GetCurrentBatterCard()) && (!risen || card.Level > 1));
        }
    }
}
