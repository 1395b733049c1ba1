# Where shots and magic hit. Each sound must be easy to tell from the others.

effect impact-arcane kind=battle loudness=-27 takes=9 vary=0.3 length=0.28 room=16 seconds=0.4
  tone  pitch=988>294@0.035>587@0.2 vibrato=24 depth=0.05 volume=0>1@0.004>0.7@0.08>0@0.3     # the magic ball is pressed flat and springs back
  tone  wave=triangle pitch=440>880@0.17 vibrato=24 depth=0.05 volume=0>0.8@0.03>0@0.26 at=0.03 gain=-6
  noise volume=1>0@0.08 band=1900>800@0.07 sharp=1.4 gain=1
  tone  pitch=240>130@0.05 volume=0>1@0.003>0@0.1 gain=-6                     # a little weight behind it

effect impact-star kind=battle loudness=-28 takes=3 vary=0.2 length=0.3 room=26 seconds=0.55
  noise volume=1>0@0.03 band=5000 sharp=1.5 gain=-8
  ring  pitch=1175 partials=1,2.32,4.25 ring=0.25 fall=0.5 gain=-3            # a thin glass is touched
  ring  pitch=3136 partials=1,1.004,2.32 ring=0.3 fall=0.4 gain=-3            # the glass twinkles: g, d, e, b
  ring  pitch=2349 partials=1,1.005,2.32 ring=0.3 fall=0.4 at=0.055 gain=-4 pan=-20
  ring  pitch=2637 partials=1,1.004,2.32 ring=0.35 fall=0.4 at=0.115 gain=-7 pan=20
  ring  pitch=3951 partials=1,1.003 ring=0.45 fall=0.4 at=0.18 gain=-11

effect impact-leaf kind=battle loudness=-29 takes=3 vary=0.3 length=0.3 room=10 seconds=0.35
  noise volume=0>1@0.01>0.4@0.06>0.8@0.1>0.3@0.16>0.55@0.2>0@0.38 band=1900>3600@0.3 sharp=1.4 low=6000       # a bush is shaken
  noise times=10 within=0.26 at=0.02 volume=0>1@0.004>0@0.03 band=3300 sharp=1.8 low=7000 gain=-1             # single leaves
  ring  pitch=392 partials=1,3.9 ring=0.14 fall=0.35 gain=-9                  # green wood
  tone  pitch=659>784@0.06 volume=0>0.8@0.03>0@0.2 at=0.04 gain=-17           # something grows

effect impact-dark kind=battle loudness=-27 takes=3 vary=0.4 length=0.3 room=24 seconds=0.5
  tone  pitch=330>165@0.06 volume=0>1@0.005>0@0.22 gain=-3
  tone  wave=square pitch=247>220@0.3 volume=0>0.9@0.01>0.5@0.12>0@0.42 low=1400>520@0.3 gain=-6              # a hollow barrel
  tone  wave=square pitch=262>228@0.3 volume=0>0.7@0.04>0@0.42 low=900>320@0.3 gain=-8        # a second note beside it, half a tone higher
  noise volume=0>1@0.006>0@0.3 band=760>420@0.25 sharp=6 gain=10

effect impact-fire kind=battle loudness=-26 takes=3 vary=1.4 length=0.38 room=10 seconds=0.4
  noise volume=0>1@0.06>0.65@0.16>0@0.48 low=260>1100@0.07>300@0.4 sharp=1.3 high=130 drive=2 gain=4          # fire catches
  tone  pitch=110>200@0.05>90@0.25 volume=0>1@0.04>0@0.3 gain=-9
  noise times=6 within=0.3 at=0.12 volume=1>0@0.008 band=2600 sharp=1 gain=-6                 # embers

