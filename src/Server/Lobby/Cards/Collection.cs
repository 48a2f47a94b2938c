using System.Text.Json.Serialization;
using Swingvale;

namespace Server;

/// <summary>The player's cards and balls, and what is in use.</summary>
sealed class Collection
{
    public List<OwnedCard> Cards { get; set; } = [];

    /// <summary>What each batter wears, by the batter's card.</summary>
    public Dictionary<int, Outfit> Outfits { get; set; } = [];

    /// <summary>What a batter wears while nothing was chosen for them yet, by the place on the body.</summary>
    public int[] StarterGear { get; set; } = new int[Outfit.Places];

    /// <summary>Balls that are counted, by id.</summary>
    public Dictionary<int, int> Balls { get; set; } = [];

    /// <summary>The batter's card.</summary>
    public int Batter { get; set; }

    /// <summary>The ball's id; 0 for the plain one.</summary>
    public int Ball { get; set; }

    public OwnedCard? Find(CardType type, int id) => Cards.Find(card => card.Type == type && card.Id == id);

    /// <summary>Takes balls that were thrown. The plain ball isn't counted.</summary>
    public void UseUp(int ball, int count)
    {
        if (!Balls.TryGetValue(ball, out var own))
            return;
        Balls[ball] = Math.Max(0, own - count);
        if (Balls[ball] == 0 && Ball == ball)
            Ball = 0;
    }

    /// <summary>What a batter wears, to be looked at.</summary>
    public Outfit WornBy(int batter) => Outfits.GetValueOrDefault(batter) ?? new() { Equipments = [.. StarterGear] };

    /// <summary>What a batter wears, to be changed.</summary>
    public Outfit OutfitOf(int batter) => Outfits[batter] = WornBy(batter);

    public IEnumerable<OwnedCard> Of(CardType type) => Cards.Where(card => card.Type == type);
}

/// <summary>A card that the player has won at least once.</summary>
sealed class OwnedCard
{
    public CardType Type { get; init; }

    public int Id { get; init; }

    public int Level { get; set; }

    /// <summary>Cards that are kept for the next levels; a card of level 1 is the first of them itself.</summary>
    public int Count { get; set; }

    /// <summary>A card that has never risen and was given away again would be none.</summary>
    [JsonIgnore] public bool IsUsable => Level > 1 || Count > 0;
}

/// <summary>The cards that a batter wears; 0 for an empty place.</summary>
sealed class Outfit
{
    public const int Places = 4;

    /// <summary>By the place on the body: bat, accessory, goggles, cap.</summary>
    public int[] Equipments { get; set; } = new int[Places];

    public int[] Skills { get; set; } = new int[Places];

    public int Gear(EquipType place) => Equipments[(int)place - 1];
}
