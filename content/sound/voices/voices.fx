# Nobody speaks real words. A `throat` is a voice: the size of the mouth, how the pitch in hertz moves from the first sound (0) to the last (1),
# the speed and the roughness. A unit always speaks with the same throat, so that players recognise it.
# Use soft sounds for heroes and soldiers (l m n o y), short hard ones for goblins (k y a), three equal syllables for the Tally (bailiffs).

throat bailiff size=1.24 pitch=105>118@0.3>84@1 speed=0.95 rough=0.6 high=150
throat lucius  size=1.03 pitch=135>150@0.4>172@0.8>160@1 rough=0.12
throat brawler size=1.2 pitch=122>132@0.2>74@1 speed=0.85 rough=0.5 high=160
throat daena   size=0.87 pitch=225>270@0.5>240@1 speed=1.15 rough=0.08

effect goblin-hurt kind=battle loudness=-27 takes=4 vary=1.6 softer=3
  say   goblin text=yak
  tone  pitch=230>110@0.04 volume=1>0@0.07 gain=-15

effect goblin-die kind=battle loudness=-26 takes=5 vary=1.2
  say   goblin text=wayaau pitch=470>560@0.2>210@1

effect lucius-ready kind=voice loudness=-23 takes=2 vary=0.7 room=6 seconds=0.3
  say   lucius text=oma-lei

effect lucius-goes kind=voice loudness=-23 takes=2 vary=0.7 room=6 seconds=0.3
  say   lucius text=ala-mo

effect lucius-agrees kind=voice loudness=-23 takes=2 vary=0.7 room=6 seconds=0.3
  say   lucius text=yo-lan

effect lucius-nods kind=voice loudness=-23 takes=3 vary=0.7 room=6 seconds=0.3
  say   lucius text=mm-o

effect lucius-hears kind=voice loudness=-23 takes=3 vary=0.7 room=6 seconds=0.3
  say   lucius text=ya

effect lucius-casts kind=battle loudness=-23 takes=3 vary=0.7 room=6 seconds=0.3
  say   lucius text=lu-maya pitch=160>208@0.6>184@1

effect lucius-rallies kind=alert loudness=-21 length=2 room=28 seconds=1.1
  say   lucius text=oma-lu-maya pitch=165>196@0.3>220@0.7>208@1
  play  on=Celesta notes=g,b,d',e',g' octave=4 step=0.11 length=0.6 hard=92 rise=5 at=0.25 gain=-3      # lamps light up one after another
  play  on=French_Horns notes=g+d' octave=3 length=1 hard=84 at=0.7 gain=-7

effect lucius-hurt kind=battle loudness=-28 takes=3 vary=0.7 room=6 seconds=0.3
  say   lucius text=ho speed=1.4

effect lucius-falls kind=alarm loudness=-22.5 takes=2 vary=0.7 room=6 seconds=0.3
  say   lucius text=noau pitch=176>184@0.2>96@1 speed=0.75

effect daena-ready kind=voice loudness=-23 takes=2 vary=0.7 room=6 seconds=0.3
  say   daena text=ya-tilu

effect daena-goes kind=voice loudness=-23 takes=2 vary=0.7 room=6 seconds=0.3
  say   daena text=li-ya

effect daena-agrees kind=voice loudness=-23 takes=2 vary=0.7 room=6 seconds=0.3
  say   daena text=nu-lei

effect daena-nods kind=voice loudness=-23 takes=3 vary=0.7 room=6 seconds=0.3
  say   daena text=hi

effect daena-hears kind=voice loudness=-23 takes=3 vary=0.7 room=6 seconds=0.3
  say   daena text=la

effect daena-casts kind=battle loudness=-23 takes=3 vary=0.7 room=6 seconds=0.3
  say   daena text=ti-laya pitch=260>338@0.6>299@1

effect daena-hurt kind=battle loudness=-28 takes=3 vary=0.7 room=6 seconds=0.3
  say   daena text=ya speed=1.5

effect daena-falls kind=alarm loudness=-22.5 takes=2 vary=0.7 room=6 seconds=0.3
  say   daena text=yaau pitch=286>299@0.2>156@1 speed=0.75

effect bailiff-hurt kind=battle loudness=-27 takes=4 vary=1.2 softer=3
  say   bailiff text=hog speed=1.15

effect bailiff-die kind=battle loudness=-25 takes=3 vary=0.8
  say   bailiff text=no-go-mo pitch=120>104@0.4>66@1
  noise volume=0>0.7@0.04>0.2@0.1>0.5@0.16>0@0.3 band=2400>1200@0.3 sharp=1 at=0.62 gain=-12   # papers fall

# A soldier is beaten.
effect soldier-hurt kind=battle loudness=-28 takes=4 vary=1.4 softer=3
  say   soldier text=hup

effect brawler-falls kind=battle loudness=-26 takes=3 vary=1.2 room=8 seconds=0.4
  say   brawler text=wo-hum gain=8
  ring  pitch=235 partials=1,1.7,2.5,3.4 ring=0.15 fall=0.85 at=0.42 gain=-14 # his axe falls a moment later
