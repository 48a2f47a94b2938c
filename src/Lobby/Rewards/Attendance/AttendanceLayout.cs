using Engine;

/// <summary>Builds the attendance calendar, with the player's batter on the left and two weeks of gifts on the right.</summary>
static class AttendanceLayout
{
    const int Days = 14, Columns = 5;
    const float FirstX = -162, FirstY = 236, StepX = 164, StepY = 170, Width = 148, Height = 148, PictureY = 7;

    [Template(AttendancePopup.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("Attendance", 1260, 752, SysMessageType.Attendance_Title, hasClose: false);
        var box = frame.Box;
        box.Sprite("Stage", "stage_tangerine", -430, -296, 360, 90);
        var batter = box.Batter("Batter", 800, 900);
        batter.HasBatOnLeft = true;
        batter.MoveTo(-430, -304, 0.68f);
        frame.Root.Attach(new AttendancePopup
        {
            Batter = batter,
            AttendanceItems = [.. Enumerable.Range(0, Days).Select(day => Day(box, day))],
            RewardBtn = box.Button("Collect", 146, -288, ButtonLook.Main, SysMessageType.Common_Collect, ButtonSize.L, 400),
            CloseBtn = box.Button("Leave", 420, -288, ButtonLook.Plain, SysMessageType.Common_Close, ButtonSize.L, 296),
            NextGiftTimeLabel = AddCountdown(box, "NextDay", SysMessageType.Attendance_NextGift),
            RefreshTimeLb = AddCountdown(box, "NewBoard", SysMessageType.Attendance_NewBoard),
        });
        return frame.Root;
    }

    static Label AddCountdown(Widget box, string name, SysMessageType caption)
    {
        const float width = 476, timeWidth = 182;
        var strip = box.Frame(name, width / 2 - 236, -284, width, 92, "night", hasSeam: false);
        strip.Label(
            "Words", 22 - width / 2, 2, width - timeWidth - 26, Style.Bold(22, Color.White) with { MinScale = 0.7f }, caption,
            TextAlign.Left, lines: 2);
        strip.Sprite("Clock", "sign_clock", width / 2 - timeWidth + 18, 2, 30, 30).Color = Palette.Sun;
        return strip.Label(
            "Time", width / 2 - timeWidth + 40, 2, timeWidth - 60, Style.Bold(25, Palette.Sun) with { MinScale = 0.6f }, "",
            TextAlign.Left);
    }

    static AttendanceItem Day(Widget parent, int day)
    {
        var isLast = day == Days - 1;
        var x = FirstX + day % Columns * StepX + (isLast ? StepX / 2 : 0);
        var tile = parent.TileButton(
            $"Day{day}", x, FirstY - day / Columns * StepY, Width + (isLast ? StepX : 0), Height, "tile_white");
        var back = tile.Face.Picture;
        tile.Face.Light.SetParent(back); // the highlight must be behind the gift, or the gift looks pale
        var face = back.Group("On");
        var picture = isLast ? face.Sprite("Picture", "", -66, 0, 144, 144) : face.Sprite("Picture", "", 0, PictureY, 80, 80);
        var stamp = face.Sprite("Taken", "round_mint", picture.LocalPosition.X + 38, PictureY - 14, 40, 40);
        stamp.Sprite("Tick", "sign_tick", 0, 2, 24, 24);
        return tile.Attach(new AttendanceItem
        {
            Back = back,
            DayLabel = isLast
                ? face.Label("Day", 74, 30, 90, Style.Bold(20, Palette.OpponentShade))
                : face.Label("Day", 0, 54, Width - 20, Style.Bold(17, Palette.OpponentShade)),
            ItemIcon = picture,
            CountLb = face.Label(
                "Count", isLast ? 78 : 0, isLast ? -26 : -49, Width - 20,
                Style.Bold(isLast ? 40 : 26, Palette.Ink) with { MinScale = 0.6f }),
            StampObj = stamp,
            Tooltip = tile.Tooltip(0, 40, width: 200),
            IsLast = isLast,
        });
    }
}