effect impact-ice kind=battle loudness=-28 takes=3 vary=1.2 length=0.6 room=14 seconds=0.4
  noise volume=1>0@0.03 band=2400 sharp=0.8 drive=3 gain=-2                   # a crack
  noise volume=1>0@0.06 band=3800>1700@0.05 sharp=1.4 drive=3 at=0.03 gain=-2                 # the crack runs through the ice
  ring  pitch=1050 partials=1,1.7,2.6,3.7 ring=0.09 fall=0.85 gain=-5
  ring  times=5 within=0.16 at=0.08 pitch=2700 partials=1,1.58,2.3 ring=0.11 fall=0.6 gain=-5 pan=-15         # shards
  ring  times=5 within=0.22 at=0.16 pitch=4300 partials=1,1.41 ring=0.09 fall=0.5 gain=-9 pan=15

effect impact-spark kind=battle loudness=-32 takes=3 vary=1.5 length=0.3 room=6 seconds=0.25
  noise volume=1>0@0.02 band=3400 sharp=0.8 drive=4 gain=-5                   # an electric snap
  tone  wave=saw pitch=3200>600@0.03 volume=1>0@0.05 low=6000 gain=-7
  tone  wave=saw pitch=125>98@0.2 vibrato=47 depth=0.25 volume=1>0.9@0.04>0.3@0.06>0.9@0.08>0.3@0.12>0.7@0.14>0@0.22 band=2300 sharp=1.2 low=6500 gain=5      # the spark stutters
  noise times=4 within=0.15 at=0.03 volume=1>0@0.007 band=4600 sharp=1.2 gain=-3

effect impact-quake kind=battle loudness=-24 takes=3 vary=1.2 length=0.95 room=12 seconds=0.5
  tone  pitch=135>48@0.14 volume=0>1@0.004>0.6@0.14>0@0.55 drive=2 gain=-18
  ring  pitch=205 partials=1,1.45,2.1,2.9 ring=0.28 fall=0.85 drive=2 gain=-7                 # the ground like a drum
  noise volume=1>0@0.1 low=1200>400@0.08 drive=2 gain=1
  noise volume=0>1@0.04>0.5@0.13>0.9@0.2>0.4@0.3>0.7@0.38>0.3@0.48>0.45@0.55>0@0.85 band=360>250@0.7 sharp=1.5 low=700 drive=3 gain=6         # the ground shakes

effect impact-holy kind=battle loudness=-26 takes=3 vary=0.2 length=0.8 room=28 seconds=0.6
  noise volume=0>1@0.012>0@0.25 band=1800>6000@0.16 sharp=1.5 gain=-3         # a candle's wick flares
  tone  wave=triangle pitch=392 volume=0>1@0.008>0@0.35 gain=-6
  tone  wave=triangle pitch=784 vibrato=6 depth=0.004 volume=0>1@0.015>0.55@0.15>0@0.6 gain=-5                # g, b, d, g all at once
  tone  wave=triangle pitch=988 vibrato=7 depth=0.004 volume=0>1@0.02>0.55@0.15>0@0.55 gain=-7 pan=-20
  tone  wave=triangle pitch=1175 vibrato=5 depth=0.004 volume=0>1@0.025>0.55@0.15>0@0.55 gain=-7 pan=20
  ring  pitch=1568 partials=1,2,3 ring=0.5 fall=0.5 gain=-8

effect impact-ghost kind=battle loudness=-27 takes=3 vary=1.2 length=0.8 room=30 seconds=0.55
  noise volume=0>1@0.02>0@0.22 band=2600>1300@0.2 sharp=1.2 gain=-7           # a cold flame
  noise volume=0>1@0.04>0.7@0.2>0@0.58 band=750>1050@0.1>520@0.55 sharp=9 gain=3              # a ghost breathes out
  noise volume=0>1@0.04>0.6@0.2>0@0.5 band=1400>1750@0.1>950@0.5 sharp=9 gain=-2
  tone  pitch=660>880@0.1>494@0.55 vibrato=8 depth=0.03 volume=0>0.8@0.1>0@0.55 gain=-15      # the ghost's voice, hardly audible

