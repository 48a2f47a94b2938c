"""Looks and clothes of all batters and pitchers."""
from dataclasses import dataclass, field

import clothes
import gear
import hair
import heads


@dataclass
class Look:
    hair: tuple                                  # style, colour, colour of the ties
    cloth: str = 'cream'
    trim: str = 'tangerine'
    trim2: str = 'ember'
    build: str = 'Medium'
    girth: dict = field(default_factory=dict)    # {bone: width relative to the standard body}
    head: float = 1.
    jaw: float = 1.
    skin: str = 'fair skin'
    blush: str = 'blush'
    freckles: str = ''
    eyes: dict = field(default_factory=lambda: dict(iris='teal eye'))
    brows: str = 'soft'
    mouth: str = 'smile'
    beard: str = ''                              # 'beard' or 'moustache'
    glasses: str = ''
    top: str = 'jersey'
    bottom: str = 'knickers'
    legs: str = 'cream'
    sock: str = 'cream'
    under: str = ''                              # colour of long sleeves or leggings underneath
    shoes: str = 'ink'
    sole: str = 'cream'
    boots: bool = False
    gloves: str = 'mint'
    mitt: str = ''                               # colour of a pitcher's mitt, if not that of the trim; never close to the skin's
    band: str = 'ink'
    belt: str = 'ink'
    buckle: str = 'sun'
    number: int = 7
    digits: str = ''                             # colour of the number, if the trim is too close to the cloth
    extras: tuple = ('belt', 'buttons')
    cap: tuple = ('cap', 'tangerine', 'ember', 'mint')                   # shape and colours; batters can change it
    goggles: tuple = ('cream', 'teal eye', 'ink')                        # colours of rim, lens and strap
    pitches: bool = False
    has_face: bool = True
    throws: str = 'RightOver'
    bats: str = 'Right'                          # the game mirrors left-handed batters


BARE = {'fair skin': 'blush', 'tan skin': 'E08468', 'dark skin': 'B5604A'}
WIDE = lambda by, *bones: {bone: by for bone in bones}
LIMBS, TORSO = ('upper_arm', 'forearm', 'thigh', 'shin'), ('hips', 'spine', 'chest')

