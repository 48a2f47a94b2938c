global using static Here;
global using static InPlay;
global using ItemKind = Swingvale.ItemType;
