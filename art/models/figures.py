"""Writes the figures and their gear: run inside Blender, with names to make only those."""
import os
import sys

import numpy as np

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
import cast
import clothes
import gear
import space
from animate import ART, joints, write_json
from body import BUILDS, SKULL, fitted
from fields import capsule, half_space, common, mirrored
from glb import File, joined
from pieces import add_shade

BODY_SHADE = .6


def whole_figure(p):
    """everything that may take light from its neighbours"""
    sides = mirrored(p)
    cap = common(gear.ellipsoid(p, gear.CROWN, (.310, .298, .322)), -half_space(p, SKULL + gear.RIM * .12, gear.RIM), .01)
    leg = capsule(sides, clothes.KNEE, clothes.ANKLE, .066, .052)
    return np.minimum.reduce([cast.heads.Head()(p), cap, gear.brim_shape(p), clothes.shirt_shape(p), clothes.trousers_shape(p), clothes.shoe_shape(sides), leg, p[:, 2]])


def arrays(pieces):
    """all pieces as one mesh in the game's space, and which bones move it"""
    first, triangles, colours = 0, [], []
    for p in pieces:
        triangles.append(p.triangles[:, ::-1] + first)       # the way into the game's space mirrors
        colours += p.colours
        first += len(p.points)
    together = lambda name: np.concatenate([getattr(p, name) for p in pieces])
    mesh = joined(space.place(together('points')), space.place(together('normals')), np.concatenate(triangles), colours, together('shade'))
    return mesh


def skinning(pieces, mesh, bones):
    """the four strongest bones of every vertex"""
    share = np.zeros((sum(len(p.points) for p in pieces), len(bones)))
    first = 0
    for p in pieces:
        for bone, weight in p.weights.items():
            share[first:first + len(p.points), bones.index(bone)] = weight
        first += len(p.points)
    strongest = np.argsort(-share, axis=1)[:, :4]
    weight = np.take_along_axis(share, strongest, 1)
    weight /= weight.sum(1, keepdims=True)
    strongest[weight == 0] = 0
    return strongest[mesh['corner']], weight[mesh['corner']]


def write_figure(folder, name, look):
    pieces = cast.dressed(look)
    face, rest = [p for p in pieces if p.bones in (('head',), ('eyes',))], [p for p in pieces if p.bones not in (('head',), ('eyes',))]
    add_shade(face, whole_figure, .3)
    add_shade(rest, whole_figure, BODY_SHADE)
    build = BUILDS[look.build].with_head(look.head)
    girth = {**look.girth, 'head': look.head, 'eyes': look.head, 'tail1': look.head, 'tail2': look.head}
    pieces = [fitted(p, build, girth) for p in pieces]
    mesh = arrays(pieces)
    file = File()
    rest_joints = joints(BUILDS[look.build], look.head)
    index = file.skeleton(rest_joints)
    file.mesh(name, mesh, skinning(pieces, mesh, list(index)), skin=0)
    path = os.path.join(ART, 'Model', folder, name)
    file.save(path + '.glb')
    write_json(path + '.json', {'clipsFrom': f'Model/{folder}/Clips_{look.build}'})
    print(f'{name}: {len(mesh["triangles"])} triangles, {os.path.getsize(path + ".glb") // 1024} KB')


def write_gear(name, pieces, centre):
    for p in pieces:
        p.points = p.points - centre
        p.shade = np.ones(len(p.points))
    file = File()
    mesh = arrays(pieces)
    file.mesh(name, mesh)
    path = os.path.join(ART, 'Model', 'Gear', name + '.glb')
    os.makedirs(os.path.dirname(path), exist_ok=True)
    file.save(path)
    print(f'{name}: {len(mesh["triangles"])} triangles, {os.path.getsize(path) // 1024} KB')


def main(wanted):
    for folder, letter, people in (('Batter', 'H_', cast.BATTERS), ('Pitcher', 'P_', cast.PITCHERS)):
        for name, look in people.items():
            if not wanted or name in wanted:
                write_figure(folder, letter + name, look)
    for kind, centre in ((gear.BATS, 0), (gear.CAPS, SKULL), (gear.GOGGLES, SKULL)):
        for name, make in kind.items():
            if not wanted or name in wanted:
                write_gear(name, make(), centre)


main(sys.argv[sys.argv.index('--') + 1:] if '--' in sys.argv else [])