BATTERS = {
    'Pippa': Look(('ponytail', 'chestnut', 'mint'), extras=('belt', 'buttons', 'pinwheel_badge')),
    'Tobi': Look(('tufts', 'CA6A3B', 'CA6A3B'), 'sky', '2672B6', 'cream', build='Small', head=1.04,
                 girth={**WIDE(1.08, *TORSO), **WIDE(.94, 'forearm')}, freckles='E0905F', eyes=dict(iris='3B8F5A', size=1.04), brows='high',
                 mouth='grin', bottom='shorts', legs='2672B6', gloves='tangerine', shoes='coral', number=3, digits='cream',
                 cap=('backwards', 'sky', 'cream', 'coral'), goggles=('coral', 'FFE27A', '2672B6'), extras=('belt', 'hoops')),
    'Fenn': Look(('curtain', '4A3B78', '4A3B78'), 'sun', 'C9820A', 'cream', build='Tall', head=.95, girth={**WIDE(.84, *TORSO), **WIDE(.80, *LIMBS)},
                 eyes=dict(iris='E06A1C', size=.92, tall=.82), brows='calm', mouth='smirk', top='hoodie', bottom='trousers', legs='night',
                 gloves='coral', shoes='cream', sole='coral', number=11, digits='night', cap=('beanie', 'night', 'sun', 'coral'),
                 goggles=('sun', 'coral', 'ink'), extras=()),
    'June': Look(('braids', 'E8B24A', 'rival'), 'coral', 'white', 'C93A55', eyes=dict(iris='leaf', lashes=True), freckles='E39A6B', top='vest',
                 bottom='skirt', legs='rival', girth=WIDE(.92, *TORSO), gloves='rival', shoes='white', sole='coral', number=5,
                 cap=('visor', 'coral', 'rival', 'sun'), goggles=('white', 'rival', 'coral'), extras=('buttons',), bats='Left'),
    'Rocco': Look(('crop', '3A2A55', '3A2A55'), 'cream', 'rival', 'rival dark',
                  girth={**WIDE(1.16, 'chest', 'upper_arm', 'forearm', 'hand'), **WIDE(1.04, 'spine')}, jaw=1.08, skin='tan skin',
                  eyes=dict(iris='6A4BD8', tall=.88), brows='bold', mouth='grin', top='vest', gloves='coral', number=10,
                  cap=('cap', 'rival', 'rival dark', 'sun'), goggles=('white', '6A4BD8', 'ink'), extras=('belt', 'buttons', 'elbow_pads')),
    'Wren': Look(('bob', 'E9E4F7', 'E9E4F7'), '8E5BE0', 'cream', '5E35A8', build='Small', girth=WIDE(.90, *TORSO), skin='tan skin',
                 eyes=dict(iris='8E5BE0', size=1.08), brows='high', mouth='calm', glasses='sun', top='jacket', bottom='skirt', legs='5E35A8',
                 under='cream', gloves='sky', shoes='5E35A8', number=8, cap=('cap', '8E5BE0', '5E35A8', 'white'), goggles=('cream', 'sky', '5E35A8'),
                 extras=()),
    'Malia': Look(('puffs', '2F2A4A', 'sun'), 'mint', 'sun', 'leaf dark', girth={**WIDE(1.12, 'hips', 'thigh'), **WIDE(1.05, 'upper_arm')},
                  skin='dark skin', eyes=dict(iris='coral', lashes=True), brows='soft', mouth='grin', top='vest', bottom='shorts', legs='leaf dark',
                  gloves='sun', shoes='cream', sole='mint', number=27, cap=('bandana', 'sun', 'leaf dark', 'leaf dark'),
                  goggles=('leaf dark', 'coral', 'leaf dark'), extras=('belt', 'sash')),
    'Oska': Look(('crop', '3A2430', '3A2430'), 'grass dark', 'cream', 'leaf', head=1.02,
                 girth={'hips': 1.36, 'spine': 1.60, 'chest': 1.28, 'thigh': 1.22, 'shin': 1.08, 'upper_arm': 1.14, 'forearm': 1.1}, jaw=1.12,
                 skin='dark skin', eyes=dict(iris='7A4B2A', size=.94), brows='bold', mouth='smile', beard='moustache', gloves='cream',
                 shoes='leaf dark', number=44, cap=('bucket', 'leaf', 'leaf dark', 'cream'), goggles=('cream', 'tangerine', '7A4B2A'),
                 extras=('belt', 'buttons')),
    'Bram': Look(('crop', '8C412C', '8C412C'), 'B0413E', 'sun', '7A2C34', build='Tall', head=1.0,
                 girth={**WIDE(1.38, 'hips', 'spine'), 'chest': 1.50, 'upper_arm': 1.50, 'forearm': 1.42, 'hand': 1.16,
                        'thigh': 1.22, 'shin': 1.18, 'foot': 1.14},
                 jaw=1.06, eyes=dict(iris='sky', size=.86, tall=.9), brows='bold', mouth='calm', beard='beard', bottom='trousers', legs='5A4A6A',
                 boots=True, shoes='wood dark', sole='cream', gloves='sun', under='cream', number=88, cap=('beanie', 'B0413E', 'cream', 'cream'),
                 goggles=('wood dark', 'sky', '5A4A6A'), extras=('belt', 'buttons'), bats='Left'),
    'Suki': Look(('buns', 'D9408F', 'white'), 'white', 'F0609A', 'B03A78', build='Small', head=1.03, girth=WIDE(.88, *TORSO),
                 eyes=dict(iris='F0609A', size=1.12, lashes=True), brows='soft', mouth='cat', bottom='skirt', legs='F48FB8', under='white',
                 gloves='sun', shoes='F0609A', number=1, cap=('visor', 'F0609A', 'sun', 'white'), goggles=('white', 'F0609A', 'B03A78'),
                 extras=('buttons', 'bow'), bats='Left'),
    'Ivo': Look(('long_tail', '2F3350', 'sun'), '4A4D86', 'sun', 'white', build='Tall', head=.94, girth={**WIDE(.86, *TORSO), **WIDE(.84, *LIMBS)},
                jaw=.94, eyes=dict(iris='sky', size=.9, tall=.76), brows='keen', mouth='smirk', top='jacket', bottom='trousers', legs='white',
                boots=True, shoes='ink', sole='sun', gloves='white', number=13, cap=('cap', '4A4D86', 'ink', 'sun'), goggles=('sun', 'sky', 'ink'),
                extras=()),
    'Tamsin': Look(('waves', 'E2582E', 'sun'), 'white', '1FA08C', '0F6E74', build='Tall', head=.96, girth={**WIDE(.92, *TORSO), **WIDE(.94, *LIMBS)},
                   freckles='E39A6B', eyes=dict(iris='1FA08C', lashes=True), brows='soft', mouth='smile', under='1FA08C', bottom='trousers',
                   legs='0F6E74', gloves='sun', shoes='white', sole='coral', number=22, cap=('straw', 'F5D9A4', '1FA08C', 'white'),
                   goggles=('white', '1FA08C', '0F6E74'), extras=('belt', 'sash')),
    'Noor': Look(('headscarf', '0E8C92', 'sun'), 'cream', '0E8C92', 'sun', skin='tan skin', girth=WIDE(.95, *TORSO),
                 eyes=dict(iris='7A4B2A', lashes=True, size=1.02), brows='calm', mouth='calm', top='tunic', bottom='trousers', legs='0B6470',
                 gloves='sun', shoes='0B6470', sole='sun', number=9, cap=('cap', 'cream', '0E8C92', 'sun'), goggles=('sun', 'pale mint', '0B6470'),
                 extras=(), bats='Left'),
    'Zora': Look(('thick_locks', '33234A', 'sun'), '7B3FC4', 'sun', '4E2290', build='Tall', head=.97,
                 girth={**WIDE(1.06, 'chest', 'upper_arm', 'thigh'), 'spine': .94}, skin='dark skin', eyes=dict(iris='sun', lashes=True, tall=.9),
                 brows='keen', mouth='daring', top='vest', bottom='shorts', legs='33234A', boots=True, shoes='sun', sole='white', gloves='coral',
                 number=99, cap=('cap', '7B3FC4', 'sun', 'sun'), goggles=('sun', 'coral', '33234A'), extras=('belt', 'elbow_pads', 'sash')),
    'Matteo': Look(('mane', 'FFE58A', 'sun'), 'white', 'C2284F', 'sun', build='Tall', girth={**WIDE(1.12, 'chest', 'upper_arm'), 'spine': 1.0},
                   jaw=1.02, skin='tan skin', eyes=dict(iris='E9622B', tall=.86), brows='keen', mouth='grin', bottom='trousers', legs='white',
                   boots=True, shoes='C2284F', sole='sun', gloves='sun', under='262650', number=0, cap=('cap', 'white', 'C2284F', 'sun'),
                   goggles=('sun', 'E9622B', 'C2284F'), extras=('belt', 'buttons', 'cape')),
}


