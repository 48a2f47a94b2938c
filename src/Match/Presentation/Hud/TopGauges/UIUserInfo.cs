using Engine;

/// <summary>Name and photo of a player of the match.</summary>
public class UIUserInfo : Component
{
    public required PhotoUI PhotoUI { get; init; }
    public Label? NameLabel { get; init; }

    /// <summary>The same face as before and after the match, beside the batter.</summary>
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
