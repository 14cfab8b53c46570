"""The ferry above its lowest deck: stairs through a gate from deck to deck, and the wheel on top."""
import math

from piece import Piece, box
from shapes import Mesh, V, euler, loft, plate, rod, tube

HIGH = 2.8                                                          # from deck to deck
HALF, WELL = 5., 1.35                                               # half a deck's width, half the stairs'
FOOT, HEAD = -3.4, 1.6                                              # the stairs, from end to end


def floor(p, x0, x1, z0, z1, columns, rows):
    for i in range(columns):
        for j in range(rows):
            a, b = x0 + (x1 - x0)*i/columns, x0 + (x1 - x0)*(i + 1)/columns
            c, d = z0 + (z1 - z0)*j/rows, z0 + (z1 - z0)*(j + 1)/rows
            p.add(Mesh(10).add([V(a + .02, .012, c + .02), V(a + .02, .012, d - .02), V(b - .02, .012, d - .02),
                                V(b - .02, .012, c + .02)], [[0, 1, 2, 3]], ('slate', 'steel', 'slate')[(i*2 + j) % 3]))


def rail(p, a, b, posts, stops=False):
    """A rail between two points. Bullets pass through it, unless `stops` is set."""
    a, b = V(*a), V(*b)
    for k in range(posts):
        at = a + (b - a)*((k + .5)/posts)
        p.add(rod(at, at + V(0, 1.05, 0), .035, 'white', 5))
    for y in (.55, 1.05):
        p.add(rod(a + V(0, y, 0), b + V(0, y, 0), .028, 'white', 4))
    if stops:
        p.solid((a + b)/2 + V(0, .5, 0), abs(b - a) + V(.1, 1.0, .1))


def porthole(p, x, y, z, side=0):
    """On a wall that looks along -z, or along x to one side."""
    way = V(side, 0, 0) if side else V(0, 0, -1)
    at, up = V(x, y, z), (0, 1, 0)
    p.add(tube([at, at + way*.05], .30, 'ochre', 10, up), tube([at, at + way*.06], .22, 'glow', 10, up))


def storey(p, solid=True):
    """White walls from the deck below up to this one."""
    for s in (-1, 1):
        p.add(box((s*(HALF - .02), -HIGH/2, 0), (.04, HIGH, 10), 'white'),
              box((s*HALF, -.14, 0), (.06, .18, 10), 'teal'))
        for z in (-3, 0, 3):
            porthole(p, s*HALF, -1.2, z, s)
    return p.solid((0, -HIGH/2, 0), (10, HIGH, 10)) if solid else p


def upper_deck():
    """Ten by ten metres of a deck that stands on the one below it."""
    p = Piece('upper_deck', .5, .7, surface='metal')
    floor(p, -HALF, HALF, -5, 5, 4, 3)
    for s in (-1, 1):
        rail(p, (s*4.85, 0, -5), (s*4.85, 0, 5), 5, True)
        p.add(box((s*1.7, .02, 0), (.14, .02, 10), 'yellow'))
    return storey(p)


def cabins():
    """What lies between an upper deck and the hull: a storey that nobody enters."""
    return storey(Piece('cabins', .5, .7, surface='metal'))


def companionway():
    """The front of a deck, with stairs up to it. They begin between two posts where a gate may hang. It stands
    as high as the deck that it leads to."""
    p = Piece('companionway', .8, surface='metal')
    side = HALF - WELL
    storey(p, False)
    for s in (-1, 1):
        x = s*(WELL + side/2)
        floor(p, x - side/2, x + side/2, -5, 5, 2, 3)
        p.add(box((x, -HIGH/2, -4.98), (side, HIGH, .04), 'white'),
              box((x, -.14, -5.01), (side, .18, .06), 'teal'), box((x, -HIGH + .12, -5.01), (side, .24, .05), 'slate'),
              box((s*WELL, -HIGH/2, (HEAD - 5)/2), (.04, HIGH, 5 + HEAD), 'white'),
              box((s*(WELL - .02), -HIGH/2 + .1, -4.92), (.20, HIGH + .24, .22), 'ochre', .03))
        porthole(p, x + s*.9, -1.15, -5)
        rail(p, (s*(WELL + .08), 0, -4.9), (s*4.85, 0, -4.9), 2)
        rail(p, (s*(WELL + .08), 0, -4.9), (s*(WELL + .08), 0, HEAD), 4)
        rail(p, (s*4.85, 0, -5), (s*4.85, 0, 5), 5, True)
        p.solid((x, -HIGH/2, 0), (side, HIGH, 10))
    floor(p, -WELL, WELL, HEAD, 5, 1, 2)
    p.solid((0, -HIGH/2, (HEAD + 5)/2), (2*WELL, HIGH, 5 - HEAD))
    steps = 12
    rise, run = HIGH/steps, (HEAD - FOOT)/steps
    for k in range(steps):
        y, z = -HIGH + (k + 1)*rise, FOOT + (k + .5)*run
        p.add(box((0, y - rise/2, z), (2*WELL, rise, run), 'steel'),
              box((0, y - .02, z - run/2 + .03), (2*WELL - .1, .045, .07), 'yellow'))
    slope, thick = math.atan2(HIGH, HEAD - FOOT), .1                # people walk on a ramp through the steps' middles
    low, start = -HIGH + thick, FOOT + thick/math.tan(slope)
    p.solid((0, (low - thick/math.cos(slope))/2, (start + HEAD)/2), (2*WELL, thick, -low/math.sin(slope)),
            pitch=-math.degrees(slope))
    return p


