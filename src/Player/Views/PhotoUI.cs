using System.Globalization;
using Engine;
using Swingvale;

/// <summary>
/// A player's photo in its ring. Photo addresses come in two kinds: "PicId:7" is a picture of the game, a web address one
/// of the player's own. Without either, and until a photo has loaded, it shows the default face.
/// </summary>
public sealed class PhotoUI : Component
{
    const string Faces = "Texture/Face/", DefaultFace = Faces + "char_default", PicturePrefix = "PicId:";
    const string TeamRing = "photo_ring_sun";
    int request;
    string plainRing = "";

    public required Image Photo { get; init; }
    public required Image Ring { get; init; }

    /// <summary>The player's country; hidden for players without one.</summary>
    public Image? National { get; init; }

    public Image? FlagFrame { get; init; }

    /// <summary>Its owner has lost: the face pales, and lets those who go on come forward.</summary>
    public bool IsPale
    {
        set => Photo.Alpha = value ? 0.5f : 1;
    }

    /// <param name="isNationalTeam">Players who play for their country wear a golden ring.</param>
    /// <param name="photo">The photo when it is loaded already.</param>
    /// <param name="loaded">Called with what was loaded, not with a stand-in.</param>
    public void Setting(string country, bool isNationalTeam, Picture? photo, string url, Action<Picture>? loaded = null)
    {
        if (plainRing.Length == 0)
            plainRing = Ring.SpriteName;
        Ring.SpriteName = isNationalTeam ? TeamRing : plainRing;
        if (FlagFrame is not null)
            FlagFrame.SpriteName = isNationalTeam ? "national_flag_frame" : "flag_frame";
        SetFlag(country);
        SetPhoto(photo, url, loaded);
    }

    /// <summary>The local player. Their photo is loaded once and kept for all screens.</summary>
    public void SettingOwn() => Setting(
        User.Country, User.ProfileData.IsNationalTeam, User.Photo, User.PhotoUrl, static photo => User.Photo = photo);

    public void Setting(ProfileInfo player) =>
        Setting(player.Country ?? "", player.IsNationalTeam, photo: null, player.PhotoUrl ?? "");

    public void Setting(UserSlimData player) => Setting(player.Country, player.IsNationalTeam, player.Picture, player.PhotoUrl);

    /// <summary>
    /// A player beside their batter. Only that batter's face or a photo of the player's own tells who is who: a face chosen for
    /// the profile may well be the rival's.
    /// </summary>
    public void SettingOrFace(UserSlimData player)
    {
        Setting(player);
        if (!IsOwnPhoto(player.PhotoUrl) && player.BatterCard?.GetBasic() is { } batter)
            SetFace(batter.Style);
    }

    public void SetPhoto(Picture? photo, string url, Action<Picture>? loaded = null)
    {
        var wanted = ++request;
        if (photo is not null)
        {
            Photo.Picture = photo;
            return;
        }
        Photo.SetPicture(DefaultFace);
        if (PictureOf(url) is { } path)
        {
            Photo.SetPicture(path);
            loaded?.Invoke(Photo.Picture!);
        }
        else if (IsOwnPhoto(url))
        {
            _ = Load(url, wanted, loaded);
        }
    }

    /// <summary>The face of a batter or pitcher by name.</summary>
    public void SetFace(string name)
    {
        request++;
        Photo.SetPicture(App.Assets.FindPicture($"{Faces}Face_{name}") is null ? DefaultFace : $"{Faces}Face_{name}");
    }

    /// <summary>A picture of the game by its number; without such a row nothing changes.</summary>
    public void SetPhoto(int picId)
    {
        if (PictureOf($"{PicturePrefix}{picId}") is not { } path)
            return;
        request++;
        Photo.SetPicture(path);
    }

    /// <summary>The address leads to a photo of the player's own, not to a picture of the game.</summary>
    public static bool IsOwnPhoto(string url) => url.StartsWith("http", StringComparison.Ordinal);

    protected override void OnCreated()
    {
        if (Photo.Picture is null)
            Photo.SetPicture(DefaultFace);
    }

    void SetFlag(string country)
    {
        var flag = CountriesFlags.LoadFlagTexture(country);
        if (National is not null)
            National.Picture = flag;
        FlagFrame?.SetActive(flag is not null);
    }

    string? PictureOf(string url)
    {
        if (!url.StartsWith(PicturePrefix, StringComparison.Ordinal)
            || !int.TryParse(url.AsSpan(PicturePrefix.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var id))
        {
            return null;
        }

        return App.Service<TableManager>().ProfilePicTable.Get(id) is { } row
            && App.Assets.FindPicture(Faces + row.PicResourceId) is not null
                ? Faces + row.PicResourceId
                : null;
    }

    async Task Load(string url, int wanted, Action<Picture>? loaded)
    {
        var app = App;
        var photo = await app.Service<WebPictures>().Load(url).ConfigureAwait(false);
        app.Post(() =>
        {
            if (photo is null || IsDestroyed || wanted != request)
                return;
            app.Platform.Prepare(photo);
            Photo.Picture = photo;
            loaded?.Invoke(photo);
        });
    }
}
