"""Script that writes the clips for every build. All figures of a build share them."""
import re
from functools import cache

import numpy as np

import space
from body import ANCHORS, BUILDS, RIGHT, STANDARD, other_side
from clips_batting import batting_clips
from clips_lobby import lobby_clips
from clips_pitching import RELEASE, pitching_clips, throw
from fields import unit, vec
from glb import File
from motion import STEPS
from output import model_path, write_json
from poses import Solver, about_y, about_z, heights_for, shortest

BLINK = ((0, 1), (.05, .12), (.11, .12), (.17, 1))                   # (seconds, how far the eyes are open)
MOUTH_AHEAD = unit(vec(0, -1, -.22))            # direction of the face at the mouth
BACK = .47  # minimum distance from the spine to the end of a tail, in metres, so that hair doesn't sink into the back
MOUTH_TOP = .030  # height of the mouth's corners above its joint; an open mouth is lowered by it, to stay below the eyes


def joints(build, head=1., throw_from=None, left=False):
    """Return {name: (parent, position, scale)} in the game's space, parents first."""
    bones = build.with_head(head).bones
    made = {name: (parent, start, 1.) for name, (start, _, parent) in bones.items()}
    for name, (bone, offset) in ANCHORS.items():
        size = head if bone == 'head' else 1.
        made[name] = (bone, bones[bone][0] + offset * size, size)
    if left:
        made = {other_side(name): (parent and other_side(parent), place * RIGHT, size) for name, (parent, place, size) in made.items()}
    made = {name: (parent, space.place(place), size) for name, (parent, place, size) in made.items()}
    if throw_from is not None:
        made['throwDummy'] = ('root', throw_from, 1.)
    return made


def solved(clip, build):
    """Return {bone: (rotation, position)} for every step of a clip, including the hair."""
    solver, height = Solver(build), heights_for(build)
    leg = build.bones['hips'][0][2] / STANDARD['hips'][0][2]
    frames = []
    for pose in clip.poses():
        pose['hip_z'] *= leg
        for name in ('left_z', 'right_z'):
            pose[name] = pose.get(name, 0) * leg
        for name in ('grip_z', 'free_z'):
            if name in pose:
                pose[name] = height(pose[name])
        frames.append(solver.solve(pose))
    _swing_hair(frames, build, clip)
    whole = about_z(clip.turn)
    return [{bone: (whole @ turn, whole @ place) for bone, (turn, place) in frame.items()} for frame in frames]


def left_handed(frames):
    flip = np.diag(RIGHT)
    return [{other_side(bone): (flip @ turn @ flip, place * RIGHT) for bone, (turn, place) in frame.items()} for frame in frames]


@cache
def release_point(build, throws):
    """Return where the hand lets go of the ball. throws: side and style, such as LeftOver."""
    side, arm = re.match('(Left|Right)(.*)', throws).groups()
    place = solved(throw(arm), build)[round(RELEASE * STEPS)]['bat'][1]
    return space.place(place * RIGHT if side == 'Left' else place)


def _swing_hair(frames, build, clip):
    """Move the two bones of a ponytail. They follow a weight on a spring that is attached to the head."""
    (root, middle, _), (_, tip, _) = build.bones['tail1'], build.bones['tail2']
    head = build.bones['head'][0]
    weight, speed = None, vec(0, 0, 0)
    for _ in range(3 if clip.loop else 1):       # repeated, so that a loop's end matches its start
        for frame in frames:
            turn, place = frame['head']
            at = lambda point: place + turn @ (point - head)
            goal = at(tip) + vec(0, 0, -.05) + vec(*clip.wind)
            weight = goal.copy() if weight is None else weight
            for _ in range(4):
                step = 1 / STEPS / 4
                speed = speed + ((goal - weight) * 260 - speed * 13) * step
                weight = _off_the_back(weight + speed * step, frame)
            behind = weight - goal
            if np.linalg.norm(behind) > .26:
                weight, speed = goal + behind * .26 / np.linalg.norm(behind), speed * .7
            upper = shortest(turn @ (middle - root), at(middle) + (weight - at(tip)) * .6 - at(root)) @ turn
            joint = at(root) + upper @ (middle - root)
            lower = shortest(upper @ (tip - middle), weight - joint) @ upper
            frame['tail1'], frame['tail2'] = (upper, at(root)), (lower, joint)
    if clip.loop:
        frames[-1]['tail1'], frames[-1]['tail2'] = frames[0]['tail1'], frames[0]['tail2']


def _off_the_back(weight, frame):
    low, high = frame['hips'][1], frame['neck'][1]
    along = high - low
    spine = low + along * np.clip((weight - low) @ along / (along @ along), 0, 1)
    away = np.linalg.norm(weight - spine)
    return weight if away >= BACK else spine + (weight - spine) * (BACK / away)