def gate_leaf():
    """Half of a gate before the stairs. It hangs at x = 0 and reaches to +x; both its faces are alike."""
    p = Piece('gate_leaf', .25, surface='metal')
    wide, high = WELL - .16, 2.15
    p.add(box((wide/2, high/2 + .06, 0), (wide, high, .06), 'teal', .022))
    for s in (-1, 1):
        for y, tall in ((.62, .86), (1.62, .78)):
            p.add(box((wide/2, y, s*.035), (wide - .22, tall, .02), 'teal_dark', 0))
        p.add(tube([(wide/2, 1.62, s*.03), (wide/2, 1.62, s*.06)], .24, 'white', 10, (0, 1, 0)),
              tube([(wide/2, 1.62, s*.05), (wide/2, 1.62, s*.07)], .17, 'lens', 10, (0, 1, 0)),
              rod((wide - .12, .95, s*.08), (wide - .12, 1.25, s*.08), .022, 'ochre', 5))
    for y in (.35, 1.95):
        p.add(tube([(0, y - .10, 0), (0, y + .10, 0)], .05, 'gunmetal', 6, (0, 0, 1)))
    return p.solid((wide/2, high/2 + .06, 0), (wide, high, .08))


SEGMENTS = {2: 'abged', 3: 'abgcd', 4: 'fgbc'}


def numeral(number):
    """A deck's number, painted as if with a stencil; it looks along -z and is a metre high."""
    p = Piece('deck_%d' % number, .01, 1., surface='metal')
    p.notes['shadow'] = False
    w, h, t = .50, .94, .15
    bars = dict(a=(0, h, w, t), g=(0, h/2, w, t), d=(0, 0, w, t), f=(1, .75*h, t, h/2), b=(-1, .75*h, t, h/2),
                e=(1, .25*h, t, h/2), c=(-1, .25*h, t, h/2))
    for key in SEGMENTS[number]:
        x, y, wide, high = bars[key]
        p.add(box((x*(w - t)/2, y, 0), (wide, high + (t if x else 0) - .03, .02), 'teal_dark'))
    return p


def deck_2():
    return numeral(2)


def deck_3():
    return numeral(3)


def deck_4():
    return numeral(4)


def helm_post():
    """The box that the ship's wheel turns on, a compass on top; the helmsman stands at -z."""
    p = Piece('helm_post', .4, surface='wood')
    p.add(box((0, .52, .12), (.42, 1.04, .36), 'wood_dark', .03), box((0, .06, .12), (.60, .12, .52), 'ochre', .03),
          tube([(0, 1.04, .16), (0, 1.16, .16)], [.20, .16], 'ochre', 10, (0, 0, 1)),
          tube([(0, 1.16, .16), (0, 1.20, .16)], .13, 'glow', 10, (0, 0, 1)),
          rod((0, .92, -.12), (0, .92, .02), .05, 'ochre', 8))
    return p.solid((0, .6, .12), (.5, 1.2, .45))


def helm_wheel():
    """The wheel itself, around its own middle; it turns about z."""
    p = Piece('helm_wheel', .1, surface='wood')
    ring = [(math.sin(math.tau*k/16)*.42, math.cos(math.tau*k/16)*.42, 0) for k in range(17)]
    p.add(tube(ring, .035, 'wood', 6, (0, 0, 1), (False, False)), tube([(0, 0, -.05), (0, 0, .05)], .085, 'ochre', 10, (0, 1, 0)))
    for k in range(8):
        s, c = math.sin(math.tau*k/8), math.cos(math.tau*k/8)
        p.add(rod((.06*s, .06*c, 0), (.60*s, .60*c, 0), .020, 'wood_light' if k else 'yellow', 6))
    return p


