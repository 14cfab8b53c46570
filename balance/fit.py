#!/usr/bin/env python3
"""Fits how hard each level's enemies hit to a person, and tells the map how much health the level then asks for: his stand-in
plays the campaign again and again.

    nice balance/fit.py [campaigns] [levels] [processes]     20, 42 and 3, where nothing else is said

Each try tells what the next one should be like. Ctrl+C ends it with what is known by then. The result goes to fitted.py; run
build.py afterwards, then tests/fairplay.
"""
import math
import os
import re
import subprocess
import sys
import textwrap
import threading
from pathlib import Path

import fitted
from campaign import LEVELS
from curves import asked_health, health
from scenes import number

ROOT = Path(__file__).resolve().parent.parent
DAMAGE = Path('/tmp/fair-damage-%d' % os.getpid())
NUMBERS = {name: number(scene) for _, scene, name, *_ in LEVELS}
ENDLESS = 599  # seconds: the stand-in has given up, by a fault of the level, not of its numbers
LEAST, MOST = .4, 2  # what one fit may make of the damage: where even that changes nothing, the level needs other guards
LESSONS = 4  # first levels that keep their numbers: newcomers come there who have bought nothing yet
STEEPNESS = 8.5  # how sharply damage parts those who win from those who lose; less health does the same
ENOUGH = .8  # of all tries are won by who has the health that the map asks for

tries = {name: [] for name in NUMBERS}  # part of the damage, asked health by his, whether he won
lock = threading.Lock()


def goal(name):
    """The part of all tries that should be won: fewer and fewer, with a rest where a mission begins and more to do at its end."""
    mission = next(mission for mission, _, level, *_ in LEVELS if level == name)
    levels = [level for one, _, level, *_ in LEVELS if one == mission]
    share = .955 - .0065*NUMBERS[name]
    return min(share + .05*(name == levels[0]) - .05*(name == levels[-1]), .93)


def odds(share):
    return math.log(share/(1 - share))/STEEPNESS


def chance(burden, middle):
    return 1/(1 + math.exp(STEEPNESS*(math.log(burden) - middle)))


def usual_need(name):
    """The asked health by what players have."""
    needs = [math.log(need) for _, need, _ in tries[name]]
    return math.exp(sum(needs)/len(needs)) if needs else 1


def bearable(name, share):
    """The part of the damage, times the need of health, at which this share of tries is won. Two made-up tries keep it near 1."""
    beside, need = odds(goal(name)), usual_need(name)
    known = [(part*need, won) for part, need, won in tries[name]]
    known += [(.7*need*math.exp(beside), True), (1.4*need*math.exp(beside), False)]

    def likelihood(middle):
        return sum(math.log(chance(burden, middle) if won else 1 - chance(burden, middle)) for burden, won in known)
    return math.exp(max((i/50 for i in range(-100, 101)), key=likelihood) - odds(share))


def fit(name):
    """The part of today's damage at which as many tries are won as should be."""
    if NUMBERS[name] <= LESSONS:
        return 1
    return min(max(bearable(name, goal(name))/usual_need(name), LEAST), MOST)


def tell_damage():
    new = DAMAGE.with_suffix('.new')
    new.write_text(''.join('%s=%.3f\n' % (name, fit(name)) for name in NUMBERS))
    new.rename(DAMAGE)


def listen(player):
    for line in player.stdout:
        sys.stderr.write(line)
        found = re.match(r'(\d+),(.+),([01]),([\d.]+),[\d.]+,([\d.]+),.*,([\d.]+),-?\d+$', line)
        if not found:
            continue
        seed, name, won, seconds, part, need = found.groups()
        if float(seconds) >= ENDLESS:
            print('%s does not end, with seed %s' % (name, seed), flush=True)
            continue
        with lock:
            tries[name].append((float(part), float(need), won == '1'))
            tell_damage()


def write_table(name, numbers):
    path = ROOT/'balance/fitted.py'
    text = ', '.join('%g:_%g' % pair for pair in sorted(numbers.items()))
    lines = textwrap.fill(text, 128, initial_indent=' '*4, subsequent_indent=' '*4).replace('_', ' ')
    path.write_text(re.sub(r'(?<=%s = \{\n).*?(?=\n\})' % name, lines, path.read_text(), count=1, flags=re.S))


def write_fitted():
    for name, n in NUMBERS.items():
        if not tries[name]:
            continue
        before, part = fitted.PLAYED.get(n, fitted.USUAL), fit(name)
        fitted.PLAYED[n] = round(before*part, 2)
        fitted.ASKED[n] = round(asked_health(n)/health(n)*part/bearable(name, ENOUGH), 2)
        won = [won for _, _, won in tries[name]]
        print('%-20s %3d tries, %3.0f%% won, damage %.2f -> %.2f, asks for %d health' % (
            name, len(won), 100*sum(won)/len(won), before, fitted.PLAYED[n], asked_health(n)))
    write_table('PLAYED', fitted.PLAYED)
    write_table('ASKED', fitted.ASKED)


def main():
    campaigns, levels, processes = (int(a) for a in sys.argv[1:] + ['20', '42', '3'][len(sys.argv) - 1:])
    tell_damage()
    share = -(-campaigns//processes)
    players = [subprocess.Popen(
        ['build/tests', '--gtest_filter=FairPlayTest.*'], cwd=ROOT, stdout=subprocess.PIPE, text=True,
        env=os.environ | dict(FAIR_FIRST=str(1 + i*share), FAIR_RUNS=str(share), FAIR_LEVELS=str(levels), FAIR_SHOPS='100',
                              FAIR_DAMAGE=str(DAMAGE))) for i in range(processes)]
    listeners = [threading.Thread(target=listen, args=(player,)) for player in players]
    for listener in listeners:
        listener.start()
    try:
        for player in players:
            player.wait()
    except KeyboardInterrupt:
        for player in players:
            player.kill()
    for listener in listeners:
        listener.join()
    write_fitted()
    DAMAGE.unlink()


if __name__ == '__main__':
    main()
