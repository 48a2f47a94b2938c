"""The standard skeleton, for which clothes are made, and the three builds derived from it."""
from copy import copy
from dataclasses import replace

import numpy as np

from fields import length, unit, vec

ARM = vec(.766, 0, -.643)                       # direction of the arms while clothes are made, 40 degrees below horizontal
PALM = vec(-.643, 0, -.766)
SHOULDER = vec(.152, .004, .985)
ELBOW = SHOULDER + ARM * .225
WRIST = ELBOW + ARM * .205
FIST = WRIST + ARM * .084 + PALM * .014         # where the bat passes through the hand
HIP, KNEE, ANKLE = vec(.090, 0, .585), vec(.130, -.014, .335), vec(.146, .014, .095)
SKULL = vec(0, 0, 1.395)
RIGHT = vec(-1, 1, 1)

STANDARD = {                                    # name: (head, tail, parent)
    'root': ((0, 0, 0), (0, 0, .2), None),
    'hips': ((0, 0, .61), (0, 0, .72), 'root'),
    'spine': ((0, 0, .72), (0, 0, .85), 'hips'),
    'chest': ((0, 0, .85), (0, 0, 1.05), 'spine'),
    'neck': ((0, 0, 1.05), (0, 0, 1.12), 'chest'),
    'head': ((0, 0, 1.12), (0, 0, 1.68), 'neck'),
    'eyes': ((0, -.2, 1.365), (0, -.2, 1.465), 'head'),
    'mouth': ((0, -.235, 1.246), (0, -.235, 1.346), 'head'),
    'brow.L': ((.108, -.25, 1.452), (.108, -.25, 1.552), 'head'),
    'tail1': ((0, .26, 1.46), (0, .42, 1.45), 'head'),
    'tail2': ((0, .42, 1.45), (0, .50, 1.20), 'tail1'),
    'upper_arm.L': (SHOULDER, ELBOW, 'chest'), 'forearm.L': (ELBOW, WRIST, 'upper_arm.L'),
    'hand.L': (WRIST, WRIST + ARM * .14, 'forearm.L'),
    'thigh.L': (HIP, KNEE, 'hips'), 'shin.L': (KNEE, ANKLE, 'thigh.L'), 'foot.L': (ANKLE, (.164, -.19, .03), 'shin.L'),
}
STANDARD = {name: (vec(*head), vec(*tail), parent) for name, (head, tail, parent) in STANDARD.items()}
for _name in [n for n in STANDARD if n.endswith('.L')]:
    _head, _tail, _parent = STANDARD[_name]
    STANDARD[_name.replace('.L', '.R')] = (_head * RIGHT, _tail * RIGHT, _parent.replace('.L', '.R'))
STANDARD['bat'] = (FIST * RIGHT, FIST * RIGHT + vec(0, -.3, 0), 'hand.R')

FACE = ('eyes', 'mouth', 'brow.L', 'brow.R')     # bones that expressions move

# Joints without skin, to which the game attaches gear and the ball.
ANCHORS = {
    'handBatLeftDummy': ('bat', vec(0, 0, 0)), 'handBatRightDummy': ('bat', vec(0, 0, 0)),
    'hatDummy': ('head', SKULL - STANDARD['head'][0]), 'goggleDummy': ('head', SKULL - STANDARD['head'][0]),
    'handDummy': ('bat', vec(0, -.02, 0)), 'throwDummy': ('root', vec(0, 0, 0)),
}


class Build:
    """A body type: the standard skeleton with other bone lengths."""
    def __init__(self, name, legs=1., trunk=1., arms=1., shoulders=1.):
        self.name = name
        self.bones = {}
        stretch = {'thigh': legs, 'shin': legs, 'upper_arm': arms, 'forearm': arms, 'spine': trunk, 'chest': trunk, 'hips': trunk}
        raised = (HIP[2] - ANKLE[2]) * (legs - 1)
        for bone, (head, tail, parent) in STANDARD.items():
            if parent is None:
                place = head
            elif bone == 'hips':
                place = head + vec(0, 0, raised)
            else:
                over_head, over_tail, _ = STANDARD[parent]
                new_head, new_tail, _ = self.bones[parent]
                along = unit(over_tail - over_head)
                off = head - over_head
                share = off @ along
                place = new_head + off - along * share + along * share * stretch.get(parent.split('.')[0], 1)
                if bone.startswith('upper_arm'):
                    place = place * vec(shoulders, 1, 1)
            self.bones[bone] = (place, place + (tail - head) * stretch.get(bone.split('.')[0], 1), parent)


    def with_head(self, size):
        """Return the same build with the bones of the face and hair moved to fit the size of the head."""
        other = copy(self)
        other.bones = dict(self.bones)
        for bone in (*FACE, 'tail1', 'tail2'):
            head, tail, parent = STANDARD[bone]
            offset = self.bones['head'][0] - STANDARD['head'][0] * size
            other.bones[bone] = (offset + head * size, offset + tail * size, parent)
        return other


