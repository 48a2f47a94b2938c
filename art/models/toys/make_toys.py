"""Script that writes balls, boxes and the things on the field. It runs inside Blender."""
import os
import sys

import numpy as np

import space
from accessories import ACCESSORIES
from balls import BROUGHT, PITCHED
from boxes import BOXES, HINGE, pack
from field_toys import FIELD, MISSION
from glb import File
from model import arrays, printed_apart, skinning
from motion import STEPS, Clip, changed
from output import model_path, refuse_unknown, write_json
from piggy_bank import piggy_bank
from poses import about_x, about_y
from pieces import DETAIL
from skill_toys import SKILLS
from treasure import AWARDS, HEAPS, coin, gem, hoard, trophy

BALL_RADIUS = .05                                # in metres; larger than a real ball, so that it's visible
JOINTS = {'root': (None, np.zeros(3), 1.), 'box': ('root', np.zeros(3), 1.), 'lid': ('box', space.place(HINGE), 1.)}


def write(folder, name, pieces, size=1.):
    for p in pieces:
        p.points, p.shade = p.points * size, np.ones(len(p.points)) if p.shade is None else p.shade
    file, mesh = File(), arrays(pieces)
    for ending, some in printed_apart(pieces):
        for part in parts_of(arrays(some)):
            file.mesh(name + ending, part)
    save(file, folder, name, mesh)


def parts_of(mesh, most=60000):
    """Split a mesh that has more vertices than a file can hold."""
    if len(mesh['points']) <= most:
        return [mesh]
    half = len(mesh['triangles']) // 2
    made = []
    for triangles in (mesh['triangles'][:half], mesh['triangles'][half:]):
        used, faces = np.unique(triangles, return_inverse=True)
        part = {name: values[used] for name, values in mesh.items() if name != 'triangles'}
        made += parts_of({**part, 'triangles': faces.reshape(-1, 3)}, most)
    return made


def save(file, folder, name, mesh):
    path = model_path(folder, name + '.glb')
    file.save(path)
    print(f'{folder}/{name}: {len(mesh["triangles"])} triangles, {os.path.getsize(path) // 1024} KB')


def write_box(name, pieces, clips='Clips'):
    for p in pieces:
        p.shade, p.weights = np.clip(.55 + p.points[:, 2] * 1.6, 0, 1), {p.bones[0]: np.ones(len(p.points))}
    file, mesh = File(), arrays(pieces)
    file.skeleton(JOINTS)
    for ending, some in printed_apart(pieces):
        part = arrays(some)
        file.mesh(name + ending, part, skinning(some, part, list(JOINTS)), skin=0)
    save(file, 'Box', name, mesh)
    write_json(model_path('Box', name + '.json'), {'clipsFrom': 'Model/Box/' + clips})


REST = dict(up=0, high=1, wide=1, lean=0, tilt=0, lid=0, lid_size=1)


def at(**values):
    return changed(REST, **values)


SQUASHED, STRETCHED = dict(high=.78, wide=1.13), dict(high=1.14, wide=.94)


def box_clips():
    """Return the clips of reward boxes: dropping in, opening, a hop for each further gift, closing, arriving and waiting."""
    return [
        Clip('Appearance', .6, [(0, at(up=2.2, **STRETCHED)), (.20, at(**STRETCHED)), (.26, at(**SQUASHED)), (.36, at(up=.10, high=1.05, wide=.98)),
                                (.46, at(high=.94, wide=1.03, lid=4)), (.6, REST)],
             events=[(.6, 'AppearanceAniEnd')]),
        Clip('Open', .7, [(0, REST), (.08, at(high=.84, wide=1.09, tilt=3)), (.16, at(high=.80, wide=1.11, tilt=-3)),
                          (.24, at(up=.16, lid=40, **STRETCHED)), (.34, at(up=.12, lid=128)), (.46, at(lid=104, high=.92, wide=1.04)),
                          (.7, at(lid=112))]),
        Clip('Open2', .4, [(0, at(lid=112)), (.08, at(lid=96, high=.84, wide=1.09)), (.18, at(up=.14, lid=126, **STRETCHED)),
                           (.28, at(lid=106, high=.92, wide=1.04)), (.4, at(lid=112))]),
        Clip('End', .4, [(0, at(lid=112)), (.12, at(lid=60, high=.90, wide=1.05)), (.20, at(lid=0)), (.26, at(high=.92, wide=1.04)), (.4, REST)]),
        Clip('Take', 1.2, [(0, at(up=1.6, **STRETCHED)), (.22, at(**STRETCHED)), (.29, at(**SQUASHED)), (.42, at(up=.12, tilt=5)),
                           (.54, at(high=.93, wide=1.03)), (.66, REST), (.78, at(lid=22, tilt=-3)), (.88, at(lid=2, high=.95, wide=1.02)),
                           (1.0, REST), (1.2, REST)]),
        Clip('Idle', 1.6, [(0, REST), (1.0, REST), (1.1, at(tilt=3, high=.97)), (1.2, at(tilt=-3, lid=7)), (1.3, at(tilt=2)), (1.4, REST)],
             loop=True)]


