# A side gate opens. There is a sound for each kind of place.

effect gate-opens kind=alert loudness=-22 length=1.6 room=25 seconds=0.8
  ring  times=4 within=0.35 pitch=247 partials=1,2.7,5.4 ring=0.1 gain=-1                      # the gate rattles
  noise at=0.4 volume=1>0@0.07 band=2200                                                       # the seal breaks
  tone  at=0.42 wave=saw pitch=150>260@0.3 vibrato=30 depth=0.08 volume=0>0.6@0.05>0@0.32 band=900 gain=-6   # hinges
  ring  at=0.7 pitch=233 partials=1,1.8,2.9 ring=0.22 drive=2 gain=-2                          # both wings hit their posts

# A gate shakes: in the next wave, enemies will come from a new road.
effect gate-rattles kind=alert loudness=-23 length=1.1 room=25 seconds=0.7
  ring  times=4 within=0.3 pitch=247 partials=1,2.7,5.4 ring=0.1
  ring  times=4 within=0.3 at=0.45 pitch=247 partials=1,2.7,5.4 ring=0.1

# The gate at the windmill: the wind turns a wheel, and its cogs lift the bar.
effect gate-opens-mill kind=alert loudness=-21 length=2.4 room=25 seconds=0.9
  noise volume=0>0.8@0.2>0.2@0.4>0.9@0.7>0.2@0.9>0.7@1.2>0@1.6 band=380>900@0.7>450@1.6 sharp=1.1 gain=2        # three sails pass
  ring  pitch=247 partials=1,1.7,2.5 ring=0.08 fall=0.8 drive=2                               # cogs turn
  ring  pitch=262 partials=1,1.7,2.5 ring=0.08 fall=0.8 drive=2 at=0.17
  ring  pitch=247 partials=1,1.7,2.5 ring=0.08 fall=0.8 drive=2 at=0.33
  ring  pitch=294 partials=1,1.7,2.5 ring=0.08 fall=0.8 drive=2 at=0.48
  noise at=0.42 volume=1>0@0.07 band=2200
  tone  at=0.45 wave=saw pitch=147>294@0.5 vibrato=22 depth=0.12 volume=0>0.7@0.06>0@0.52 band=800 gain=-3
  ring  at=0.98 pitch=165 partials=1,1.8,2.9 ring=0.2 fall=0.8 drive=2 gain=2                 # the gate's wings lie open

# The gate of a town: it is made of iron.
effect gate-opens-town kind=alert loudness=-22 length=1.9 room=32 seconds=1.1
  ring  times=4 within=0.35 pitch=392 partials=1,1.47,2.09,2.9 ring=0.1 fall=0.8 gain=-5      # bolts are shaken
  noise at=0.4 volume=1>0@0.07 band=2200 gain=-2
  ring  at=0.42 pitch=784 partials=1,1.47,2.09,2.9,4.2 ring=0.3 fall=0.78 gain=-3             # one falls on the cobbles
  tone  at=0.45 wave=saw pitch=196>165@0.3 vibrato=34 depth=0.05 volume=0>0.6@0.05>0@0.32 band=1100 gain=-5
  ring  at=0.74 pitch=196 partials=1,1.5,2.3,3.1 ring=0.4 fall=0.8 gain=1                     # both wings hit the wall
  noise at=0.74 volume=1>0@0.08 band=600 sharp=0.8

# The gate of the cloister: it opens quietly, with a small bell.
effect gate-opens-cloister kind=alert loudness=-24 length=2.2 room=45 seconds=1.6
  ring  times=3 within=0.35 pitch=220 partials=1,2.3,3.9 ring=0.07 gain=-8
  noise at=0.4 volume=1>0@0.05 band=1900 gain=-6
  tone  at=0.42 wave=saw pitch=294>392@0.45 vibrato=18 depth=0.06 volume=0>0.6@0.1>0@0.46 band=1000 sharp=2 gain=-4
  ring  at=0.72 pitch=784 partials=1,1.19,2,2.67 ring=0.9 fall=0.6
  ring  at=1.06 pitch=784 partials=1,1.19,2,2.67 ring=0.9 fall=0.6 gain=-5

# The gate between rocks: some stones fall.
effect gate-opens-rock kind=alert loudness=-21 length=2 room=28 seconds=1.2
  ring  times=4 within=0.35 pitch=205 partials=1,1.45,2.1,2.9 ring=0.1 drive=2 gain=-3
  noise at=0.4 volume=1>0@0.09 band=1500 sharp=0.7 drive=2 gain=1
  noise at=0.42 volume=0>1@0.08>0.5@0.3>0@0.6 band=420>260@0.5 sharp=1.2 low=900 drive=3 gain=4       # stone drags over stone
  ring  at=0.74 pitch=165 partials=1,1.62,2.44,3.3 ring=0.2 fall=0.8 drive=2 gain=1
  ring  times=9 within=0.7 at=0.8 pitch=420 partials=1,1.9,3.1 ring=0.05 gain=-6              # pebbles follow
