using Engine;

/// <summary>Name and photo of a player of the match.</summary>
public class UIUserInfo : Component
{
    public required PhotoUI PhotoUI { get; init; }
    public Label? NameLabel { get; init; }

    public virtual void SetUserInfo(PVPUserInfo info)
    {
        if (NameLabel is not null)
            NameLabel.Text = info.NickName;
        if (info.UserSlimData is { } player && (player.Picture is not null || player.PhotoUrl.Length > 0))
            PhotoUI.Setting(player);
        else if (info.Batter is { } batter)
            PhotoUI.SetFace(batter.Card.Style);
    }
}
