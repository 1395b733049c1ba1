# All soldiers have the sounds sword-blow and soldier-falls. The specialised ones add one of these at the same moment,
# so each must leave room for them: the Mirror Guard is high, the Hill Brawlers are low, with some breath.

effect mirror-blade kind=battle loudness=-29 takes=4 vary=0.2 length=0.28 room=16 seconds=0.45
  noise volume=0>0.8@0.06>0.3@0.12>0@0.24 band=3000>6500@0.2 sharp=4 gain=1   # a sharp blade
  ring  pitch=1760 partials=1,1.012,2.01,2.76 ring=0.4 fall=0.65 at=0.06 gain=-5              # a single note: two would sound like a coin

effect brawler-axe kind=battle loudness=-27 takes=4 vary=1.4 room=6 seconds=0.3
  noise volume=0>0.8@0.05>0@0.08 band=320>760@0.07 sharp=1.6 gain=-2          # the air behind a heavy axe
  ring  pitch=235 partials=1,1.7,2.5,3.4 ring=0.17 fall=0.85 at=0.065 drive=2 gain=-3         # the axe hits with a wooden sound
  noise volume=1>0.3@0.02>0@0.11 band=700>380@0.1 sharp=1.1 at=0.065 gain=4
  ring  times=2 within=0.06 at=0.1 pitch=560 partials=1,2.3 ring=0.04 gain=-9 # splinters

effect mirror-guard-falls kind=battle loudness=-27 takes=3 vary=0.2 length=1 room=22 seconds=0.6
  ring  pitch=1976 partials=1,2.01,2.76 ring=0.3 fall=0.5 at=0.08             # his armour falls piece by piece: b, g, e
  ring  pitch=1568 partials=1,2.01,2.76 ring=0.3 fall=0.5 at=0.2 gain=-1
  ring  pitch=1319 partials=1,2.01,2.76 ring=0.55 fall=0.5 at=0.34 gain=-1
  ring  times=5 within=0.3 at=0.1 pitch=3500 partials=1,1.41 ring=0.05 gain=-12               # rivets

effect grove-blade-falls kind=battle loudness=-28 takes=3 vary=0.2 length=0.9 room=16 seconds=0.5
  noise volume=0>0.8@0.06>0.3@0.14>0.7@0.24>0.2@0.34>0.4@0.42>0@0.65 band=4200>2400@0.6 sharp=1.2 gain=-7      # leaves
  ring  pitch=659 partials=1,2.3,3.9 ring=0.12 fall=0.6 at=0.12 gain=-2       # hollow bark: e, d, a
  ring  pitch=587 partials=1,2.3,3.9 ring=0.12 fall=0.6 at=0.23 gain=-3
  ring  pitch=440 partials=1,2.3,3.9 ring=0.2 fall=0.6 at=0.37 gain=-3

# Aldrych's skeletons: dry, light and cheerful.

effect bones-blow kind=battle loudness=-29 takes=4 vary=1.4
  noise volume=0>0.7@0.04>0@0.07 band=1200>2600@0.06 sharp=2 gain=-7
  ring  pitch=930 partials=1,2.9,5.2 ring=0.07 fall=0.6 at=0.05               # a bone hits a helmet
  ring  times=4 within=0.12 at=0.07 pitch=1500 partials=1,2.9 ring=0.03 gain=-6               # the other bones rattle

effect giant-bones-blow like=bones-blow shift=-9 kind=battle loudness=-27 takes=4 vary=1.4

effect bones-walk kind=battle loudness=-35 loop=1.6
  ring  pitch=620 partials=1,2.9,5.2 ring=0.06 fall=0.55 at=0.05 pan=-10      # four steps
  ring  pitch=760 partials=1,2.9,5.2 ring=0.05 fall=0.55 at=0.46 gain=-2 pan=10
  ring  pitch=650 partials=1,2.9,5.2 ring=0.06 fall=0.55 at=0.85 gain=-1 pan=-10
  ring  pitch=730 partials=1,2.9,5.2 ring=0.05 fall=0.55 at=1.24 gain=-2 pan=10
  ring  times=12 pitch=1600 partials=1,2.9 ring=0.025 gain=-10                # ribs

effect bones-fall kind=battle loudness=-27 takes=3 vary=1.2 room=10 seconds=0.4
  ring  times=6 within=0.2 pitch=1300 partials=1,2.9 ring=0.04 gain=-2        # small bones first
  ring  times=5 within=0.25 at=0.12 pitch=800 partials=1,2.9,5.2 ring=0.06 fall=0.6
  ring  pitch=390 partials=1,2.3,3.9 ring=0.14 fall=0.6 at=0.42 gain=-2       # the skull
  noise volume=0>0.6@0.04>0@0.14 band=3400 sharp=1 at=0.5 gain=-14            # the skeleton's straw hat, on top
