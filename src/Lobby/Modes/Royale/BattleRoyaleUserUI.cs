using Engine;
using Swingvale;

/// <summary>A place in a battle royale's waiting room. Free places show a silhouette instead of a batter.</summary>
public sealed class BattleRoyaleUserUI : Component
{
    const long NoPlayerId = -1;

    const float LightTime = 0.2f, FallTime = 0.4f, Size = 0.448f;

    /// <summary>Vertical position of the batter's feet, relative to the centre of the window.</summary>
    const float Ground = -168;

    public required int Place { get; init; }
    public required RoyaleBackground Background { get; init; }
    public required BatterModelView Batter { get; init; }
    public required Image Plate { get; init; }
    public required PhotoUI Photo { get; init; }
    public required Label NickName { get; init; }

    public required Label Entryfee { get; init; }

    public required Widget Pinwheel { get; init; }
    public required EmoticonTrans Emoticon { get; init; }

    /// <summary>The speech bubble that is shown when the room is full.</summary>
    public required Widget Speech { get; init; }

    public long PlayerId { get; private set; } = NoPlayerId;

    public Widget GoldObject => (Widget)Entryfee.Parent!;

    /// <summary>Shows a player, or a free place for <c>null</c>. Does nothing if this player is already shown.</summary>
    public void Setting(UserSlimInfo? player, int fee)
    {
        var id = player?.PlayerId ?? NoPlayerId;
        if (id == PlayerId)
            return;
        PlayerId = id;
        var hasPlayer = player is not null;
        Background.Light(Place, hasPlayer, hasPlayer ? LightTime : 0);
        if (player is null)
            ShowFree();
        else
            Show(new UserSlimData(player), fee);
    }

    /// <summary>Shows a silhouette if the place is free.</summary>
    public void ShowSilhouette()
    {
        if (PlayerId != NoPlayerId)
            return;
        Batter.ShowUnknown();
        Batter.MoveTo(RoyaleBackground.GetPlayerX(Place), Ground, Size);
    }

    public void Greet()
    {
        Emoticon.Owner.Hide();
        Speech.Appear();
    }

    protected override void OnCreated()
    {
        Batter.HasBatOnLeft = true;
        Batter.IsMirrored = Place < 2; // the left two players face the right two
        Speech.Hide();
        ShowPlate(hasPlayer: false);
    }

    protected override void OnFrame()
    {
        if (Pinwheel.IsActiveSelf)
            Pinwheel.LocalEuler -= new System.Numerics.Vector3(0, 0, 180 * App.Time.Delta);
    }

    void ShowFree()
    {
        ShowPlate(hasPlayer: false);
        ShowSilhouette();
        Emoticon.Clear();
        Plate.SpriteName = "plate_night";
    }

    void ShowPlate(bool hasPlayer)
    {
        Pinwheel.SetActive(!hasPlayer);
        foreach (var part in new[] { Photo.Widget, NickName, GoldObject })
            part.SetActive(hasPlayer);
    }

    void Show(UserSlimData player, int fee)
    {
        const float dropHeight = 260;
        var isOwn = PlayerId == Match.MyInfo.PlayerId;
        var x = RoyaleBackground.GetPlayerX(Place);
        ShowPlate(hasPlayer: true);
        Batter.Show(player.BatterCard);
        Batter.MoveTo(x, Ground + dropHeight, Size);
        Batter.MoveTo(x, Ground, Size, FallTime);
        Speech.LocalPosition = new(0, Ground + BatterModelView.FigureHeight * Size + 12, 0);
        Plate.SpriteName = isOwn ? "tile_tangerine" : "plate_night";
        ((Widget)Plate).Pop(1.15f, 0.2f);
        NickName.Text = isOwn ? User.NickName : player.NickName;
        Photo.SetPhotoOrBatter(player);
        Entryfee.Show(fee);
        Entryfee.Style = Entryfee.Style with { Color = isOwn ? Color.White : Palette.Sun };
        Emoticon.InitEmoticon(Batter.Style);
    }
}
