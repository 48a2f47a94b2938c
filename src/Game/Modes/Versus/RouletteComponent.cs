using System.Numerics;
using Engine;

/// <summary>Faces that roll past while an opponent is sought, and come to rest on the one who was found.</summary>
public sealed class RouletteComponent : Component
{
    const float Distance = 112, Speed = 260, RestTime = 0.7f;

    readonly List<string> photos = [];
    float offset;
    int next;
    PhotoUI? target;

    /// <summary>Side by side; each that leaves at one end comes back at the other with another face.</summary>
    public required PhotoUI[] Tiles { get; init; }

    /// <summary>Addresses of players' photos. Without any, the game's batters roll past.</summary>
    public void SetPhotos(IEnumerable<string> urls)
    {
        photos.Clear();
        photos.AddRange(urls.Where(url => url.Length > 0));
    }

    public void Play()
    {
        target = null;
        foreach (var tile in Tiles)
            Dress(tile);
        Place();
    }

    /// <summary>Slows down until the found player's face stands in the middle.</summary>
    public void Stop(string face, Action arrived)
    {
        var nearest = Enumerable.Range(0, Tiles.Length).MaxBy(i => XOf(i) is < 2 * Distance and var x ? x : float.MinValue);
        target = Tiles[nearest];
        target.SetFace(face);
        var (from, way) = (offset, XOf(nearest));
        Owner.Animate(RestTime, share =>
        {
            offset = from + way * share;
            Place();
        }).With(Ease.QuadOut).OnDone(() =>
        {
            ((Widget)target.Owner).Pop();
            arrived();
        });
    }

    protected override void OnFrame()
    {
        if (target is not null)
            return;
        offset += Speed * App.Time.Delta;
        Place();
    }

    void Place()
    {
        for (var i = 0; i < Tiles.Length; i++)
        {
            var tile = (Widget)Tiles[i].Owner;
            var x = XOf(i);
            if (x > tile.LocalPosition.X + Distance && target is null)
                Dress(Tiles[i]);
            var away = MathF.Abs(x) / Distance;
            tile.LocalPosition = new Vector3(x, 0, 0);
            tile.LocalScale = new Vector3(Math.Clamp(1.04f - 0.28f * away, 0.3f, 1));
            tile.Alpha = Math.Clamp(2.4f - away, 0, 1);
        }
    }

    float XOf(int tile)
    {
        var length = Tiles.Length * Distance;
        var x = (tile * Distance - offset) % length;
        return (x < 0 ? x + length : x) - length / 2;
    }

    void Dress(PhotoUI tile)
    {
        if (photos.Count > 0)
        {
            tile.SetPhoto(null, photos[next++ % photos.Count]);
            return;
        }
        var batters = TableManager.Instance.BatterBasicTable.Container;
        tile.SetFace(batters.GetAt(next++ * 7 % batters.Count).Value.BatterResource.Replace("H_", ""));
    }
}
