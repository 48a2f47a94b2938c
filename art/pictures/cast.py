"""Looks of the fifteen batters in flat drawings, which match their 3D models."""
from dataclasses import dataclass

FAIR, TAN, DARK = "#F7C59F", "#D99A6C", "#9A6242"
BLUSH = {FAIR: "#F79E86", TAN: "#E08468", DARK: "#C9694E"}
NIGHT_BLUE, VIOLET, TEAL, CRIMSON = "#4A4D86", "#8E5BE0", "#0E8C92", "#C2284F"


@dataclass(frozen=True)
class Look:
    skin: str
    hair: tuple  # style, colour, colour of the ties
    hat: tuple  # shape, colour, colour of the brim or border
    goggles: tuple  # colours of rim, lens and strap
    eyes: str
    beard: str = ""  # "full" or "moustache"
    glasses: str = ""
    freckles: bool = False


CAST = {
    "Pippa": Look(FAIR, ("ponytail", "#94452F", "mint"), ("cap", "tangerine", "ember"), ("cream", "#2FD0D8", "ink"), "#2FD0D8"),
    "Tobi": Look(FAIR, ("tufts", "#C8683A", ""), ("backwards", "sky", "cream"), ("coral", "#FFE27A", "#2672B6"), "#3B8F5A", freckles=True),
    "Fenn": Look(FAIR, ("curtain", "#4A3B78", ""), ("beanie", "night", "sun"), ("sun", "coral", "ink"), "#E06A1C"),
    "June": Look(FAIR, ("braids", "#E8B24A", "rival"), ("visor", "coral", "rival"), ("white", "rival", "coral"), "leaf", freckles=True),
    "Rocco": Look(TAN, ("crop", "#3A2A55", ""), ("cap", "rival", "rival_deep"), ("white", "#6A4BD8", "ink"), "#6A4BD8"),
    "Wren": Look(TAN, ("bob", "#E9E4F7", ""), ("cap", VIOLET, "#5E35A8"), ("cream", "sky", "#5E35A8"), VIOLET, glasses="sun"),
    "Malia": Look(DARK, ("puffs", "#2F2A4A", "sun"), ("bandana", "sun", "wall"), ("wall", "coral", "wall"), "coral"),
    "Oska": Look(DARK, ("crop", "#3A2430", ""), ("cap", "leaf", "wall"), ("cream", "tangerine", "#7A4B2A"), "#B5713F", beard="moustache"),
    "Bram": Look(FAIR, ("crop", "#8A3F2B", ""), ("beanie", "#B0413E", "cream"), ("wood_deep", "sky", "#5A4A6A"), "sky", beard="full"),
    "Suki": Look(FAIR, ("buns", "#D9408F", "white"), ("visor", "#F0609A", "sun"), ("white", "#F0609A", "#B03A78"), "#F0609A"),
    "Ivo": Look(FAIR, ("long_tail", "#2F3350", "sun"), ("cap", NIGHT_BLUE, "ink"), ("sun", "sky", "ink"), "sky"),
    "Tamsin": Look(
        FAIR, ("waves", "#E2582E", ""), ("straw", "#F5D9A4", "#1FA08C"), ("white", "#1FA08C", "#0F6E74"), "#1FA08C", freckles=True
    ),
    "Noor": Look(TAN, ("headscarf", TEAL, "sun"), ("cap", "cream", TEAL), ("sun", "#B9F6F0", "#0B6470"), "#B5713F"),
    "Zora": Look(DARK, ("locks", "#33234A", "sun"), ("cap", "#7B3FC4", "sun"), ("sun", "coral", "#33234A"), "sun"),
    "Matteo": Look(TAN, ("mane", "#F3DFA2", ""), ("cap", "white", CRIMSON), ("sun", "ember", CRIMSON), "ember"),
}
