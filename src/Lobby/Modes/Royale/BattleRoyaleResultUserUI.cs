using Engine;

/// <summary>A player on the podium of a battle royale, with their name plate.</summary>
public sealed class BattleRoyaleResultUserUI : Component
{
    const float FallTime = 0.35f, DropHeight = 150;

    /// <summary>Distance from the top of the podium's picture to the batter's feet.</summary>
    const float ToFeet = 34;

    float size = 0.43f;

    public required BatterModelView Batter { get; init; }

    public required Image Block { get; init; }

    public required PhotoUI PhotoUI { get; init; }
    public required Label NameLabel { get; init; }

    public required Label Points { get; init; }

    public void SetUserInfo(PVPUserInfo player)
    {
        NameLabel.Text = player.NickName;
        Points.Show(player.Score);
        if (player == Match.MyInfo)
        {
            ((Image)Owner).SpriteName = "tile_tangerine";
            Points.Style = Points.Style.WithColor(Color.White);
        }
        if (player.UserSlimData is { } profile)
            PhotoUI.SetPhotoOrBatter(profile);
        PhotoUI.Ring.SpriteName = player == Match.MyInfo ? "photo_ring_sun" : "photo_ring_stone";
    }

    /// <summary>Replaces the player's podium block with a low one, because no player has scored.</summary>
    public void ShowDraw()
    {
        var foot = Block.LocalPosition.Y - (Block.Height / 2);
        Block.SpriteName = "foothold_yellow";
        (Block.Width, Block.Height) = (240, 68);
        Block.LocalPosition = Block.LocalPosition with { Y = foot + (Block.Height / 2) };
        size = 0.47f;
        Points.Text = "0";
    }

    public void ShowMood(bool isHappy, bool isSad)
    {
        Batter.IsMirrored = isHappy && !Batter.IsRightHanded;
        Batter.Play(isHappy ? "Lobby_Victory" : isSad ? "Lobby_Defeat" : "Lobby_Idle");
    }

    public void PlaceOnPodium(PVPUserInfo player)
    {
        Batter.Show(player == Match.MyInfo ? User.GetCurrentBatterCard() : player.UserSlimData?.BatterCard);
        var (x, y) = (Block.LocalPosition.X, Block.LocalPosition.Y + (Block.Height / 2) - ToFeet);
        Batter.MoveTo(x, y + DropHeight, size);
        Batter.MoveTo(x, y, size, FallTime);
    }
}
