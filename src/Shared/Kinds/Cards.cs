public enum BatterPoseType { None, Right_Batter, Left_Batter, End }
public enum EquipType { None, Bat, Accessory, Goggles, Hat, End }
