// These enums exist twice, once for the tables and once for the messages. The aliases refer to the enums for messages.
global using BoxKind = Swingvale.RewardBoxType;
global using ItemKind = Swingvale.ItemType;