# The silhouette of an unknown batter, in the colours of the night.
UNKNOWN = Look(('crop', '2B2F6B', '2B2F6B'), '3B418A', '4F57AE', '4F57AE', skin='454C9C', legs='3B418A', sock='3B418A', shoes='2B2F6B', sole='4F57AE',
               gloves='2B2F6B', band='4F57AE', belt='2B2F6B', buckle='4F57AE', extras=('belt',), cap=('cap', '4F57AE', '3B418A', '4F57AE'),
               goggles=('5F68C4', '2B2F6B', '2B2F6B'), eyes=dict(iris='DDE2FF'), has_face=False)


def _pitcher(hair_, cloth, trim, trim2, cap, **more):
    values = dict(pitches=True, gloves='skin', band=trim, legs='cream', extras=('belt', 'buttons'))
    return Look(hair_, cloth, trim, trim2, cap=cap, **{**values, **more})


PITCHERS = {
    'Hopper': _pitcher(('tufts', 'wood', 'wood'), 'cream', 'leaf', 'leaf dark', ('cap', 'leaf', 'leaf dark', 'sun'), build='Small', freckles='E39A6B',
                       mouth='grin', number=4),
    'Willow': _pitcher(('waves', '7FA65A', 'sun'), 'E4F2C8', '5E8F45', 'cream', ('straw', 'wood', '5E8F45', 'cream'), build='Tall',
                       girth=WIDE(.86, *TORSO, *LIMBS), eyes=dict(iris='5E8F45', lashes=True), mouth='calm', throws='LeftOver', number=15),
    'Gus': _pitcher(('crop', '6A4A3A', '6A4A3A'), 'white', '7A4B2A', 'cream', ('cap', '7A4B2A', 'wood dark', 'cream'), legs='7A4B2A',
                    girth={'hips': 1.3, 'spine': 1.45, 'chest': 1.25, 'thigh': 1.15, 'upper_arm': 1.15, 'forearm': 1.1}, beard='moustache', jaw=1.1,
                    throws='RightSide', number=50, mitt='sun'),
    'Maple': _pitcher(('braids', 'C93F3A', 'sun'), 'white', 'C93F3A', '8A2C34', ('beanie', 'C93F3A', 'white', 'sun'), freckles='E39A6B',
                      eyes=dict(iris='E06A1C', lashes=True), bottom='skirt', legs='C93F3A', under='C93F3A', throws='LeftSide', number=12),
    'Dario': _pitcher(('mane', '2F2A4A', 'coral'), 'white', 'coral', 'C2284F', ('visor', 'coral', 'C2284F', 'white'), build='Tall', skin='tan skin',
                      brows='keen', mouth='smirk', bottom='trousers', legs='white', number=17),
    'Sable': _pitcher(('bob', '262238', '262238'), 'night', 'F48FD0', 'B3528C', ('cap', 'night', 'ink', 'F48FD0'), legs='night',
                      eyes=dict(iris='F48FD0', lashes=True, tall=.85), brows='keen', mouth='firm', top='jacket', bottom='trousers',
                      throws='RightUnder', number=66),
    'Twist': _pitcher(('curtain', 'sky', 'sky'), 'sun', '2672B6', 'white', ('beanie', '2672B6', 'sun', 'coral'), build='Tall',
                      girth=WIDE(.82, *TORSO, *LIMBS), mouth='cat', top='hoodie', bottom='trousers', legs='2672B6', throws='LeftTQ', number=32,
                      extras=()),
    'Opal': _pitcher(('long_tail', 'F1ECFF', 'pale mint'), 'white', '6FC9D8', '2E8C93', ('visor', '6FC9D8', '2E8C93', 'white'), skin='dark skin',
                     eyes=dict(iris='pale mint', lashes=True), mouth='calm', top='tunic', bottom='trousers', legs='2E8C93', number=28, extras=()),
    'Flint': _pitcher(('crop', '55566E', '55566E'), 'stone dark', 'ember', 'ink', ('helmet', 'ink', 'ember', 'ember'), legs='stone',
                      girth={'chest': 1.25, 'upper_arm': 1.25, 'forearm': 1.2, 'thigh': 1.1}, jaw=1.1, brows='bold', mouth='firm', beard='beard',
                      top='vest', throws='RightSide', number=77),
    'Wanda': _pitcher(('buns', '7B3FC4', 'sun'), 'F3E4FF', '7B3FC4', 'sun', ('straw', '7B3FC4', 'sun', 'sun'), build='Small', head=1.04,
                      glasses='sun', eyes=dict(iris='leaf', size=1.08), mouth='grin', bottom='skirt', legs='7B3FC4', under='cream', throws='LeftOver',
                      number=31),
    'Titus': _pitcher(('thick_locks', '3A2430', 'coral'), 'coral', 'ink', 'sun', ('bandana', 'sun', 'coral', 'coral'), build='Tall', skin='dark skin',
                      girth={**WIDE(1.2, 'chest', 'spine', 'hips'), 'upper_arm': 1.3, 'forearm': 1.25, 'thigh': 1.2}, brows='bold', mouth='firm',
                      top='vest', legs='ink', number=90, mitt='sun'),
    'Comet': _pitcher(('ponytail', 'F3DFA2', 'sky'), 'ink', 'sun', 'sky', ('helmet', 'sun', 'sky', 'white'), legs='ink',
                      eyes=dict(iris='sky', lashes=True), brows='keen', mouth='smirk', bottom='trousers', throws='RightTQ', number=100,
                      extras=('belt', 'sash', 'scarf')),
}


