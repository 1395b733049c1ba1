# Events that decide a battle: a wave comes, the gate lamp is in danger or loses a flame (one of the player's lives), a hero falls.

# The horn that announces a wave. Each third of a battle has its own, but all begin with the same two notes, so that the player always recognises them.
# A second horn answers, or the first goes on differently. The same call never plays twice in a row, so that nobody gets tired of it.
effect wave-horn kind=alarm loudness=-17 length=2.6 room=60 seconds=2.2
  play  on=French_Horns notes=g octave=3 length=0.34 hard=94 low=2600                        # a single horn, far off
  play  on=French_Horns notes=d' octave=3 length=1.25 hard=106 at=0.36 low=2600

effect wave-horn-echo kind=alarm loudness=-17 length=3.2 room=60 seconds=2.2
  play  on=French_Horns notes=g octave=3 length=0.34 hard=94 low=2600 pan=-15
  play  on=French_Horns notes=d' octave=3 length=0.7 hard=106 at=0.36 low=2600 pan=-15
  play  on=French_Horns notes=d' octave=3 length=0.3 hard=92 at=1.2 low=1500 pan=45 gain=-2  # another horn answers, in reverse order
  play  on=French_Horns notes=g octave=3 length=1 hard=96 at=1.52 low=1500 pan=45 gain=-2

effect wave-horn-turn kind=alarm loudness=-17 length=3 room=60 seconds=2.2
  play  on=French_Horns notes=g octave=3 length=0.5 hard=94 low=2600                         # the horn goes on, but hesitates
  play  on=French_Horns notes=d' octave=3 length=0.52 hard=104 at=0.52 low=2600
  play  on=French_Horns notes=e' octave=3 length=0.2 hard=106 at=1.06 low=2600
  play  on=French_Horns notes=b octave=3 length=1.1 hard=100 at=1.28 low=2600

effect wave-horn-second kind=alarm loudness=-17 length=2.8 room=42 seconds=1.7
  play  on=French_Horns notes=g octave=3 length=0.34 hard=100 pan=-20
  play  on=French_Horns notes=d' octave=3 length=0.62 hard=112 at=0.36 pan=-20
  play  on=French_Horns notes=g octave=3 length=0.34 hard=92 at=0.02 pan=35 gain=-4          # two horns
  play  on=French_Horns notes=d' octave=3 length=1.75 hard=104 at=0.38 pan=35 gain=-4
  play  on=French_Horns notes=g' octave=3 length=1.1 hard=114 at=1 pan=-20

effect wave-horn-second-echo kind=alarm loudness=-17 length=3 room=42 seconds=1.7
  play  on=French_Horns notes=g octave=3 length=0.34 hard=102 pan=-25
  play  on=French_Horns notes=d' octave=3 length=0.5 hard=112 at=0.36 pan=-25
  play  on=French_Horns notes=g,d' octave=3 step=0.17 length=0.16 hard=100 rise=8 at=0.9 pan=40 gain=-2      # the second horn is faster
  play  on=French_Horns notes=g+d' octave=3 length=1.2 hard=108 at=1.25 pan=-25
  play  on=French_Horns notes=b' octave=3 length=1.2 hard=104 at=1.25 pan=40 gain=-4

effect wave-horn-second-turn kind=alarm loudness=-17 length=3 room=42 seconds=1.7
  play  on=French_Horns notes=g octave=3 length=0.2 hard=104 pan=-20
  play  on=French_Horns notes=d' octave=3 length=0.6 hard=112 at=0.22 pan=-20
  play  on=French_Horns notes=e',d' octave=3 step=0.24 length=0.23 hard=108 at=0.84 pan=-20
  play  on=French_Horns notes=a octave=3 length=1.2 hard=110 at=1.32 pan=-20
  play  on=French_Horns notes=b,a octave=3 step=0.24 length=0.23 hard=98 at=0.84 pan=35 gain=-3              # both horns go down
  play  on=French_Horns notes=e octave=3 length=1.2 hard=102 at=1.32 pan=35 gain=-3