BUILDS = {b.name: b for b in (
    Build('Small', legs=.84, trunk=.92, arms=.93, shoulders=.94),
    Build('Medium'),
    Build('Tall', legs=1.17, trunk=1.08, arms=1.08, shoulders=1.06))}


def other_side(bone):
    """Return the name of the same bone on the other side."""
    return bone.replace('.L', '.?').replace('.R', '.L').replace('.?', '.R')


def left_handed(piece):
    """Return the finished piece, mirrored for a left-handed figure."""
    return replace(piece, points=piece.points * RIGHT, normals=piece.normals * RIGHT, triangles=piece.triangles[:, ::-1],
                   weights={other_side(bone): share for bone, share in piece.weights.items()})


def weights(piece):
    """Return {bone: weight of each point}, based on the distance. Painted pieces take the weights of the piece below."""
    if piece.under:
        mesh, corners, shares = piece.under
        return {bone: (share[corners] * shares).sum(-1) for bone, share in weights(mesh).items()}
    if len(piece.bones) == 1:
        return {piece.bones[0]: np.ones(len(piece.points))}
    distance = np.stack([_from_bone(piece.points, bone) for bone in piece.bones], -1)
    arms = [bone.startswith('upper_arm') for bone in piece.bones]
    x, _, z = np.abs(piece.points).T
    # Keeps collars down when an arm is raised.
    distance[:, arms] += (.07 * np.clip((.20 - x) / .05, 0, 1) * np.clip((z - .94) / .06, 0, 1))[:, None]
    spread = np.where(any(arms) & (z > .93), .040, piece.spread)  # a smaller spread would fold the shoulder of a raised arm
    share = np.exp(-(distance - distance.min(-1, keepdims=True)) / spread[:, None])
    share[share < .03] = 0
    share /= share.sum(-1, keepdims=True)
    return {bone: share[:, i] for i, bone in enumerate(piece.bones)}


THICK = {'hips': .14, 'spine': .15, 'chest': .14, 'upper_arm': .05, 'forearm': .045, 'thigh': .085, 'shin': .06}


def _from_bone(points, bone):
    """Return how far points lie outside the flesh around a bone."""
    head, tail, _ = STANDARD[bone]
    along = tail - head
    share = np.clip((points - head) @ along / (along @ along), 0, 1)
    return np.maximum(length(points - head - share[:, None] * along) - THICK.get(bone.split('.')[0], 0), 0)


def fitted(piece, build, girth):
    """Return a piece of the standard body, adapted to another build. girth: {bone without its side: relative width}."""
    points, normals = np.zeros_like(piece.points), np.zeros_like(piece.points)
    shares = weights(piece)
    for bone, share in shares.items():
        head, tail, _ = STANDARD[bone]
        new_head, new_tail, _ = build.bones[bone]
        along = unit(tail - head)
        stretch = np.linalg.norm(new_tail - new_head) / np.linalg.norm(tail - head)
        wide = girth.get(bone.split('.')[0], 1)
        if bone in WHOLE:
            stretch = wide
        change = np.eye(3) * wide + np.outer(along, along) * (stretch - wide)
        back = np.eye(3) / wide + np.outer(along, along) * (1 / stretch - 1 / wide)
        points += share[:, None] * (new_head + (piece.points - head) @ change)
        normals += share[:, None] * (piece.normals @ back)
    return replace(piece, points=points, normals=unit(normals), weights=shares)


WHOLE = ('head', *FACE, 'tail1', 'tail2', 'foot.L', 'foot.R', 'hand.L', 'hand.R')     # bones that scale uniformly
