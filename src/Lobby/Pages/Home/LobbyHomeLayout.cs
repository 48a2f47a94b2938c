using Engine;

/// <summary>
/// Builds the home page, with the batter and several tiles on the left, the panel for starting a duel on the right, and
/// the reward boxes below the panel.
/// </summary>
static class LobbyHomeLayout
{
    const float FirstTile = 254, TileStep = 155, TileX = 82;

    [Scene("Lobby")]
    static SceneObject Build()
    {
        var root = new SceneObject("Lobby");
        root.Attach(new LobbyController());
        return root;
    }

    [Template(LobbyHomeUI.Path)]
    static SceneObject BuildHome()
    {
        var screen = new Panel("LobbyHomeUI");
        var left = screen.AtEdge("Left", -1, 0);
        var right = screen.AtEdge("Right", 1, 0);
        Fireworks.Build(left.Group("Sky"));
        left.Sprite("Stage", "stage_tangerine", 430, -284);
        var batter = left.Batter("Batter");
        batter.MoveTo(430, -302, 0.72f);
        left.Group("Reach", 430, 20, 400, 640).Attach(new BatterDragRotator { Batter = batter });

        AddPart(left, "Quests", TileX, FirstTile, QuestLobbyBtn.Path);
        AddPart(left, "Attendance", TileX, FirstTile - TileStep, AttendanceBtn.Path);
        var friends = left.HomePageTile(
            "Friends", TileX, FirstTile - 2 * TileStep, "sign_friends", SysMessageType.MainLobby_Friends);
        friends.Picture.Color = Palette.Opponent;
        var friendTile = friends.Owner.Attach(new FriendRewardTile { Tile = friends });
        AddPart(left, "FreeGold", TileX, FirstTile - 3 * TileStep, AdRewardVideoHome.Path);
        var missions = MissionButton.Build(left, 642, -96);
        var ball = SelectedBallButton.Build(left, 646, -268);
        AddPart(right, "WinBox", -124, 108, WinBoxUI.Path);
        var boxes = right.Group("Boxes", -790, -222);
        for (var slot = 0; slot < UserData.BoxSlotCount; slot++)
            AddPart(boxes, $"{slot}", slot * 160, 0, RewardBoxUI.Path);

        ScrollBanner.Build(right, -124, -222);
        screen.Attach(new LobbyHomeUI
        {
            Batter = batter,
            Ball = ball,
            Friends = friendTile,
            Missions = missions,
            Card = DuelStartPanelLayout.Build(right, -550, 108),
        });
        return screen;
    }

    /// <summary>Adds a part of the home page that has its own template.</summary>
    static void AddPart(Widget parent, string name, float x, float y, string path)
    {
        var part = App.Current.Scenes.GetTemplate(path).Create(parent);
        part.Name = name;
        part.LocalPosition = new(x, y, 0);
    }
}
