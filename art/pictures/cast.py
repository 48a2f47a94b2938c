"""How the fifteen batters look in flat drawings: skin, hair, cap and what is special about each."""
from dataclasses import dataclass


@dataclass(frozen=True)
class Look:
    skin: str
    hair: str
    cap: str
    lens: str
    style: str  # how the hair falls: short, tail, bob, curls, braids, long, spikes
    blush: str = "#F79E86"


FAIR, TAN, DARK = "#F7C59F", "#D99A6C", "#9A6242"
WARM = "#C9694E"

CAST = {
    "Pippa": Look(FAIR, "#94452F", "tangerine", "mint", "tail"),
    "Tobi": Look(FAIR, "#C8683A", "sky", "leaf", "short"),
    "Fenn": Look(FAIR, "#4A3B78", "sun", "tangerine", "spikes"),
    "June": Look(FAIR, "#E8B24A", "coral", "leaf", "tail"),
    "Rocco": Look(TAN, "#2F2A4A", "rival", "violet", "short", "#EE8E6E"),
    "Wren": Look(TAN, "#E9E4F7", "violet", "violet", "long", "#F07F6E"),
    "Malia": Look(DARK, "#2F2A4A", "mint", "coral", "curls", WARM),
    "Oska": Look(DARK, "#3A2430", "grass_deep", "wood", "short", WARM),
    "Bram": Look(FAIR, "#8A3F2B", "wood", "sky", "spikes"),
    "Suki": Look(FAIR, "#33304F", "coral", "sky", "bob"),
    "Ivo": Look(FAIR, "#8A3F2B", "night", "sun", "short"),
    "Tamsin": Look(TAN, "#C8683A", "leaf", "sun", "braids", "#EE8E6E"),
    "Noor": Look(TAN, "#4A2F3A", "violet", "mint", "long", "#EE8E6E"),
    "Zora": Look(DARK, "#2F2A4A", "sun", "coral", "braids", WARM),
    "Matteo": Look(TAN, "#4A3430", "tangerine", "rival", "curls", "#EE8E6E"),
}
