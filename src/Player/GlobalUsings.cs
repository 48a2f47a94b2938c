global using static GlobalSingletons;
global using ItemKind = Swingvale.ItemType;
