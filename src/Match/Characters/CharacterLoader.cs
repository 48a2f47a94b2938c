using Engine;
using SwingvaleTable;

/// <summary>Creates pitchers and batters. Batters get the equipment of their card or the default equipment.</summary>
public static class CharacterLoader
{
    const string FallbackBat = "Bat_Sunny";

    public static Hitter? LoadHitter(BatterBasic batter, IEnumerable<EquipmentBasic> gear)
    {
        var scenes = App.Current.Scenes;
        if (scenes.FindTemplate("Character/Hitter/" + batter.BatterResource) is not { } template)
        {
            Log.Error($"Hitter resource is missing: {batter.BatterResource}");
            return null;
        }
        var hitter = template.Create().Get<Hitter>()!;
        EquipAll(batter, gear, hitter);
        hitter.InitHand(rightHanded: batter.BatterPoseType != (int)BatterPoseType.Left_Batter);
        return hitter;
    }

    /// <summary>Equips the bat, hat and goggles from the list. Missing items are replaced by the default ones.</summary>
    public static void EquipAll(BatterBasic batter, IEnumerable<EquipmentBasic> gear, Hitter hitter)
    {
        var worn = gear.ToLookup(item => (EquipType)item.EquipType);
        foreach (var type in (ReadOnlySpan<EquipType>)[EquipType.Hat, EquipType.Bat, EquipType.Goggles])
            EquipmentLoad(batter, type, worn[type].LastOrDefault(), hitter);
    }

    /// <summary>Puts on an item. If the item is null or doesn't name a model, the default item is used.</summary>
    public static void EquipmentLoad(BatterBasic batter, EquipType type, EquipmentBasic? item, Hitter hitter)
    {
        if (FolderOf(type) is not { } folder)
            return;
        var made = Create(folder, item?.EquipResource, batter)
            ?? Create(folder, GetDefaultEquipment(type)?.EquipResource, batter)
            ?? Create(folder, type == EquipType.Bat ? FallbackBat : null, batter);
        switch (type)
        {
            case EquipType.Bat when made is not null:
                hitter.SetBatObject(made);
                break;
            case EquipType.Goggles:
                hitter.SetGoggleObject(made);
                break;
            case EquipType.Hat:
                hitter.SetHatObject(made);
                break;
        }
    }

    public static Pitcher? LoadPitcher(PitcherBasic pitcher)
    {
        if (App.Current.Scenes.FindTemplate("Character/Pitcher/" + pitcher.PitcherResource) is { } template)
            return template.Create().Get<Pitcher>();
        Log.Error($"PitcherResource Null = {pitcher.PitcherResource}");
        return null;
    }

    static EquipmentBasic? GetDefaultEquipment(EquipType type) =>
        Tables.DefaultEquipmentTable.Get(type) is { } row ? Tables.EquipmentBasicTable.Item(row.EquipId) : null;

    static SceneObject? Create(string folder, string? resource, BatterBasic batter) => resource is null
        ? null
        : App.Current.Scenes.FindTemplate($"{folder}{resource}_{batter.Style}")?.Create();

    static string? FolderOf(EquipType type) => type switch
    {
        EquipType.Bat => "Character/Equip/HitterBat/",
        EquipType.Goggles => "Character/Equip/HitterGoggle/",
        EquipType.Hat => "Character/Equip/HitterHat/",
        _ => null,
    };
}
