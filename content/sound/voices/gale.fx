# Gale: a large man who calls across valleys, with a yodel at the end.

throat gale size=1.14 pitch=128>136@0.4>192@0.7>176@1 speed=0.95 rough=0.3

effect gale-ready kind=voice loudness=-23 takes=2 vary=0.7 room=8 seconds=0.4
  say   gale text=yo-ho-la

effect gale-goes kind=voice loudness=-23 takes=2 vary=0.7 room=8 seconds=0.4
  say   gale text=ha-ya

effect gale-agrees kind=voice loudness=-23 takes=2 vary=0.7 room=8 seconds=0.4
  say   gale text=loa-mo

effect gale-nods kind=voice loudness=-23 takes=3 vary=0.7 room=8 seconds=0.3
  say   gale text=ho

effect gale-hears kind=voice loudness=-23 takes=3 vary=0.7 room=8 seconds=0.3
  say   gale text=ya-o

effect gale-casts kind=battle loudness=-22 takes=3 vary=0.7 room=14 seconds=0.6
  say   gale text=ho-yaaa pitch=140>150@0.3>240@0.7>220@1
  ring  pitch=784 partials=1,1.5,2.4 ring=0.3 fall=0.75 at=0.1 gain=-18          # the bell on his staff

effect gale-hurt kind=battle loudness=-28 takes=3 vary=0.8 room=6 seconds=0.3
  say   gale text=hoh speed=1.4

effect gale-falls kind=alarm loudness=-22.5 takes=2 vary=0.6 room=10 seconds=0.5
  say   gale text=oyaau pitch=180>190@0.2>84@1 speed=0.75
  noise volume=0>0.5@0.2>0.3@0.7>0@1.1 band=5200 sharp=0.6 at=0.55 gain=-17       # rain
