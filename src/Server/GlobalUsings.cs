// The tables and the messages both define enums with these names. The aliases stand for those of the messages.
global using BoxKind = Swingvale.RewardBoxType;
global using ItemKind = Swingvale.ItemType;
