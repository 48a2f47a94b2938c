// The tables define enums with the same names. The servers use those of the messages.
global using BoxKind = Swingvale.RewardBoxType;
global using ItemKind = Swingvale.ItemType;
