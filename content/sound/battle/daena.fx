# Daena: her bow, and what her skills add to the sound of her shots.

effect soft-spot kind=battle loudness=-27 takes=3 vary=0.8 length=0.6 room=8 seconds=0.3
  noise volume=1>0@0.05 band=1700 sharp=0.8                                                   # the straw target bursts
  ring  pitch=620 partials=1,1.47,2.3,3.6 ring=0.2 fall=0.8 at=0.02 gain=-3                   # the armour behind it cracks
  noise times=5 within=0.25 volume=1>0@0.02 band=3400 sharp=1.5 at=0.05 gain=-10              # straw rains down

effect warmed-up kind=battle loudness=-26 takes=2 vary=0.2 length=0.9 room=14 seconds=0.5
  noise volume=0>0.8@0.1>0@0.5 band=900>4200@0.4 sharp=2.4 gain=-5                            # wind in leaves
  tone  pitch=587>784@0.1>988@0.2 vibrato=8 depth=0.02 volume=0>0.7@0.03>0@0.34 gain=-8       # she whistles
  play  on=Celesta notes=g,b,d' octave=5 step=0.05 length=0.3 hard=82 rise=6 gain=-4

# Her bow sounds lower than the usual ones of archer towers, because it is made of yew.
effect daena-shot kind=battle loudness=-28 takes=9 vary=1
  pluck pitch=123 ring=0.3 bright=0.3 volume=0>1@0.002>0@0.26 high=120 low=2200 gain=6
  tone  wave=triangle pitch=330>123@0.06 volume=0.9>0@0.1 gain=-5
  noise volume=0>0.9@0.02>0@0.22 band=1700>5200@0.18 sharp=3 at=0.012 gain=1                  # and the long arrow whistles upwards

effect daena-blow kind=battle loudness=-28 takes=4 vary=1.3 room=7 seconds=0.3
  noise volume=0>0.8@0.04>0@0.07 band=900>2200@0.06 sharp=1.8 gain=-4                         # the bow swings round
  ring  pitch=440 partials=1,1.9,3.2 ring=0.1 fall=0.75 at=0.06
  pluck pitch=147 ring=0.2 bright=0.25 volume=1>0@0.2 high=120 at=0.065 gain=-2               # its string buzzes

effect daena-fork kind=battle loudness=-27 takes=3 vary=0.6 length=0.6 room=8 seconds=0.3
  ring  pitch=587 partials=1,1.83,3.1 ring=0.05 fall=0.7                                      # three arrows out of the quiver
  ring  pitch=659 partials=1,1.83,3.1 ring=0.05 fall=0.7 at=0.07
  ring  pitch=784 partials=1,1.83,3.1 ring=0.05 fall=0.7 at=0.14
  tone  wave=saw pitch=98>147@0.2 vibrato=30 depth=0.1 volume=0>0.6@0.12>0@0.24 band=700 sharp=2 at=0.16 gain=-6   # the bow is bent

effect daena-arrow-lands kind=alert loudness=-25 takes=3 vary=0.5 length=1.5 room=24 seconds=0.9
  tone  pitch=1900>420@0.09 volume=0>0.8@0.02>0@0.1 gain=-12                                  # the arrow falls straight down
  noise volume=1>0@0.09 low=2600>600@0.08 drive=3 at=0.08 gain=2
  tone  pitch=175>60@0.14 volume=0>1@0.004>0@0.45 at=0.08 gain=-14
  ring  pitch=294 partials=1,1.83,3.1 ring=0.2 fall=0.8 drive=2 at=0.08 gain=-1               # it hits the ground like a heavy beam
  tone  wave=triangle pitch=247 vibrato=17 depth=0.14 volume=0.9>0@0.9 at=0.1 gain=-7         # the arrow trembles for a while
