using Engine;

/// <summary>
/// Builds the top bar, with the player's profile or the page title on the left and the currencies on the right. The pages begin
/// 110 units below the top edge. Only the league name and the shop's button for the terms of purchase reach further down.
/// </summary>
static class TopUILayout
{
    const float Middle = -58;

    [Template(BasicTopUI.Path)]
    static SceneObject Build()
    {
        var bar = new Panel("TopUI", depth: 60);
        var left = bar.AtEdge("Left", -1, 1);
        var right = bar.AtEdge("Right", 1, 1);

        var player = left.Group("Player");
        var profile = player.TileButton("Profile", 250, Middle, 300, 84, "plate_night");
        var plate = profile.Content;
        var nick = plate.Label("NickName", -86, 17, 150, Style.Bold(24, Color.White).ForNames(0.6f), "", TextAlign.Left);
        plate.Sprite("Trophy", "ico_trophy", -68, -18, 34, 34);
        var trophy = plate.Label("Trophies", -46, -18, 120, Style.Bold(20, Palette.Sun), "", TextAlign.Left);

        var league = plate.ClickArea("League", 104, -4, 72, 84);

        var photo = player.Photo("Photo", 70, Middle, 104);
        var face = photo.Owner.ClickArea("Face", 0, 0, 104, 104);

        var page = left.Group("Page");
        var terms = page.Button("Terms", 218, -102, ButtonLook.Plain, SysMessageType.Shop_BuyersRights, ButtonSize.S, width: 264);
        terms.LocalScale = new(0.75f);
        var gold = right.AmountLabel("Gold", -652, Middle, 236, "ico_gold", hasPlus: true);
        var cash = right.AmountLabel("Jewel", -382, Middle, 202, "ico_dia", hasPlus: true);
        var news = player.RoundButton("News", 450, Middle, "cream", "sign_info", 64);
        var unread = news.Content.Badge("New", 24, 24);
        unread.ShowBadge("!", NotificationBadgeKind.New);
        // The options button is created before the mail button, so that it doesn't cover the mail badge.
        var options = right.RoundButton("Options", -56, Middle, "stone", "sign_gear", 70);
        var mail = right.RoundButton("Mail", -130, Middle, "rival", "sign_mail", 70);
        bar.Attach(new BasicTopUI
        {
            Mail = mail.Attach(new MailButton { Button = mail, MailNew = mail.Content.Badge("New", 26, 24) }),
            BtnProfile = profile,
            PhotoButton = face,
            News = news.Attach(new NewsButton { Button = news, NoticeNew = (Widget)unread.Parent! }),
            BtnLeague = league,
            LeagueIcon = league.Sprite("Pennant", "", 0, 0, 72, 84),
            LeagueName = player.FramedLabel("LeagueName", 320, -113, 0, 30, "tag_night", 190, 24, Style.Bold(16, Color.White)),
            Photo = photo,
            Nick = nick,
            Trophy = trophy,
            Gold = gold,
            Cash = cash,
            BtnGold = gold.Parent!.GetInChildren<Button>()!,
            BtnCash = cash.Parent!.GetInChildren<Button>()!,
            BtnOption = options,
            ObjectProfile = player,
            ObjectTitle = page,
            BtnBack = page.RoundButton("Back", 68, Middle, "sun", "sign_back", 76),
            PageTitleLabel = page.Label("Title", 128, -43, 628, Style.Title with { Size = 43 }, "", TextAlign.Left),
            Info = page.Label(
                "Info", 130, -96, 548, new TextStyle(18, Color.White) { Outline = Palette.Ink, MinScale = 0.8f }, "",
                TextAlign.Left),
            BtnSubscription = terms,
            BalanceAnimator = bar.Attach(new BalanceAnimator
            {
                Balances = [(Currency.Gold, gold), (Currency.Gems, cash)],
                Trophy = trophy,
                Coins = bar.AddChild(new Panel("Coins", depth: 65)).Attach(new FlyingCoins()),
            }),
        });
        return bar;
    }
}
