using System.Text.Json.Serialization;
using Swingvale;

namespace Server;

/// <summary>A player's cards and balls, with the current selection.</summary>
sealed class CardCollection
{
    public List<OwnedCard> Cards { get; set; } = [];

    /// <summary>The equipment and skills of each batter for whom the player has changed them, by the batter's card ID.</summary>
    public Dictionary<int, BatterLoadout> Outfits { get; set; } = [];

    /// <summary>The equipment of new batters, as card IDs by slot.</summary>
    public int[] StarterGear { get; set; } = new int[BatterLoadout.Places];

    /// <summary>Number of special balls that the player owns, by ball ID.</summary>
    public Dictionary<int, int> Balls { get; set; } = [];

    /// <summary>The card ID of the selected batter.</summary>
    public int Batter { get; set; }

    /// <summary>The ID of the selected ball, or 0 for the plain ball.</summary>
    public int Ball { get; set; }

    public OwnedCard? Find(CardType type, int id) => Cards.Find(card => card.Type == type && card.Id == id);

    /// <summary>Removes balls that were thrown. The supply of plain balls is unlimited.</summary>
    public void UseUp(int ball, int count)
    {
        if (!Balls.TryGetValue(ball, out var own))
            return;
        Balls[ball] = Math.Max(0, own - count);
        if (Balls[ball] == 0 && Ball == ball)
            Ball = 0;
    }

    /// <summary>Returns a batter's equipment and skills for reading. Use <see cref="GetOrAddOutfit"/> to change them.</summary>
    public BatterLoadout GetOutfit(int batter) => Outfits.GetValueOrDefault(batter) ?? new() { Equipments = [.. StarterGear] };

    public BatterLoadout GetOrAddOutfit(int batter) => Outfits[batter] = GetOutfit(batter);

    public IEnumerable<OwnedCard> Of(CardType type) => Cards.Where(card => card.Type == type);
}

sealed class OwnedCard
{
    public CardType Type { get; init; }

    public int Id { get; init; }

    public int Level { get; set; }

    /// <summary>Number of copies that can be spent on level-ups, including the first copy of the card.</summary>
    public int Count { get; set; }

    /// <summary>Whether the player owns the card.</summary>
    [JsonIgnore] public bool IsUsable => Level > 1 || Count > 0;
}

/// <summary>The equipment and skills of a batter, as card IDs. An empty slot contains 0.</summary>
sealed class BatterLoadout
{
    public const int Places = 4;

    /// <summary>The equipment by slot: bat, accessory, goggles, cap.</summary>
    public int[] Equipments { get; set; } = new int[Places];

    public int[] Skills { get; set; } = new int[Places];

    public int Gear(EquipType place) => Equipments[(int)place - 1];
}