def ferry_mouth():
    """The ferry's bow with its visor up, and below it a way in ten metres wide. Its front looks to +z, the deck begins at z = 1."""
    p = Piece('ferry_mouth', 2., .6, surface='metal')
    bow = [(-5, -1.7), (1, -1.7), (1.6, 1), (3., 6.2), (4.6, 12), (-5, 12)]
    hull = Mesh(20)
    for s in (-1, 1):
        near, far = sorted((s*5.05, s*11))
        hull.join(plate(bow, near, far, 'white').outward())
        for k, y in enumerate((3.4, 6.6, 9.6)):                     # lit portholes
            for x in (6.6, 9.4):
                p.add(tube([(s*x, y, .9 + y*.27), (s*x, y, 1.5 + y*.27)], .42, 'ochre', 10, (0, 1, 0)),
                      tube([(s*x, y, .9 + y*.27), (s*x, y, 1.56 + y*.27)], .31, 'glow', 10, (0, 1, 0)))
        for k in range(9):                                          # warning stripes on the frame
            p.add(box((s*5.15, .35 + k*.7, 1.5 + k*.18), (.44, .7, .9), 'black' if k % 2 else 'yellow'))
        p.add(rod((s*4.3, 11.2, 3.4), (s*3.9, 13.8, 8.2), .16, 'steel_light', 6),
              rod((s*10.4, 12, 3), (s*10.4, 15.4, 3), .08, 'white', 5), tube([(s*10.4, 15.2, 3), (s*10.4, 15.7, 3)], .26, 'glow', 8))
        for z in (-4, -2, 0, 2, 4):
            p.add(rod((s*10.8, 12, z), (s*10.8, 13.1, z), .05, 'white', 4))
        p.add(rod((s*10.8, 13.1, -5), (s*10.8, 13.1, 4.6), .05, 'white', 4))
    above = [(-5, 6.6), (3.1, 6.6), (4.6, 12), (-5, 12)]
    hull.join(plate(above, -5.05, 5.05, 'white').outward())
    p.add(hull.paint(lambda c: 'teal_dark' if c[1] < 1 else 'teal' if c[1] > 10.9 else None))
    for k in range(14):
        p.add(box((-4.55 + k*.7, 6.75, 3.3), (.7, .44, .5), 'yellow' if k % 2 else 'black'))
    for x in (-3.2, 0, 3.2):                                        # lamps below the ceiling
        for z in (-3.6, -1, 1.6):
            p.add(box((x, 6.54, z), (1.4, .14, .3), 'glow'))
    visor = [[V(-5.2*k, 0, z), V(5.2*k, 0, z), V(5.0*k, 1.5*k, z), V(-5.0*k, 1.5*k, z)] for z, k in ((0, 1), (3.4, .92), (6.2, .66), (8.4, .2))]
    shell = loft(visor, ['white', 'white', 'teal'], (True, True), 20).outward()
    shell.paint(lambda c: 'slate' if c[1] < .02 else None)
    for z in (1.2, 3., 4.8, 6.4):
        shell.join(box((0, -.08, z), (9.6 - z*.9, .2, .24), 'yellow'))
    p.add(shell.turn(euler(-34, 0, 0)).move(0, 12., 3.6))
    p.is_exact = True
    return p


def searchlight():
    """The fork of a searchlight; its head turns 1.25 m up."""
    p = Piece('searchlight', .3, surface='metal')
    p.add(tube([(0, 0, 0), (0, .06, 0), (0, .07, 0), (0, .80, 0)], [.24, .24, .08, .07], 'white', 9, (0, 0, 1)),
          box((0, .82, 0), (.76, .08, .12), 'teal', .022))
    for x in (-.36, .36):
        p.add(box((x, 1.06, 0), (.06, .52, .10), 'teal', .022))
    return p


def searchlight_head():
    """Looks along z."""
    p = Piece('searchlight_head', .3, surface='metal')
    p.add(tube([(0, 0, -.28), (0, 0, -.20), (0, 0, .20), (0, 0, .26)], [.12, .24, .30, .32], 'white', 12, (1, 0, 0)),
          tube([(0, 0, .18), (0, 0, .27)], .325, 'teal', 12, (1, 0, 0)))
    return p


def searchlight_glass():
    p = Piece('searchlight_glass', .1, 1.)
    p.notes['shadow'] = False
    return p.add(tube([(0, 0, .24), (0, 0, .285)], .27, 'glow', 12, (1, 0, 0)))


def searchlight_beam():
    """Rays in the haze: the longest are the thinnest, so that they end softly."""
    p = Piece('searchlight_beam', .1, 1.)
    p.notes['shadow'] = False
    for reach in (2., 3.6, 5.6, 8.):
        p.add(tube([(0, 0, .3), (0, 0, reach)], [.26, .26 + reach*.085], 'glow', 12, (1, 0, 0), (False, False)))
    return p


ALL = (ferry_mouth, upper_deck, cabins, companionway, gate_leaf, deck_2, deck_3, deck_4, helm_post, helm_wheel, searchlight,
       searchlight_head, searchlight_glass, searchlight_beam)
