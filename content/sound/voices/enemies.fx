# How the Tally's people take a hit and fall. Each kind of enemy names one such pair as its voice.

throat clerk  size=0.98 pitch=190>215@0.3>150@1 speed=1.15 rough=0.15
throat guard  size=1.12 pitch=135>150@0.3>105@1 speed=1.05 rough=0.35
throat beast  size=1.1 pitch=150>200@0.25>90@1 speed=0.9 rough=0.95
throat ogre   size=1.45 pitch=78>90@0.3>56@1 speed=0.75 rough=0.8
throat spirit size=0.9 pitch=300>360@0.3>240@1 speed=0.85 rough=0.05

effect clerk-hurt kind=battle loudness=-28 takes=4 vary=1.4 softer=3
  say   clerk text=tik

effect clerk-die kind=battle loudness=-26 takes=3 vary=1.2
  say   clerk text=no-ta-bo pitch=215>180@0.4>110@1

effect armoured-hurt kind=battle loudness=-28 takes=4 vary=1.4 softer=3
  say   guard text=huk low=1800 gain=14                                       # from inside a helmet
  ring  pitch=820 partials=1,1.41,2.09,2.83 ring=0.1 fall=0.8 gain=-9

effect armoured-die kind=battle loudness=-26 takes=3 vary=1.2
  say   guard text=o-go pitch=150>125@0.4>80@1 low=1800 gain=16
  ring  pitch=560 partials=1,1.41,2.09,2.83 ring=0.2 fall=0.8 at=0.45 gain=-8 # his plate meets the road
  ring  times=4 within=0.25 at=0.52 pitch=1100 partials=1,1.41,2.09 ring=0.07 gain=-13

effect beast-hurt kind=battle loudness=-28 takes=4 vary=1.5 softer=3
  say   beast text=rah

effect beast-die kind=battle loudness=-26 takes=2 vary=1.2
  say   beast text=grauu pitch=170>210@0.2>62@1
  noise volume=1>0@0.14 low=1200>400@0.12 at=0.5 gain=-6

effect ogre-hurt kind=battle loudness=-27 takes=4 vary=1.2 softer=3
  say   ogre text=hum high=150

effect ogre-die kind=battle loudness=-23 takes=2 vary=0.8 room=12 seconds=0.6
  say   ogre text=wo-ro-ah pitch=110>92@0.4>62@1 high=150 gain=26
  ring  pitch=300 partials=1,1.6,2.4 ring=0.16 fall=0.8 at=0.85 gain=-3       # the ground feels it
  tone  pitch=150>55@0.14 volume=1>0@0.35 at=0.85 gain=-11
  noise volume=1>0@0.3 low=1100>300@0.25 at=0.85 gain=5

effect giant-hurt kind=battle loudness=-27 takes=4 vary=1.2 softer=3 like=armoured-hurt shift=-6

effect giant-die kind=battle loudness=-23 takes=2 vary=0.8 room=12 seconds=0.6 like=armoured-die shift=-6

effect spirit-hurt kind=battle loudness=-29 takes=4 vary=1.2 softer=3 length=0.3 room=20 seconds=0.4
  say   spirit text=hi

effect spirit-die kind=battle loudness=-26 takes=2 vary=1 room=30 seconds=0.8
  say   spirit text=hi-ya-hu pitch=370>330@0.4>165@1
  noise volume=0>0.6@0.3>0@0.8 band=4200>1200@0.8 sharp=2 gain=-14

effect insect-hurt kind=battle loudness=-30 takes=4 vary=1.5 softer=3
  tone  wave=saw pitch=250>340@0.05>270@0.16 vibrato=38 depth=0.06 volume=0>1@0.01>0@0.16 low=2600

effect insect-die kind=battle loudness=-28 takes=2 vary=1.2
  tone  wave=saw pitch=330>95@0.6 vibrato=24 depth=0.08 volume=0>1@0.02>0.6@0.4>0@0.6 low=2400
  noise volume=1>0@0.06 band=1400 at=0.6 gain=-4
