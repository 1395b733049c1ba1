# Asura is made of bronze, so everything rings, on g, b and d.

# The horn that calls Asura: a single note with much rattle. The horn for waves has two clean notes.
effect asura-called kind=alert loudness=-22 length=2.1 room=34 seconds=1.2
  tone  wave=saw pitch=131>147@0.12>147@0.8>123@1 vibrato=27 depth=0.03 volume=0>0.8@0.07>1@0.6>0@1 drive=4 band=700>1500@0.35>500@0.95 sharp=0.7 gain=4
  ring  pitch=294 partials=1,1.48,2.02,2.74,3.6,5.1 ring=2 fall=0.9 volume=0>0.7@0.1>1@0.5>0@1.7 drive=5 high=260 gain=-3      # his bronze rings too
  noise volume=0>1@0.06>0.5@0.3>0@0.9 band=1900>900@0.9 sharp=1.6 gain=-9                     # his breath, with dust
  ring  pitch=196 partials=1,1.48,2.02,2.74,3.6 ring=0.6 fall=0.85 at=0.95 gain=-8            # a heavy statue moves

effect asura-lands kind=alert loudness=-21.5 length=1.8 room=30 seconds=1.1
  tone  pitch=150>46@0.16 volume=0>1@0.004>0.6@0.16>0@0.6 drive=2 gain=-12
  ring  pitch=196 partials=1,1.48,2.02,2.74,3.6,5.1 ring=1.3 fall=0.78 gain=-4                # a hit on his bronze
  ring  pitch=294 partials=1,1.5,2.7 ring=0.7 fall=0.7 gain=-4
  noise volume=1>0@0.12 low=1500>400@0.1 drive=2 gain=1
  noise times=9 within=0.6 at=0.12 volume=1>0@0.03 band=900 sharp=1 gain=-8                   # pieces of the ground fall back

effect asura-gong kind=battle loudness=-23 takes=3 vary=0.2 length=1.5 room=26 seconds=0.9
  noise volume=1>0@0.03 band=1300 sharp=0.8 gain=-4                           # he claps his hands
  ring  pitch=196 partials=1,1.5,2.02,2.67,3.4,4.1,5.2 ring=1.5 fall=0.84 gain=-2
  noise volume=0>0.7@0.16>0@1 band=2400>3600@0.5 sharp=1.2 gain=-14           # the gong swells before it fades
  tone  pitch=392 vibrato=6 depth=0.006 volume=0>0.7@0.12>0@1.1 gain=-12

effect asura-stamps kind=battle loudness=-23 takes=3 vary=0.8 length=1 room=14 seconds=0.5
  tone  pitch=140>52@0.12 volume=0>1@0.004>0.5@0.12>0@0.45 drive=2 gain=-17
  ring  pitch=247 partials=1,1.62,2.4,3.3 ring=0.3 fall=0.75 gain=-5          # his foot
  noise volume=1>0@0.09 low=1400>500@0.08 drive=2 gain=1
  noise volume=0>0.8@0.1>0.3@0.25>0.6@0.34>0@0.7 band=380>230@0.6 sharp=1.4 low=800 drive=3 gain=3            # the ground shakes

effect asura-blow kind=battle loudness=-27 takes=4 vary=0.9 length=0.45 room=8 seconds=0.3
  noise volume=0>0.8@0.05>0@0.09 band=700>1500@0.08 sharp=1.2 gain=-6         # a wide swing
  ring  pitch=294 partials=1,1.53,2.3,3.1,4.4 ring=0.24 fall=0.72 at=0.05 gain=-2
  tone  pitch=190>90@0.06 volume=0>1@0.003>0@0.14 at=0.05 gain=-6

effect asura-leaves kind=alert loudness=-22 length=1.7 room=36 seconds=1.2
  ring  pitch=247 partials=1,1.62,2.4 ring=0.25 fall=0.75 at=0.28 gain=-4     # he leaps
  noise volume=0>0.9@0.05>0@0.6 band=500>3200@0.5 sharp=1.4 at=0.3 gain=-4    # he is gone
  tone  wave=saw pitch=147>147@0.3>98@0.8 vibrato=6 depth=0.008 volume=0>0.7@0.08>0.6@0.3>0@0.8 low=1600>400@0.8 drive=2 at=0.3 gain=-10      # his horn, falling
  play  on=Trombone notes=d octave=3 length=0.5 hard=80 at=0.3 gain=-4

effect asura-step kind=battle loudness=-33 takes=8 vary=0.7 room=8 seconds=0.3
  ring  pitch=247 partials=1,1.62,2.4,3.3 ring=0.14 fall=0.7
  noise volume=1>0@0.07 low=900>300@0.06 gain=-3