effect wave-horn-third kind=alarm loudness=-17 length=3 room=32 seconds=1.4
  play  on=French_Horns notes=g octave=3 length=0.34 hard=110
  play  on=French_Horns notes=d' octave=3 length=0.62 hard=118 at=0.36
  play  on=French_Horns notes=d'+g' octave=3 length=1.3 hard=120 at=1
  play  on=Trombone notes=g octave=2 length=0.34 hard=96 gain=-4
  play  on=Trombone notes=g+d' octave=2 length=0.6 hard=106 at=0.36 gain=-5
  play  on=Trombone notes=e+b octave=2 length=1.3 hard=114 at=1 gain=-4                      # a low chord below the horns
  play  on=Taiko_Drum notes=e,e octave=3 step=0.64 length=0.5 hard=108 rise=8 at=0.36 gain=-4
  play  on=Taiko_Drum notes=e,e,e octave=3 step=0.17 length=0.3 hard=96 rise=8 at=1.34 gain=-6

effect wave-horn-third-echo kind=alarm loudness=-17 length=3.2 room=32 seconds=1.4
  play  on=French_Horns notes=g octave=3 length=0.34 hard=112
  play  on=French_Horns notes=d' octave=3 length=0.7 hard=120 at=0.36
  play  on=Trombone notes=e octave=2 length=0.28 hard=108 at=1.04 gain=-1                    # low instruments answer
  play  on=Trombone notes=b octave=2 length=1.3 hard=116 at=1.34 gain=-1
  play  on=French_Horns notes=b+e' octave=3 length=1.3 hard=110 at=1.34 gain=-4
  play  on=Taiko_Drum notes=e octave=3 length=0.5 hard=112 at=0.36 gain=-4
  play  on=Taiko_Drum notes=e,e,e,e octave=3 step=0.1 length=0.2 hard=84 rise=10 at=0.98 gain=-6

effect wave-horn-third-turn kind=alarm loudness=-17 length=3.2 room=32 seconds=1.4
  play  on=French_Horns notes=g octave=3 length=0.22 hard=112
  play  on=French_Horns notes=d' octave=3 length=0.5 hard=118 at=0.24
  play  on=French_Horns notes=g,d' octave=3 step=0.2 length=0.18 hard=114 at=0.8             # the call once more
  play  on=French_Horns notes=a+e' octave=3 length=1.3 hard=120 at=1.22
  play  on=Trombone notes=g,d' octave=2 step=0.24 length=0.22 hard=100 gain=-4
  play  on=Trombone notes=g,d' octave=2 step=0.2 length=0.18 hard=104 at=0.8 gain=-4
  play  on=Trombone notes=a+e' octave=2 length=1.3 hard=114 at=1.22 gain=-4
  play  on=Taiko_Drum notes=e,e,e octave=3 step=0.49 length=0.5 hard=104 rise=6 at=0.24 gain=-4

# If the player calls a wave, the same horns are heard, but softer.
effect wave-called like=wave-horn kind=alert loudness=-20 length=2.6 room=60 seconds=2.2
effect wave-called-echo like=wave-horn-echo kind=alert loudness=-20 length=3.2 room=60 seconds=2.2
effect wave-called-turn like=wave-horn-turn kind=alert loudness=-20 length=3 room=60 seconds=2.2
effect wave-called-second like=wave-horn-second kind=alert loudness=-20 length=2.8 room=42 seconds=1.7
effect wave-called-second-echo like=wave-horn-second-echo kind=alert loudness=-20 length=3 room=42 seconds=1.7
effect wave-called-second-turn like=wave-horn-second-turn kind=alert loudness=-20 length=3 room=42 seconds=1.7
effect wave-called-third like=wave-horn-third kind=alert loudness=-20 length=3 room=32 seconds=1.4
effect wave-called-third-echo like=wave-horn-third-echo kind=alert loudness=-20 length=3.2 room=32 seconds=1.4
effect wave-called-third-turn like=wave-horn-third-turn kind=alert loudness=-20 length=3.2 room=32 seconds=1.4

effect final-wave kind=alarm loudness=-17 length=3.6 room=45 seconds=1.8
  play  on=French_Horns notes=e,b,c' octave=3 step=0.34 length=0.33 hard=100 rise=6           # the enemies' theme: e b c' b
  play  on=French_Horns notes=b+e' octave=3 length=1.4 hard=114 at=1.03 gain=-2
  play  on=Trombone notes=e,e,e octave=2 step=0.34 length=0.3 hard=88 gain=-5
  play  on=Trombone notes=e+b octave=2 length=1.4 hard=102 at=1.03 gain=-7
  play  on=Taiko_Drum notes=e,e,e,e octave=3 step=0.345 length=0.3 hard=92 rise=8 gain=-5
  play  on=Tubular_Bells notes=e octave=4 length=1.8 hard=100 at=1.04 gain=-5                 # a bell

