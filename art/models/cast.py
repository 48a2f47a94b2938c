"""Who plays: the fifteen batters and twelve pitchers, and what each of them wears."""
import clothes
import gear
import hair
import heads


def pippa():
    head, skin = heads.Head(), 'fair skin'
    return dict(build='Medium', girth={}, head=1., parts=[
        *heads.bare_head(head, skin), *heads.eyes(head, 'teal eye'), *heads.brows(head, 'soft', 'chestnut'), *heads.MOUTHS['smile'](head),
        *heads.cheeks(head, 'blush'), *hair.ponytail('chestnut', 'mint'),
        *clothes.short_sleeves('cream', 'tangerine', 'ember', skin), *clothes.buttons('tangerine', 'ember'), *clothes.pinwheel_badge(),
        *clothes.number(7, 'tangerine'), *clothes.belt('ink', 'sun'), *clothes.knickers('cream', 'tangerine'),
        *clothes.striped_socks('tangerine', 'cream'), *clothes.shoes('ink', 'cream'), *clothes.gloves('mint', 'ink')])


BATTERS = {'Pippa': pippa}


def hopper():
    head, skin = heads.Head(), 'tan skin'
    return dict(build='Medium', girth={}, head=1., parts=[
        *heads.bare_head(head, skin), *heads.eyes(head, 'sun'), *heads.brows(head, 'bold', 'ink'), *heads.MOUTHS['grin'](head),
        *heads.cheeks(head, 'blush'), *hair.ponytail('ink', 'coral'),
        *clothes.short_sleeves('cream', 'rival', 'rival dark', skin), *clothes.buttons('rival', 'rival dark'),
        *clothes.number(21, 'rival'), *clothes.belt('ink', 'sun'), *clothes.knickers('cream', 'rival'),
        *clothes.striped_socks('rival', 'cream'), *clothes.shoes('ink', 'cream'), *clothes.gloves(skin, 'ink'), clothes.mitt('wood dark'),
        gear.crown('rival'), gear.brim('rival dark'), gear.button('sun')])


PITCHERS = {'Hopper': hopper}