def dressed(look):
    """Return all pieces of a person, on the standard body."""
    head = heads.Head(look.jaw)
    style, colour, second = look.hair
    if look.gloves == 'skin':
        look.gloves = look.skin
    pieces = [*heads.bare_head(head, look.skin, ears=style not in ('headscarf', 'bob', 'curtain'), is_near=not look.pitches),
              *hair.STYLES[style](colour, second)]
    if not look.has_face:
        pieces += heads.shadowy(head, look.hair[1], look.eyes['iris'])
    else:
        pieces += [heads.nose(look.skin), *heads.eyes(head, **look.eyes),
                   *heads.brows(head, look.brows, '3A2430' if style == 'headscarf' else colour),
                   *heads.mouth(head, look.mouth), *([] if look.pitches else heads.frown(head)),
                   *heads.cheeks(head, BARE[look.skin], look.freckles)]
    if look.beard:
        pieces += hair.BEARDS[look.beard](colour)
    if look.glasses:
        pieces += heads.glasses(look.glasses)
    top, *more = clothes.TOPS[look.top](look)
    pieces += [top, *more, *clothes.BOTTOMS[look.bottom](look), *clothes.gloves(look)]
    pieces += clothes.boots(look) if look.boots else clothes.shoes(look)
    for extra in look.extras:
        pieces += clothes.EXTRAS[extra](look, top)
    if 'cape' not in look.extras:                # the cape has the number on it
        pieces += clothes.number(look, top, mirrored='Left' in look.throws + look.bats)
    if look.pitches:
        pieces += [clothes.mitt(look.mitt or look.trim), *own_cap(look)]
    return pieces + [p.rim for p in pieces if p.rim]


def own_cap(look):
    kind, *colours = look.cap
    return gear.HATS[kind](*colours, *([look.hair[1]] if kind == 'visor' else []))


def own_goggles(look):
    return gear.ring_goggles(*look.goggles)
