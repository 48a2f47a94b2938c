"""Draws all flat pictures of the game into content/art: python3 -m pictures.make, from the art folder.
Modules named on the command line are drawn alone; the index needs all of them."""
import sys

from . import kit_buttons, kit_cards, kit_frames, kit_gauges, play_marks, signs
from .atlas import Atlas

SUBJECTS = (kit_buttons, kit_cards, kit_frames, kit_gauges, signs, play_marks)

if __name__ == "__main__":
    atlas = Atlas()
    wanted = sys.argv[1:]
    for subject in SUBJECTS:
        if not wanted or subject.__name__.split(".")[-1] in wanted:
            subject.build(atlas)
    if not wanted:
        atlas.write_index()
    print(f"{len(atlas.names)} sprites drawn")
