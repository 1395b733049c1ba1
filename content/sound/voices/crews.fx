# The voices of a tower's crew, when it is built or learns a skill. They are short, because the tower's own sound is heard at the same time.

throat archer   size=0.92 pitch=205>230@0.4>275@1 speed=1.3 rough=0.1
throat sergeant size=1.1 pitch=140>160@0.3>150@0.6>185@1 speed=1.2 rough=0.28
throat mage     size=1 pitch=150>138@0.4>190@1 speed=0.95 rough=0.05 high=150
throat golem    size=1.32 pitch=88>80@0.4>104@1 speed=0.8 rough=0.55 high=190

effect archer-reports kind=voice loudness=-25 takes=3 vary=1 room=6 seconds=0.3
  say   archer text=hei-ya

effect archer-learns kind=voice loudness=-25 takes=2 vary=1 room=6 seconds=0.3
  say   archer text=aha

effect barracks-reports kind=voice loudness=-25 takes=3 vary=1 room=6 seconds=0.3
  say   sergeant text=hup-ho

effect barracks-learns kind=voice loudness=-25 takes=2 vary=1 room=6 seconds=0.3
  say   sergeant text=hoi

effect mage-reports kind=voice loudness=-25 takes=3 vary=1 room=6 seconds=0.3
  say   mage text=lu-mi

effect mage-learns kind=voice loudness=-25 takes=2 vary=1 room=6 seconds=0.3
  say   mage text=oho

effect golem-reports kind=voice loudness=-25 takes=3 vary=1 room=6 seconds=0.3
  say   golem text=bo-rom

effect golem-learns kind=voice loudness=-25 takes=2 vary=1 room=6 seconds=0.3
  say   golem text=bo-ma pitch=104>116@0.5>175@1

# A victory: the towers' crews cheer, not quite together.
effect keepers-cheer kind=alert loudness=-25 takes=2 vary=0.8 room=20 seconds=0.8
  say   archer   text=hei-ya  pitch=230>330@0.6>290@1 at=0.3 pan=-35
  say   sergeant text=hup-hei pitch=150>230@0.7>205@1 at=0.36 pan=25
  say   archer   text=aha-hei pitch=205>290@0.6>250@1 at=0.45 pan=45 gain=-2
  say   mage     text=o-hei   pitch=150>225@0.6>200@1 at=0.5 pan=-10 gain=-2
  say   archer   text=hei-ya  pitch=240>345@0.6>300@1 at=1.02 pan=-20 gain=-3
  say   sergeant text=hei     pitch=165>240@0.5>210@1 at=1.1 pan=30 gain=-3
