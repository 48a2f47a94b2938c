global using static GlobalAccessors;
global using ItemKind = Swingvale.ItemType;
