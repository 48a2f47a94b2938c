using Engine;

namespace Tamrik;

/// <summary>An account's sign, as large as a photo: of the game's own service, or of the friends'.</summary>
public sealed class ServiceBadge : Component
{
    public required Image Sign { get; init; }

    public void Show(bool isOfFriends) => Sign.SpriteName = isOfFriends ? "sign_friends" : "sign_person";
}

static class KitServiceBadges
{
    extension(SceneObject parent)
    {
        public ServiceBadge ServiceBadge(string name, float x, float y, float size)
        {
            var ring = parent.Sprite(name, "photo_ring_rival", x, y, size, size);
            ring.Sprite("Ground", "circle_white", 0, 0, size * 0.875f, size * 0.875f).Color = Palette.SkyLight;
            var sign = ring.Sprite("Sign", "sign_person", 0, 0, size * 0.56f, size * 0.56f);
            sign.Color = Palette.Rival;
            return ring.Attach(new ServiceBadge { Sign = sign });
        }
    }
}
