# Skills of the specialised soldiers. Several soldiers often use one at the same time, so each sound is short.

effect second-wind kind=battle loudness=-27 takes=3 vary=1 length=0.8 room=8 seconds=0.3
  ring  pitch=520 partials=1,2.6 ring=0.05 fall=0.6 gain=-4                   # a bottle's cork
  noise volume=1>0@0.03 band=1500 sharp=1.5 gain=-4
  tone  pitch=260>430@0.07 volume=0>1@0.01>0@0.09 at=0.1 gain=-3              # two gulps
  tone  pitch=290>480@0.07 volume=0>1@0.01>0@0.09 at=0.23 gain=-2
  noise volume=0>0.8@0.06>0.5@0.16>0@0.36 band=1100>600@0.34 sharp=1.6 at=0.36 gain=2         # a sigh

effect thick-skull kind=battle loudness=-24 takes=3 vary=1 length=0.7 room=10 seconds=0.4
  ring  pitch=330 partials=1,2.3,3.9 ring=0.16 fall=0.7 gain=3                # a hollow head is hit
  noise volume=1>0@0.04 band=900 sharp=0.8 gain=2
  ring  pitch=740 partials=1,1.41,2.09,2.83 ring=0.4 fall=0.8 at=0.005 gain=-5                # two axes hit it
  ring  pitch=784 partials=1,1.41,2.09,2.83 ring=0.4 fall=0.8 at=0.03 gain=-6

effect mirror-mark kind=battle loudness=-32 takes=4 vary=0.2 length=0.35 room=14 seconds=0.35
  noise volume=1>0@0.015 band=5200 sharp=1.5 gain=-8                          # a pane of mirror appears
  ring  pitch=2349 partials=1,2.32,4.25 ring=0.14 fall=0.5

effect mirror-burst kind=battle loudness=-25 takes=3 vary=0.6 length=0.8 room=16 seconds=0.5
  noise volume=1>0@0.06 band=2200>4200@0.05 sharp=0.7 drive=3                 # the mirror cracks
  ring  pitch=1175 partials=1,1.7,2.6,3.7 ring=0.12 fall=0.8 gain=-2
  ring  times=7 within=0.18 at=0.03 pitch=2900 partials=1,1.58,2.3 ring=0.1 fall=0.6 gain=-5 pan=-15          # shards
  ring  times=7 within=0.3 at=0.12 pitch=4100 partials=1,1.41 ring=0.08 fall=0.5 gain=-9 pan=15
  tone  pitch=300>110@0.06 volume=1>0@0.12 gain=-5                            # the enemy is hit too

effect cracked-mirror kind=battle loudness=-26 takes=3 vary=0.3 length=0.9 room=18 seconds=0.5
  noise volume=1>0@0.03 band=3000 sharp=0.8 drive=3 gain=-3                   # a long crack
  noise times=6 within=0.14 at=0.02 volume=1>0@0.01 band=4200 sharp=1.2 gain=-4
  ring  pitch=659 partials=1,2.01,2.76 ring=0.3 fall=0.6 at=0.14 gain=-2      # a sword is drawn: e, b, e
  ring  pitch=988 partials=1,2.01,2.76 ring=0.3 fall=0.6 at=0.2 gain=-2
  ring  pitch=1319 partials=1,1.012,2.01 ring=0.5 fall=0.6 at=0.26 gain=-1
  noise volume=0>0.9@0.12>0@0.4 band=1200>4200@0.3 sharp=3 at=0.1

effect leaf-whirl kind=battle loudness=-26 takes=3 vary=1.2 length=0.75 room=8 seconds=0.35
  noise volume=0>1@0.05>0.2@0.12>1@0.18>0.2@0.25>0.8@0.31>0@0.5 band=1500>3800@0.4 sharp=1.6 gain=2           # he turns three times
  noise times=14 within=0.4 at=0.05 volume=0>1@0.004>0@0.03 band=3600 sharp=1.8 gain=-2       # leaves come along
  ring  pitch=587 partials=1,2.3,3.9 ring=0.1 fall=0.6 at=0.08 gain=-5

effect heartwood-arrow kind=battle loudness=-25 takes=3 vary=0.8 length=0.7 room=12 seconds=0.4
  pluck pitch=98 ring=0.4 bright=0.25 volume=1>0@0.4 high=110 low=2200 gain=7 # a thick bowstring
  tone  wave=triangle pitch=330>120@0.08 volume=1>0@0.14 gain=-3
  ring  pitch=294 partials=1,2.3,3.9 ring=0.14 fall=0.6 gain=-3               # the bow creaks
  noise volume=0>1@0.04>0@0.34 band=900>380@0.3 sharp=2.4 at=0.03 gain=3      # the heavy arrow flies off

effect heartwood-hit kind=battle loudness=-25 takes=3 vary=1.2 length=0.5 room=10 seconds=0.35
  ring  pitch=294 partials=1,1.83,3.1 ring=0.14 fall=0.75 gain=2              # like a post that is driven into the ground
  noise volume=1>0@0.07 band=1000 sharp=0.8 gain=4
  tone  pitch=260>90@0.06 volume=1>0@0.13 gain=-3
  ring  times=4 within=0.12 at=0.05 pitch=700 partials=1,2.3 ring=0.04 gain=-8                # the wood splits
