// Two versions of these enums exist, one for the tables and one for the messages. The aliases refer to those for messages.
global using BoxKind = Swingvale.RewardBoxType;
global using ItemKind = Swingvale.ItemType;
