// The tables have enumerations of the same names; servers mean those of the messages.
global using BoxKind = Swingvale.RewardBoxType;
global using ItemKind = Swingvale.ItemType;