effect flame-lost kind=alarm loudness=-19.5 takes=3 vary=0.2 length=1.9 room=34 seconds=1.3
  noise volume=0>1@0.03>0.5@0.16>0@0.55 band=1700>300@0.5 sharp=1.1 gain=-3   # a flame is blown out
  play  on=Celesta notes=e',b,e octave=4 step=0.16 length=0.5 hard=108 rise=-4 at=0.05 gain=3
  play  on=Celesta notes=e',b,e octave=3 step=0.16 length=0.5 hard=100 rise=-4 at=0.05
  play  on=Tubular_Bells notes=e octave=4 length=1.2 hard=96 at=0.37 gain=-4
  tone  pitch=220>82@0.2 volume=0>1@0.005>0@0.4 gain=-12

# Heard together with the voice of any hero who falls: two strokes of a bell.
effect hero-falls kind=alarm loudness=-22 length=2.4 room=36 seconds=1.6
  play  on=Tubular_Bells notes=e,e octave=3 step=0.62 length=1.5 hard=104 rise=-16
  ring  pitch=330 partials=1,1.19,1.5,2,2.67 ring=1.1 fall=0.66 gain=-6
  ring  pitch=330 partials=1,1.19,1.5,2,2.67 ring=1.1 fall=0.66 at=0.62 gain=-10
  noise volume=1>0@0.12 band=420>240@0.1 sharp=0.8 drive=2 at=0.05 gain=-7    # armour meets the road

# A hero returns: two strokes of a bell, the second higher, and a flame.
effect hero-returns kind=alert loudness=-22 length=1.9 room=34 seconds=1.3
  play  on=Tubular_Bells notes=e,b octave=4 step=0.3 length=1.2 hard=92 rise=10
  noise volume=0>0.3@0.2>1@0.36>0@0.9 band=500>2600@0.4>900@0.9 sharp=0.9 gain=-17
  play  on=Celesta notes=e,b,e' octave=5 step=0.07 length=0.5 hard=84 at=0.36 gain=2

# Enemies will soon reach a gate lamp, and too few free soldiers and heroes are in their way: a hand bell, rung fast.
effect lamp-in-danger kind=alarm loudness=-20 length=1.6 room=30 seconds=1
  ring  pitch=988 partials=1,1.19,1.5,2,2.67 ring=0.3 fall=0.75
  ring  pitch=988 partials=1,1.19,1.5,2,2.67 ring=0.3 fall=0.75 at=0.13 gain=-3
  ring  pitch=988 partials=1,1.19,1.5,2,2.67 ring=0.3 fall=0.75 at=0.26 gain=-1
  ring  pitch=988 partials=1,1.19,1.5,2,2.67 ring=0.3 fall=0.75 at=0.52
  ring  pitch=988 partials=1,1.19,1.5,2,2.67 ring=0.3 fall=0.75 at=0.65 gain=-3
  ring  pitch=988 partials=1,1.19,1.5,2,2.67 ring=0.5 fall=0.75 at=0.78 gain=-1

# The gate lamp flickers now and then if the player has five flames (lives) or fewer. It goes out at a defeat, and flares up at a victory.
effect lamp-gutters kind=battle loudness=-33 takes=4 vary=1.2 length=0.9 room=12 seconds=0.5
  noise volume=0>1@0.05>0.2@0.14>0.8@0.24>0@0.5 band=900>380@0.4 sharp=0.9
  ring  pitch=1174 partials=1,2.32,4.25 ring=0.16 at=0.1 gain=-13                             # the glass ticks

effect lamp-dies kind=alert loudness=-24 length=2 room=40 seconds=1.6
  noise volume=0>1@0.02>0.5@0.16>0@0.7 band=1900>240@0.5 sharp=1                              # the flame is blown out
  tone  pitch=392>196@0.5 volume=0>1@0.01>0@0.9 gain=-11
  play  on=Tubular_Bells notes=e octave=3 length=1.6 hard=92 at=0.12 gain=-2
  noise at=0.5 volume=0>0.5@0.2>0@1.2 high=3000 gain=-16                                      # the wick hisses

effect lamp-flares kind=alert loudness=-24 length=2.4 room=40 seconds=1.6
  noise volume=0>0.3@0.12>1@0.34>0@1.3 band=300>1500@0.4 sharp=0.8 gain=-2                    # the lamp draws in air, and flares up
  play  on=Celesta notes=g,b,d',g' octave=4 step=0.08 length=0.6 hard=100 rise=4 at=0.3
  play  on=French_Horns notes=g+d' octave=3 length=1 hard=92 at=0.34 gain=-5
