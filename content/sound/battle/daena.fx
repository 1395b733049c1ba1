# What Daena's skills add to her shots.

effect soft-spot kind=battle loudness=-27 takes=3 vary=0.8 length=0.6 room=8 seconds=0.3
  noise volume=1>0@0.05 band=1700 sharp=0.8                                                   # the straw target bursts
  ring  pitch=620 partials=1,1.47,2.3,3.6 ring=0.2 fall=0.8 at=0.02 gain=-3                   # the plate behind it cracks
  noise times=5 within=0.25 volume=1>0@0.02 band=3400 sharp=1.5 at=0.05 gain=-10              # and straw rains down

effect warmed-up kind=battle loudness=-26 takes=2 vary=0.2 length=0.9 room=14 seconds=0.5
  noise volume=0>0.8@0.1>0@0.5 band=900>4200@0.4 sharp=2.4 gain=-5                            # wind takes hold of leaves
  tone  pitch=587>784@0.1>988@0.2 vibrato=8 depth=0.02 volume=0>0.7@0.03>0@0.34 gain=-8       # she whistles
  play  on=Celesta notes=g,b,d' octave=5 step=0.05 length=0.3 hard=82 rise=6 gain=-4
