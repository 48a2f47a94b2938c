global using static Here;
global using ItemKind = Swingvale.ItemType;
