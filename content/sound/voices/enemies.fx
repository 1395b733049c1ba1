# How enemies sound when hit and when beaten. An enemy's template chooses such a pair of sounds with `voice`.

throat clerk  size=0.98 pitch=190>215@0.3>150@1 speed=1.15 rough=0.15
throat hunter size=1.02 pitch=165>185@0.3>139@1 speed=1.35 rough=0.3
throat priest size=1.16 pitch=123>131@0.3>98@1 speed=0.8 rough=0.9 high=170 low=1900
throat guard  size=1.12 pitch=135>150@0.3>105@1 speed=1.05 rough=0.35
throat beast  size=1.1 pitch=150>200@0.25>90@1 speed=0.9 rough=0.95
throat spirit size=0.9 pitch=300>360@0.3>240@1 speed=0.85 rough=0.05

effect clerk-hurt kind=battle loudness=-28 takes=4 vary=1.4 softer=3
  say   clerk text=tik

effect clerk-die kind=battle loudness=-26 takes=3 vary=1.2
  say   clerk text=no-ta-bo pitch=215>180@0.4>110@1

# Hunters of the night, who speak with closed teeth.
effect hunter-hurt kind=battle loudness=-28 takes=4 vary=1.3 softer=3
  say   hunter text=hes

effect hunter-die kind=battle loudness=-26 takes=3 vary=1.1
  say   hunter text=se-ke-tu pitch=196>175@0.4>104@1
  noise volume=0>0.8@0.05>0@0.22 band=1300>500@0.2 sharp=0.9 at=0.42 gain=-9  # his cloak falls a moment later

# The Hush Monk never speaks: only breath, with a hand in front of it.
effect monk-hurt kind=battle loudness=-29 takes=4 vary=1.2 softer=3 length=0.35
  noise volume=0>1@0.02>0@0.16 band=1100>700@0.15 sharp=2.2
  say   monk text=hf gain=4

effect monk-die kind=battle loudness=-27 takes=3 vary=0.9 length=1 room=14 seconds=0.5
  noise volume=0>0.7@0.12>0@0.2 band=700>1500@0.18 sharp=2.2                  # he breathes in, and out for the last time
  noise volume=0>1@0.06>0@0.5 band=1300>420@0.48 sharp=2 at=0.24 gain=2
  noise volume=1>0@0.12 low=1100>400@0.1 at=0.66 gain=-3                      # his robe falls

# The Cinder Priest: a rough voice.
effect priest-hurt kind=battle loudness=-28 takes=4 vary=1.3 softer=3
  say   priest text=koh gain=8
  noise volume=0>1@0.02>0@0.14 band=900>600@0.12 sharp=1 gain=-3

effect priest-die kind=battle loudness=-26 takes=3 vary=1
  say   priest text=ho-mo-hou pitch=131>117@0.4>73@1 gain=10
  noise volume=0>0.7@0.1>0.5@0.5>0@1 band=1500>500@0.9 sharp=1 at=0.2 gain=-9 # ashes fall
  ring  pitch=587 partials=1,1.41,2.09 ring=0.12 fall=0.8 at=0.66 gain=-12    # his censer falls

effect armoured-hurt kind=battle loudness=-28 takes=5 vary=1.4 softer=3
  say   guard text=huk low=1800 gain=14                                       # a voice inside a helmet
  ring  pitch=820 partials=1,1.41,2.09,2.83 ring=0.1 fall=0.8 gain=-9

effect armoured-die kind=battle loudness=-26 takes=3 vary=1.2
  say   guard text=o-go pitch=150>125@0.4>80@1 low=1800 gain=16
  ring  pitch=560 partials=1,1.41,2.09,2.83 ring=0.2 fall=0.8 at=0.45 gain=-8 # his armour hits the road
  ring  times=4 within=0.25 at=0.52 pitch=1100 partials=1,1.41,2.09 ring=0.07 gain=-13

effect beast-hurt kind=battle loudness=-28 takes=4 vary=1.5 softer=3
  say   beast text=rah

effect beast-die kind=battle loudness=-26 takes=3 vary=1.2
  say   beast text=grauu pitch=170>210@0.2>62@1
  noise volume=1>0@0.14 low=1200>400@0.12 at=0.5 gain=-6

effect ogre-hurt kind=battle loudness=-27 takes=4 vary=1.2 softer=3
  say   ogre text=hum

effect ogre-die kind=battle loudness=-23 takes=2 vary=0.8 room=12 seconds=0.6
  say   ogre text=wo-ro-ah pitch=110>92@0.4>62@1 gain=26
  ring  pitch=300 partials=1,1.6,2.4 ring=0.16 fall=0.8 at=0.85 gain=-3       # the ground shakes
  tone  pitch=150>55@0.14 volume=1>0@0.35 at=0.85 gain=-11
  noise volume=1>0@0.3 low=1100>300@0.25 at=0.85 gain=5

effect giant-hurt kind=battle loudness=-27 takes=4 vary=1.2 softer=3 like=armoured-hurt shift=-6

effect giant-die kind=battle loudness=-23 takes=2 vary=0.8 room=12 seconds=0.6 like=armoured-die shift=-6

effect spirit-hurt kind=battle loudness=-29 takes=4 vary=1.2 softer=3 length=0.3 room=20 seconds=0.4
  say   spirit text=hi

effect spirit-die kind=battle loudness=-26 takes=3 vary=1 room=30 seconds=0.8
  say   spirit text=hi-ya-hu pitch=370>330@0.4>165@1
  noise volume=0>0.6@0.3>0@0.8 band=4200>1200@0.8 sharp=2 gain=-14

effect insect-hurt kind=battle loudness=-30 takes=4 vary=1.5 softer=3
  tone  wave=saw pitch=250>340@0.05>270@0.16 vibrato=38 depth=0.06 volume=0>1@0.01>0@0.16 low=2600

effect insect-die kind=battle loudness=-28 takes=3 vary=1.2
  tone  wave=saw pitch=330>95@0.6 vibrato=24 depth=0.08 volume=0>1@0.02>0.6@0.4>0@0.6 low=2400
  noise volume=1>0@0.06 band=1400 at=0.6 gain=-4
