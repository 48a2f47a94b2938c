using System.Numerics;
using Engine;
using Tamrik;

static class RankingItemLayout
{
    public const float Width = 714, Height = 62, Step = 84;

    /// <summary>Margin of a list. It is negative, which cuts off some of the empty space above the first row.</summary>
    public const float ListMargin = -5;

    /// <summary>Width and horizontal position of the reward box between a player's name and value.</summary>
    public const float BoxRoom = 76, BoxX = (Width / 2) - 204;

    /// <summary>Distance by which the text of a divider moves to the right to make room for an icon.</summary>
    public const float AfterSign = 14;

    public static PlayerRowWidgets Player(Widget row, Action opened, Action explained)
    {
        var button = row.ClickArea("Player", 0, 0, Width, Height);
        button.Clicked = opened;
        var rank = button.RankingRow("Row", 0, 0, Width);
        var box = button.Sprite("Box", "", BoxX, 1, 62, 62);
        box.Attach(new Touchable { Margin = 8, Clicked = explained });
        return new(button, rank, box);
    }

    public static CountryRowWidgets Nation(Widget row, Action members)
    {
        var look = row.Group("Nation", 0, 0, Width, Height);
        var back = look.Sprite("Back", "c_bar_you", 0, 0, Width, Height);
        var button = look.ClickArea("Members", 0, 0, Width, Height);
        button.Clicked = members;
        button.Sprite("Next", "sign_next", Width / 2 - 30, 1, 26, 26).Color = Palette.Ink;
        look.Sprite("Icon", "ico_trophy", (Width / 2) - 212, 1, 38, 38);
        return new(
            look,
            back,
            look.Sprite("Medal", "", 46 - (Width / 2), 1, 48, 58),
            look.Label("Place", 48 - (Width / 2), 1, 78, Style.Bold(25, Palette.Ink)),
            look.Sprite("Flag", "", 122 - (Width / 2), 1, 72, 49),
            look.Label(
                "Name", 172 - (Width / 2), 1, 302,
                Style.Bold(21, Palette.Ink) with
                {
                    MinScale = 0.72f,
                    MinSingleLineScale = 0.9f,
                    MultilineScale = 0.84f,
                    LineHeight = 1.55f,
                },
                "", TextAlign.Left, lines: 2),
            look.Label(
                "Trophy", (Width / 2) - 52, 1, 134, Style.Bold(21, Palette.Ink) with { MinScale = 0.7f }, "",
                TextAlign.Right));
    }

    public static DividerRowWidgets Divider(Widget row)
    {
        var look = row.Group("Line", 0, 0, Width, 36);
        // Hides the end of the shadow of the row above.
        look.Sprite("End", "white", 0, Step / 2 - 6, Width, 4).Color = Palette.Cream;
        var stitches = look.AddChild(new StitchedDivider("Stitches", 0, 0, Width - 40));
        var tag = look.Sprite("Tag", "tag_stone", 0, 0, 240, 36);
        var text = tag.Label("Words", AfterSign, 0, 330, Style.Outlined(20) with { MinScale = 0.8f });
        var sign = tag.Sprite("Sign", "", 0, 0, 24, 24);
        tag.Attach(new FitFrameToText
        {
            Label = text,
            Frame = tag,
            Padding = 74,
            Changed = () => sign.LocalPosition = new Vector3(26 - (tag.Width / 2), 0, 0),
        });
        return new(look, tag, sign, text, stitches);
    }

    public static Widget InviteFriend(Widget row)
    {
        var seat = row.SmallPanel("Seat", 0, 0, Width, Height, "stone");
        seat.AddChild(new StitchedBorder(Color.White, 9, 16));
        seat.Sprite("Friend", "sign_friends", 48 - Width / 2, 1, 40, 40).Color = Palette.StoneShade;
        seat.Label("Words", 0, 1, 560, Style.Bold(20, Palette.Ink), SysMessageType.Ranking_FreeSeat);
        return seat;
    }

    /// <summary>Builds the picture that fills the free rows of a short friends list.</summary>
    public static EmptyListPlaceholder FriendsPicture(Widget row)
    {
        var card = row.EmptyListPlaceholder("Welcome", 0, 0, "Hopper", "Texture/Box/Thu_Box_Unique", 210);
        card.CaptionLabel.Show(SysMessageType.Ranking_MoreFriends);
        return card;
    }

    public static Widget SignIn(Widget row)
    {
        var seat = row.Group("SignIn", 0, 0, Width, Height);
        seat.AddChild(new StitchedDivider("Seam", 0, -Step / 2, Width - 20));
        seat.Sprite("Friend", "sign_friends", 48 - Width / 2, 1, 40, 40).Color = Palette.Ink;
        seat.Label(
            "Words", 80 - Width / 2, 1, 390, Style.Bold(20, Palette.Ink) with { MinScale = 0.8f },
            SysMessageType.Ranking_FindFriends, TextAlign.Left);
        seat.Button("Link", 236, 0, ButtonLook.Confirm, SysMessageType.Common_AccountConnectButton, ButtonSize.S, 196)
            .Clicked = static () => AccountLinkingPanel.Link(TamrikAccountType.Facebook);
        return seat;
    }
}