effect impact-bell kind=battle loudness=-25 takes=3 vary=0.2 length=1 room=18 seconds=0.6
  noise volume=1>0@0.025 band=2400 sharp=0.8 gain=1                           # a hammer strikes a bell
  ring  pitch=310 partials=1,1.9,3.2 ring=0.07 fall=0.7 gain=-5
  ring  pitch=659 partials=1,1.19,1.5,2,2.67,3,4.07,5.4 ring=1.7 fall=0.82 gain=-4            # the bell in e, with its g and b
  ring  pitch=330 partials=1,2.014,4.02 ring=1.9 fall=0.7 gain=-5             # its hum wavers

effect impact-thorns kind=battle loudness=-27 takes=3 vary=1.3 length=0.65 room=7 seconds=0.3
  noise volume=0>0.7@0.03>0.4@0.15>0@0.3 band=4200>1900@0.28 sharp=3 gain=-9  # many arrows fall
  noise volume=1>0@0.05 band=900 sharp=1 at=0.03 gain=3 pan=-20               # one after another into the grass
  tone  pitch=340>150@0.03 volume=1>0@0.07 at=0.03 gain=-8 pan=-20
  noise volume=1>0@0.05 band=1150 sharp=1 at=0.11 gain=1 pan=20
  tone  pitch=400>175@0.03 volume=1>0@0.06 at=0.11 gain=-10 pan=20
  noise volume=1>0@0.05 band=780 sharp=1 at=0.17 gain=3
  tone  pitch=300>135@0.03 volume=1>0@0.07 at=0.17 gain=-8
  noise volume=1>0@0.05 band=1000 sharp=1 at=0.28 pan=-10
  tone  pitch=360>160@0.03 volume=1>0@0.06 at=0.28 gain=-11 pan=-10
  ring  times=6 within=0.34 at=0.04 pitch=1350 partials=1,1.83,3.1 ring=0.04 gain=-3          # thorns
  tone  times=2 within=0.15 at=0.17 wave=triangle pitch=230 vibrato=36 depth=0.12 volume=0.7>0@0.18 gain=-11  # shafts tremble

effect impact-puff kind=battle loudness=-28 takes=3 vary=1.5 length=0.4
  tone  pitch=190>720@0.06 volume=0>1@0.006>0.8@0.04>0@0.085 gain=-5          # like a cork
  noise volume=0>1@0.015>0@0.2 band=800>1700@0.16 sharp=1.2 low=3500 at=0.04 gain=2           # soot
  tone  wave=triangle pitch=620>310@0.14 vibrato=28 depth=0.08 volume=0>0.8@0.02>0@0.17 at=0.11 gain=-11      # air escapes

effect roots-grip kind=battle loudness=-26 takes=3 vary=1.3 length=0.85 room=9 seconds=0.35
  noise volume=0>1@0.015>0@0.18 band=380>1100@0.15 sharp=1.1 gain=-1          # the grass tears
  tone  wave=saw pitch=26>62@0.2>44@0.28>95@0.42 vibrato=11 depth=0.15 volume=0>0.9@0.05>1@0.34>0@0.44 band=520>900@0.42 sharp=6 at=0.05 gain=5       # wood creaks slowly
  tone  wave=saw pitch=37>78@0.36 vibrato=7 depth=0.2 volume=0>0.9@0.08>0.9@0.28>0@0.37 band=1250>1700@0.36 sharp=7 at=0.11 gain=2
  ring  times=4 within=0.3 at=0.05 pitch=1100 partials=1,2.3 ring=0.035 gain=-12              # twigs
  ring  pitch=294 partials=1,2.3,3.9 ring=0.13 fall=0.7 at=0.48 gain=-4       # the roots close
  noise volume=1>0@0.04 band=1300 sharp=0.9 at=0.48 gain=-3