def pack_clips():
    """Return the clips of card packs: they glide in, tear open, and drop out of sight. The torn strip doesn't come back."""
    torn = dict(lid=125, lid_size=0)
    return [
        Clip('QuestCardAppear', .6, [(0, at(up=1.9, tilt=-28)), (.28, at(tilt=6, **STRETCHED)), (.34, at(tilt=3, **SQUASHED)), (.46, at(up=.05, tilt=-2)), (.6, REST)],
             events=[(.6, 'AppearanceAniEnd')]),
        Clip('QuestCardOpen', .5, [(0, at(tilt=3)), (.07, at(high=.88, wide=1.06, tilt=-4)), (.16, at(up=.14, lid=60, tilt=3, **STRETCHED)),
                                   (.30, at(up=.03, high=.96, **torn)), (.5, at(**torn))]),
        Clip('QuestCardEnd', .4, [(0, at(**torn)), (.12, at(high=.90, wide=1.05, **torn)), (.4, at(up=-.2, high=.1, wide=.1, **torn))])]


def write_clips(name, clips):
    file = File()
    index = file.skeleton(JOINTS)
    for clip in clips:
        poses = clip.poses()
        times = np.arange(len(poses)) / STEPS
        turns = lambda make: np.array([space.quaternion(space.turn(make(p))) for p in poses])
        file.clip(clip.name, [
            (index['box'], 'translation', times, np.array([(0, p['up'], 0) for p in poses])),
            (index['box'], 'scale', times, np.array([(p['wide'], p['high'], p['wide']) for p in poses])),
            (index['box'], 'rotation', times, turns(lambda p: about_y(p['tilt']) @ about_x(p['lean']))),
            (index['lid'], 'rotation', times, turns(lambda p: about_x(-p['lid']))),
            (index['lid'], 'scale', times, np.array([(p['lid_size'],) * 3 for p in poses]))])
    path = model_path('Box', name)
    file.save(path + '.glb')
    write_json(path + '.json', {'clips': [{'name': c.name, 'length': c.length, 'loop': c.loop, 'events': [{'time': t, 'call': call} for t,
            call in c.events]} for c in clips]})


def main(wanted):
    toys = [(write, ('Ball', 'Ball_' + name), make, (BALL_RADIUS,)) for name, make in BROUGHT.items()]
    toys += [(write, ('Ball', 'Pitch_' + name), make, (BALL_RADIUS,)) for name, make in PITCHED.items()]
    toys += [(write_box, ('CardPack',), pack, ('PackClips',))]
    toys += [(write_box, ('Box_' + name,), make, ()) for name, make in BOXES.items()]
    photographed = {'Heap': {**HEAPS, 'PiggyBank': piggy_bank}, 'Cup': AWARDS}   # these are only in pictures, not in the game
    treasure = {'Coin': coin, 'Gem': gem, 'Trophy': trophy, 'Hoard': hoard}
    for folder, things in {**photographed, 'Mission': MISSION, 'Field': {**FIELD, **SKILLS}, 'Gear': ACCESSORIES, 'Treasure': treasure}.items():
        toys += [(write, (folder, name), make, ()) for name, make in things.items()]
    refuse_unknown(wanted, [names[-1] for _, names, _, _ in toys])
    if not wanted:
        write_clips('Clips', box_clips())
        write_clips('PackClips', pack_clips())
    for put, names, make, more in toys:
        if (not wanted or names[-1] in wanted) and (DETAIL > 1 or names[0] not in photographed):
            put(*names, make(), *more)


if __name__ == '__main__':
    main(sys.argv[sys.argv.index('--') + 1:] if '--' in sys.argv else [])
