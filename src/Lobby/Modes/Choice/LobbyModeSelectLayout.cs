using System.Numerics;
using Engine;

static class LobbyModeSelectLayout
{
    const float Width = 560, Height = 636, Inner = 530, Step = 536;
    const int MaxIcons = 5;

    [Template(LobbyModeSelectUI.Path)]
    static SceneObject Build()
    {
        var page = new Panel("LobbyModeSelectUI");
        var carousel = page.Carousel("Modes", 2, new Vector2(Width, Height), Step, size: 0.97f);
        page.Attach(new LobbyModeSelectUI
        {
            Carousel = carousel,
            Items = [.. GameModeOption.All.Select((kind, index) => Card(carousel.List.Content, kind, $"{index}"))],
        });
        return page;
    }

    static GameModeItemUI Card(Widget list, GameModeOption kind, string name)
    {
        var card = list.Group(name, 0, 0, Width, Height);
        var back = card.Frame("Back", 0, 0, Width, Height, hasSeam: false);
        var window = back.CroppedPicture("Window", 0, 142, Inner, 216);
        var view = window.Widget;
        kind.AddPictures(view);
        view.Find("Line")!.MoveToFront();
        var shine = SparkleEffect.Build(view, Inner - 40, 196, 54);
        var description = back.SmallPanel("Words", 0, -10, Inner, 66, "night");
        var iconArea = back.Group("Things", 0, -116, Inner, 98);
        var row = iconArea.Group("Row", 0, 4, Inner - 30, 80);
        row.Attach(new HorizontalStack { Gap = 12 });
        var play = back.Button("Play", 0, -236, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.L, 450);
        play.Face.Sound = MenuSounds.Play;
        var plate = back.LockPlate(-236, 450);
        var time = back.Timer("Time", 0, 60, "tangerine", 470);
        time.Style = time.Style with { MinScale = 0.7f };
        return card.Attach(new GameModeItemUI
        {
            ParkPicture = window,
            Shine = shine,
            ModeNameLabel = back.Label("Name", 0, 284, 440, Style.HeadDark with { Size = 32, MinScale = 0.7f }),
            Info = description.Label("Info", 0, 1, Inner - 50, Style.TextLight with { Size = 19 }, "", lines: 2),
            PlayButton = play,
            LockObject = plate,
            LockInfo = plate.Label("Info", 0, 2, 400, Style.Bold(23, Palette.Ink) with { MinScale = 0.9f }, "", lines: 2),
            LockIcon = view.Padlock("Padlock", 60 - Inner / 2, 44),
            Icons = [.. Enumerable.Range(0, MaxIcons).Select(index => Icon(row, $"{index}"))],
            Remaintime = time,
            NoteIcon = (Image)time.Parent!.Find("Clock")!,
        });
    }

    static GameModeIcon Icon(Widget row, string name)
    {
        var icon = row.Group(name, 0, 0, 80, 80);
        var ring = icon.Sprite("Ring", "photo_ring_sun", 0, 0, 80, 80);
        var picture = icon.Sprite("Picture", "", 0, 0, 70, 70);
        picture.IsRound = true;
        return icon.Attach(
            new GameModeIcon { Ring = ring, Picture = picture, Lock = icon.LockMark("Lock", 27, -27, 34) });
    }
}