def needed(times, values, tolerance):
    """Return the indices of the steps that are needed to stay within the tolerance when interpolating linearly."""
    keep, open_ = {0, len(times) - 1}, [(0, len(times) - 1)]
    while open_:
        a, b = open_.pop()
        if b - a < 2:
            continue
        share = ((times[a + 1:b] - times[a]) / (times[b] - times[a]))[:, None]
        off = np.abs(values[a + 1:b] - (values[a] * (1 - share) + values[b] * share)).max(-1)
        worst = int(off.argmax())
        if off[worst] > tolerance:
            keep.add(a + 1 + worst)
            open_ += [(a, a + 1 + worst), (a + 1 + worst, b)]
    return sorted(keep)


def channels(clip, frames, index, rest):
    times = np.arange(len(frames)) / STEPS
    for bone in STANDARD:
        parent = rest[bone][0]
        local = [frame[parent][0].T @ frame[bone][0] if parent else frame[bone][0] for frame in frames]
        turns = np.array([space.quaternion(space.turn(r)) for r in local])
        for i in range(1, len(turns)):
            if turns[i] @ turns[i - 1] < 0:
                turns[i] = -turns[i]
        keep = needed(times, turns, .0016)
        if np.abs(turns - [0, 0, 0, 1]).max() > 1e-4:
            yield index[bone], 'rotation', times[keep], turns[keep]
    places = np.array([space.place(frame['root'][0].T @ frame['hips'][1]) for frame in frames])
    keep = needed(times, places, .0008)
    yield index['hips'], 'translation', times[keep], places[keep]
    yield from expression(clip, times, index, rest['mouth'][1] - rest['head'][1])


def expression(clip, times, index, mouth):
    """Yield the channels of the face.

    Eyes blink. A laughing mouth opens downwards. A sad one flattens to a line and turns around, which shows the frown behind it,
    while the brows rise in the middle.
    mouth: its position relative to the head.
    """
    mood = np.interp(times, *zip(*clip.mood))
    sad = np.clip(-mood, 0, 1)
    moments, lids = zip(*[(start + t, open_) for start in clip.blinks or ([clip.length - .2] if clip.loop else []) for t, open_ in BLINK] or [(0, 1)])
    heights = np.interp(times, moments, lids) * (1 - .20 * sad)
    laugh = np.clip(mood - 1, 0, 1) * .9
    wide = np.where(mood < 0, .78, 1 + laugh * .2)
    high = np.where(mood > 1, 1 + laugh, np.clip(np.abs(mood), .12, 1) * wide)
    over = np.append(space.place(vec(0, 0, 1)), 0)         # half a turn about the vertical axis
    turns = np.where(mood[:, None] < 0, over, (0, 0, 0, 1))
    ones = np.ones(len(times))
    ahead = np.where(mood < 0, 1.15, 1)                    # a narrower mouth has to lie farther ahead, because the face is curved
    scales = {'eyes': np.stack([ones, heights, ones], -1), 'mouth': np.stack([wide, high, ahead], -1)}
    for part, values in scales.items():
        keep = needed(times, values, .004)
        yield index[part], 'scale', times[keep], values[keep]
    if laugh.any():
        places = mouth - laugh[:, None] * MOUTH_TOP * (0, 1, -MOUTH_AHEAD[2])
        keep = needed(times, places, .0004)
        yield index['mouth'], 'translation', times[keep], places[keep]
    if sad.any():
        yield index['mouth'], 'rotation', times, turns
        for side, brow in ((1, 'brow.L'), (-1, 'brow.R')):
            tilts = np.array([space.quaternion(space.turn(about_y(side * 24 * s))) for s in sad])
            yield index[brow], 'rotation', times, tilts


def write_clips(path, build, clips, throws='Right'):
    left = throws.startswith('Left')
    file = File()
    rest = joints(build, left=left)
    index = file.skeleton(rest)
    for clip in clips:
        frames = solved(clip, build)
        file.clip(clip.name, list(channels(clip, left_handed(frames) if left else frames, index, rest)))
    path = model_path(path)
    file.save(path + '.glb')
    event = lambda time, call, bone='': {'time': round(time, 3), 'call': call, **({'text': other_side(bone) if left else bone} if bone else {})}
    rows = [{'name': c.name, 'length': c.length, 'loop': c.loop, 'events': [event(*what) for what in c.events], **c.marks}
            for c in clips]
    write_json(path + '.json', {'clips': rows})


if __name__ == '__main__':
    from cast import PITCHERS
    for build in BUILDS.values():
        write_clips(f'Batter/Clips_{build.name}', build, batting_clips(heights_for(build)) + lobby_clips())
    for build, throws in sorted({(look.build, look.throws) for look in PITCHERS.values()}):
        write_clips(f'Pitcher/Clips_{build}_{throws}', BUILDS[build], pitching_clips(throws.removeprefix('Left').removeprefix('Right')), throws)
