#!/usr/bin/env python3
"""Fits how hard each level's enemies hit to a person: his stand-in plays the campaign again and again.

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
from scenes import number

ROOT = Path(__file__).resolve().parent.parent
DAMAGE = Path('/tmp/fair-damage-%d' % os.getpid())
NUMBERS = {name: number(scene) for _, scene, name, *_ in LEVELS}
ENDLESS = 599  # seconds: the stand-in has given up, by a fault of the level, not of its numbers
LEAST, MOST = .4, 2  # what one fit may make of the damage: where even that changes nothing, the level needs other guards
LESSONS = 4  # first levels that keep their numbers: newcomers come there who have bought nothing yet
STEEPNESS = 4  # how sharply a part of the damage parts those who win from those who lose

tries = {name: [] for name in NUMBERS}
lock = threading.Lock()


def goal(name):
    """The part of all tries that should be won: fewer and fewer, with a rest where a mission begins and more to do at its end."""
    mission = next(mission for mission, _, level, *_ in LEVELS if level == name)
    levels = [level for one, _, level, *_ in LEVELS if one == mission]
    share = .955 - .0065*NUMBERS[name]
    return min(share + .05*(name == levels[0]) - .05*(name == levels[-1]), .93)


def chance(part, middle):
    return 1/(1 + math.exp(STEEPNESS*(math.log(part) - middle)))


def fit(name):
    """The part of today's damage at which as many tries are won as should be. Two made-up tries keep it near 1."""
    if NUMBERS[name] <= LESSONS:
        return 1
    share = goal(name)
    beside = math.log(share/(1 - share))/STEEPNESS
    known = tries[name] + [(.5*math.exp(beside), True), (2*math.exp(beside), False)]

    def likelihood(middle):
        return sum(math.log(chance(part, middle) if won else 1 - chance(part, middle)) for part, won in known)
    middle = max((i/50 for i in range(-100, 101)), key=likelihood)
    return min(max(math.exp(middle - beside), LEAST), MOST)


def tell_damage():
    new = DAMAGE.with_suffix('.new')
    new.write_text(''.join('%s=%.3f\n' % (name, fit(name)) for name in NUMBERS))
    new.rename(DAMAGE)


def listen(player):
    for line in player.stdout:
        sys.stderr.write(line)
        found = re.match(r'(\d+),(.+),([01]),([\d.]+),[\d.]+,([\d.]+),', line)
        if not found:
            continue
        seed, name, won, seconds, part = found.groups()
        if float(seconds) >= ENDLESS:
            print('%s does not end, with seed %s' % (name, seed), flush=True)
            continue
        with lock:
            tries[name].append((float(part), won == '1'))
            tell_damage()


def write_fitted():
    for name, n in NUMBERS.items():
        if not tries[name]:
            continue
        before = fitted.PLAYED.get(n, fitted.USUAL)
        fitted.PLAYED[n] = round(before*fit(name), 2)
        print('%-20s %3d tries, %3.0f%% won, damage %.2f -> %.2f' % (
            name, len(tries[name]), 100*sum(won for _, won in tries[name])/len(tries[name]), before, fitted.PLAYED[n]))
    path = ROOT/'balance/fitted.py'
    numbers = ', '.join('%g:_%g' % pair for pair in sorted(fitted.PLAYED.items()))
    lines = textwrap.fill(numbers, 128, initial_indent=' '*4, subsequent_indent=' '*4).replace('_', ' ')
    path.write_text(re.sub(r'(?<=PLAYED = \{\n).*?(?=\n\})', lines, path.read_text(), flags=re.S))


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
