# Skills of common enemies. Most sound like what the enemy works with: a pen, a stamp, a drum.

effect clerk-mends kind=battle loudness=-27 takes=3 vary=0.2 length=1.5 room=24 seconds=0.7
  noise times=5 within=0.4 at=0.3 volume=0>1@0.01>0@0.05 band=3600 sharp=2.5 gain=-8                          # the Mending Clerk writes
  ring  pitch=988 partials=1,2.01,3.03 ring=0.35 fall=0.5 at=0.8 gain=-5                                      # he ticks a line off: b, e
  ring  pitch=1319 partials=1,2.01,3.03 ring=0.5 fall=0.5 at=0.88 gain=-4
  tone  pitch=330>392@0.2 vibrato=6 depth=0.01 volume=0>0.7@0.1>0@0.5 at=0.8 gain=-12

effect notary-beam kind=battle loudness=-25 takes=3 vary=1 length=1.5 room=14 seconds=0.5
  tone  wave=saw pitch=196>784@0.6 vibrato=31 depth=0.05 volume=0>0.4@0.06>1@0.55>0@0.7 band=1800 sharp=1 gain=-6  # the Spark Notary's stamp is charged
  noise volume=1>0@0.06 band=2600 sharp=0.8 drive=4 at=0.73 gain=0                                                 # the stamp comes down
  tone  pitch=294>110@0.08 volume=1>0@0.16 drive=3 at=0.73 gain=-9
  tone  wave=saw pitch=98 vibrato=43 depth=0.3 volume=1>0.3@0.1>0.9@0.2>0.3@0.26>0@0.45 band=2300 sharp=1.2 at=0.75 gain=4

effect drummer-roll kind=battle loudness=-25 takes=3 vary=0.5 length=1.5 room=14 seconds=0.5
  ring  pitch=220 partials=1,1.59,2.14 ring=0.1 fall=0.75 at=0.2 gain=-4                                      # the Tally Drummer: a roll that gets faster
  ring  pitch=220 partials=1,1.59,2.14 ring=0.1 fall=0.75 at=0.32 gain=-3
  ring  pitch=220 partials=1,1.59,2.14 ring=0.1 fall=0.75 at=0.42 gain=-1
  ring  pitch=247 partials=1,1.59,2.14 ring=0.1 fall=0.75 at=0.51 gain=0
  ring  pitch=247 partials=1,1.59,2.14 ring=0.1 fall=0.75 at=0.59 gain=2
  ring  pitch=196 partials=1,1.59,2.14,2.65 ring=0.3 fall=0.95 drive=2 at=0.94 gain=2                         # both sticks at once
  noise volume=1>0@0.09 band=800 sharp=0.8 at=0.94 gain=10

effect monk-hush kind=battle loudness=-26 takes=3 vary=0.8 length=1.2 room=20 seconds=0.5
  say   monk text=sh-sh at=0.05 gain=14
  noise volume=0>1@0.05>0.8@0.35>0@0.5 band=4200 sharp=1.4 at=0.1 gain=-3                                     # the Hush Monk says "shh"
  tone  pitch=240>90@0.06 volume=1>0@0.16 drive=2 at=0.72 gain=-2                                             # he puts his hand on somebody's mouth
  noise volume=1>0@0.07 low=900 at=0.72 gain=2

effect deadeye-aims kind=battle loudness=-26 takes=3 vary=0.4 length=1.3 room=12 seconds=0.4
  noise times=9 within=0.6 at=0.05 volume=1>0@0.03 band=900 sharp=4 gain=3                                    # the Deadeye's bow creaks
  tone  wave=triangle pitch=494>988@0.55 volume=0>0.8@0.5>0@0.62 at=0.15 gain=-10                             # the arrow's tip begins to glow
  pluck pitch=147 ring=0.12 bright=0.6 at=0.75 gain=2                                                         # the arrow flies off
  noise volume=0>1@0.02>0@0.2 band=1200>3400@0.15 sharp=1.5 at=0.75 gain=-2

effect shell-shuts kind=battle loudness=-25 takes=3 vary=1 length=1.2 room=14 seconds=0.4
  noise volume=0>0.6@0.2>0@0.3 band=500>1400@0.3 sharp=2 at=0.15 gain=-8                                      # the Shellback pulls everything in
  ring  pitch=233 partials=1,1.5,2.3,3.1 ring=0.16 fall=0.8 drive=2 at=0.48 gain=0                            # his shell closes
  noise volume=1>0@0.08 low=1400 drive=2 at=0.48 gain=1
  ring  pitch=1175 partials=1,1.47,2.3 ring=0.08 fall=0.7 at=0.6 gain=-7                                      # the shell's padlock closes

effect weaver-hex kind=battle loudness=-27 takes=3 vary=0.5 length=2 room=28 seconds=0.7
  tone  wave=saw pitch=196>392@1.4 vibrato=9 depth=0.04 volume=0>0.5@0.06>0.7@1.02>0@1.5 band=1500>2600@1.4 sharp=4 gain=2   # the Hex Weaver's threads are pulled tight
  tone  wave=saw pitch=233>466@1.4 vibrato=11 depth=0.04 volume=0>0.4@0.06>0.5@1.02>0@1.5 band=1500>2600@1.4 sharp=4 gain=-1 # two threads rub on each other
  pluck pitch=392 ring=0.2 bright=0.8 at=1.42 gain=-2

effect hex-burst kind=battle loudness=-25 takes=3 vary=1.2 length=0.8 room=16 seconds=0.5
  pluck times=5 within=0.18 pitch=392 ring=0.12 bright=0.9 gain=5                                             # the threads snap
  noise volume=1>0@0.2 band=1300>600@0.15 sharp=0.7 drive=2 gain=-2                                           # the ground opens
  tone  pitch=262>98@0.12 volume=1>0@0.24 drive=3 gain=-10

effect sentinel-arcs kind=battle loudness=-27 takes=3 vary=1 length=0.6 room=16 seconds=0.5
  tone  wave=saw pitch=392>1568@0.25 vibrato=37 depth=0.12 volume=0>1@0.03>0.4@0.12>0@0.35 band=2600 sharp=1 gain=2     # the Storm Sentinel has too much lightning for one bolt
  noise times=6 within=0.25 volume=1>0@0.01 band=4200 sharp=1 gain=-3

effect courier-seals kind=battle loudness=-26 takes=3 vary=0.4 length=1.2 room=14 seconds=0.5
  noise volume=0>1@0.01>0@0.06 band=2600 sharp=2 at=0.14 gain=-4                                              # the Night Courier folds a letter
  tone  pitch=300>140@0.03 volume=1>0@0.07 at=0.26 gain=-3                                                    # he seals the letter
  noise volume=0>0.6@0.15>0@0.3 band=600>1500@0.3 sharp=1.5 at=0.38 gain=-8                                   # he leaps
  pluck pitch=165 ring=0.12 bright=0.6 at=0.66 gain=2
  tone  wave=triangle pitch=880>392@0.2 volume=0>0.8@0.01>0@0.22 at=0.66 gain=-10
