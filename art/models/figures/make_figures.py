"""Script that writes the figures and their gear. It runs inside Blender. Names as arguments limit it to those."""
import os
import sys

import numpy as np

import cast
import clothes
import gear
from body import BUILDS, FACE, SKULL, fitted, left_handed
from fields import capsule, half_space, common, mirrored
from glb import File
from make_clips import joints, release_point
from model import arrays, printed_apart, skinning
from output import model_path, refuse_unknown, write_json
from pieces import DETAIL, FAR, LARGE, add_shade, with_corners
from room import deepest

BODY_SHADE = .6


def whole_figure(p):
    """The shape of a dressed figure, which shades the pieces on it."""
    sides = mirrored(p)
    cap = common(gear.ellipsoid(p, gear.CROWN, (.310, .298, .322)), -half_space(p, SKULL + gear.RIM * .12, gear.RIM), .01)
    leg = capsule(sides, clothes.KNEE, clothes.ANKLE, .066, .052)
    return np.minimum.reduce([cast.heads.Head()(p), cap, gear.brim_shape(p), clothes.shirt_shape(p), clothes.trousers_shape(p),
                              clothes.shoe_shape(sides), leg, p[:, 2]])


# Maximum for a figure with gear, and the part of it that is reserved for bat, cap and goggles.
MOST_TRIANGLES, GEAR_TRIANGLES = 6000, 1350
UNKNOWN = 'Unknown'
MOST_DEPTH = .03                                # how deep bat and arms can sink into the hair, in metres


def write_figure(folder, name, look):
    with_corners(FAR if look.pitches else 1 if look.has_face else LARGE)
    pieces = cast.dressed(look)
    on_head = lambda p: len(p.bones) == 1 and p.bones[0] in ('head', *FACE)
    face, rest = [p for p in pieces if on_head(p)], [p for p in pieces if not on_head(p)]
    add_shade(face, whole_figure, .12)
    add_shade(rest, whole_figure, BODY_SHADE)
    build = BUILDS[look.build].with_head(look.head)
    girth = {**look.girth, **{bone.split('.')[0]: look.head for bone in ('head', *FACE, 'tail1', 'tail2')}}
    pieces = [fitted(p, build, girth) for p in pieces]
    if not look.pitches and DETAIL == 1:
        depth, what, place = deepest(pieces, look.build)
        assert depth < MOST_DEPTH, f'{name}: the {what} sinks {depth * 100:.1f} cm into the hair at {place}'
    left = look.throws.startswith('Left')
    if left:
        pieces = [left_handed(p) for p in pieces]
    file, triangles = File(), 0
    index = file.skeleton(joints(BUILDS[look.build], look.head, release_point(BUILDS[look.build], look.throws) if look.pitches else None, left))
    for ending, some in printed_apart(pieces):
        mesh = arrays(some)
        file.mesh(name + ending, mesh, skinning(some, mesh, list(index)), skin=0)
        triangles += len(mesh['triangles'])
    path = model_path(folder, name)
    file.save(path + '.glb')
    write_json(path + '.json', {'clipsFrom': f'Model/{folder}/Clips_{look.build}' + (f'_{look.throws}' if look.pitches else '')})
    worn = 0 if look.pitches else GEAR_TRIANGLES
    print(f'{name}: {triangles} triangles, {os.path.getsize(path + ".glb") // 1024} KB')
    assert DETAIL > 1 or not look.has_face or triangles + worn <= MOST_TRIANGLES, f'{name} has {triangles + worn} triangles'


def write_gear(name, pieces, centre):
    for p in pieces:
        p.points = p.points - centre
        p.shade = np.ones(len(p.points))
    file = File()
    mesh = arrays(pieces)
    file.mesh(name, mesh)
    path = model_path('Gear', name + '.glb')
    file.save(path)
    print(f'{name}: {len(mesh["triangles"])} triangles, {os.path.getsize(path) // 1024} KB')


def main(wanted):
    refuse_unknown(wanted, {UNKNOWN, *cast.BATTERS, *cast.PITCHERS, *gear.BATS, *gear.CAPS, *gear.GOGGLES})
    for folder, letter, people in (('Batter', 'H_', cast.BATTERS), ('Pitcher', 'P_', cast.PITCHERS)):
        for name, look in people.items():
            if not wanted or name in wanted:
                write_figure(folder, letter + name, look)
    if not wanted or UNKNOWN in wanted:
        write_figure('Batter', UNKNOWN, cast.UNKNOWN)
        bat = gear.BATS['Bat_Sunny']()
        for p in bat:
            p.colours = [cast.UNKNOWN.trim] * len(p.colours)
        for name, pieces, centre in (('Bat', bat, 0), ('Cap', cast.own_cap(cast.UNKNOWN), SKULL), ('Gog', cast.own_goggles(cast.UNKNOWN), SKULL)):
            write_gear(f'{name}_Sunny_{UNKNOWN}', pieces, centre)
    with_corners()
    for name, look in cast.BATTERS.items():     # the gear that batters have from the start, in their own colours
        if not wanted or name in wanted:
            write_gear('Cap_Sunny_' + name, cast.own_cap(look), SKULL)
            write_gear('Gog_Sunny_' + name, cast.own_goggles(look), SKULL)
    for kind, centre in ((gear.BATS, 0), (gear.CAPS, SKULL), (gear.GOGGLES, SKULL)):
        for name, make in kind.items():
            if not wanted or name in wanted:
                write_gear(name, make(), centre)


if __name__ == "__main__":
    main(sys.argv[sys.argv.index("--") + 1:] if "--" in sys.argv else [])
