# The skills of the three specialised archer towers: thorns, brass and moss.

effect thorn-volley kind=battle loudness=-26 takes=3 vary=1 room=10 seconds=0.4
  pluck pitch=130 ring=0.3 bright=0.25 volume=1>0@0.3 high=120 low=2400 at=0.3 gain=4         # the heavy string
  noise times=6 within=0.3 at=0.32 volume=0>0.9@0.04>0@0.2 band=2200>4600@0.2 sharp=2.6 gain=-4   # arrows go up
  noise volume=0>0.6@0.25>0@0.32 band=500>1100@0.3 sharp=3 gain=-12           # the wood creaks as it bends

effect barbed-arrow kind=battle loudness=-26 takes=3 vary=1 room=8 seconds=0.3
  noise volume=0>0.7@0.3>0@0.36 band=420>900@0.34 sharp=4 gain=-10            # the bow is drawn farther than usual
  pluck pitch=98 ring=0.35 bright=0.4 volume=1>0@0.35 high=90 low=3000 at=0.36 gain=5
  tone  wave=saw pitch=520>300@0.25 vibrato=42 depth=0.1 volume=0>0.7@0.02>0@0.28 band=900 sharp=1.5 at=0.37 gain=-8    # the arrow's barbs hum

effect golden-bolt kind=battle loudness=-28 takes=4 vary=0.2 room=12 seconds=0.35
  tone  wave=triangle pitch=900>300@0.05 volume=1>0@0.08 gain=-5              # the steel bow
  noise volume=0>0.8@0.01>0@0.12 band=5200>2200@0.12 sharp=2 gain=-9
  ring  pitch=1175 partials=1,2,3.01 ring=0.22 fall=0.55 gain=-6              # d: the bolt sings

effect streak-grows kind=battle loudness=-26 takes=2 vary=0.2 length=0.8 room=18 seconds=0.5
  ring  pitch=1760 partials=1,1.5,2.68,4.1 ring=0.25 fall=0.6 gain=-8         # a medal is pinned on
  play  on=Celesta notes=a,d' octave=5 step=0.08 length=0.4 hard=86 rise=8

effect gap-found kind=battle loudness=-26 takes=3 vary=0.8 room=10 seconds=0.4
  noise volume=1>0@0.03 band=3200 sharp=0.8
  ring  pitch=720 partials=1,1.47,2.3,3.6,5.2 ring=0.3 fall=0.85 gain=-1      # the armour breaks
  ring  times=3 within=0.2 at=0.08 pitch=1500 partials=1,1.47,2.3 ring=0.1 gain=-9            # the armour's rivets roll

effect hunting-fever kind=battle loudness=-24 takes=2 vary=0.3 length=1 room=14 seconds=0.5
  ring  times=4 within=0.32 pitch=180 partials=1,1.6,2.2 ring=0.12 fall=0.7   # hands on a hollow log
  tone  pitch=440>587@0.12>784@0.3 vibrato=9 depth=0.03 volume=0>0.8@0.04>0.6@0.25>0@0.45 at=0.06 gain=-5   # a hunter's call
  noise volume=0>0.6@0.1>0@0.5 band=2600>5200@0.4 sharp=2.5 gain=-10          # leaves whirl up

effect poison-arrow kind=battle loudness=-28 takes=4 vary=1
  pluck pitch=185 ring=0.2 bright=0.2 volume=1>0@0.2 high=130 low=2400 gain=4
  tone  times=3 within=0.14 at=0.03 pitch=380>900@0.05 volume=0>1@0.01>0@0.06 gain=-6         # poison moves in its bottle

effect trap-laid kind=battle loudness=-28 takes=3 vary=1 room=8 seconds=0.3
  noise volume=0>0.8@0.03>0@0.12 band=900 sharp=0.9 gain=-3                   # a trap is pressed into the moss
  ring  times=3 within=0.22 at=0.12 pitch=980 partials=1,1.47,2.3 ring=0.06 fall=0.7 gain=-5  # its spring is wound, notch by notch

effect trap-snaps kind=battle loudness=-25 takes=3 vary=1 room=12 seconds=0.4
  ring  pitch=620 partials=1,1.47,2.09,2.9,4.2 ring=0.28 fall=0.8             # its jaws snap shut
  noise volume=1>0@0.03 band=2400 sharp=0.7 gain=3
  tone  pitch=260>90@0.06 volume=1>0@0.12 gain=-4
  noise times=4 within=0.2 at=0.05 volume=1>0@0.02 band=1400 sharp=1 gain=-12 # torn moss
