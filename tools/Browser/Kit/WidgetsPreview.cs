using Engine;

/// <summary>Shows the most common widgets of the screen kit on one page.</summary>
static class WidgetsPreview
{
    [Template("Browser/Kit")]
    static SceneObject Build()
    {
        var sheet = new Panel("Kit", width: 1600, height: 900);
        sheet.AddChild(new Image("Ground", "white", 0, 0, 1600, 900) { Color = Color.Hex("BFE4F0") });
        Buttons(sheet);
        Frames(sheet);
        Switches(sheet);
        Figures(sheet);
        Rows(sheet);
        return sheet;
    }

    static void Buttons(Panel sheet)
    {
        var x = -670f;
        foreach (var look in Enum.GetValues<ButtonLook>())
        {
            sheet.Button($"{look}", x, 390, look, SysMessageType.Common_Collect);
            x += 260;
        }
        sheet.Button("Off", x, 390, ButtonLook.Main, SysMessageType.Common_Max).SetUnavailable(true);
        sheet.Button("Large", -640, 285, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.L);
        sheet.Button("LargePlain", -320, 285, ButtonLook.Plain, SysMessageType.Common_Back, ButtonSize.L);
        sheet.Button("Small", -70, 285, ButtonLook.Confirm, SysMessageType.Common_Open, ButtonSize.S);
        sheet.Button("SmallPlain", 110, 285, ButtonLook.Plain, SysMessageType.Settings_Language, ButtonSize.S);
        x = 230;
        foreach (var (color, sign) in new[]
        {
            ("sun", "sign_back"), ("coral", "sign_close"), ("rival", "sign_mail"), ("stone", "sign_gear"), ("mint", "sign_plus"),
        })
        {
            sheet.RoundButton(sign, x, 285, color, sign);
            x += 72;
        }
        sheet.Badge("Badge", 396, 308).Text = "3";
        sheet.Tag("Tag", 620, 285, 160, SysMessageType.Common_New);
    }

    static void Frames(Panel sheet)
    {
        var box = sheet.Frame("Panel", -600, 80, 360, 220);
        box.Ribbon("Title", 0, 110, 300, SysMessageType.Common_Notice);
        box.Label("Words", 0, 20, 300, Style.Message, SysMessageType.Match_GoldShortage, lines: 3);
        var night = sheet.Frame("Night", -320, 80, 160, 160, "night");
        night.Label("Words", 0, 0, 130, Style.TextLight, SysMessageType.CardManageTooltip_Power, lines: 5);
        sheet.Bubble("Bubble", -130, 20, out _, SysMessageType.CardManageTooltip_Contact, 160);
        var panel = sheet.Frame("Tabbed", 220, 40, 460, 110, hasSeam: false);
        panel.Tabs(
            "Tabs", 0, 55, 430, SysMessageType.CardManage_Batters, SysMessageType.CardManage_Gear,
            SysMessageType.CardManage_Skills);
    }

    static void Switches(Panel sheet)
    {
        sheet.Switch("On", 520, 150).IsOn = true;
        sheet.Switch("Off", 640, 150);
        sheet.OptionBar(
            "Choice", 620, 70, 320, SysMessageType.Settings_High, SysMessageType.Settings_Medium, SysMessageType.Settings_Low);
        sheet.TextField("Field", 600, -75, 300, 12).Text = "Pippa";
    }

    static void Figures(Panel sheet)
    {
        sheet.Gauge("Enough", -650, -90, 200).Set(14, 12);
        sheet.Gauge("NotYet", -420, -90, 200).Set(5, 12);
        sheet.Gauge("Boost", -180, -90, 220, "L", "sun", hasFigures: false).Fill(0.7f, animated: false);
        sheet.AmountLabel("Gold", 0, -90, 216, "ico_gold", hasPlus: true).Show(128450);
        sheet.AmountLabel("Gems", 260, -90, 184, "ico_dia", hasPlus: true).Show(1260);
        sheet.Timer("Time", -680, -150).Text = "2D 14H";
        sheet.PageMarks("Pages", -500, -150, 5)[1].SpriteName = "page_mark_open";
        sheet.Label("Cheer", 560, -190, 420, Style.Celebration, SysMessageType.Ingame_JudgePerfect);
        sheet.Label("Title", 520, -300, 360, Style.Title, SysMessageType.Shop_Title);
    }

    static void Rows(Panel sheet)
    {
        var plate = sheet.PlayerNameplate("Own", -768, -240, isOwnSide: true);
        plate.NickName.Text = "Pippa";
        plate.TrophiesLabel.Text = "2,340";
        plate.ShowChange(30, hasWon: true);
        plate.League.SpriteName = "league_Pro2";
        plate.SetStreak(3, 4);
        var other = sheet.PlayerNameplate("Other", 280, -240, isOwnSide: false);
        other.NickName.Text = "Rocco";
        other.TrophiesLabel.Text = "2,412";
        other.ShowChange(-18, hasWon: false);
        other.League.SpriteName = "league_Pro3";
        for (var i = 0; i < 2; i++)
        {
            var rank = sheet.RankingRow($"Rank{i}", 80, -345 - 74 * i, 560);
            rank.SetRank(i == 0 ? 1 : 14, isOwn: i == 1);
            rank.NickName.Text = i == 0 ? "Wren" : "Pippa";
            rank.Value.Text = "4,120";
        }
    }
}
