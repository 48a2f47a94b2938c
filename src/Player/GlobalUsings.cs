global using static GlobalShortcuts;
global using ItemKind = Swingvale.ItemType;
