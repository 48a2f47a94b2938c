using Engine;

/// <summary>The name and photo of a player in a match.</summary>
public class UIUserInfo : Component
{
    public required PhotoUI PhotoUI { get; init; }
    public Label? NameLabel { get; init; }

    /// <summary>Shows a player's name and photo. Players without a photo are shown with the face of their batter.</summary>
    public virtual void SetUserInfo(PVPUserInfo info)
    {
        if (NameLabel is not null)
            NameLabel.Text = info.NickName;
        if (info.Batter is { } batter && !PhotoUI.IsOwnPhoto(info.UserSlimData?.PhotoUrl ?? ""))
            PhotoUI.SetFace(batter.Card.Style);
        else if (info.UserSlimData is { } player)
            PhotoUI.Setting(player);
    }
}
